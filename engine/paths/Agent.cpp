/*
 * Moves an object along a path over the walkable surface, frame by frame. FindWay stores the
 * corners in reverse, so that walking takes the next one off the end. Paths::Advance calls Walk
 * once a frame, which splits the time into short steps of turning, choosing a pace, advancing and
 * sidestepping. Each step ends with Measure, because braking, sidestepping and arrival depend on
 * m_remaining. A jump away from m_position, the last known place, starts a new search.
 */
#include "engine/paths/Agent.h"

#include "engine/motion/Motion.h"
#include "engine/objects/Transform.h"
#include "engine/paths/Paths.h"
#include "engine/paths/WalkableSurface.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>
#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

// Long frames are split into short steps, so that braking and turning do not depend on the frame rate.
constexpr float LongestStep = 0.05f;
constexpr float LastStep = 0.01f;  // distance in metres below which it no longer brakes
// Distance in metres within which it does not avoid others, so that it arrives exactly.
constexpr float StraightEnd = 1.5f;
constexpr float SidestepSpeed = 1.0f;

// Horizontal distance, 0 inside, above or below the box: with extents of 1 m around the origin, a
// point at x = 4 is 3 m away.
float DistanceTo(const Bounds& box, const Vector3& point) {
    Vector3 away = glm::max(glm::abs(point - box.centre) - box.extents, Vector3{0.0f});
    away.y = 0.0f;
    return glm::length(away);
}

}  // namespace

void Agent::TurnedOn() {
    Current().GetMotion().GetPaths().m_agents.Add(*this);
    if (m_corners.empty())  // otherwise its next step notices whether it was moved, and finds another way
        m_position = GetTransform().Position();
}

void Agent::TurnedOff() {
    Current().GetMotion().GetPaths().m_agents.Remove(*this);
    m_velocity = Vector3{0.0f};
    m_pace = 0.0f;
}

bool Agent::SetDestination(const Vector3& target) {
    if (!IsRunning())
        return false;
    m_target = target;
    return FindWay();
}

void Agent::Warp(const Vector3& position) {
    GetTransform().SetPosition(position);
    m_position = m_target = m_destination = position;
    m_corners.clear();
    m_remaining = m_pace = 0.0f;
    m_velocity = Vector3{0.0f};
}

bool Agent::FindWay() {
    WalkableSurface* surface = Current().GetMotion().GetPaths().SurfaceFor(m_radius);
    if (!surface) {
        Current().Warn("There is no walkable surface for this agent", this);
        return false;
    }
    const Vector3 position = GetTransform().Position();
    for (const Vector3& place : {position, m_target}) {
        if (!surface->IsFarFrom(place))
            continue;
        Current().Warn(fmt::format("The place ({}, {}, {}) is far away from the ground of this agent",
                                   place.x, place.y, place.z),
                       this);
        return false;
    }
    std::vector<Vector3> corners = surface->FindWay(position, m_target);
    if (corners.empty()) {
        Current().Warn("There is no ground to walk on for this agent", this);
        return false;
    }
    m_position = position;
    m_destination = corners.back();
    m_corners.assign(corners.rbegin(), corners.rend());
    Measure(position);
    return true;
}

// A change can only affect the path if a detour through that place would not be longer than the path itself.
bool Agent::IsConcernedBy(const Bounds& change) const {
    if (m_corners.empty())
        return false;
    // With a radius of 0.5 m the margin is 1.5 m: on 10 m of path, a change 6 m from both ends is
    // ignored, since 12 exceeds 11.5.
    const float margin = 2.0f * m_radius + 0.5f;
    return DistanceTo(change, m_position) + DistanceTo(change, m_target) < m_remaining + margin;
}

void Agent::Measure(const Vector3& position) {
    m_remaining = 0.0f;
    Vector3 from = position;
    for (auto corner = m_corners.rbegin(); corner != m_corners.rend(); ++corner) {
        m_remaining += glm::distance(from, *corner);
        from = *corner;
    }
}

