/*
 * Runs the state machine for scenes: it replaces the current scene, loads additional ones through
 * a waiting list and tracks them with handles. FirstFrame or a finished LoadScene enters the
 * loading phases, where EnterLoadingAssets, ContinueLoadingAssets and EndLoadingAssets run the two
 * assigned actions and announce the transition. Replacing a scene spans a change of initialiser,
 * so WaitForSceneLoad waits until OnActivate has set the state Activated before it drops the old
 * scene. Additive requests pass through BeginLoad and EndLoad. Handles released while loaded
 * collect in unloadSceneList and are unloaded on activation or shutdown.
 */
#include "core/scenes/SceneManager.h"

#include "core/logging/DebugLogging.h"
#include "core/managers/Initialiser.h"
#include "core/scenes/SceneNotifications.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scenes.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {
namespace {

Scenes& EngineScenes() {
    return Current().GetScenes();
}

}  // namespace

void SceneManager::Log(const std::string& text) {
    DebugLogging::Log<SceneManager>(text);
}

// ---- Scene handles

const std::string& SceneManager::Scene::Name() const {
    // The method returns a reference, so a handle without an engine scene needs a static empty
    // value. This is the case while it is loading and after a failure.
    static const std::string none;
    return engineScene ? engineScene->Name() : none;
}

const std::vector<SceneObject*>& SceneManager::Scene::RootGameObjectList() const {
    static const std::vector<SceneObject*> none;
    return engineScene ? engineScene->Roots() : none;
}

void SceneManager::Scene::TransferRootGameObjects(const std::vector<SceneObject*>& roots) {
    // Copied first, since the list may be the root list of the scene that the objects leave. The
    // handle must have its engine scene by now.
    for (SceneObject* root : std::vector(roots))
        EngineScenes().Move(*root, *engineScene);
}

SceneObject& SceneManager::Scene::CreateGameObject(const std::string& name) {
    SceneObject& object = CreateObject(name);
    EngineScenes().Move(object, *engineScene);
    return object;
}

void SceneManager::Scene::Unload(bool destroyGameObjects) {
    // A second call does nothing, and neither does a call on a handle that is loading, failed or
    // cancelled.
    if (state != State::Loaded)
        return;
    Log(fmt::format("Unloading scene {}", Name().empty() ? "[empty]" : Name()));
    if (destroyGameObjects) {
        // A copy, because destroying roots can change the list of the scene. With two loops, every
        // root is deactivated before the first one is destroyed.
        const std::vector<SceneObject*> roots = RootGameObjectList();
        for (SceneObject* root : roots)
            root->SetActive(false);
        for (SceneObject* root : roots)
            DestroyNow(root);
    }
    EngineScenes().Unload(engineScene);
    // Set before the release, because OnShutdown puts a handle that is still Loaded into the list
    // of scenes to unload.
    state = State::Unloaded;
    if (SceneManager* manager = GetManager())  // null: already released
        manager->ReleaseManagedObject(*this);
}

void SceneManager::Scene::Persist() {
    GetManager()->PersistManagedObject(*this);
}

void SceneManager::Scene::SetActive(bool active) {
    // Repeating the current value changes nothing. Take the roots A, active, and B, inactive: a
    // call with false stores and deactivates A only, and the next call with true reactivates A and
    // leaves B as it was.
    if (std::exchange(isActive, active) == active)
        return;
    if (active) {
        for (const BackRef<SceneObject>& root : std::exchange(disabledRootGameObject, {})) {
            // The reference is empty if the root was destroyed in the meantime.
            if (root)
                root->SetActive(true);
        }
        return;
    }
    for (SceneObject* root : std::vector(RootGameObjectList())) {
        if (!root->IsActive())
            continue;
        disabledRootGameObject.emplace_back(root);
        root->SetActive(false);
    }
}

bool SceneManager::Scene::Cancel() {
    if (state != State::Loading)
        return false;
    // BeginLoad reads this state when the scene arrives. It is set before the action runs, so a
    // nested Cancel returns false.
    state = State::Cancelled;
    // Moved out, so that the action runs at most once and its captures are freed afterwards.
    if (const std::function<void()> action = std::exchange(cancelAction, {}))
        action();
    return true;
}

