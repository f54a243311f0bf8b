#pragma once

#include "core/EngineBehaviour.h"
#include "engine/animation/Curve.h"
#include "engine/base/Event.h"

namespace Game {

class Car;
class IdleGameManager;

// The durations of a movement in seconds. Negative values keep the authored ones.
struct CraneTiming {
    float swingDuration = -1.0f, trolleyDuration = -1.0f, hookDuration = -1.0f;
    float swingDelay = -1.0f, trolleyDelay = -1.0f, hookDelay = -1.0f;
};

// The tower crane. It moves its hook to a point of the yard: boom, trolley and hook each have their own
// duration. When all have arrived, it calls `onReachedTarget`, whose handlers stay until somebody clears
// them. Set the target first, then the handler: setting a target may complete the way back, which calls and
// clears the previous handlers.
class Crane : public EngineBehaviour {
public:
    using Timing = CraneTiming;

    Event<> onReachedTarget;
    float speedMultiplier = 1.0f;

    void Init(IdleGameManager& gameManager);

    // Whether it accepts a new target: it is resting or on its way back.
    bool Ready() const { return m_Ready; }
    bool Returning() const { return m_Returning; }

    // Ignored while it is busy. With `alignWithTarget`, the carried car is rotated on the way, so that it
    // arrives parallel to the orientation.
    void SetHookTarget(const Vector3& target, const Quaternion& orientation, bool alignWithTarget = false,
                       const Timing& timing = {});
    void SetHookTarget(const Transform& target, bool alignWithTarget = false, const Timing& timing = {});
    void SendBackToStart();
    void SeekToTargetInstantly();  // jumps to the latest target, without calling anybody

    Transform& HookPivot() const { return *m_HookPivot; }
    float HookHeight() const { return m_HookHeight; }
    void SetHookHeight(float height);

    Car* CarriedCar() const { return m_carriedCar.Get(); }
    void SetCarriedCar(Car* car) { m_carriedCar = car; }

protected:
    void FirstFrame() override;
    void Frame() override;

private:
    FIELDS(EngineBehaviour, m_BoomPivot, m_TrolleyPivot, m_HookPivot, m_CablePivot, m_SwingCurve,
           m_TrolleyCurve, m_HookCurve, m_CableGroundOffset, m_HookXOffset, m_MaxHeight, m_MinHeight, m_Range,
           m_Target, m_SwingDelay, m_TrolleyDelay, m_HookDelay, m_SwingDuration, m_TrolleyDuration,
           m_HookDuration)
    NEEDS(m_BoomPivot, m_TrolleyPivot, m_HookPivot, m_Target)

    void SeekToTarget();
    void Move();
    void SetPose(const Quaternion& boom, float distance, float height);
    void SetCraneReady();

    Ref<Transform> m_BoomPivot;
    Ref<Transform> m_TrolleyPivot;  // moves along the boom
    Ref<Transform> m_HookPivot;
    Ref<Transform> m_CablePivot;  // of length 1, then scaled
    Curve m_SwingCurve, m_TrolleyCurve, m_HookCurve;
    float m_CableGroundOffset = 3.0f;
    float m_HookXOffset = 0.0f;
    float m_MaxHeight = 0.0f, m_MinHeight = 0.0f;
    float m_Range = 0.0f;
    Ref<Transform> m_Target;  // the destination of the hook; initially its resting position
    float m_SwingDelay = 0.0f, m_TrolleyDelay = 0.0f, m_HookDelay = 0.0f;
    float m_SwingDuration = 1.0f, m_TrolleyDuration = 1.0f, m_HookDuration = 1.0f;

    Vector3 m_InitialTargetPos{0.0f};
    bool m_Ready = false, m_Returning = false;

    Timing m_timing;  // of the current movement
    bool m_Animating = false;
    float m_AnimTime = 0.0f;
    Quaternion m_StartRotation = NoTurn, m_TargetRotation = NoTurn;
    float m_StartDistance = 0.0f, m_TargetDistance = 0.0f;
    float m_StartHeight = 0.0f, m_TargetHeight = 0.0f, m_HookHeight = 0.0f;

    Ref<Car> m_carriedCar;
    bool m_alignWithTarget = false;
    Quaternion m_initialObjectRotation = NoTurn, m_targetObjectRotation = NoTurn;
};

}  // namespace Game
