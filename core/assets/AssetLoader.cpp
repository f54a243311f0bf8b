/*
 * Takes each load from its start to one outcome and then to finalisation. A subclass starts the
 * underlying load and later reports through Complete, Fail, OnException or Cancel; the first of
 * these marks the loader finished, runs the caller's action and gives up the loader's own count.
 * When the count reaches 0, FinaliseOne runs the finalise action, tells the parent and releases
 * the loader from its manager. A parent that has completed therefore stays registered while
 * children still count on it.
 */
#include "core/assets/AssetLoader.h"

#include "core/logging/DebugLogging.h"
#include "core/managers/Initialiser.h"
#include "core/scenes/SceneManager.h"
#include "engine/content/Resources.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

namespace Corvane {

using AssetLoader = AssetManager::AssetLoader;

// ---- The tree of handles

void AssetLoader::SetParent(const Handle& parentHandle) {
    // The parent can be set only once, since each link adds a count that is given back once. A
    // null handle leaves the loader as a root.
    if (parent)
        throw InvalidOperation("Parent has already been set");
    if (!parentHandle)
        return;
    const auto loader = std::dynamic_pointer_cast<AssetLoader>(parentHandle);
    if (!loader)
        throw InvalidCast("The parent is not a handle of the asset manager");
    // A parent at 0 has already run its finalise action and cannot wait for another child.
    if (loader->referenceCount == 0)
        throw InvalidOperation("Parent has already finalised");
    parent = loader;
    ++parent->referenceCount;
}

// Gives back one count, either the loader's own or a child's. A group with two children starts at
// 3: its own completion leaves 2, the first child 1, and the second child 0, which finalises it.
void AssetLoader::FinaliseOne() {
    if (referenceCount == 0)
        throw InvalidOperation("Reference count error");
    if (--referenceCount > 0)
        return;
    // Keeps the loader alive to the end of the method, as the finalise action or the release may
    // drop the last other reference.
    const std::shared_ptr<AssetLoader> held = shared_from_this();
    if (FinaliseAction)
        FinaliseAction();
    // The parent is told after this loader's own finalise action, so the actions run from the
    // leaves up to the root.
    if (parent)
        parent->FinaliseOne();
    if (!std::exchange(released, true))
        GetManager()->ReleaseManagedObject(*this);
}

// ---- Outcomes

// The caller's action may cancel the load, which is no second outcome. If it throws, the load stays open.
void AssetLoader::End(const std::function<void()>& action,
                      const std::function<void(const std::exception_ptr&)>& whenThrown) {
    const std::shared_ptr<AssetLoader> held = shared_from_this();
    // Set before the action runs, so a Cancel from inside the action returns false instead of
    // reporting again.
    finished = true;
    try {
        action();
    } catch (...) {
        // Reopened before the handler runs. The count is not given back here, so the parent goes
        // on waiting until a later outcome, such as Cancel, closes the load.
        finished = false;
        whenThrown(std::current_exception());
        throw;
    }
    FinaliseOne();
}

// An exception in the caller's action counts as a failed start.
void AssetLoader::Report(const std::function<void()>& action) {
    End(action, [this](const std::exception_ptr& thrown) {
        if (Initialiser* initialiser = GetInitialiser())
            initialiser->InitialisationException(thrown);
    });
}

void AssetLoader::Complete(const std::function<void()>& completion) {
    // A result that arrives after a cancellation is dropped here.
    if (!finished)
        Report(completion);
}

void AssetLoader::OnFail(const IError& error) {
    if (finished)
        return;
    Report([&] {
        if (FailedAction)
            FailedAction(error);
    });
}

void AssetLoader::OnException(const std::exception_ptr& exception) {
    if (finished)
        return;
    // Does not use Report: an exception thrown by the exception action is logged, not passed to
    // the initialiser as a failed start.
    End(
        [&] {
            if (ExceptionAction)
                ExceptionAction(exception);
            else
                DebugLogging::LogException(exception);
        },
        [](const std::exception_ptr& thrown) {
            DebugLogging::LogError<AssetManager>(
                "Avoid throwing exceptions during exception actions. It prevents the calling code from "
                "continuing");
            DebugLogging::LogException(thrown);
        });
}

// Returns true only when this call is what ended the load. A loader that has completed but still
// waits for children gives false.
bool AssetLoader::Cancel() {
    if (finished)
        return false;
    Abort();
    Report([this] {
        if (CancelledAction)
            CancelledAction();
    });
    return true;
}

void AssetLoader::OnShutdown() {
    // Marking it released first keeps FinaliseOne from asking the manager to release an object
    // that is being shut down.
    if (!std::exchange(released, true))
        Cancel();
    ManagedObject::OnShutdown();
}

void AssetLoader::Fail(const std::string& kind, const std::string& name) {
    OnFail(LogError(DebugLogging::GetLogCategory(typeid(AssetManager)),
                    fmt::format("Failed to load {}: '{}'.", kind, name)));
}

// ---- Loads

void ResourceAssetLoader::Load(const std::string& assetName, TypeKey type,
                               DefaultAsynchronousOperationOf<Object*> operation) {
    // The routine holds a shared reference to the loader, so the load can finish even if the
    // caller drops the handle.
    GetManager()->StartRoutine(Wait(std::static_pointer_cast<ResourceAssetLoader>(shared_from_this()),
                                    assetName, type, std::move(operation)));
}

// The parameters are taken by value because they must outlive the first suspension; references to
// the caller's arguments could dangle by then. Cancelling does not stop this routine: it runs on,
// and Complete or OnFail ignores its result.
Routine ResourceAssetLoader::Wait(std::shared_ptr<ResourceAssetLoader> self, std::string assetName,
                                  TypeKey type, DefaultAsynchronousOperationOf<Object*> operation) {
    const std::shared_ptr<AssetLoad> load = Current().GetResources().Ask(assetName, type);
    co_await load;
    const Ref<Object> asset = load->GetAsset();
    if (asset)
        self->Complete([&] { operation.OnComplete(asset.Get()); });
    else
        self->Fail("asset", assetName);
}

// Whatever the scene manager does not keep is cancelled when the next scene starts, without a word to this
// loader.
void SceneAssetLoader::Load(const std::string& sceneName, DefaultAsynchronousOperationOf<IScene*> operation,
                            bool persistDeactivate) {
    const auto self = std::static_pointer_cast<SceneAssetLoader>(shared_from_this());
    // The callback owns the loader through self. A null scene means that the load failed.
    const auto arrived = [self, sceneName, operation](IScene* scene) mutable {
        if (scene)
            self->Complete([&] { operation.OnComplete(scene); });
        else
            self->Fail("scene", sceneName);
    };
    sceneLoadHandle = GetManager()->GetSceneManager()->LoadSceneAdditive(sceneName, arrived);
    // Persist belongs to Scene, not to the general handle. The cast is unchecked, so
    // LoadSceneAdditive must return a Scene.
    if (persistDeactivate)
        std::static_pointer_cast<SceneManager::Scene>(sceneLoadHandle)->Persist();
}

void SceneAssetLoader::Abort() {
    // The field is emptied before the call, so a nested Abort finds nothing left to cancel.
    if (const auto handle = std::exchange(sceneLoadHandle, nullptr))
        handle->Cancel();
}

// The bundles may keep the callbacks, and thereby the handle's owner, so the callbacks only hold a weak
// reference to this loader.
void BundleAssetLoader::Load(IAssetBundles& bundles, const std::string& assetName, TypeKey type,
                             DefaultAsynchronousOperationOf<Object*> operation) {
    const ClassInfo* wanted = Current().GetClasses().FindKey(type);
    DebugLogging::Log<AssetManager>(
        fmt::format("Loading asset type: {}: named: {}", (wanted ? wanted->Name() : "Object"), assetName));
    // Runs the given step only if the loader still exists; otherwise the report from the bundles
    // is dropped.
    const auto report = [weak = weak_from_this()](const auto& outcome) {
        if (const auto self = std::static_pointer_cast<BundleAssetLoader>(weak.lock()))
            outcome(*self);
    };
    DefaultAsynchronousOperationOf<Object*> ends;
    // Only completion uses the caller's operation directly. The other three outcomes go through
    // the loader's own actions, which the asset manager set before the load began.
    ends.completionAction.Add([report, operation](Object* asset) mutable {
        report([&](BundleAssetLoader& self) { self.Complete([&] { operation.OnComplete(asset); }); });
    });
    ends.failedAction.Add(
        [report](const IError& error) { report([&](BundleAssetLoader& self) { self.OnFail(error); }); });
    ends.exceptionAction.Add([report](const std::exception_ptr& exception) {
        report([&](BundleAssetLoader& self) { self.OnException(exception); });
    });
    ends.cancelAction.Add([report] { report([](BundleAssetLoader& self) { self.Cancel(); }); });
    // The handle is still null while LoadAsset runs, and Cancel allows for that if a callback
    // arrives so early.
    handle = bundles.LoadAsset(assetName, type, std::move(ends));
}

// The bundles also report the cancellation, which must find the load already finished. By then, this loader
// may be gone.
bool BundleAssetLoader::Cancel() {
    const std::shared_ptr<Corvane::IHandle> load = handle;
    // The base class goes first and ends the load. When the bundles then report the cancellation,
    // the nested call gets false from the base class and stops there, so it does not cancel the
    // bundle load again.
    return AssetLoader::Cancel() && (!load || load->Cancel());
}

void GroupAssetLoader::Load(DefaultAsynchronousOperation operation) {
    GetManager()->StartRoutine(
        Wait(std::static_pointer_cast<GroupAssetLoader>(shared_from_this()), std::move(operation)));
}

Routine GroupAssetLoader::Wait(std::shared_ptr<GroupAssetLoader> self,
                               DefaultAsynchronousOperation operation) {
    // The frame gives the caller time to attach children to the returned handle while the group
    // still holds its own count. Without the wait, the group could reach 0 first and SetParent
    // would throw.
    co_await NextFrame();
    self->Complete([&] { operation.OnComplete(); });
}

}  // namespace Corvane