// Ends a load that is still running. A loaded scene is not unloaded at once but queued for
// ProcessUnloadSceneList, and the shared pointer in that list keeps the handle alive until then.
void SceneManager::Scene::OnShutdown() {
    Cancel();
    Log(fmt::format("Releasing scene {}", Name().empty() ? "[empty]" : Name()));
    if (state == State::Loaded)
        GetManager()->unloadSceneList.push_back(shared_from_this());
    ManagedObject::OnShutdown();
}

std::string SceneManager::Scene::ToString() const {
    return fmt::format("[Scene: name={}, state={}]", Name(), NameOf(state));
}

// ---- Lifecycle

std::string SceneManager::CurrentName() const {
    return currentScene ? currentScene->Name() : "";
}

void SceneManager::OnInitialise() {
    Log("OnInitialise");
    Manager::OnInitialise();
}

void SceneManager::OnActivate(bool firstActivation) {
    Log(fmt::format("OnActivate(): currentScene={}", CurrentName()));
    Manager::OnActivate(firstActivation);
    // Unloads the scenes whose handles were released since the last activation, before the state
    // tells WaitForSceneLoad to continue.
    ProcessUnloadSceneList();
    currentState = State::Activated;
}

void SceneManager::OnDeactivate() {
    Log(fmt::format("OnDeactivate(): currentScene={}", CurrentName()));
    Manager::OnDeactivate();
}

void SceneManager::OnShutdown() {
    Log("OnShutdown");
    Manager::OnShutdown();
    // Follows the base shutdown, so that scenes queued during it are unloaded as well.
    ProcessUnloadSceneList();  // also the persistent scenes
}

void SceneManager::ProcessUnloadSceneList() {
    // Emptying the list first allows new entries to be added while the loop runs. The handles stay
    // in unloadedScenes until the next call, so none is destroyed during its own Unload.
    unloadedScenes = std::exchange(unloadSceneList, {});
    for (const std::shared_ptr<IScene>& scene : unloadedScenes)
        scene->Unload();
}

// After a failure nothing is loaded any more, so that the error message stays visible.
bool SceneManager::HasStartFailed() const {
    // Without an initialiser nothing can have failed, so loading goes on.
    const Initialiser* initialiser = GetInitialiser();
    return initialiser && initialiser->HasFailed();
}

void SceneManager::FirstFrame() {
    if (HasStartFailed())
        return;
    Log("Start");
    Scenes& scenes = EngineScenes();
    const auto& all = scenes.All();
    // Active() gives only the scene itself, so the list is searched for the shared pointer to it,
    // which currentScene has to hold.
    const auto active =
        std::find_if(all.begin(), all.end(), [&](const auto& one) { return one.get() == &scenes.Active(); });
    currentScene = active == all.end() ? nullptr : *active;
    FirstSceneName = CurrentName();
    Log(fmt::format("Start: currentScene: {}", FirstSceneName));
    // The first scene is loaded already and goes straight to the asset phases that LoadScene
    // reaches at its end.
    EnterLoadingAssets(FirstSceneName);
}

// ---- Loading phases

void SceneManager::RequireInitialising(const char* action) const {
    const Initialiser* initialiser = GetInitialiser();
    if (!initialiser || !initialiser->InInitialise())
        throw InvalidOperation(fmt::format("{} can only be assigned from Initialiser.OnInitialise", action));
}

void SceneManager::PrepareLoadAssetsAction(PrepareAction action) {
    RequireInitialising("PrepareLoadAssetsAction");
    // EnterLoadingAssets takes the action out, which makes room for the one of the next
    // initialiser. A second assignment before that is an error.
    if (prepareLoadAssets)
        throw InvalidOperation("PrepareLoadAssets action has already been assigned");
    prepareLoadAssets = std::move(action);
}

