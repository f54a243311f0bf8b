/*
 * Loads one asset step by step and hands it to everyone waiting for it. Each Update goes as far as
 * it can: find the bundle's name, wait for the bundle, ask the engine's resources for the asset,
 * wait again, then deliver. Add puts a caller on the waiting list, and the handle it returns can
 * take that caller off again. Success, failure, an exception and cancellation all set `finished`,
 * after which Add throws and handles can no longer cancel.
 */
#include "services/bundles/LoadRequest.h"

#include "core/logging/DebugLogging.h"
#include "engine/content/Resources.h"
#include "engine/objects/SceneObject.h"
#include "engine/running/Runtime.h"
#include "services/bundles/AssetBundle.h"

#include <fmt/format.h>

#include <utility>

namespace Corvane {

namespace {

LogError ErrorOf(const std::string& text) {
    return {DebugLogging::GetLogCategory(typeid(AssetBundleManager)), text};
}

}  // namespace

struct AssetBundleManager::LoadRequest::LoadEntry : IHandle {
    LoadEntry(std::weak_ptr<LoadRequest> of, TypeKey wanted, Operation ends)
        : request(std::move(of)), type(wanted), operation(std::move(ends)) {}

    bool Cancel() override {
        // The handle may outlive the request, so it holds only a weak pointer and has nothing to
        // cancel once the request is gone.
        const std::shared_ptr<LoadRequest> present = request.lock();
        if (!present || present->finished)
            return false;
        // Emptying `me` makes a second call return false, while the locked pointer keeps this
        // entry alive after it leaves the list.
        const std::shared_ptr<LoadEntry> self = std::exchange(me, {}).lock();
        if (!self)
            return false;  // already tried again once
        std::erase(present->loadEntryList, self);
        operation.OnCancel();
        return true;
    }

    std::weak_ptr<LoadRequest> request;
    std::weak_ptr<LoadEntry> me;
    TypeKey type;
    Operation operation;
};

std::shared_ptr<IHandle> AssetBundleManager::LoadRequest::Add(TypeKey type, Operation operation) {
    if (finished)
        throw InvalidOperation("It's not possible to load an asset during its own operation actions");
    const auto entry = std::make_shared<LoadEntry>(weak_from_this(), type, std::move(operation));
    // Weak, because an entry that owned itself would never be freed.
    entry->me = entry;
    loadEntryList.push_back(entry);
    return entry;
}

bool AssetBundleManager::LoadRequest::Update(AssetBundleManager& manager) {
    try {
        return Step(manager);
    } catch (...) {
        const std::exception_ptr exception = std::current_exception();
        DebugLogging::LogException(exception);
        finished = true;
        // The list is taken out first, so the callbacks run on a separate copy while the member is
        // already empty.
        for (const auto& entry : std::exchange(loadEntryList, {}))
            entry->operation.OnException(exception);
        return true;
    }
}

bool AssetBundleManager::LoadRequest::Step(AssetBundleManager& manager) {
    if (finished)
        return true;
    // The bundle and the request are kept in members, so later calls skip the stages already done.
    // False means that Update must be called again.
    if (!assetBundle) {
        std::string name;
        if (!manager.TryGetAssetBundleName(AssetName, name))
            return Fail(fmt::format("File: {}: not found in the asset manifest", AssetName));
        assetBundle = manager.TryGetAssetBundle(name);
        if (!assetBundle)
            return false;
    }
    if (!request) {
        m_path = assetBundle->PathOf(manager.FileOf(AssetName));
        // Asks for a plain Object because the waiting callers may want different types; Deliver
        // looks up the fitting one for each.
        request = Current().GetResources().Ask(m_path, KeyOf<Object>());
    }
    if (!request->IsDone())
        return false;
    const Ref<Object> loaded = request->GetAsset();
    if (!loaded)
        return Fail(fmt::format("File: {}: not found in asset bundle: {}", AssetName, assetBundle->Name()));
    // Set before the callbacks run: Add then throws and Cancel returns false, so the list cannot
    // change during the loop.
    finished = true;
    for (const auto& entry : loadEntryList)
        Deliver(*entry, *loaded);
    loadEntryList.clear();
    return true;
}

// A file may contain objects of several classes, and callers may want different ones.
void AssetBundleManager::LoadRequest::Deliver(LoadEntry& entry, Object& loaded) const {
    // Looks for the wanted type under the same path first. The loaded object itself only decides
    // which error is reported if there is none.
    if (const Ref<Object> fitting = Current().GetResources().Find(m_path, entry.type))
        return entry.operation.OnComplete(fitting.Get());
    const ClassInfo* wanted = Current().GetClasses().FindKey(entry.type);
    const std::string type(wanted ? wanted->Name() : "Object");
    if (dynamic_cast<SceneObject*>(&loaded))
        return entry.operation.OnFailed(
            ErrorOf(fmt::format("Cannot find component of type: {}: on GameObject", type)));
    entry.operation.OnFailed(
        ErrorOf(fmt::format("Cannot convert requested object type: Requested type: {}: Recieved type: {}",
                            type, loaded.GetClass().Name())));
}

// Returns true, meaning ended, so that Step can pass the result straight on.
bool AssetBundleManager::LoadRequest::Fail(const std::string& text) {
    finished = true;
    for (const auto& entry : loadEntryList)
        entry->operation.OnFailed(ErrorOf(text));
    loadEntryList.clear();
    return true;
}

bool AssetBundleManager::LoadRequest::OnCancel() {
    if (std::exchange(finished, true))
        return false;
    for (const auto& entry : std::exchange(loadEntryList, {}))
        entry->operation.OnCancel();
    return true;
}

}  // namespace Corvane
