/*
 * Casts rays against one Bullet world and simulates bodies in another. Step brings colliders,
 * parts and joints up to date, prepares the bodies, simulates, and copies the results back to the
 * components. EndSteps stores the remaining time that ShowHanging uses afterwards.
 */
#include "engine/physics/Physics.h"

#include "engine/physics/World.h"
#include "engine/running/Runtime.h"

#include <BulletCollision/NarrowPhaseCollision/btRaycastCallback.h>

#include <algorithm>

namespace Engine {
namespace {

// Longer rays lose precision, and the yard is much smaller.
constexpr float LongestRay = 1000.0f;

struct NearestInLayers : btCollisionWorld::ClosestRayResultCallback {
    NearestInLayers(const btVector3& from, const btVector3& to, LayerMask layers, bool withTriggers)
        : ClosestRayResultCallback(from, to), layers(layers), withTriggers(withTriggers) {
        // Replaces Bullet's default ray test for convex shapes, which is faster but approximate.
        m_flags = btTriangleRaycastCallback::kF_UseGjkConvexCastRaytest;
    }
    static Collider& ColliderOf(const btCollisionObject* target) {
        return *static_cast<Collider*>(target->getUserPointer());
    }
    // Replaces Bullet's test of groups and masks, which would reject all targets because they are
    // added with a mask of 0.
    bool needsCollision(btBroadphaseProxy* proxy) const override {
        const Collider& collider = ColliderOf(static_cast<btCollisionObject*>(proxy->m_clientObject));
        return layers.Has(collider.GetSceneObject().Layer()) && (withTriggers || !collider.IsTrigger());
    }

    LayerMask layers;
    bool withTriggers;
};

}  // namespace

Physics::Physics(Runtime& runtime) : m_runtime(runtime), m_world(std::make_unique<World>()) {
    m_world->bodyWorld.setGravity({0.0f, 0.0f, 0.0f});  // set for each body
}

Physics::~Physics() = default;

std::optional<RayHit> Physics::Cast(const Ray& ray, LayerMask layers, float length, bool withTriggers) {
    for (Collider* collider : m_world->colliders)
        m_world->Follow(*collider);
    // The default length is infinite and would give the ray no usable end point.
    length = std::min(length, LongestRay);
    const btVector3 from = ToBullet(ray.origin);
    const btVector3 to = ToBullet(ray.At(length));
    NearestInLayers nearest(from, to, layers, withTriggers);
    m_world->targets.rayTest(from, to, nearest);
    if (!nearest.hasHit())
        return std::nullopt;
    Collider& collider = NearestInLayers::ColliderOf(nearest.m_collisionObject);
    // The fraction refers to the limited length: 0.02 of 1000 is 20.
    const float distance = nearest.m_closestHitFraction * length;
    return RayHit{ray.At(distance), FromBullet(nearest.m_hitNormalWorld.normalized()), distance, &collider,
                  &collider.GetSceneObject()};
}

const std::vector<Collider*>& Physics::Colliders() const {
    return m_world->colliders;
}

void Physics::Step(float seconds) {
    World& world = *m_world;
    // Also true without bodies. Returning early leaves partsChanged set, so the parts are still
    // gathered once a body can fall.
    const bool nothingFalls = std::all_of(world.bodies.begin(), world.bodies.end(),
                                          [](const RigidBody* body) { return body->IsKinematic(); });
    if (nothingFalls)
        return;
    for (Collider* collider : world.colliders)
        world.Follow(*collider);
    // Parts are gathered before joints are tied, since joints connect the bodies made from them.
    if (world.partsChanged)
        world.GatherParts();
    for (HingeJoint* joint : world.joints)
        world.Tie(*joint);

    // Objects moved by code are where the last frame put them.
    const double now = m_runtime.GetClock().Time() - static_cast<double>(m_runtime.GetClock().DeltaTime());
    for (RigidBody* body : world.bodies) {
        if (body->IsKinematic()) {
            world.Lead(*body, now, seconds);
        } else {
            world.Drive(*body, seconds);
        }
    }
    for (const HingeJoint* joint : world.joints)
        world.Hang(*joint);
    // With 0 substeps Bullet advances by exactly the given time in one go, instead of collecting
    // it into fixed steps of its own.
    world.bodyWorld.stepSimulation(seconds, 0);
    for (RigidBody* body : world.bodies) {
        if (body->IsKinematic())
            continue;
        // Code reads these copies between steps, and a velocity set on the component stays until
        // it is overwritten here.
        body->m_velocity = FromBullet(body->m_body->body.getLinearVelocity());
        body->m_angularVelocity = FromBullet(body->m_body->body.getAngularVelocity());
        world.Show(*body, 0.0f);
    }
}

void Physics::EndSteps(float rest) {
    // Has to be set before ShowHanging, which would otherwise use the rest of an earlier frame.
    m_rest = rest;
}

void Physics::ShowHanging() {
    for (const HingeJoint* joint : m_world->joints)
        m_world->Show(*joint, m_rest);
}

}  // namespace Engine
