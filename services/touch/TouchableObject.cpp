#include "services/touch/TouchableObject.h"

#include "engine/objects/SceneObjectLookups.h"
#include "engine/physics/Collider.h"
#include "services/touch/TouchableObjectNotifications.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {

// ---- Colliders

bool TouchableObject::IsLinkedToCollider(const Collider* collider) const {
    return collider && std::ranges::any_of(colliders, [&](const auto& linked) { return linked == collider; });
}

void TouchableObject::AddColliderLink(Collider& collider) {
    if (!IsLinkedToCollider(&collider))
        colliders.emplace_back(collider);
}

void TouchableObject::CacheAllChildColliders() {
    colliders.clear();
    for (Collider* collider : GetSceneObject().AllBelow<Collider>(true)) {
        if (collider->GetSceneObject().GetAbove<TouchableObject>() == this)
            colliders.emplace_back(collider);
    }
}

void TouchableObject::EnableColliders(bool enable) {
    for (const Ref<Collider>& collider : colliders) {
        if (collider)
            collider->Turn(enable);
    }
}

// ---- Touches

void TouchableObject::TellTouchDown() {
    if (linkedBehaviour)
        Trigger(NotificationTouchDownOnTouchableObject(*linkedBehaviour, NotifiedClass()));
}

void TouchableObject::TellTouched(const TouchableBehaviourData& data) {
    EngineBehaviour* behaviour = linkedBehaviour.Get();
    if (!behaviour)
        return;
    if (auto* extended = dynamic_cast<ITouchableBehaviourExtended*>(behaviour))
        extended->OnTouched(data);
    else if (auto* touchable = dynamic_cast<ITouchableBehaviour*>(behaviour))
        touchable->OnTouched();
    else
        Trigger(NotificationTouchableObjectTouched(*behaviour, NotifiedClass()));
}

const ClassInfo& TouchableObject::NotifiedClass() const {
    const ClassInfo& own = linkedBehaviour->GetClass();
    if (!castEventToParentClass)
        return own;
    for (const ClassInfo* base = own.Base(); base; base = base->Base()) {
        if (parentClassName.empty() || base->Name() == parentClassName)
            return *base;
    }
    throw InvalidOperation(fmt::format("Class: '{}' does not have a parent: '{}' within its hierarchy",
                                       linkedBehaviour->GetSceneObject().ObjectName(), parentClassName));
}

}  // namespace Corvane
