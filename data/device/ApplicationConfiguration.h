/*
 * Holds the platform, branch and commit of a build as plain fields, which ApplicationHelper reads.
 */
#pragma once

#include "core/EngineAssetObject.h"

#include <cstdint>
#include <string>

namespace Corvane {

// Identifies this build.
class ApplicationConfiguration : public EngineAssetObject {
public:
    enum class Platform { Android = 2, iOS = 3, OSX = 4, Windows = 5, Amazon = 6 };
    NESTED_ENUMERATION(Platform, Android, iOS, OSX, Windows, Amazon)

    Platform CurrentPlatform = Platform::Android;
    // Not derived from CurrentPlatform: a new object has Android, which is 2, there and 0 here.
    std::int32_t CurrentPlatformIndex = 0;
    std::string CurrentPlatformName;
    std::string branch;
    std::string commitHash;

private:
    FIELDS(EngineAssetObject, CurrentPlatform, CurrentPlatformIndex, CurrentPlatformName, branch, commitHash)
};

}  // namespace Corvane
