/*
 * Switches off the splash objects of the other platforms. A link for the current platform leaves
 * its object as it is and also causes the default one to be hidden; without such a link the
 * default stays.
 */
#include "idle/start/PlatformSplashSelector.h"

#include "data/device/ApplicationHelper.h"
#include "engine/objects/SceneObject.h"

namespace Template {

void PlatformSplashSelector::Created() {
    EngineBehaviour::Created();
    const auto platform = ApplicationHelper::CurrentPlatform();
    bool isFound = false;
    for (const PlatformSplashObjectLink& link : platformSplashObjectLinks) {
        if (link.runtimePlatform == platform)
            isFound = true;
        else if (link.splashObject)
            link.splashObject->SetActive(false);
    }
    if (isFound && defaultSplashObject)
        defaultSplashObject->SetActive(false);
}

}  // namespace Template
