#include "engine/physics/Collider.h"

#include "engine/physics/World.h"
#include "engine/running/Runtime.h"

namespace Engine {

Collider::Collider() = default;
Collider::~Collider() = default;

void Collider::TurnedOn() {
    Physics::World& world = *Current().GetPhysics().m_world;
    m_body = std::make_unique<Body>();
    m_body->target.setUserPointer(this);
    world.Follow(*this);
    world.targets.addCollisionObject(&m_body->target, 1, 0);  // targets never meet one another
    world.colliders.push_back(this);
    world.partsChanged = true;
}

void Collider::TurnedOff() {
    Physics::World& world = *Current().GetPhysics().m_world;
    world.targets.removeCollisionObject(&m_body->target);
    if (m_body->isWall)
        world.bodyWorld.removeCollisionObject(&m_body->wall);
    std::erase(world.colliders, this);
    world.partsChanged = true;
    m_body.reset();
}

void Collider::SetTrigger(bool trigger) {
    m_isTrigger = trigger;
    Current().GetPhysics().m_world->partsChanged = true;
}

void Collider::ShapeChanged() {
    if (!m_body)
        return;
    m_body->version = 0;
    m_body->scale = Vector3{0.0f};
}

Bounds Collider::WorldBounds() const {
    const Transform& place = Place();
    btTransform pose = PoseOf(place);
    pose.setOrigin(ToBullet(place.ToWorld(Centre())));
    btVector3 low, high;
    MakeShape(place.WorldScale())->getAabb(pose, low, high);
    return {FromBullet((low + high) / 2.0f), FromBullet((high - low) / 2.0f)};
}

}  // namespace Engine
