#pragma once

#include "core/managers/ManagedObject.h"
#include "core/managers/Manager.h"
#include "core/operations/IHandle.h"
#include "core/scenes/IScene.h"
#include "engine/classes/Enumeration.h"
#include "engine/running/Routine.h"

#include <functional>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <vector>

namespace Engine {
class Scene;
class SceneLoad;
}  // namespace Engine

namespace Corvane {

// Loads scenes. When a scene replaces the current one, the new initialiser first acquires its managers; then
// the old scene is unloaded, and the two loading phases that the initialiser has passed in are run. Additive
// scenes are loaded one after the other.
class SceneManager : public Manager {
public:
    enum class State { Idle, LoadingScene, WaitingForActivation, Activated, PreparingLoad, LoadingAssets };
    NESTED_ENUMERATION(State, Idle, LoadingScene, WaitingForActivation, Activated, PreparingLoad,
                       LoadingAssets)

    using IScene = Corvane::IScene;
    using ISceneLoadHandle = IHandle;  // Cancel returns whether the scene was still loading

    // The handle of a scene that was loaded or created. The manager owns it: a scene whose handle is released
    // is unloaded at the next activation.
    class Scene : public ManagedObject<SceneManager>, public IScene, public IHandle {
    public:
        enum class State { Loading, Loaded, Unloaded, Cancelled, Failed };
        NESTED_ENUMERATION(State, Loading, Loaded, Unloaded, Cancelled, Failed)

        const std::string& Name() const override;
        const std::vector<SceneObject*>& RootGameObjectList() const override;
        void TransferRootGameObjects(const std::vector<SceneObject*>& roots) override;
        SceneObject& CreateGameObject(const std::string& name = "Game Object") override;
        void Unload(bool destroyGameObjects = false) override;
        void Persist() override;
        void SetActive(bool active) override;
        bool Cancel() override;
        State GetState() const { return state; }
        std::string ToString() const;

    protected:
        void OnShutdown() override;

    private:
        friend class SceneManager;

        std::shared_ptr<Engine::Scene> engineScene;  // null until it is loaded
        State state = State::Loading;
        std::function<void()> cancelAction;
        bool isActive = true;
        std::vector<BackRef<SceneObject>> disabledRootGameObject;
    };

    bool Busy() const { return currentState != State::Idle; }
    bool IsManagedSceneLoad(const std::string& sceneName) const {
        return loadingSceneMap.contains(sceneName);
    }
    std::string FirstSceneName;  // the scene that was active when the game started

    // The two loading phases of a scene. An initialiser passes them in from OnInitialise; they are used once.
    using PrepareAction = std::function<void(std::function<void(bool success)> completion)>;
    using LoadAction = std::function<void(std::function<void()> completion)>;
    void PrepareLoadAssetsAction(PrepareAction action);
    void LoadAssetsAction(LoadAction action);

    std::shared_ptr<IHandle> LoadScene(const std::string& sceneName);  // replaces the current one
    // The completion receives null when the scene cannot be loaded.
    std::shared_ptr<IHandle> LoadSceneAdditive(const std::string& sceneName,
                                               std::function<void(IScene*)> completionAction = {},
                                               std::function<void()> cancelAction = {});
    IScene& CreateScene(const std::string& name, bool persistent, const std::vector<SceneObject*>& roots);
    void SetActiveScene(IScene& scene);

    void OnInitialise() override;
    void OnActivate(bool firstActivation) override;
    void OnDeactivate() override;
    void OnShutdown() override;

protected:
    void FirstFrame() override;

private:
    FIELDS(Manager)

    static void Log(const std::string& text);

    struct AdditiveSceneLoader {
        std::string sceneName;
        std::shared_ptr<Scene> scene;
        std::function<void(IScene*)> completionAction;
    };

    bool HasStartFailed() const;
    void RequireInitialising(const char* action) const;
    void EnterLoadingAssets(const std::string& loadedSceneName);
    void ContinueLoadingAssets(const std::string& loadedSceneName, bool prepared);
    void EndLoadingAssets(const std::string& loadedSceneName, bool loadedAssets);
    Routine WaitForSceneLoad(std::shared_ptr<Scene> handle, std::shared_ptr<SceneLoad> load,
                             std::string sceneName);
    Routine BeginLoad(AdditiveSceneLoader loader);
    void EndLoad(AdditiveSceneLoader& loader, std::shared_ptr<Engine::Scene> arrived);
    void Wait(AdditiveSceneLoader loader);
    void LoadNextScene();
    void ProcessUnloadSceneList();
    std::string CurrentName() const;

    State currentState = State::Idle;
    std::shared_ptr<Engine::Scene> currentScene;
    PrepareAction prepareLoadAssets;
    LoadAction loadAssets;
    std::vector<std::shared_ptr<IScene>> unloadSceneList;
    // Of the last scene, whose managers may still access them.
    std::vector<std::shared_ptr<IScene>> unloadedScenes;
    std::string previousSceneName;
    std::set<std::string> loadingSceneMap;
    bool isLoadingAdditive = false;
    // A request takes the slot that was freed last, or a new one; the lowest slot is processed first.
    std::vector<std::optional<AdditiveSceneLoader>> waitingLoaders;
    std::vector<std::size_t> freePlaces;
};

}  // namespace Corvane
