/*
 * Keeps running joints in the physics world's list and works out where the hinge lies relative to
 * both sides. Connect stores these two frames in the link, and Physics::Step ties the joints
 * before it simulates.
 */
#include "engine/physics/HingeJoint.h"

#include "engine/physics/World.h"
#include "engine/running/Runtime.h"

namespace Engine {

HingeJoint::HingeJoint() = default;
HingeJoint::~HingeJoint() = default;

void HingeJoint::TurnedOn() {
    if (!GetSceneObject().Get<RigidBody>())
        Current().Warn("A hinge joint hangs nothing without a rigid body beside it", this);
    m_link = std::make_unique<Link>();
    Current().GetPhysics().m_world->joints.push_back(this);
    Connect(m_connected.Get());
}

void HingeJoint::TurnedOff() {
    Physics::World& world = *Current().GetPhysics().m_world;
    // Comes before the link is destroyed, so that no constraint outlives it.
    world.UntieAll();
    std::erase(world.joints, this);
    m_link.reset();
}

void HingeJoint::SetHinge(const Vector3& anchor, const Vector3& axis) {
    m_anchor = anchor;
    m_axis = axis;
}

void HingeJoint::Connect(RigidBody* body) {
    m_connected = body;
    if (!m_link)
        return;  // attaches when it is turned on
    Current().GetPhysics().m_world->UntieAll();
    const Quaternion turn = LookAlong(m_axis);
    // The anchor is scaled here because a Bullet transform has no scale of its own.
    m_link->own = btTransform(btQuaternion(turn.x, turn.y, turn.z, turn.w),
                              ToBullet(m_anchor * GetTransform().WorldScale()));
    const btTransform hinge = PoseOf(GetTransform()) * m_link->own;
    // The same hinge as seen from the other body: a hinge at x = 5 and an unturned body at x = 3
    // give x = 2. Without a body it stays in world space.
    m_link->other = body ? PoseOf(body->GetTransform()).inverse() * hinge : hinge;
}

}  // namespace Engine
