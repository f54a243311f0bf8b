#pragma once

#include "data/files/SystemPath.h"

#include <string>
#include <vector>

namespace Corvane {

// Shares texts, links and files through the system's share menu. Desktops have none, so it only logs a
// warning.
class SocialSharingHelper {
public:
    static void ShareImage(const std::string& body, const std::string& subject, const SystemPath& imagePath);
    static void Share(const std::string& body, const std::string& subject, bool chooser = true,
                      const std::string& chooserText = "", const std::string& url = "",
                      const std::vector<std::string>& filePathList = {});
};

}  // namespace Corvane
