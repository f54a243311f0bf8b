#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <vector>

namespace Engine {

class Paths;

// Takes its object to a destination over the walkable surface of its size. The path is found inside the call
// that sets the destination. A destination that cannot be reached, such as one inside an obstacle, leads to
// the nearest point that can; there nothing is left to walk. Turned off it does not move, keeps its path, and
// has arrived nowhere.
class Agent : public Component {
public:
    // False, and nothing changes, while it is turned off or when there is no surface to walk on.
    bool SetDestination(const Vector3& target);
    const Vector3& Destination() const { return m_destination; }  // where the path really ends
    bool HasPath() const { return !m_corners.empty(); }
    bool IsPathPending() const { return false; }
    float RemainingDistance() const { return m_remaining; }  // along the path; 0 before the first destination
    // Turned on, with less than this left to walk. True before the first destination.
    bool HasArrived(float threshold) const { return IsRunning() && m_remaining < threshold; }

    // Stopping keeps the path and what remains of it.
    void Stop() { m_isStopped = true; }
    void GoOn() { m_isStopped = false; }
    bool IsStopped() const { return m_isStopped; }
    void ForgetPath();

    void Warp(const Vector3& position);  // stands there at once, without a path
    const Vector3& Velocity() const { return m_velocity; }

    float Speed() const { return m_speed; }  // metres a second
    void SetSpeed(float speed) { m_speed = speed; }
    float Radius() const { return m_radius; }

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    friend class Paths;
    float m_radius = 0.5f;
    float m_speed = 3.5f;
    float m_acceleration = 8.0f;
    float m_turnSpeed = 360.0f;  // degrees a second
    FIELDS(Component, m_radius, m_speed, m_acceleration, m_turnSpeed)

    Vector3 m_target{0.0f};  // that was asked for
    Vector3 m_destination{0.0f};
    std::vector<Vector3> m_corners;  // still ahead, the next one last
    float m_remaining = 0.0f;
    Vector3 m_velocity{0.0f};
    bool m_isStopped = false;
    std::int32_t m_place = -1;  // among the agents
};

}  // namespace Engine
