#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

// Always a sphere: the largest component of the object's scale is used.
class SphereCollider : public Collider {
public:
    Vector3 Centre() const override { return m_centre; }
    float Radius() const { return m_radius; }

protected:
    std::unique_ptr<btCollisionShape> MakeShape(const Vector3& scale) const override;

private:
    FIELDS(Collider, m_centre, m_radius)

    Vector3 m_centre{0.0f};
    float m_radius = 0.5f;
};

}  // namespace Engine
