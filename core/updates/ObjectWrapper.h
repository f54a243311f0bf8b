#pragma once

#include "core/updates/AsyncExecutorCollection.h"
#include "core/updates/UpdatedObject.h"

#include <map>
#include <memory>

namespace Corvane {

class UpdateExecutor;

// The update registrations of one object, at most one per type.
class ObjectWrapper {
public:
    explicit ObjectWrapper(UpdatedObject& owner) : m_owner(owner) {}
    ~ObjectWrapper() { Reset(); }

    AsyncExecutorCollection& AsynchronousExecutors();
    bool IsRegisteredForUpdate(UpdateType updateType) const { return m_registrations->contains(updateType); }
    std::shared_ptr<UpdateExecutor> RegisterForUpdate(UpdateType updateType);
    void UnregisterForUpdate(UpdateType updateType);
    void Reset();

private:
    using Registrations = std::map<UpdateType, std::shared_ptr<UpdateExecutor>>;

    UpdateState Call(UpdateState (UpdatedObject::*operation)()) const;

    UpdatedObject& m_owner;
    std::unique_ptr<AsyncExecutorCollection> m_executors;  // created on first use
    std::shared_ptr<Registrations> m_registrations = std::make_shared<Registrations>();
};

}  // namespace Corvane
