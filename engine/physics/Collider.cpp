/*
 * Registers running colliders with the physics world and describes their surface to other code.
 * The body exists from TurnedOn to TurnedOff, while WorldBounds and Hull make a temporary shape
 * and so work without it.
 */
#include "engine/physics/Collider.h"

#include "engine/physics/World.h"
#include "engine/running/Runtime.h"

#include <BulletCollision/CollisionShapes/btShapeHull.h>

#include <utility>

namespace Engine {

Collider::Collider() = default;
Collider::~Collider() = default;

void Collider::TurnedOn() {
    Physics::World& world = *Current().GetPhysics().m_world;
    m_body = std::make_unique<Body>();
    // Raycasts get from the target they hit back to its collider through this pointer.
    m_body->target.setUserPointer(this);
    world.Follow(*this);
    // Bullet reads the target's shape and transform while adding it, so Follow has to come first.
    world.targets.addCollisionObject(&m_body->target, 1, 0);  // raycast targets never collide with each other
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
    // Comes last because both Bullet worlds hold plain pointers into the body.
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
    // Forgets the scale that the current shape was made for; the shape itself is not replaced
    // here.
    m_body->scale = Body::NoScale;
}

Bounds Collider::WorldBounds() const {
    const std::unique_ptr<btCollisionShape> shape = MakeShape(GetTransform().WorldScale());
    btVector3 low, high;
    shape->getAabb(PoseOf(*this), low, high);
    return {FromBullet((low + high) / 2.0f), FromBullet((high - low) / 2.0f)};
}

std::vector<Vector3> Collider::Hull() const {
    const std::unique_ptr<btCollisionShape> shape = MakeShape(GetTransform().WorldScale());
    btShapeHull hull(static_cast<const btConvexShape*>(shape.get()));
    hull.buildHull(shape->getMargin());
    const btTransform pose = PoseOf(*this);
    std::vector<Vector3> corners;
    for (int triangle = 0; triangle < hull.numTriangles(); ++triangle) {
        btVector3 at[3];
        for (int corner = 0; corner < 3; ++corner)
            at[corner] = pose * hull.getVertexPointer()[hull.getIndexPointer()[3 * triangle + corner]];
        // The shape is convex and centred on the pose's origin, so the vector from there to a
        // corner points outwards. With a corner at (0, 1, 0) and a cross product of (0, -1, 0) the
        // result is -1, and swapping two corners turns the triangle round.
        if ((at[1] - at[0]).cross(at[2] - at[0]).dot(at[0] - pose.getOrigin()) < 0.0f)
            std::swap(at[1], at[2]);
        for (const btVector3& corner : at)
            corners.push_back(FromBullet(corner));
    }
    return corners;
}

}  // namespace Engine
