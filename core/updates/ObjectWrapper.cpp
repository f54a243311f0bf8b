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
    UpdateState state = UpdateState::Updating;
    Guard(dynamic_cast<const Object*>(&m_owner), [&] { state = (m_owner.*operation)(); });
    return state;
}

std::shared_ptr<UpdateExecutor> ObjectWrapper::RegisterForUpdate(UpdateType updateType) {
    std::function<UpdateState()> callback;
    switch (updateType) {
        case UpdateType::Update:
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
    const auto executor = UpdateExecutor::Create(std::move(callback), updateType);
    if (!m_registrations->emplace(updateType, executor).second)
        throw ArgumentError(fmt::format("The object is already registered for {}", NameOf(updateType)));
    // By then, another registration of that type may have replaced this one.
    const auto forget = [registrations = m_registrations, updateType](BaseExecutor& ended, auto&&...) {
        const auto found = registrations->find(updateType);
        if (found != registrations->end() && found->second.get() == &ended)
            registrations->erase(found);
    };
    executor->callbacks.AddToAll(forget);
    AsynchronousExecutors().StartExecutor(executor);
    return executor;
}

void ObjectWrapper::UnregisterForUpdate(UpdateType updateType) {
    const auto found = m_registrations->find(updateType);
    if (found == m_registrations->end())
        throw KeyNotFound(fmt::format("The object is not registered for {}", NameOf(updateType)));
    const std::shared_ptr<UpdateExecutor> executor = found->second;
    executor->Cancel();
}

void ObjectWrapper::Reset() {
    if (m_executors)
        m_executors->Reset();
    m_registrations->clear();  // registrations that could not start because the game is ending
}

}  // namespace Corvane
