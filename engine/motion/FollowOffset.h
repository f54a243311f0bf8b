#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace Engine {

// Keeps a virtual camera at an offset from its target, without rotating it. A new offset applies immediately;
// only the target's movement is damped.
class FollowOffset : public Component {
public:
    const Vector3& Offset() const { return m_offset; }  // along the world axes
    void SetOffset(const Vector3& offset) { m_offset = offset; }
    // Seconds, per axis, to catch up with 99 % of a movement; 0: immediately.
    void SetDamping(const Vector3& seconds) { m_damping = seconds; }

private:
    friend class CameraBrain;
    FIELDS(Component, m_offset, m_damping)

    Vector3 m_offset{0.0f, 10.0f, -10.0f};
    Vector3 m_damping{1.0f};

    Vector3 m_followed{0.0f};  // damped position of the target
};

}  // namespace Engine
