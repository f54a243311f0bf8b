#pragma once

#include "core/EngineBehaviour.h"
#include "data/device/ApplicationConfiguration.h"

#include <vector>

namespace Template {

// Keeps the splash screen for this platform, or the default one, and removes the others.
class PlatformSplashSelector : public EngineBehaviour {
public:
    struct PlatformSplashObjectLink {
        ApplicationConfiguration::Platform runtimePlatform = ApplicationConfiguration::Platform::Android;
        Ref<SceneObject> splashObject;
        RECORD(runtimePlatform, splashObject)
    };

protected:
    void Created() override;

private:
    FIELDS(EngineBehaviour, platformSplashObjectLinks, defaultSplashObject)

    std::vector<PlatformSplashObjectLink> platformSplashObjectLinks;
    Ref<SceneObject> defaultSplashObject;
};

}  // namespace Template
