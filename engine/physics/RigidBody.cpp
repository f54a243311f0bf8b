/*
 * Registers running bodies and marks the parts as changed, which makes Physics::Step gather them
 * again before it simulates.
 */
#include "engine/physics/RigidBody.h"

#include "engine/physics/World.h"
#include "engine/running/Runtime.h"

namespace Engine {

RigidBody::RigidBody() = default;
RigidBody::~RigidBody() = default;

void RigidBody::TurnedOn() {
    Physics::World& world = *Current().GetPhysics().m_world;
    m_body = std::make_unique<Body>();
    world.bodies.push_back(this);
    world.partsChanged = true;
}

void RigidBody::TurnedOff() {
    Physics::World& world = *Current().GetPhysics().m_world;
    // Constraints refer to the Bullet body, so they have to go before it is removed and destroyed.
    world.UntieAll();
    world.bodyWorld.removeRigidBody(&m_body->body);
    std::erase(world.bodies, this);
    world.partsChanged = true;
    m_body.reset();
}

void RigidBody::SetKinematic(bool kinematic) {
    // Setting the same value again must not stop a moving body.
    if (m_isKinematic == kinematic)
        return;
    m_isKinematic = kinematic;
    m_velocity = m_angularVelocity = Vector3{0.0f};
    Current().GetPhysics().m_world->partsChanged = true;
}

}  // namespace Engine
