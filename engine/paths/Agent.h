#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <vector>

namespace Engine {

class Paths;

// Takes its object to a destination, over the walkable surface of its size. The way is found inside the call
// that sets the destination. One that cannot be reached, such as a place inside an obstacle, leads to the
// nearest point that can, and there nothing is left to walk. Turned off, an agent does not move, keeps its
// way, and has arrived nowhere.
class Agent : public Component {
public:
    // False, and nothing changes, while it is turned off or where there is no surface to walk on.
    bool SetDestination(const Vector3& target);
    const Vector3& Destination() const { return m_destination; }  // where the way really ends
    bool IsPathPending() const { return false; }
    float RemainingDistance() const { return m_remaining; }  // along the way; 0 before the first destination
    // Turned on, with less than this left to walk. So it has before its first destination.
    bool HasArrived(float threshold) const { return IsRunning() && m_remaining < threshold; }

    // Stopping keeps the way and what remains of it.
    void Stop() { m_isStopped = true; }
    void GoOn() { m_isStopped = false; }
    bool IsStopped() const { return m_isStopped; }

    void Warp(const Vector3& position);  // stands there at once, and has nowhere to go
    const Vector3& Velocity() const { return m_velocity; }

    float Speed() const { return m_speed; }  // metres a second
    void SetSpeed(float speed) { m_speed = speed; }
    float Acceleration() const { return m_acceleration; }
    void SetAcceleration(float acceleration) { m_acceleration = acceleration; }
    float Radius() const { return m_radius; }
    void SetRadius(float radius) { m_radius = radius; }
    void SetReverses(bool reverses) { m_reverses = reverses; }

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    friend class Paths;
    FIELDS(Component, m_radius, m_speed, m_acceleration, m_turnSpeed, m_reverses)

    float m_radius = 0.5f;
    float m_speed = 3.5f;
    float m_acceleration = 8.0f;
    float m_turnSpeed = 360.0f;  // degrees a second
    bool m_reverses = false;     // it drives backwards to what lies behind it

    bool FindWay();
    bool IsConcernedBy(const Bounds& change) const;
    void Walk(const Paths& paths, float seconds);
    void Walk(const Paths& paths, Vector3& position, float seconds);
    float TurnTo(const Vector3& direction, float seconds);
    void Measure(const Vector3& position);

    Vector3 m_target{0.0f};  // that was asked for
    Vector3 m_destination{0.0f};
    std::vector<Vector3> m_corners;  // that are still ahead, the next one last
    float m_remaining = 0.0f;
    float m_pace = 0.0f;  // its speed now
    Vector3 m_velocity{0.0f};
    Vector3 m_position{0.0f};  // to which it has walked; elsewhere somebody has moved it
    bool m_isStopped = false;
};

}  // namespace Engine
