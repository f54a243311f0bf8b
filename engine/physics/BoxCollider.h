/*
 * Describes a box by its centre and full edge lengths in local space; the scale is applied when
 * the shape is made.
 */
#pragma once

#include "engine/physics/Collider.h"

namespace Engine {

class BoxCollider : public Collider {
public:
    Vector3 Centre() const override { return m_centre; }
    const Vector3& Size() const { return m_size; }  // before the object's scale
    void SetBox(const Vector3& centre, const Vector3& size);

protected:
    std::unique_ptr<btCollisionShape> MakeShape(const Vector3& scale) const override;

private:
    FIELDS(Collider, m_centre, m_size)

    Vector3 m_centre{0.0f};
    // Full lengths, so the default reaches 0.5 to each side.
    Vector3 m_size{1.0f};
};

}  // namespace Engine
