#pragma once

#include "core/managers/ManagedObject.h"
#include "core/managers/Manager.h"
#include "core/operations/AsynchronousOperation.h"
#include "core/operations/IHandle.h"
#include "core/scenes/IScene.h"
#include "engine/objects/Objects.h"
#include "engine/running/Routine.h"

#include <functional>
#include <memory>
#include <string>

namespace Corvane {

class SceneManager;

// The handle of a load. Handles form a tree: one is finalised when it and everything below it has completed,
// failed or been cancelled.
class IAssetHandle : public IHandle {
public:
    virtual bool Finalised() const = 0;
};

// The operations that the asset manager needs from the manager of downloadable bundles, if there is one.
class IAssetBundles {
public:
    virtual ~IAssetBundles() = default;
    virtual bool Ready() const = 0;
    virtual bool ContainsAsset(const std::string& assetName) const = 0;
    virtual std::shared_ptr<IHandle> LoadAsset(const std::string& assetName, TypeKey type,
                                               DefaultAsynchronousOperationOf<Object*> operation) = 0;
};

// Loads assets and scenes by name. Each request reports exactly one outcome to its operation, in a later
// frame, and runs its finalise action when it is finalised. Loads that are still running when a new scene
// starts are cancelled, unless they were requested as persistent.
class AssetManager : public Manager {
public:
    using IHandle = IAssetHandle;
    using Handle = std::shared_ptr<IAssetHandle>;
    using Finalise = std::function<void()>;

    class AssetLoader;

    template <class T>
    Handle LoadAsset(const std::string& assetName, DefaultAsynchronousOperationOf<Ref<T>> operation,
                     const Handle& parentHandle = nullptr, Finalise finaliseAction = {},
                     bool persistDeactivate = false) {
        return Load(assetName, KeyOf<T>(), Untyped<T>(std::move(operation)), parentHandle,
                    std::move(finaliseAction), persistDeactivate);
    }
    // Completes with a separate copy, never with the asset itself.
    template <class T>
    Handle CloneAsset(const std::string& assetName, DefaultAsynchronousOperationOf<Ref<T>> operation,
                      const Handle& parentHandle = nullptr, Finalise finaliseAction = {},
                      bool persistDeactivate = false) {
        auto completion = operation.completionAction;
        operation.completionAction = {};
        operation.completionAction.Add(
            [completion](Ref<T> asset) { completion(asset ? Ref<T>(Copy(*asset)) : asset); });
        return LoadAsset<T>(assetName, std::move(operation), parentHandle, std::move(finaliseAction),
                            persistDeactivate);
    }
    // A persistent scene also stays when the next one starts.
    Handle LoadAssetScene(const std::string& sceneName, DefaultAsynchronousOperationOf<IScene*> operation,
                          const Handle& parentHandle = nullptr, Finalise finaliseAction = {},
                          bool persistDeactivate = false);
    // Creates a handle that loads nothing and completes after one frame, as a parent for other loads.
    Handle CreateAssetLoadGroup(DefaultAsynchronousOperation operation, const Handle& parentHandle = nullptr,
                                Finalise finaliseAction = {}, bool persistDeactivate = false);
    bool IsAssetBundleAsset(const std::string& assetName) const;

    SceneManager* GetSceneManager() const;
    void OnInitialise() override;
    void OnActivate(bool firstActivation) override;

private:
    FIELDS(Manager)
    using AnyOperation = DefaultAsynchronousOperationOf<Object*>;

    template <class T>
    static AnyOperation Untyped(DefaultAsynchronousOperationOf<Ref<T>> operation) {
        AnyOperation any;
        any.completionAction.Add([completion = operation.completionAction](Object* asset) {
            completion(Ref<T>::To(BackRef<Object>(asset).GetIdentity()));
        });
        any.failedAction = operation.failedAction;
        any.exceptionAction = operation.exceptionAction;
        any.cancelAction = operation.cancelAction;
        return any;
    }
    Handle Load(const std::string& assetName, TypeKey type, AnyOperation operation,
                const Handle& parentHandle, Finalise finaliseAction, bool persistDeactivate);
    template <class TLoader>
    std::shared_ptr<TLoader> CreateLoader(const Handle& parentHandle, Finalise finaliseAction,
                                          bool persistDeactivate);

    BackRef<SceneManager> m_sceneManager;
    IAssetBundles* assetBundles = nullptr;  // updated at every activation
};

}  // namespace Corvane