void SceneManager::LoadAssetsAction(LoadAction action) {
    RequireInitialising("LoadAssetsAction");
    if (loadAssets)
        throw InvalidOperation("LoadAssets action has already been assigned");
    loadAssets = std::move(action);
}

// A phase may complete before the call that starts it returns, so each action is moved out before it is
// called.
void SceneManager::EnterLoadingAssets(const std::string& loadedSceneName) {
    const auto textOf = [](const auto& action) { return action ? "given" : "none"; };
    Log(fmt::format(
        "EnterLoadingAssets(): loadedSceneName={}, prepareLoadAssetsAction={}, loadAssetsAction={}",
        loadedSceneName, textOf(prepareLoadAssets), textOf(loadAssets)));
    const PrepareAction prepare = std::exchange(prepareLoadAssets, {});
    // No action counts as successful preparation.
    if (!prepare)
        return ContinueLoadingAssets(loadedSceneName, true);
    Log("EnterLoadingAssets(): Waiting for PrepareLoadAssets to complete");
    currentState = State::PreparingLoad;
    prepare([this, loadedSceneName](bool success) { ContinueLoadingAssets(loadedSceneName, success); });
}

void SceneManager::ContinueLoadingAssets(const std::string& loadedSceneName, bool prepared) {
    // Taken out even if the preparation failed. Otherwise the action would remain, and the next
    // initialiser could not assign its own.
    const LoadAction load = std::exchange(loadAssets, {});
    if (!prepared) {
        DebugLogging::LogWarning<SceneManager>(
            fmt::format("EnterLoadingAssets(): PrepareLoadAssets failed.{}",
                        load ? " Skipping call to 'loadAssets' action." : ""));
        // The transition ends here without any completion notification.
        currentState = State::Idle;
        return;
    }
    if (!load)
        return EndLoadingAssets(loadedSceneName, false);
    Log("EnterLoadingAssets(): Waiting for LoadAssets to complete");
    currentState = State::LoadingAssets;
    // Sent before the action starts, since the load may already complete inside that call.
    Trigger(NotificationBeforeLoadSceneAssets());
    load([this, loadedSceneName] {
        Log(fmt::format("EnterLoadingAssets().onCompletion: loadedSceneName={}", loadedSceneName));
        EndLoadingAssets(loadedSceneName, true);
    });
}

void SceneManager::EndLoadingAssets(const std::string& loadedSceneName, bool loadedAssets) {
    // Remembers the name for the next transition. If "Menu" was the last one and "Level" has now
    // loaded, the listeners get "Menu" and "Level", and the next transition starts from "Level".
    const std::string previous = std::exchange(previousSceneName, loadedSceneName);
    // Set before the notifications, so that listeners already see the load as finished.
    currentState = State::Idle;
    if (loadedAssets)
        Trigger(NotificationLoadSceneAssetsComplete());
    Trigger(NotificationSceneTransitionComplete(previous, loadedSceneName));
}

// ---- Replacing the current scene

std::shared_ptr<IHandle> SceneManager::LoadScene(const std::string& sceneName) {
    Log(fmt::format("LoadScene(): sceneName={}", sceneName));
    // Both checks come before any change, so a refused request leaves the current scene and the
    // state as they were.
    if (Busy())
        throw InvalidOperation(
            fmt::format("Cannot load a scene when SceneManager is in state {}", NameOf(currentState)));
    if (sceneName == CurrentName())
        throw ArgumentError(fmt::format("Cannot load into a scene from within itself ({})", sceneName));
    loadingSceneMap.insert(sceneName);
    const std::shared_ptr<SceneLoad> load = EngineScenes().Load(sceneName);
    currentState = State::LoadingScene;
    const std::shared_ptr<Scene> handle = CreateManagedObject<Scene>();
    StartRoutine(WaitForSceneLoad(handle, load, sceneName));
    return handle;
}

