#pragma once

#include "engine/objects/SceneObject.h"
#include "engine/objects/Transform.h"
#include "engine/physics/Collider.h"
#include "engine/physics/HingeJoint.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"

#include <btBulletDynamicsCommon.h>

#include <vector>

// The Bullet objects behind colliders, bodies and joints. Only include this file inside this folder.
namespace Engine {

inline btVector3 ToBullet(const Vector3& vector) {
    return {vector.x, vector.y, vector.z};
}
inline Vector3 FromBullet(const btVector3& vector) {
    return {vector.x(), vector.y(), vector.z()};
}
inline btTransform PoseOf(const Transform& place) {
    const Quaternion turn = place.Rotation();
    return btTransform(btQuaternion(turn.x, turn.y, turn.z, turn.w), ToBullet(place.Position()));
}

inline btTransform PoseOf(const Collider& collider) {
    btTransform pose = PoseOf(collider.GetTransform());
    pose.setOrigin(ToBullet(collider.GetTransform().ToWorld(collider.Centre())));
    return pose;
}

struct Collider::Body {
    static constexpr Vector3 NoScale{-1.0f};  // no object has it, not even one that is shrunk to nothing

    std::unique_ptr<btCollisionShape> shape;
    Vector3 scale = NoScale;   // the object's scale for which the shape was built
    btCollisionObject target;  // for raycasts
    btCollisionObject wall;    // for collisions, unless the collider is part of a body
    bool isWall = false;
    std::uint32_t version = 0;  // of the transform that was last applied
};

struct RigidBody::Body {
    std::unique_ptr<btCompoundShape> parts = std::make_unique<btCompoundShape>();
    btRigidBody body{btRigidBody::btRigidBodyConstructionInfo(1.0f, nullptr, parts.get())};
    btTransform middle = btTransform::getIdentity();  // centre of mass, in local space
    std::uint32_t version = 0;                        // of the transform that was last applied
    btTransform before = btTransform::getIdentity();  // of a kinematic body in the last frame
    double time = -1.0;                               // when `before` was recorded
};

struct HingeJoint::Link {
    btTransform own, other;  // the hinge in the local space of each object; its axis is z
    std::unique_ptr<btHingeConstraint> hinge;
    RigidBody* hanging = nullptr;  // the body that hangs on `holder`, if that one is moved by code
    RigidBody* holder = nullptr;
};

// Raycasts and bodies use separate worlds, since rays also hit triggers, and hit the parts of a body
// individually.
struct Physics::World {
    btDefaultCollisionConfiguration configuration;
    btCollisionDispatcher dispatcher{&configuration};
    btDbvtBroadphase targetPlaces;
    btCollisionWorld targets{&dispatcher, &targetPlaces, &configuration};
    btDbvtBroadphase bodyPlaces;
    btSequentialImpulseConstraintSolver solver;
    btDiscreteDynamicsWorld bodyWorld{&dispatcher, &bodyPlaces, &solver, &configuration};

    std::vector<Collider*> colliders;
    std::vector<RigidBody*> bodies;
    std::vector<HingeJoint*> joints;
    bool partsChanged = false;  // the assignment of colliders to bodies is out of date

    void Follow(Collider& collider);
    void GatherParts();
    void Weigh(RigidBody& body);
    void Tie(HingeJoint& joint);
    void UntieAll();
    void Lead(RigidBody& kinematic, double now, float seconds);
    void Drive(RigidBody& free, float seconds);
    void Hang(const HingeJoint& joint);
    void Show(RigidBody& free, float later);
    void Show(const HingeJoint& joint, float later);
};

}  // namespace Engine
