#pragma once

#include "core/notifications/INotification.h"

#include <memory>
#include <string>

namespace Corvane {

class IAssetHandle;
class IScene;

// What the bus says about scenes, in the order of a start.

// A scene that the scene manager loaded has arrived.
struct SceneLoadedNotification : INotification {
    explicit SceneLoadedNotification(IScene& arrived) : scene(arrived) {}
    IScene& scene;
};

struct NotificationBeforeLoadSceneAssets : BaseNotification {};

// A listener may attach loads to the handle.
struct NotificationLoadSceneAssets : BaseNotification {
    explicit NotificationLoadSceneAssets(std::shared_ptr<IAssetHandle> handle)
        : ParentHandle(std::move(handle)) {}
    std::shared_ptr<IAssetHandle> ParentHandle;
};

struct NotificationAssetSceneLoaded : BaseNotification {
    explicit NotificationAssetSceneLoaded(IScene& scene) : loadedScene(scene) {}
    IScene& loadedScene;
};

struct NotificationLoadSceneAssetsComplete : BaseNotification {};

struct NotificationSceneTransitionComplete : BaseNotification {
    NotificationSceneTransitionComplete(std::string previous, std::string loaded)
        : PreviousScene(std::move(previous)), LoadedScene(std::move(loaded)) {}
    std::string PreviousScene;  // empty: there was none
    std::string LoadedScene;
};

struct NotificationAssetSceneUnloaded : BaseNotification {
    explicit NotificationAssetSceneUnloaded(IScene& scene) : UnloadedScene(scene) {}
    IScene& UnloadedScene;
};

}  // namespace Corvane
