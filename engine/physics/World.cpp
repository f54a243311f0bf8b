/*
 * Keeps Bullet's objects and the engine's transforms in step, in both directions. Follow copies
 * collider poses into Bullet, GatherParts rebuilds the bodies from them and drops the hinges, and
 * Tie creates hinges again. For a physics step, Lead prepares kinematic bodies, Drive the free
 * ones, and Hang shifts bodies that hang on a kinematic one. Show writes the result back to the
 * transforms. Transform versions tell whether a pose is new. Bullet's body poses are at the centre
 * of mass, so conversions to and from object space go through `middle`.
 */
#include "engine/physics/World.h"

#include <glm/common.hpp>
#include <glm/vector_relational.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {
namespace {

const btVector3 gravity{0.0f, -9.81f, 0.0f};

// Rotations change the axis lengths slightly through rounding.
bool SameScale(const Vector3& a, const Vector3& b) {
    // Each axis is compared on its own: going from 1 to 1.0005 keeps the shape, going to 1.002 on
    // a single axis rebuilds it.
    return glm::all(glm::lessThan(glm::abs(a - b), Vector3{0.001f}));
}

}  // namespace

// Moves a collider to the current position of its object.
void Physics::World::Follow(Collider& collider) {
    Collider::Body& body = *collider.m_body;
    const Transform& place = collider.GetTransform();
    if (body.version == place.Version())
        return;
    const Vector3 scale = place.WorldScale();
    body.version = place.Version();
    if (!SameScale(scale, body.scale)) {
        body.scale = scale;
        // This frees the old shape, to which the compound of a body may still hold a plain
        // pointer. GatherParts has to run before that compound is used again, hence partsChanged.
        body.shape = collider.MakeShape(scale);
        body.target.setCollisionShape(body.shape.get());
        body.wall.setCollisionShape(body.shape.get());
        partsChanged = true;
    }
    const btTransform pose = PoseOf(collider);
    body.target.setWorldTransform(pose);
    body.wall.setWorldTransform(pose);
    // Bullet updates the bounds through the broadphase handle, which an object only has while it
    // is in a world.
    if (body.target.getBroadphaseHandle())
        targets.updateSingleAabb(&body.target);
    if (body.isWall)
        bodyWorld.updateSingleAabb(&body.wall);
}

// Reads the shapes and target poses that Follow has set, so Follow must come first. Hinges go
// before the bodies, since they refer to them and were built around the old centres of mass; Tie
// has to be called again afterwards. Bodies are out of the world while their compound is replaced.
void Physics::World::GatherParts() {
    partsChanged = false;
    UntieAll();
    for (RigidBody* body : bodies) {
        bodyWorld.removeRigidBody(&body->m_body->body);
        body->m_body->parts = std::make_unique<btCompoundShape>();
    }
    for (Collider* collider : colliders) {
        Collider::Body& body = *collider->m_body;
        if (std::exchange(body.isWall, false))
            bodyWorld.removeCollisionObject(&body.wall);
        if (collider->IsTrigger())
            continue;
        const RigidBody* whole = collider->GetSceneObject().GetAbove<RigidBody>();
        if (whole && whole->IsRunning()) {
            // The collider's pose relative to the body: without rotation, a body at x = 5 and a
            // collider at x = 7 give a part at x = 2.
            const btTransform pose =
                PoseOf(whole->GetTransform()).inverse() * body.target.getWorldTransform();
            whole->m_body->parts->addChildShape(pose, body.shape.get());
        } else {
            // The mask leaves out the static group, so walls are never paired with each other.
            bodyWorld.addCollisionObject(&body.wall, btBroadphaseProxy::StaticFilter,
                                         btBroadphaseProxy::AllFilter ^ btBroadphaseProxy::StaticFilter);
            body.isWall = true;
        }
    }
    for (RigidBody* body : bodies) {
        // Bullet chooses the collision group and calculates the bounds when a body is added, so
        // flags and shape must be set by then.
        Weigh(*body);
        bodyWorld.addRigidBody(&body->m_body->body);
    }
}

