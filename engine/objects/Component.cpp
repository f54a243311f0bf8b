/*
 * Passes a component's requests on to the current runtime: its Life switches the component on and
 * off, while routines and delayed calls are kept by their own services on its behalf. Transform
 * and name are those of the scene object that holds it.
 */
#include "engine/objects/Component.h"

#include "engine/classes/Value.h"
#include "engine/objects/Life.h"
#include "engine/objects/SceneObject.h"
#include "engine/running/DelayedCalls.h"
#include "engine/running/Routines.h"
#include "engine/running/Runtime.h"

namespace Engine {

Component::Component() = default;
Component::~Component() = default;

Transform& Component::GetTransform() const {
    return m_sceneObject->GetTransform();
}

const std::string& Component::ObjectName() const {
    return m_sceneObject->Name();
}

void Component::Turn(bool on) {
    Current().GetLife().Switch(*this, on);
}

RoutineHandle Component::StartRoutine(Routine routine) {
    return Current().GetRoutines().Start(*this, std::move(routine));
}

void Component::StopRoutines() {
    Current().GetRoutines().StopAll(*this);
}

void Component::CallLater(std::string_view operation, float seconds) {
    CallLater(operation, seconds, Value());
}

void Component::CallLater(std::string_view operation, float seconds, Value argument) {
    // Life::DropWork reads this flag and skips the delayed calls for a component that has never
    // asked for one.
    m_hasCalls = true;
    Current().GetDelayedCalls().Add(*this, operation, seconds, std::move(argument));
}

void Component::DropCalls(std::string_view operation) {
    Current().GetDelayedCalls().Drop(*this, operation);
}

}  // namespace Engine
