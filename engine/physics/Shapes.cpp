/*
 * Defines collider members with simple bodies that do no physics: shapes are null, turning on and
 * off has no effect, and changes just set fields. The full collider sources define the same
 * members, so a program can link one set or the other.
 */
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/CylinderCollider.h"
#include "engine/physics/SphereCollider.h"

#include <btBulletCollisionCommon.h>

namespace Engine {
std::unique_ptr<btCollisionShape> BoxCollider::MakeShape(const Vector3&) const {
    return nullptr;
}
std::unique_ptr<btCollisionShape> SphereCollider::MakeShape(const Vector3&) const {
    return nullptr;
}
std::unique_ptr<btCollisionShape> CylinderCollider::MakeShape(const Vector3&) const {
    return nullptr;
}
std::unique_ptr<btCollisionShape> CapsuleCollider::MakeShape(const Vector3&) const {
    return nullptr;
}
void BoxCollider::SetBox(const Vector3& centre, const Vector3& size) {
    m_centre = centre;
    m_size = size;
}
// Empty, but complete, so that the unique_ptr in Collider can destroy it.
struct Collider::Body {};
Collider::Collider() = default;
Collider::~Collider() = default;
void Collider::TurnedOn() {}
void Collider::TurnedOff() {}
void Collider::SetTrigger(bool trigger) {
    m_isTrigger = trigger;
}
Bounds Collider::WorldBounds() const {
    // Default bounds, wherever the object is.
    return {};
}
}  // namespace Engine