void Agent::Walk(const Paths& paths, float seconds) {
    if (m_isStopped || m_corners.empty() || seconds <= 0.0f) {
        m_velocity = Vector3{0.0f};
        m_pace = 0.0f;
        // With a path, m_position stays as it is, so that a move during a pause is noticed
        // afterwards.
        if (m_corners.empty())
            m_position = GetTransform().Position();
        return;
    }
    const Vector3 before = GetTransform().Position();
    const bool wasMoved = std::hypot(before.x - m_position.x, before.z - m_position.z) > 0.1f;
    if (wasMoved && !FindWay())
        return;
    Vector3 position = before;
    // A frame of 0.12 s becomes steps of 0.05, 0.05 and 0.02 s. Turning changes the transform at
    // once, the position is written only after the last step.
    for (float left = seconds; left > 0.0f && !m_corners.empty(); left -= LongestStep)
        Walk(paths, position, std::min(left, LongestStep));
    GetTransform().SetPosition(position);
    m_velocity = (position - before) / seconds;
    m_position = position;
}

void Agent::Walk(const Paths& paths, Vector3& position, float seconds) {
    // Slows down before its destination, and while it faces another direction.
    const float facing = TurnTo(m_corners.back() - position, seconds);
    // The lowest of three limits wins: speeding up, facing and braking. Facing allows full speed
    // up to 60 degrees off course, half at 90 degrees, and ends at a fifth. The root is the speed
    // from which m_acceleration can still stop in time: 4 m/s at 8 m/s² with 1 m left.
    m_pace = std::min({m_pace + m_acceleration * seconds, m_speed * std::clamp(0.5f + facing, 0.2f, 1.0f),
                       std::sqrt(2.0f * m_acceleration * m_remaining)});

    // Within the last centimetre the step is long enough to reach the end, whatever the pace.
    float distance = m_remaining < LastStep ? LastStep : m_pace * seconds;
    // Distance left over at a corner is spent on the next stretch.
    while (!m_corners.empty()) {
        const float toCorner = glm::distance(position, m_corners.back());
        if (toCorner > distance) {
            position += (m_corners.back() - position) * (distance / toCorner);
            break;
        }
        distance -= toCorner;
        position = m_corners.back();
        m_corners.pop_back();
    }
    if (m_remaining > StraightEnd && !m_corners.empty()) {
        const Vector3 aside = paths.Sidestep(*this, position, m_corners.back() - position);
        // Caps the sidestep at 1 m/s: in 0.05 s, a wish of 0.5 m is scaled by 0.1 to 5 cm, while a
        // shorter one than the cap is taken in full.
        const float most = SidestepSpeed * seconds;
        position += aside * std::min(1.0f, most / std::max(most, glm::length(aside)));
    }
    Measure(position);
}

// Returns the cosine of the angle to that direction before turning.
float Agent::TurnTo(const Vector3& direction, float seconds) {
    Vector3 flat{direction.x, 0.0f, direction.z};
    const float length = glm::length(flat);
    // Straight up, down or nowhere gives no heading, so it counts as facing the right way and
    // costs no speed.
    if (length < 0.001f)
        return 1.0f;
    if (m_reverses && glm::dot(GetTransform().Forward(), flat) < 0.0f)
        flat = -flat;
    const float facing = std::clamp(glm::dot(GetTransform().Forward(), flat) / length, -1.0f, 1.0f);
    if (facing < 0.99999f) {
        // The part of the remaining angle that fits into this step: 360 degrees per second for
        // 0.05 s is 18 degrees, a fifth of a 90 degree turn.
        const float share = m_turnSpeed * seconds / (std::acos(facing) * DegreesPerRadian);
        GetTransform().SetRotation(
            glm::slerp(GetTransform().Rotation(), LookAlong(flat), std::min(1.0f, share)));
    }
    return facing;
}

}  // namespace Engine
