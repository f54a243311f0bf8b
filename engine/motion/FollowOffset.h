#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace Engine {

// Keeps a virtual camera at a distance from what it follows, without turning it. A new offset counts at once;
// only the movement of what is followed is damped.
class FollowOffset : public Component {
public:
    const Vector3& Offset() const { return m_offset; }  // along the axes of the world
    void SetOffset(const Vector3& offset) { m_offset = offset; }
    // Seconds, by axis, after which it has made good nearly all of a movement; 0: at once.
    const Vector3& Damping() const { return m_damping; }
    void SetDamping(const Vector3& seconds) { m_damping = seconds; }

private:
    friend class CameraBrain;
    FIELDS(Component, m_offset, m_damping)

    Vector3 m_offset{0.0f, 10.0f, -10.0f};
    Vector3 m_damping{1.0f};

    Vector3 m_followed{0.0f};  // where it takes the target to be
};

}  // namespace Engine