// Places the centre of mass in the middle of the body's parts, with the inertia of a box of their size.
// Without solid parts, its triggers are used.
void Physics::World::Weigh(RigidBody& rigid) {
    RigidBody::Body& body = *rigid.m_body;
    btVector3 low{0.0f, 0.0f, 0.0f}, high{0.0f, 0.0f, 0.0f};
    if (body.parts->getNumChildShapes() > 0) {
        body.parts->getAabb(btTransform::getIdentity(), low, high);
    } else if (const Collider* trigger = rigid.GetSceneObject().GetBelow<Collider>();
               trigger && trigger->m_body) {
        const btTransform pose =
            PoseOf(rigid.GetTransform()).inverse() * trigger->m_body->target.getWorldTransform();
        trigger->m_body->shape->getAabb(pose, low, high);
    }
    // Bounds from (0, 0, 0) to (2, 4, 6) put the middle at (1, 2, 3). With a mass of 12, the
    // inertia below becomes (52, 40, 20).
    body.middle.setOrigin((low + high) / 2.0f);
    // Bullet takes the origin of the compound as the centre of mass, so the parts move the
    // opposite way. This works once per compound: a second pass would find the middle at zero and
    // lose the offset.
    for (int part = 0; part < body.parts->getNumChildShapes(); ++part)
        body.parts->updateChildTransform(part, body.middle.inverse() * body.parts->getChildTransform(part));

    // Without any extent, a cube of size 1 stands in, as the inertia would otherwise be zero.
    const btVector3 size = (high - low).length2() > 0.0f ? high - low : btVector3(1.0f, 1.0f, 1.0f);
    const btVector3 squares = size * size;
    const btVector3 inertia =
        btVector3(squares.y() + squares.z(), squares.x() + squares.z(), squares.x() + squares.y()) *
        (rigid.m_mass / 12.0f);
    body.body.setCollisionShape(body.parts.get());
    body.body.setMassProps(rigid.m_isKinematic ? 0.0f : rigid.m_mass, inertia);
    // Must follow setMassProps, which marks a body without mass as static; this replaces that
    // flag.
    body.body.setCollisionFlags(rigid.m_isKinematic ? btCollisionObject::CF_KINEMATIC_OBJECT : 0);
    body.body.setActivationState(DISABLE_DEACTIVATION);
    // Makes Drive place the body anew around its new middle, and Lead start without a velocity, as
    // `before` refers to the old middle.
    body.version = 0;
    body.time = -1.0;
}

void Physics::World::Tie(HingeJoint& joint) {
    HingeJoint::Link& link = *joint.m_link;
    RigidBody* own = joint.GetSceneObject().Get<RigidBody>();
    RigidBody* other = joint.m_connected.Get();
    // A joint that never had a connected body is tied to the world instead.
    const bool isLoose = joint.m_connected.Id() != 0 && !other;  // the other body was destroyed
    if (link.hinge || isLoose || !own || !own->IsRunning() || (other && !other->IsRunning()))
        return;
    // Hinge frames are given relative to the centres of mass, so Weigh must have set `middle`. The
    // fixed body sits at the world's origin, which makes `link.other` a world pose in that case.
    link.hinge = std::make_unique<btHingeConstraint>(
        own->m_body->body, other ? other->m_body->body : btTypedConstraint::getFixedBody(),
        own->m_body->middle.inverse() * link.own,
        other ? other->m_body->middle.inverse() * link.other : link.other);
    bodyWorld.addConstraint(link.hinge.get(), true);
    link.hanging = own;
    link.holder = other && other->IsKinematic() && !own->IsKinematic() ? other : nullptr;
}

void Physics::World::UntieAll() {
    for (HingeJoint* joint : joints) {
        if (!joint->m_link->hinge)
            continue;
        // The world holds a plain pointer to the hinge, so it is removed there before it is freed.
        // `hanging` may stay, since it is only read while `holder` is set.
        bodyWorld.removeConstraint(joint->m_link->hinge.get());
        joint->m_link->hinge.reset();
        joint->m_link->holder = nullptr;
    }
}

