#pragma once

#include "core/assets/AssetManager.h"
#include "core/managers/Initialiser.h"
#include "core/scenes/IScene.h"

#include <functional>
#include <memory>
#include <string>

namespace Corvane {

class DebugManager;
class SaveGameManager;

// An initialiser whose scene has more to load: an asset scene, and everything that managers attach to that
// load. The managers are notified when all of it has loaded.
class SceneInitialiser : public Initialiser {
public:
    IScene& GetScene() const { return *m_scene; }                 // the initialiser's own scene
    IScene* GetAssetScene() const { return m_assetScene.get(); }  // null until it is loaded
    SceneManager* GetSceneManager() const;
    AssetManager* GetAssetManager() const;
    DebugManager* GetDebugManager() const;
    virtual SaveGameManager* GetSaveGameManager() const = 0;

    void OnInitialise() override;
    void OnDeactivate() override;

protected:
    using Handle = std::shared_ptr<IAssetHandle>;

    virtual void PrepareLoadAssets(std::function<void(bool success)> completionAction) {
        completionAction(true);
    }
    virtual void OnLoadSceneAssets(const Handle& parentHandle);
    virtual void OnAssetSceneLoaded(IScene& scene, const Handle& parentHandle);
    virtual void OnAssetLoadingComplete(IScene* scene);
    virtual void OnLoadingComplete() {}

    void Created() override;

private:
    FIELDS(Initialiser, assetSceneName, makeAssetSceneActive)

    class InitialiserScene;

    void LoadAssets(std::function<void()> completionAction);
    void AssetSceneArrived(IScene& scene);
    void AssetSceneFinished(const std::function<void()>& completionAction);
    void Report(const std::function<void()>& step);

    std::string assetSceneName;
    bool makeAssetSceneActive = true;
    std::shared_ptr<IScene> m_scene;
    std::shared_ptr<IScene> m_assetScene;
    Handle m_parentHandle;
    BackRef<SceneManager> m_sceneManager;
    BackRef<AssetManager> m_assetManager;
    BackRef<DebugManager> m_debugManager;
};

}  // namespace Corvane
