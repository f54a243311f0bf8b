/*
 * Creates a Bullet sphere: a radius of 0.5 at scale (1, 2, 3) becomes 1.5.
 */
#include "engine/physics/SphereCollider.h"

#include <BulletCollision/CollisionShapes/btSphereShape.h>

#include <algorithm>

namespace Engine {

std::unique_ptr<btCollisionShape> SphereCollider::MakeShape(const Vector3& scale) const {
    return std::make_unique<btSphereShape>(m_radius * std::max({scale.x, scale.y, scale.z}));
}

}  // namespace Engine
