#pragma once

#include "core/EngineBehaviour.h"
#include "data/device/ApplicationConfiguration.h"

#include <vector>

namespace Template {

// Leaves the splash of this platform on the screen, or the default one when it has none.
class PlatformSplashSelector : public Corvane::EngineBehaviour {
public:
    struct PlatformSplashObjectLink {
        Corvane::ApplicationConfiguration::Platform runtimePlatform =
            Corvane::ApplicationConfiguration::Platform::Android;
        Engine::Ref<Engine::SceneObject> splashObject;
        RECORD(runtimePlatform, splashObject)
    };

protected:
    void Created() override;

private:
    FIELDS(EngineBehaviour, platformSplashObjectLinks, defaultSplashObject)

    std::vector<PlatformSplashObjectLink> platformSplashObjectLinks;
    Engine::Ref<Engine::SceneObject> defaultSplashObject;
};

}  // namespace Template
