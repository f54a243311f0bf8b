#pragma once

#include "engine/objects/SceneObject.h"
#include "engine/objects/Transform.h"
#include "engine/physics/Collider.h"
#include "engine/physics/HingeJoint.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"

#include <btBulletDynamicsCommon.h>

#include <vector>

// What Bullet holds of colliders, bodies and joints. Only the files of this folder include it.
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
    std::unique_ptr<btCollisionShape> shape;
    Vector3 scale{0.0f};       // of the object, for which the shape was made
    btCollisionObject target;  // of rays
    btCollisionObject wall;    // that bodies bump into, unless the collider is part of one
    bool isWall = false;
    std::uint32_t version = 0;  // of the place at which they stand
};

struct RigidBody::Body {
    std::unique_ptr<btCompoundShape> parts = std::make_unique<btCompoundShape>();
    btRigidBody body{btRigidBody::btRigidBodyConstructionInfo(1.0f, nullptr, parts.get())};
    btTransform middle = btTransform::getIdentity();  // of its weight, in the object's space
    std::uint32_t version = 0;                        // of the place at which the body stands
    btTransform before = btTransform::getIdentity();  // a kinematic body, when a frame last looked at it
    double time = -1.0;                               // and when that was
};

struct HingeJoint::Link {
    btTransform own, other;  // the hinge, its axis along z, in the space of either object
    std::unique_ptr<btHingeConstraint> hinge;
    RigidBody* hanging = nullptr;  // on `holder`, when that is moved by code
    RigidBody* holder = nullptr;
};

// Rays and bodies have a world each: rays hit triggers, and the parts of a body one by one.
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
    bool partsChanged = false;  // which collider belongs to which body must be found out anew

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
