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

    AsyncExecutorCollection& AsynchronousExecutors();
    bool IsRegisteredForUpdate(UpdateType updateType) const { return Registration(updateType) != nullptr; }
    std::shared_ptr<UpdateExecutor> RegisterForUpdate(UpdateType updateType);
    void UnregisterForUpdate(UpdateType updateType);
    void Reset();

private:
    std::shared_ptr<UpdateExecutor> Registration(UpdateType updateType) const;  // null: none
    UpdateState Call(UpdateState (UpdatedObject::*operation)()) const;

    UpdatedObject& m_owner;
    std::map<UpdateType, std::weak_ptr<UpdateExecutor>> m_registrations;
    std::unique_ptr<AsyncExecutorCollection> m_executors;  // created on first use
};

}  // namespace Corvane
