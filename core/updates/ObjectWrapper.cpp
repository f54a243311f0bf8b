/*
 * Connects one object's update callbacks to executors. RegisterForUpdate wraps the matching
 * callback in an executor, remembers it weakly by type and starts it through the object's
 * collection, which owns it. Whether a type is registered is read from the executor itself, so the
 * map needs no cleaning when one ends.
 */
#include "core/updates/ObjectWrapper.h"

#include "core/updates/UpdateExecutor.h"
#include "engine/base/Error.h"
#include "engine/objects/Object.h"
#include "engine/running/Guard.h"

#include <fmt/format.h>

namespace Corvane {

AsyncExecutorCollection& ObjectWrapper::AsynchronousExecutors() {
    if (!m_executors)
        m_executors = std::make_unique<AsyncExecutorCollection>();
    return *m_executors;
}

// If the callback throws, it is called again in the next pass.
UpdateState ObjectWrapper::Call(UpdateState (UpdatedObject::*operation)()) const {
    // This value remains if the operation throws before it returns a state, which is why the
    // executor goes on.
    UpdateState state = UpdateState::Updating;
    Guard(dynamic_cast<const Object*>(&m_owner), [&] { state = (m_owner.*operation)(); });
    return state;
}

std::shared_ptr<UpdateExecutor> ObjectWrapper::RegisterForUpdate(UpdateType updateType) {
    std::function<UpdateState()> callback;
    switch (updateType) {
        case UpdateType::Update:
            // Captures a plain pointer to this wrapper, which must therefore stay at the same
            // address. Destroying the wrapper destroys its collection, which cancels the
            // executors.
            callback = [this] { return Call(&UpdatedObject::OnUpdate); };
            break;
        case UpdateType::LateUpdate:
            callback = [this] { return Call(&UpdatedObject::OnLateUpdate); };
            break;
        case UpdateType::FixedUpdate:
            callback = [this] { return Call(&UpdatedObject::OnFixedUpdate); };
            break;
        default:
            throw ArgumentError(fmt::format("Unexpected update-type {}", NameOf(updateType)));
    }
    // Without this check a second registration would overwrite the entry of the first, which would
    // go on running but could no longer be found by UnregisterForUpdate.
    if (IsRegisteredForUpdate(updateType))
        throw ArgumentError(fmt::format("The object is already registered for {}", NameOf(updateType)));
    const auto executor = UpdateExecutor::Create(std::move(callback), updateType);
    m_registrations[updateType] = executor;
    AsynchronousExecutors().StartExecutor(executor);
    return executor;
}

void ObjectWrapper::UnregisterForUpdate(UpdateType updateType) {
    const std::shared_ptr<UpdateExecutor> executor = Registration(updateType);
    if (!executor)
        throw KeyNotFound(fmt::format("The object is not registered for {}", NameOf(updateType)));
    // The entry stays in the map, but Registration ignores it once the executor has ended, so the
    // type can be registered again.
    executor->Cancel();
}

std::shared_ptr<UpdateExecutor> ObjectWrapper::Registration(UpdateType updateType) const {
    const auto found = m_registrations.find(updateType);
    // An ended executor may be gone, so that the lock gives null, or still be held by someone and
    // no longer execute. Both count as not registered.
    const auto executor = found == m_registrations.end() ? nullptr : found->second.lock();
    return executor && executor->IsExecuting() ? executor : nullptr;
}

void ObjectWrapper::Reset() {
    // Tests the pointer instead of calling AsynchronousExecutors, which would create a collection
    // only to reset it.
    if (m_executors)
        m_executors->Reset();
}

}  // namespace Corvane
