/*
 * Creates the Bullet shape of a box and has it refreshed when the box changes.
 */
#include "engine/physics/BoxCollider.h"

#include <BulletCollision/CollisionShapes/btBoxShape.h>

namespace Engine {

void BoxCollider::SetBox(const Vector3& centre, const Vector3& size) {
    m_centre = centre;
    m_size = size;
    ShapeChanged();
}

std::unique_ptr<btCollisionShape> BoxCollider::MakeShape(const Vector3& scale) const {
    // Bullet expects half extents: a size of 2 at scale 3 becomes 3.
    const Vector3 half = m_size * scale / 2.0f;
    return std::make_unique<btBoxShape>(btVector3(half.x, half.y, half.z));
}

}  // namespace Engine
