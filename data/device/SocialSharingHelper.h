#pragma once

#include "data/files/SystemPath.h"

#include <string>
#include <vector>

namespace Corvane {

// Hands texts, links and files to whatever the player shares them with. A desktop has no such thing, and a
// warning says so.
class SocialSharingHelper {
public:
    static void ShareImage(const std::string& body, const std::string& subject, const SystemPath& imagePath);
    static void Share(const std::string& body, const std::string& subject, bool chooser = true,
                      const std::string& chooserText = "", const std::string& url = "",
                      const std::vector<std::string>& filePathList = {});
};

}  // namespace Corvane
