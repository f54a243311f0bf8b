#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

// Aligned with the object's y axis. The height includes the round ends.
class CapsuleCollider : public Collider {
public:
    Vector3 Centre() const override { return m_centre; }

protected:
    std::unique_ptr<btCollisionShape> MakeShape(const Vector3& scale) const override;

private:
    FIELDS(Collider, m_centre, m_radius, m_height)

    Vector3 m_centre{0.0f};
    float m_radius = 0.5f;
    float m_height = 2.0f;
};

}  // namespace Engine
