/*
 * Drives the start of a scene: it hands two loading steps to the scene manager, loads an optional
 * asset scene and passes each stage on to the acquired managers. The steps are registered in
 * OnInitialise and called later by the scene manager. LoadAssets opens one load, kept in
 * m_parentHandle; AssetSceneArrived runs when the asset scene is there, and AssetSceneFinished
 * when the whole load has ended. Once HasFailed is true, the callbacks at the end of the load do
 * nothing.
 */
#include "core/scenes/SceneInitialiser.h"

#include "core/notifications/NotificationManager.h"
#include "core/scenes/DebugManager.h"
#include "core/scenes/SceneManager.h"
#include "core/scenes/SceneNotifications.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scenes.h"

#include <fmt/format.h>

namespace Corvane {

// The scene of the initialiser itself. It is only unloaded when another one starts.
class SceneInitialiser::InitialiserScene : public IScene {
public:
    explicit InitialiserScene(Scene& scene) : m_name(scene.Name()), engineScene(scene) {}

    const std::string& Name() const override { return m_name; }
    const std::vector<SceneObject*>& RootGameObjectList() const override { return engineScene.Roots(); }
    void TransferRootGameObjects(const std::vector<SceneObject*>& roots) override {
        // Iterates over a copy, because the argument may be the root list of a scene, which can
        // change as its roots are moved.
        for (SceneObject* root : std::vector(roots))
            Current().GetScenes().Move(*root, engineScene);
    }
    SceneObject& CreateGameObject(const std::string& name) override {
        SceneObject& object = CreateObject(name);
        Current().GetScenes().Move(object, engineScene);
        return object;
    }
    void Unload(bool) override { throw InvalidOperation("Cannot manually unload an initialiser scene"); }
    void Persist() override { throw NotImplemented("Persist not implemented on initialiser scene"); }
    void SetActive(bool) override { throw NotImplemented("Enable not implemented on initialiser scene"); }

private:
    const std::string m_name;
    Scene& engineScene;  // exists as long as the initialiser, which belongs to it
};

void SceneInitialiser::Created() {
    Initialiser::Created();
    m_scene = std::make_shared<InitialiserScene>(*GetSceneObject().GetScene());
}

void SceneInitialiser::OnInitialise() {
    Initialiser::OnInitialise();
    m_sceneManager = AcquireManager<SceneManager>();
    m_assetManager = AcquireManager<AssetManager>();
    m_debugManager = AcquireManager<DebugManager>();
    // The scene manager accepts these two actions only during OnInitialise, and only once per
    // scene start, so they cannot be assigned later.
    m_sceneManager->PrepareLoadAssetsAction(
        [this](std::function<void(bool)> completion) { PrepareLoadAssets(std::move(completion)); });
    m_sceneManager->LoadAssetsAction(
        [this](std::function<void()> completion) { LoadAssets(std::move(completion)); });
}

SceneManager* SceneInitialiser::GetSceneManager() const {
    return m_sceneManager.Get();
}

AssetManager* SceneInitialiser::GetAssetManager() const {
    return m_assetManager.Get();
}

DebugManager* SceneInitialiser::GetDebugManager() const {
    return m_debugManager.Get();
}

void SceneInitialiser::OnDeactivate() {
    // Skipped when no asset scene has arrived, since there is nothing to announce.
    if (m_assetScene)
        GetNotificationManager()->Trigger(NotificationAssetSceneUnloaded(*m_assetScene));
    Initialiser::OnDeactivate();
}

// ---- Loading

void SceneInitialiser::Report(const std::function<void()>& step) {
    // The exception is reported here and then thrown again, so the steps after the failed one are
    // skipped in the caller too.
    try {
        step();
    } catch (...) {
        InitialisationException(std::current_exception());
        throw;
    }
}

void SceneInitialiser::LoadAssets(std::function<void()> completionAction) {
    if (assetSceneName.empty()) {
        // Without an asset scene, an empty group takes its place. The managers still get a handle
        // for their own loads, and the completion still runs through the same callback.
        m_parentHandle = m_assetManager->CreateAssetLoadGroup({}, nullptr, [this, completionAction] {
            if (HasFailed())
                return;
            Report([&] {
                completionAction();
                OnLoadingComplete();
            });
        });
    } else {
        m_parentHandle = m_assetManager->LoadAssetScene(
            assetSceneName,
            DefaultAsynchronousOperationOf<IScene*>([this](IScene* scene) { AssetSceneArrived(*scene); }),
            nullptr, [this, completionAction] { AssetSceneFinished(completionAction); });
    }
    // Must follow the assignment of m_parentHandle, because the managers and the listeners receive
    // that handle.
    Report([this] { OnLoadSceneAssets(m_parentHandle); });
    GetNotificationManager()->Trigger(NotificationLoadSceneAssets(m_parentHandle));
}

void SceneInitialiser::AssetSceneArrived(IScene& scene) {
    // Stored before the callbacks, so that GetAssetScene already returns the scene while they run.
    // The shared pointer also keeps the handle alive.
    m_assetScene = scene.shared_from_this();
    OnAssetSceneLoaded(scene, m_parentHandle);  // exceptions are reported by the load
    GetNotificationManager()->Trigger(NotificationAssetSceneLoaded(scene));
}

// An asset scene that did not arrive counts as a failed start, since the game cannot be set up without it.
void SceneInitialiser::AssetSceneFinished(const std::function<void()>& completionAction) {
    if (HasFailed())
        return;
    Report([&] {
        // Ends the loading phase of the scene manager, which sends its completion notifications
        // before OnAssetLoadingComplete and OnLoadingComplete are called. This also happens when
        // the asset scene did not arrive.
        completionAction();
        if (!m_assetScene) {
            // For the name "Level1" this looks for "scenes/Level1". An empty result gives the text
            // "is missing", any other "cannot be loaded".
            const bool isMissing = Current().GetResources().FileOf("scenes/" + assetSceneName).empty();
            throw InvalidOperation(fmt::format("The scene \"{}\" {}: {}", assetSceneName,
                                               isMissing ? "is missing" : "cannot be loaded",
                                               Current().GetScenes().LastFailure()));
        }
        OnAssetLoadingComplete(m_assetScene.get());
        OnLoadingComplete();
    });
}

void SceneInitialiser::OnLoadSceneAssets(const Handle& parentHandle) {
    for (BaseManager* manager : AcquiredManagers())
        manager->OnLoadSceneAssets(parentHandle);
}

void SceneInitialiser::OnAssetSceneLoaded(IScene& scene, const Handle& parentHandle) {
    // Done before the managers are told, so they already find the asset scene active.
    if (makeAssetSceneActive)
        m_sceneManager->SetActiveScene(scene);
    for (BaseManager* manager : AcquiredManagers())
        manager->OnAssetSceneLoaded(scene, parentHandle);
}

void SceneInitialiser::OnAssetLoadingComplete(IScene* scene) {
    for (BaseManager* manager : AcquiredManagers())
        manager->OnAssetLoadingComplete(scene);
}

}  // namespace Corvane
