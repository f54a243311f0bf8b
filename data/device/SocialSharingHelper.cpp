/*
 * Passes an image to Share as a list of one file; Share puts the subject into a logged warning and
 * ignores its other arguments.
 */
#include "data/device/SocialSharingHelper.h"

#include "core/logging/DebugLogging.h"

#include <fmt/format.h>

namespace Corvane {

void SocialSharingHelper::ShareImage(const std::string& body, const std::string& subject,
                                     const SystemPath& imagePath) {
    Share(body, subject, true, "Select app to share with", "", {imagePath.GetAsString()});
}

void SocialSharingHelper::Share(const std::string&, const std::string& subject, bool, const std::string&,
                                const std::string&, const std::vector<std::string>&) {
    DebugLogging::LogWarning<SocialSharingHelper>(
        fmt::format("Nothing can be shared from here: {}", subject));
}

}  // namespace Corvane
