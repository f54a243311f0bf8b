#pragma once

#include "engine/objects/Component.h"

namespace Engine {

// Adjusts a virtual camera's field of view so that the same width around its target is visible at any
// distance.
class FollowZoom : public Component {
public:
    float Width() const { return m_width; }  // in metres, at the distance of the target
    void SetWidth(float width) { m_width = width; }
    float MinFieldOfView() const { return m_minFieldOfView; }
    void SetMinFieldOfView(float degrees) { m_minFieldOfView = degrees; }
    float MaxFieldOfView() const { return m_maxFieldOfView; }
    void SetMaxFieldOfView(float degrees) { m_maxFieldOfView = degrees; }
    float Damping() const { return m_damping; }  // seconds
    void SetDamping(float seconds) { m_damping = seconds; }

    std::string AuthorsMistake() const override {
        return m_minFieldOfView > 0.0f && m_minFieldOfView <= m_maxFieldOfView && m_maxFieldOfView < 180.0f
                   ? ""
                   : "its fields of view must rise, between 0 and 180 degrees";
    }

private:
    FIELDS(Component, m_width, m_damping, m_minFieldOfView, m_maxFieldOfView)

    float m_width = 2.0f;
    float m_damping = 1.0f;
    float m_minFieldOfView = 3.0f;
    float m_maxFieldOfView = 60.0f;
};

}  // namespace Engine
