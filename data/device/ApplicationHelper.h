#pragma once

#include "data/device/ApplicationConfiguration.h"

#include <string>

namespace Corvane {

// Information about the running application.
class ApplicationHelper {
public:
    static Ref<ApplicationConfiguration> configuration();  // an error when there is none

    static ApplicationConfiguration::Platform CurrentPlatform() { return configuration()->CurrentPlatform; }
    static int CurrentPlatformIndex() { return configuration()->CurrentPlatformIndex; }
    static std::string CurrentPlatformName() { return configuration()->CurrentPlatformName; }
    static std::string CurrentBranch() { return configuration()->branch; }
    static std::string CurrentCommitHash() { return configuration()->commitHash; }

    static std::string BundleIdentifier();
    static std::string BundleVersion();
    static int BuildNumber();  // only known on mobile platforms: always throws
};

}  // namespace Corvane
