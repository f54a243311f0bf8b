#include "engine/physics/Physics.h"

#include "engine/classes/Classes.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/CylinderCollider.h"
#include "engine/physics/HingeJoint.h"
#include "engine/physics/RigidBody.h"
#include "engine/physics/SphereCollider.h"

namespace Engine {

struct Physics::World {};

Physics::Physics(Runtime& runtime) : m_runtime(runtime) {}
Physics::~Physics() = default;

std::optional<RayHit> Physics::Cast(const Ray&, LayerMask, float) {
    return std::nullopt;
}

void Physics::Step(float) {
    (void)m_runtime;
}

struct RigidBody::Body {};
RigidBody::RigidBody() = default;
RigidBody::~RigidBody() = default;
void RigidBody::TurnedOn() {}
void RigidBody::TurnedOff() {}
void RigidBody::SetKinematic(bool kinematic) {
    m_isKinematic = kinematic;
}
void RigidBody::SetMass(float mass) {
    m_mass = mass;
}

struct HingeJoint::Link {};
HingeJoint::HingeJoint() = default;
HingeJoint::~HingeJoint() = default;
void HingeJoint::TurnedOn() {}
void HingeJoint::TurnedOff() {}
void HingeJoint::Connect(RigidBody* body) {
    m_connected = body;
}

void RegisterPhysicsClasses(Classes& classes) {
    classes.Add<Collider>("Engine.Collider");
    classes.Add<BoxCollider>("Engine.BoxCollider");
    classes.Add<SphereCollider>("Engine.SphereCollider");
    classes.Add<CylinderCollider>("Engine.CylinderCollider");
    classes.Add<CapsuleCollider>("Engine.CapsuleCollider");
    classes.Add<RigidBody>("Engine.RigidBody");
    classes.Add<HingeJoint>("Engine.HingeJoint");
}

}  // namespace Engine
