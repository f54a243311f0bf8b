#pragma once

#include "core/notifications/INotification.h"

#include <memory>
#include <string>

namespace Corvane {

class IAssetHandle;
class IScene;

// Notifications about scenes, in the order in which they are sent during a start.

// A scene that was requested from the scene manager is loaded.
struct SceneLoadedNotification : INotification {
    explicit SceneLoadedNotification(IScene& arrived) : scene(arrived) {}
    IScene& scene;
};

struct NotificationBeforeLoadSceneAssets : BaseNotification {};

// Listeners can attach further loads to the handle.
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
    std::string PreviousScene;  // empty when there was none
    std::string LoadedScene;
};

struct NotificationAssetSceneUnloaded : BaseNotification {
    explicit NotificationAssetSceneUnloaded(IScene& scene) : UnloadedScene(scene) {}
    IScene& UnloadedScene;
};

}  // namespace Corvane
