/*
 * Creates a Bullet capsule, whose height excludes the round ends.
 */
#include "engine/physics/CapsuleCollider.h"

#include <BulletCollision/CollisionShapes/btCapsuleShape.h>

#include <algorithm>

namespace Engine {

std::unique_ptr<btCollisionShape> CapsuleCollider::MakeShape(const Vector3& scale) const {
    const float radius = m_radius * std::max(scale.x, scale.z);
    // A height of 2 and a radius of 0.5 leave 1; shorter capsules become spheres.
    const float betweenEnds = std::max(0.0f, m_height * scale.y - 2.0f * radius);
    return std::make_unique<btCapsuleShape>(radius, betweenEnds);
}

}  // namespace Engine
