#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <string>
#include <vector>

namespace Engine {

class Paths;

// Moves its object to a destination on the walkable surface for its size. The path is calculated as soon as
// the destination is set. If the destination cannot be reached, for example inside an obstacle, the agent
// goes to the nearest reachable point and counts as arrived there. While turned off, it does not move, keeps
// its path, and never counts as arrived.
class Agent : public Component {
public:
    // Returns false and changes nothing while it is turned off or when there is no surface.
    bool SetDestination(const Vector3& target);
    const Vector3& Destination() const { return m_destination; }  // the reachable point where the path ends
    float RemainingDistance() const { return m_remaining; }  // along the path; 0 before the first destination
    // Whether it is turned on and less than this distance remains. Also true before the first destination.
    bool HasArrived(float threshold) const { return IsRunning() && m_remaining < threshold; }

    // Pauses without forgetting the path.
    void Stop() { m_isStopped = true; }
    void GoOn() { m_isStopped = false; }

    void Warp(const Vector3& position);  // moves there immediately and clears the path
    const Vector3& Velocity() const { return m_velocity; }

    void SetRadius(float radius) { m_radius = radius; }
    void SetReverses(bool reverses) { m_reverses = reverses; }

    std::string AuthorsMistake() const override {
        return m_speed > 0.0f && m_acceleration > 0.0f ? "" : "its speed and acceleration must be above 0";
    }

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    friend class Paths;
    FIELDS(Component, m_radius, m_speed, m_acceleration, m_turnSpeed, m_reverses)

    float m_radius = 0.5f;
    float m_speed = 3.5f;  // metres per second
    float m_acceleration = 8.0f;
    float m_turnSpeed = 360.0f;  // degrees per second
    bool m_reverses = false;     // drives backwards to places behind it

    bool FindWay();
    bool IsConcernedBy(const Bounds& change) const;
    void Walk(const Paths& paths, float seconds);
    void Walk(const Paths& paths, Vector3& position, float seconds);
    float TurnTo(const Vector3& direction, float seconds);
    void Measure(const Vector3& position);

    Vector3 m_target{0.0f};  // the requested destination
    Vector3 m_destination{0.0f};
    std::vector<Vector3> m_corners;  // remaining corners in reverse order, the next one last
    float m_remaining = 0.0f;
    float m_pace = 0.0f;  // current speed
    Vector3 m_velocity{0.0f};
    Vector3 m_position{0.0f};  // where it last moved to; used to notice that other code has moved the object
    bool m_isStopped = false;
};

}  // namespace Engine
