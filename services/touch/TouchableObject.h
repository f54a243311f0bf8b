#pragma once

#include "core/managers/ManagedObject.h"
#include "engine/classes/Enumeration.h"
#include "services/touch/ITouchableBehaviour.h"
#include "services/touch/TouchManager.h"

#include <string>
#include <vector>

namespace Engine {
class Collider;
}

namespace Corvane {

// Makes a behaviour touchable through the colliders that belong to it.
class TouchableObject : public ManagedBehaviour<TouchManager> {
public:
    enum class TouchMode { NonPressure, Pressure, Both };
    NESTED_ENUMERATION(TouchMode, NonPressure, Pressure, Both)
    enum class PressureTouchPhase { Began, Ended };
    NESTED_ENUMERATION(PressureTouchPhase, Began, Ended)

    EngineBehaviour* LinkedBehaviour() const { return linkedBehaviour.Get(); }
    void SetLinkedBehaviour(EngineBehaviour* behaviour) { linkedBehaviour = behaviour; }

    // The object is hit by raycasts that use exactly these layers.
    LayerMask TouchLayerMask() const { return touchLayerMask; }
    void SetTouchLayerMask(LayerMask mask) { touchLayerMask = mask; }

    Touch::Phase ValidTouchPhase() const { return validTouchPhase; }  // the phase to which it reacts
    void ChangeValidTouchPhase(Touch::Phase phase) { validTouchPhase = phase; }
    // Force touch is not supported by any screen here, so objects that require it never react.
    TouchMode ValidTouchMode() const { return touchMode; }
    PressureTouchPhase ValidPressureTouchPhase() const { return pressureTouchPhase; }
    bool RequiresDoubleTap() const { return requiresDoubleTap; }
    // Reacts to every finger that is released over it, wherever it was pressed.
    bool DoesNotRequireSingleTapAndLift() const { return doesNotRequireSingleTapAndLift; }
    void SetDoesNotRequireSingleTapAndLift(bool any) { doesNotRequireSingleTapAndLift = any; }

    double LastValidInteractionTime() const { return m_lastValidInteractionTime; }  // time of a first tap
    void SetLastValidInteractionTime(double time) { m_lastValidInteractionTime = time; }

    const std::vector<Ref<Collider>>& Colliders() const { return colliders; }
    void SetColliders(std::vector<Ref<Collider>> linked) { colliders = std::move(linked); }
    bool IsLinkedToCollider(const Collider* collider) const;
    void AddColliderLink(Collider& collider);
    void RemoveAllColliderLinks() { colliders.clear(); }
    void CacheAllChildColliders();  // all colliders below it, except those of other touchable objects
    void EnableColliders(bool enable);

    void TellTouchDown();
    void TellTouched(const TouchableBehaviourData& data);

private:
    FIELDS(ManagedBehaviour<TouchManager>, linkedBehaviour, touchLayerMask, colliders, validTouchPhase,
           requiresDoubleTap, doesNotRequireSingleTapAndLift, touchMode, pressureTouchPhase,
           castEventToParentClass, parentClassName)

    const ClassInfo& NotifiedClass() const;

    Ref<EngineBehaviour> linkedBehaviour;
    LayerMask touchLayerMask = AllLayers;
    std::vector<Ref<Collider>> colliders;
    Touch::Phase validTouchPhase = Touch::Phase::Ended;
    bool requiresDoubleTap = false;
    bool doesNotRequireSingleTapAndLift = false;
    TouchMode touchMode = TouchMode::NonPressure;
    PressureTouchPhase pressureTouchPhase = PressureTouchPhase::Began;
    bool castEventToParentClass = false;  // notifications are sent for a base class of the behaviour
    std::string parentClassName;          // empty: the direct base class

    double m_lastValidInteractionTime = 0.0;
};

}  // namespace Corvane