// The handle stays in the state Loading even after its scene has arrived. Otherwise it would be unloaded when
// the new initialiser deactivates the managers.
Routine SceneManager::WaitForSceneLoad(std::shared_ptr<Scene> handle, std::shared_ptr<SceneLoad> load,
                                       std::string sceneName) {
    // Keeps the old scene, because currentScene is overwritten long before the old one can be
    // unloaded.
    const std::shared_ptr<Engine::Scene> unloadScene = currentScene;
    Log(fmt::format("WaitForSceneLoad(): sceneName={}, unloadScene={}", sceneName, CurrentName()));
    co_await load;
    loadingSceneMap.erase(sceneName);
    // The old scene remains the current one, and the manager returns to Idle so that another scene
    // can be requested.
    if (!load->GetScene()) {
        handle->state = Scene::State::Failed;
        currentState = State::Idle;
        DebugLogging::LogError<SceneManager>(
            fmt::format("The scene \"{}\" cannot be loaded: {}", sceneName, load->Failure()));
        co_return;
    }
    currentScene = load->GetScene();
    EngineScenes().SetActive(currentScene);
    handle->engineScene = currentScene;
    handle->cancelAction = {};
    Trigger(SceneLoadedNotification(*handle));

    // OnActivate sets this state once the managers have been activated again. Until then the
    // routine looks once per frame.
    while (currentState != State::Activated)
        co_await NextFrame();
    // The old scene is then left loaded, and the asset phases do not start.
    if (HasStartFailed())
        co_return;
    Log(fmt::format("WaitForSceneLoad(): Initialised, sceneName={}", sceneName));
    // The order matters: only after the old scene is gone are its resources unused and can be
    // released, and this is finished before the new scene loads its assets.
    if (unloadScene && unloadScene->IsLoaded())
        co_await EngineScenes().Unload(unloadScene);
    co_await Current().GetResources().ReleaseUnused();
    EnterLoadingAssets(sceneName);
}

// ---- Additive scenes

std::shared_ptr<IHandle> SceneManager::LoadSceneAdditive(const std::string& sceneName,
                                                         std::function<void(IScene*)> completionAction,
                                                         std::function<void()> cancelAction) {
    const std::shared_ptr<Scene> handle = CreateManagedObject<Scene>();
    // The list moves on before the caller is told, so an exception in its callback cannot hold up
    // the waiting requests.
    handle->cancelAction = [this, cancelAction = std::move(cancelAction)] {
        LoadNextScene();
        if (cancelAction)
            cancelAction();
    };
    Log(fmt::format("LoadSceneAdditive(): sceneName={}", sceneName));
    loadingSceneMap.insert(sceneName);
    AdditiveSceneLoader loader{sceneName, handle, std::move(completionAction)};
    // The flag is set as long as a request is being loaded. Later requests then go to the waiting
    // list, but the caller gets its handle at once in either case.
    if (isLoadingAdditive) {
        Wait(std::move(loader));
    } else {
        isLoadingAdditive = true;
        StartRoutine(BeginLoad(std::move(loader)));
    }
    return handle;
}

void SceneManager::Wait(AdditiveSceneLoader loader) {
    // Compares waiting requests only. A scene that is being loaded right now can be requested once
    // more.
    const bool isWaiting = std::any_of(waitingLoaders.begin(), waitingLoaders.end(), [&](const auto& place) {
        return place && place->sceneName == loader.sceneName;
    });
    if (isWaiting) {
        // Releasing the handle cancels it through OnShutdown, and its action would call
        // LoadNextScene while another load is running. It is therefore cleared first.
        loader.scene->cancelAction = {};
        ReleaseManagedObject(*loader.scene);
        throw ArgumentError(
            fmt::format("A request for the scene \"{}\" is waiting already", loader.sceneName));
    }
    // Emptied places are reused before the list grows. With three places of which number 1 is
    // free, the new request goes to place 1 and the list keeps its length.
    if (freePlaces.empty()) {
        waitingLoaders.emplace_back(std::move(loader));
    } else {
        waitingLoaders[freePlaces.back()] = std::move(loader);
        freePlaces.pop_back();
    }
}

