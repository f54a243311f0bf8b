#pragma once

#include "engine/objects/Component.h"

namespace Engine {

// Opens and closes a virtual camera's lens, so that what it follows is always seen with the same width around
// it, however far it is away.
class FollowZoom : public Component {
public:
    float Width() const { return m_width; }  // in metres, at the distance of what is followed
    void SetWidth(float width) { m_width = width; }
    float MinFieldOfView() const { return m_minFieldOfView; }  // degrees
    void SetMinFieldOfView(float degrees) { m_minFieldOfView = degrees; }
    float MaxFieldOfView() const { return m_maxFieldOfView; }
    void SetMaxFieldOfView(float degrees) { m_maxFieldOfView = degrees; }
    float Damping() const { return m_damping; }  // seconds
    void SetDamping(float seconds) { m_damping = seconds; }

private:
    FIELDS(Component, m_width, m_damping, m_minFieldOfView, m_maxFieldOfView)

    float m_width = 2.0f;
    float m_damping = 1.0f;
    float m_minFieldOfView = 3.0f;
    float m_maxFieldOfView = 60.0f;
};

}  // namespace Engine
