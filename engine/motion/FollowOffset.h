#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace Engine {

// Keeps a virtual camera at a distance from what it follows. It never turns the camera.
class FollowOffset : public Component {
public:
    const Vector3& Offset() const { return m_offset; }  // along the axes of the world
    void SetOffset(const Vector3& offset) { m_offset = offset; }
    // Seconds, by axis, in which the camera makes good nearly all of a movement; 0: at once.
    const Vector3& Damping() const { return m_damping; }
    void SetDamping(const Vector3& seconds) { m_damping = seconds; }

private:
    friend class CameraBrain;
    Vector3 m_offset{0.0f, 10.0f, -10.0f};
    Vector3 m_damping{1.0f};
    FIELDS(Component, m_offset, m_damping)

    Ref<Transform> m_followed;  // where it was in the last frame; another one is reached smoothly too
    bool m_isThere = false;
};

}  // namespace Engine
