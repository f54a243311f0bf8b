/*
 * Forwards registration and executor access to an ObjectWrapper that exists only between
 * BeginUpdates and EndUpdates. Outside that span Reset does nothing and IsRegisteredForUpdate
 * gives false, while registering, unregistering and GetAsynchronousExecutors throw.
 */
#include "core/updates/UpdatedObject.h"

#include "core/updates/ObjectWrapper.h"
#include "engine/base/Error.h"

namespace Corvane {

UpdatedObject::UpdatedObject() = default;
// Defined here because the unique_ptr needs the complete ObjectWrapper to delete it, and the
// header only declares that class.
UpdatedObject::~UpdatedObject() = default;

void UpdatedObject::BeginUpdates() {
    wrapper = std::make_unique<ObjectWrapper>(*this);
}

void UpdatedObject::EndUpdates() {
    wrapper.reset();
}

ObjectWrapper& UpdatedObject::Wrapper() const {
    if (!wrapper)
        throw InvalidOperation("The object has not been created yet, or is gone");
    return *wrapper;
}

AsyncExecutorCollection& UpdatedObject::GetAsynchronousExecutors() {
    return Wrapper().AsynchronousExecutors();
}

void UpdatedObject::Reset() {
    if (wrapper)
        wrapper->Reset();
}

bool UpdatedObject::IsRegisteredForUpdate(UpdateType updateType) const {
    return wrapper && wrapper->IsRegisteredForUpdate(updateType);
}

void UpdatedObject::RegisterForUpdate(UpdateType updateType) {
    Wrapper().RegisterForUpdate(updateType);
}

void UpdatedObject::UnregisterForUpdate(UpdateType updateType) {
    Wrapper().UnregisterForUpdate(updateType);
}

namespace {

// Registering for a pass without overriding its method, or calling the base method from an
// override, ends in this exception.
[[noreturn]] UpdateState NotOverridden() {
    throw InvalidOperation("Don't call down to this base method - it's not necessary.");
}

}  // namespace

UpdateState UpdatedObject::OnUpdate() {
    return NotOverridden();
}

UpdateState UpdatedObject::OnLateUpdate() {
    return NotOverridden();
}

UpdateState UpdatedObject::OnFixedUpdate() {
    return NotOverridden();
}

}  // namespace Corvane
