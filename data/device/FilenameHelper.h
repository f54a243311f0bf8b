/*
 * Declares the conversion of a file path into a URL.
 */
#pragma once

#include "data/files/SystemPath.h"

#include <string>

namespace Corvane {

class FilenameHelper {
public:
    static std::string GetFileUrl(const SystemPath& path);  // "file:///home/Rita/My%20yard"
};

}  // namespace Corvane
