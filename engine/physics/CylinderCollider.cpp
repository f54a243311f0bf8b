/*
 * Creates an upright Bullet cylinder from half extents, so the height is halved but the radius,
 * scaled by the wider side, is not.
 */
#include "engine/physics/CylinderCollider.h"

#include <BulletCollision/CollisionShapes/btCylinderShape.h>

#include <algorithm>

namespace Engine {

std::unique_ptr<btCollisionShape> CylinderCollider::MakeShape(const Vector3& scale) const {
    const float radius = m_radius * std::max(scale.x, scale.z);
    return std::make_unique<btCylinderShape>(btVector3(radius, m_height * scale.y / 2.0f, radius));
}

}  // namespace Engine