// A kinematic body is moved once per frame, but pulls attached bodies in every physics step. So each frame
// calculates its velocity and moves it along during the steps.
void Physics::World::Lead(RigidBody& rigid, double now, float seconds) {
    RigidBody::Body& led = *rigid.m_body;
    btVector3 velocity = led.body.getLinearVelocity();
    btVector3 turning = led.body.getAngularVelocity();
    btTransform pose;
    // The first step of a frame takes the pose from the transform: 0.1 units in 0.05 s give a
    // velocity of 2. Further steps with the same `now` continue from Bullet's pose, 0.04 units per
    // step of 0.02 s.
    if (led.time != now) {
        pose = PoseOf(rigid.GetTransform()) * led.middle;
        velocity = turning = btVector3(0.0f, 0.0f, 0.0f);
        if (led.time >= 0.0) {
            btTransformUtil::calculateVelocity(led.before, pose, static_cast<float>(now - led.time), velocity,
                                               turning);
        }
        led.before = pose;
        led.time = now;
    } else {
        btTransformUtil::integrateTransform(led.body.getWorldTransform(), velocity, turning, seconds, pose);
    }
    // Bullet derives the velocity of a kinematic body from its position one step ago.
    btTransform stepAgo;
    btTransformUtil::integrateTransform(pose, -velocity, -turning, seconds, stepAgo);
    led.body.setInterpolationWorldTransform(stepAgo);
    led.body.setWorldTransform(pose);
    rigid.m_velocity = FromBullet(velocity);
    rigid.m_angularVelocity = FromBullet(turning);
}

void Physics::World::Drive(RigidBody& rigid, float seconds) {
    RigidBody::Body& driven = *rigid.m_body;
    // The transform shows an extrapolated pose, so it is only copied back if something other than
    // Show has changed it. Otherwise Bullet continues from its own pose.
    if (driven.version != rigid.GetTransform().Version())
        driven.body.setCenterOfMassTransform(PoseOf(rigid.GetTransform()) * driven.middle);
    btVector3 velocity = ToBullet(rigid.m_velocity);
    if (rigid.m_usesGravity)
        velocity += gravity * seconds;
    // Clamped so that strong drag stops the body instead of reversing it: a drag of 60 over 0.02 s
    // would give a factor of -0.2.
    driven.body.setLinearVelocity(velocity * std::max(0.0f, 1.0f - rigid.m_drag * seconds));
    driven.body.setAngularVelocity(ToBullet(rigid.m_angularVelocity) *
                                   std::max(0.0f, 1.0f - rigid.m_angularDrag * seconds));
}

// A body that hangs on a kinematic one is moved along with it; pulling it by force would make it swing.
void Physics::World::Hang(const HingeJoint& joint) {
    const HingeJoint::Link& link = *joint.m_link;
    if (!link.holder)
        return;
    const RigidBody::Body& holder = *link.holder->m_body;
    RigidBody::Body& hanging = *link.hanging->m_body;
    // Both points are the hinge in world space, as seen from each body. Only the position is
    // corrected; turning is left to the constraint. Lead must already have moved the holder.
    const btVector3 hinge =
        (holder.body.getWorldTransform() * holder.middle.inverse() * link.other).getOrigin();
    const btVector3 own =
        (hanging.body.getWorldTransform() * hanging.middle.inverse() * link.own).getOrigin();
    hanging.body.translate(hinge - own);
}

// Displays the body as it is `later` seconds after the last step.
void Physics::World::Show(RigidBody& rigid, float later) {
    RigidBody::Body& driven = *rigid.m_body;
    btTransform pose;
    // Only the transform gets the extrapolated pose; the body stays where the last step left it.
    btTransformUtil::integrateTransform(driven.body.getWorldTransform(), driven.body.getLinearVelocity(),
                                        driven.body.getAngularVelocity(), later, pose);
    pose *= driven.middle.inverse();
    const btQuaternion turn = pose.getRotation();
    Transform& place = rigid.GetTransform();
    place.SetPose(FromBullet(pose.getOrigin()), Quaternion(turn.w(), turn.x(), turn.y(), turn.z()));
    place.WorldMatrix();
    // Taken after the pose was written, so that Drive does not treat it as a move from outside.
    driven.version = place.Version();
}

void Physics::World::Show(const HingeJoint& joint, float later) {
    const HingeJoint::Link& link = *joint.m_link;
    // A different version means that the transform was changed after the body was last shown, and
    // that change must not be overwritten.
    if (!link.holder || link.hanging->m_body->version != joint.GetTransform().Version())
        return;
    Show(*link.hanging, later);
    Transform& place = joint.GetTransform();
    // Uses the holder's transform, not its Bullet pose, so that the hinge points meet in what is
    // displayed.
    const btVector3 hinge = (PoseOf(link.holder->GetTransform()) * link.other).getOrigin();
    const btVector3 own = (PoseOf(place) * link.own).getOrigin();
    place.SetPosition(place.Position() + FromBullet(hinge - own));
    place.WorldMatrix();
    link.hanging->m_body->version = place.Version();
}

}  // namespace Engine