void SceneManager::LoadNextScene() {
    const auto first = std::find_if(waitingLoaders.begin(), waitingLoaders.end(),
                                    [](const auto& place) { return place.has_value(); });
    // Takes the filled place with the lowest index. The flag becomes false only when no request is
    // left, so the next one starts directly.
    isLoadingAdditive = first != waitingLoaders.end();
    if (!isLoadingAdditive)
        return;
    AdditiveSceneLoader loader = std::move(**first);
    // Moving the loader out does not empty the optional. Without the reset, the place would count
    // as filled and be found again.
    first->reset();
    freePlaces.push_back(static_cast<std::size_t>(first - waitingLoaders.begin()));
    StartRoutine(BeginLoad(std::move(loader)));
}

// If a request is cancelled, the next one has already started; the cancelled scene is unloaded when it
// arrives.
Routine SceneManager::BeginLoad(AdditiveSceneLoader loader) {
    Log(fmt::format("WaitForSceneLoadAdditive(): sceneName={}", loader.sceneName));
    std::shared_ptr<Engine::Scene> arrived;
    if (loader.sceneName.empty()) {
        Log("Loading empty scene");
        // Waiting one frame ensures that the completion callback does not run before
        // LoadSceneAdditive has returned the handle.
        co_await NextFrame();
    } else {
        const std::shared_ptr<SceneLoad> load = EngineScenes().Load(loader.sceneName);
        co_await load;
        arrived = load->GetScene();
    }
    // Tested after the wait, because the handle can be cancelled at any time during it. EndLoad is
    // left out: Cancel has already called LoadNextScene, and a second call would start one more
    // load beside it.
    if (loader.scene->state == Scene::State::Cancelled) {
        if (arrived)
            co_await EngineScenes().Unload(arrived);
        co_return;
    }
    EndLoad(loader, std::move(arrived));
}

void SceneManager::EndLoad(AdditiveSceneLoader& loader, std::shared_ptr<Engine::Scene> arrived) {
    // Keeps the handle alive to the end of the method, even if the callback releases the scene.
    const std::shared_ptr<Scene> handle = loader.scene;
    const bool hasArrived = arrived != nullptr;
    handle->state = hasArrived ? Scene::State::Loaded : Scene::State::Failed;
    handle->engineScene = std::move(arrived);
    // The load can no longer be cancelled, so what the closure holds is freed.
    handle->cancelAction = {};
    if (hasArrived)
        Log(fmt::format("Loaded scene: {}", handle->Name()));
    try {
        // A failed load also reaches the callback, with null in place of a scene.
        if (loader.completionAction)
            loader.completionAction(hasArrived ? handle.get() : nullptr);
    } catch (...) {
        LoadNextScene();  // continue even if one scene has failed
        throw;
    }
    // Comes before the notification, because an exception in a listener would leave this method
    // and the waiting requests would never start.
    LoadNextScene();
    if (hasArrived)
        Trigger(SceneLoadedNotification(*handle));
}

IScene& SceneManager::CreateScene(const std::string& name, bool persistent,
                                  const std::vector<SceneObject*>& roots) {
    // Nothing is loaded here, so the handle is Loaded at once. The manager owns it, and the
    // returned reference is valid only until it is released.
    Log(fmt::format("CreateScene(): name={}, persistent={}", name, persistent ? "True" : "False"));
    const std::shared_ptr<Scene> handle = CreateManagedObject<Scene>();
    handle->engineScene = EngineScenes().New(name);
    handle->state = Scene::State::Loaded;
    // Needs the engine scene assigned above, to which the roots are moved.
    handle->TransferRootGameObjects(roots);
    if (persistent)
        PersistManagedObject(*handle);
    return *handle;
}

void SceneManager::SetActiveScene(IScene& scene) {
    // IScene has other implementations, such as the scene of an initialiser, which have no handle
    // here and are refused.
    auto* handle = dynamic_cast<Scene*>(&scene);
    if (!handle)
        throw InvalidCast("Only a scene of the scene manager can become the active one");
    Log(fmt::format("SetActiveScene(): scene={}", handle->ToString()));
    EngineScenes().SetActive(handle->engineScene);
}

}  // namespace Corvane
