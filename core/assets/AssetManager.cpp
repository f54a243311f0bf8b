/*
 * Turns a request for an asset, a scene or a group into a loader and returns it as the handle.
 * Each request goes through the same steps: create the loader and link it to its parent, connect
 * the outcomes to the caller's operation, then start the load. Assets come from the bundles when
 * these are ready and contain the name, otherwise from the engine's resources. The order matters,
 * because a load that fails to start is reported through the actions connected just before.
 */
#include "core/assets/AssetManager.h"

#include "core/assets/AssetLoader.h"
#include "core/logging/DebugLogging.h"
#include "core/managers/Initialiser.h"
#include "core/scenes/SceneManager.h"

#include <fmt/format.h>

namespace Corvane {

void AssetManager::OnInitialise() {
    Manager::OnInitialise();
    m_sceneManager = GetInitialiser()->GetManager<SceneManager>();
}

void AssetManager::OnActivate(bool firstActivation) {
    Manager::OnActivate(firstActivation);
    const auto bundles = GetInitialiser()->GetManagerImplementerList<IAssetBundles>();
    // With several implementers the first one is used; with none, the pointer is null and assets
    // come from the resources.
    assetBundles = bundles.empty() ? nullptr : bundles.front();
}

SceneManager* AssetManager::GetSceneManager() const {
    return m_sceneManager.Get();
}

bool AssetManager::IsAssetBundleAsset(const std::string& assetName) const {
    return assetBundles && assetBundles->Ready() && assetBundles->ContainsAsset(assetName);
}

template <class TLoader>
std::shared_ptr<TLoader> AssetManager::CreateLoader(const Handle& parentHandle, Finalise finaliseAction,
                                                    bool persistDeactivate) {
    const auto loader = std::make_shared<TLoader>();
    // Comes before the registration because it throws for a finalised or foreign parent, and then
    // the manager has no loader to release.
    loader->SetParent(parentHandle);
    RegisterManagedObject(loader);
    // Needs the loader to be registered already.
    if (persistDeactivate)
        PersistManagedObject(*loader);
    loader->FinaliseAction = std::move(finaliseAction);
    return loader;
}

namespace {

// Connects the outcomes other than completion to the caller's operation. The actions share one
// copy of it, which lives as long as any of them.
template <class Operation>
void HandFailures(const Operation& operation, AssetManager::AssetLoader& loader) {
    const auto held = std::make_shared<Operation>(operation);
    loader.FailedAction = [held](const IError& error) { held->OnFailed(error); };
    // Left unset when the caller has no exception handler, so that OnException logs the exception
    // instead of losing it.
    if (operation.exceptionAction.HasHandlers())
        loader.ExceptionAction = [held](const std::exception_ptr& thrown) { held->exceptionAction(thrown); };
    loader.CancelledAction = [held] { held->OnCancel(); };
}

// A load that cannot begin ends as cancelled, so that neither its caller nor its parent waits for it.
template <class TLoader, class... Request>
AssetManager::Handle Begin(const std::shared_ptr<TLoader>& loader, Request&&... request) {
    try {
        loader->Load(std::forward<Request>(request)...);
    } catch (...) {
        // Also gives back the count that the loader added to its parent; without this the parent
        // would never be finalised. The exception still reaches the caller.
        loader->Cancel();
        throw;
    }
    return loader;
}

// Runs before a loader exists, so a rejected name leaves nothing registered and no count on the
// parent.
void RequireName(const std::string& name) {
    if (name.empty()) {
        throw InvalidOperation(
            "Cannot pass a null or empty file name to Load/Clone. Use CreateAssetLoadGroup if a handle is "
            "required");
    }
    DebugLogging::Log<AssetManager>(fmt::format("CreateAssetLoader: assetName: {}", name));
}

}  // namespace

AssetManager::Handle AssetManager::Load(const std::string& assetName, TypeKey type, AnyOperation operation,
                                        const Handle& parentHandle, Finalise finaliseAction,
                                        bool persistDeactivate) {
    RequireName(assetName);
    if (IsAssetBundleAsset(assetName)) {
        const auto loader =
            CreateLoader<BundleAssetLoader>(parentHandle, std::move(finaliseAction), persistDeactivate);
        // Copies the operation, so this must come before the operation is moved into the load.
        HandFailures(operation, *loader);
        return Begin(loader, *assetBundles, assetName, type, std::move(operation));
    }
    const auto loader =
        CreateLoader<ResourceAssetLoader>(parentHandle, std::move(finaliseAction), persistDeactivate);
    HandFailures(operation, *loader);
    return Begin(loader, assetName, type, std::move(operation));
}

AssetManager::Handle AssetManager::LoadAssetScene(const std::string& sceneName,
                                                  DefaultAsynchronousOperationOf<IScene*> operation,
                                                  const Handle& parentHandle, Finalise finaliseAction,
                                                  bool persistDeactivate) {
    RequireName(sceneName);
    // Scenes load only through the scene manager. This check also precedes the loader, so the
    // parent's count is unchanged when it throws.
    if (IsAssetBundleAsset(sceneName))
        throw NotImplemented("Asset bundle loading is not yet implemented");
    const auto loader =
        CreateLoader<SceneAssetLoader>(parentHandle, std::move(finaliseAction), persistDeactivate);
    HandFailures(operation, *loader);
    // The flag is passed on as well because it applies twice: to the loader in this manager and to
    // the scene in the scene manager.
    return Begin(loader, sceneName, std::move(operation), persistDeactivate);
}

AssetManager::Handle AssetManager::CreateAssetLoadGroup(DefaultAsynchronousOperation operation,
                                                        const Handle& parentHandle, Finalise finaliseAction,
                                                        bool persistDeactivate) {
    const auto loader =
        CreateLoader<GroupAssetLoader>(parentHandle, std::move(finaliseAction), persistDeactivate);
    // A group loads nothing that could fail, so only its cancellation is connected here;
    // completion travels with the operation into Load.
    loader->CancelledAction = [held = std::make_shared<DefaultAsynchronousOperation>(operation)] {
        held->OnCancel();
    };
    loader->Load(std::move(operation));
    return loader;
}

}  // namespace Corvane
