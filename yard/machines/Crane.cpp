/*
 * Moves a crane's hook to a point by turning the boom, sliding the trolley and changing the hook
 * height, each axis with its own delay, duration and curve. SetHookTarget records the present pose
 * as the start, and SeekToTarget derives the end pose from m_Target. Frame then advances one clock
 * that the three axes share, and Move blends between start and end. Once the slowest axis is done,
 * Frame sets the end pose and calls onReachedTarget. FirstFrame has to run before SendBackToStart,
 * since it stores the position to return to.
 */
#include "yard/machines/Crane.h"

#include "engine/objects/Transform.h"
#include "engine/running/Runtime.h"
#include "yard/cars/Car.h"
#include "yard/game/IdleGameManager.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>

namespace Game {
namespace {

// The normalised progress of an axis; curves keep their last value beyond 1.
float Share(float time, float delay, float duration) {
    // A duration of 0 counts as 0.01, which avoids a division by zero. With a delay of 0.8 and a
    // duration of 2, time 1.8 gives 0.5 and time 4.8 gives 2.
    return time <= delay ? 0.0f : (time - delay) / std::max(duration, 0.01f);
}

Quaternion Between(const Quaternion& from, Quaternion to, float share) {
    if (glm::dot(from, to) < 0.0f)
        to = -to;  // the same rotation, but with the shorter way
    return glm::normalize(from * (1.0f - share) + to * share);
}

}  // namespace

void Crane::Init(IdleGameManager& gameManager) {
    speedMultiplier = static_cast<float>(
        gameManager.GetRate(IdleUpgrade::CraneRate, gameManager.World(), gameManager.Zone()));
}

void Crane::FirstFrame() {
    m_Ready = true;
    SetHookHeight(0.0f);
    // Must be read before the first SetHookTarget, which moves m_Target itself.
    m_InitialTargetPos = m_Target->Position();
}

void Crane::SetHookHeight(float height) {
    m_HookHeight = std::clamp(height, m_MinHeight, m_MaxHeight);
    m_HookPivot->SetLocalPosition({m_HookXOffset, m_HookHeight, 0.0f});
    // At height -10 with an offset of 3, the cable is scaled to 7.
    if (m_CablePivot)
        m_CablePivot->SetLocalScale({1.0f, -(m_HookHeight + m_CableGroundOffset), 1.0f});
}

void Crane::SetHookTarget(const Transform& target, bool alignWithTarget, const Timing& timing) {
    SetHookTarget(target.Position(), target.Rotation(), alignWithTarget, timing);
}

void Crane::SetHookTarget(const Vector3& target, const Quaternion& orientation, bool alignWithTarget,
                          const Timing& timing) {
    // A new target may interrupt the way back. The waiting handlers run first, among them
    // SetCraneReady, which ends the return.
    if (m_Returning) {
        onReachedTarget();
        onReachedTarget.Clear();
    } else if (m_Animating) {
        return;
    }
    // Only negative values count as not given: a delay of 0 really means no delay.
    const auto given = [](float seconds, float authored) { return seconds < 0.0f ? authored : seconds; };
    m_timing = {
        given(timing.swingDuration, m_SwingDuration), given(timing.trolleyDuration, m_TrolleyDuration),
        given(timing.hookDuration, m_HookDuration),   given(timing.swingDelay, m_SwingDelay),
        given(timing.trolleyDelay, m_TrolleyDelay),   given(timing.hookDelay, m_HookDelay)};
    m_Animating = true;
    m_AnimTime = 0.0f;
    // SeekToTarget reads m_Target, so the position has to be set before.
    m_Target->SetPosition(target);
    SeekToTarget();
    m_StartRotation = m_BoomPivot->Rotation();
    m_StartDistance = m_TrolleyPivot->LocalPosition().x;
    m_StartHeight = m_HookHeight;

    // Decided once at the start: a car attached during the movement is not turned.
    m_alignWithTarget = alignWithTarget && m_carriedCar;
    if (m_carriedCar)
        m_initialObjectRotation = m_carriedCar->GetTransform().Rotation();
    m_targetObjectRotation = FromEuler({0.0f, -90.0f, 0.0f}) * orientation;
}

void Crane::SeekToTarget() {
    const Vector3 target = m_Target->Position();
    Vector3 way = target - GetTransform().Position();
    way.y = 0.0f;
    // The boom extends along its negative x axis.
    m_TargetRotation = LookAlong(way) * FromEuler({0.0f, 90.0f, 0.0f});
    // The range limits the distance before the offset is added: with a range of 20 and an offset
    // of 1, a target 25 away gives 21.
    m_TargetDistance = std::min(m_Range, glm::length(way)) + m_HookXOffset;
    m_TargetHeight = std::clamp(m_MinHeight + target.y, m_MinHeight, m_MaxHeight);
}

void Crane::SeekToTargetInstantly() {
    SeekToTarget();
    SetPose(m_TargetRotation, -m_TargetDistance, m_TargetHeight);
}

void Crane::Frame() {
    if (!m_Animating)
        return;
    // The multiplier shortens the delays too: at 2, a delay of 0.8 is over in 0.4 seconds.
    m_AnimTime += Current().GetClock().DeltaTime() * speedMultiplier;
    const bool hasArrived = m_AnimTime > m_timing.swingDuration + m_timing.swingDelay &&
                            m_AnimTime > m_timing.trolleyDuration + m_timing.trolleyDelay &&
                            m_AnimTime > m_timing.hookDuration + m_timing.hookDelay;
    if (!hasArrived) {
        Move();
        return;
    }
    SetPose(m_TargetRotation, -m_TargetDistance, m_TargetHeight);
    // Reset before the handlers run, so that one of them can set the next target; SetHookTarget
    // would otherwise ignore it as busy.
    m_Animating = false;
    onReachedTarget();
}

void Crane::Move() {
    const float swing = Share(m_AnimTime, m_timing.swingDelay, m_timing.swingDuration);
    const float trolley = Share(m_AnimTime, m_timing.trolleyDelay, m_timing.trolleyDuration);
    const float hook = Share(m_AnimTime, m_timing.hookDelay, m_timing.hookDuration);
    SetPose(Between(m_StartRotation, m_TargetRotation, m_SwingCurve.At(swing)),
            glm::mix(m_StartDistance, -m_TargetDistance, m_TrolleyCurve.At(trolley)),
            glm::mix(m_StartHeight, m_TargetHeight, m_HookCurve.At(hook)));
    // The car may have been released since the movement began.
    if (m_alignWithTarget && m_carriedCar) {
        m_carriedCar->GetTransform().SetRotation(
            glm::slerp(m_initialObjectRotation, m_targetObjectRotation, std::min(trolley, 1.0f)));
    }
}

void Crane::SetPose(const Quaternion& boom, float distance, float height) {
    m_BoomPivot->SetRotation(boom);
    m_TrolleyPivot->SetLocalPosition({distance, 0.0f, 0.0f});
    SetHookHeight(height);
}

void Crane::SendBackToStart() {
    // Raises the hook first, so that it does not hit anything.
    SetHookTarget(m_InitialTargetPos, NoTurn, false,
                  {.swingDelay = 0.8f, .trolleyDelay = 0.8f, .hookDelay = 0.0f});
    // Handler and flag follow SetHookTarget: with m_Returning already set, it would complete the
    // return at once and clear the handler.
    onReachedTarget.Add(this, &Crane::SetCraneReady);
    m_Ready = false;
    m_Returning = true;
}

void Crane::SetCraneReady() {
    m_Ready = true;
    m_Returning = false;
    // Removes this handler as well, which would otherwise run again at the end of the next
    // movement.
    onReachedTarget.Clear();
}

}  // namespace Game
