/*
 * Stores the place relative to the parent and derives the world matrix only when it is read. A
 * change marks the transform and everything below it; WorldMatrix brings the parents up to date
 * before itself. A transform that is up to date therefore never has a marked one above it, which
 * is what lets MarkMoved stop early.
 */
#include "engine/objects/Transform.h"

#include "engine/objects/SceneObject.h"

#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>
#include <glm/matrix.hpp>

namespace Engine {

Transform* Transform::Parent() const {
    SceneObject* parent = GetSceneObject().Parent();
    return parent ? &parent->GetTransform() : nullptr;
}

// If this transform is already marked, so is everything below it.
void Transform::MarkMoved() {
    if (m_moved)
        return;
    m_moved = true;
    // Rises once per marking, not per change: further changes do not count until WorldMatrix has
    // cleared the mark.
    ++m_version;
    for (SceneObject* child : GetSceneObject().Children())
        child->GetTransform().MarkMoved();
}

void Transform::SetLocalPosition(const Vector3& position) {
    // Undoes the sum in LocalPosition. With a reference of (100, 0, 0), a position of (130, 0, 0)
    // is stored as (30, 0, 0).
    SetPositionFromReference(position - Reference());
}

void Transform::SetPositionFromReference(const Vector3& position) {
    if (position == m_position)
        return;
    m_position = position;
    MarkMoved();
}

void Transform::SetLocalRotation(const Quaternion& rotation) {
    if (rotation == m_rotation)
        return;
    m_rotation = rotation;
    MarkMoved();
}

void Transform::SetLocalScale(const Vector3& scale) {
    if (scale == m_scale)
        return;
    m_scale = scale;
    MarkMoved();
}

const Matrix4& Transform::WorldMatrix() const {
    if (!m_moved)
        return m_world;
    const glm::mat3 turn = glm::mat3_cast(m_rotation);
    // The columns are the turned axes times their scale, then the position. Without a turn, scale
    // 2 and position (5, 0, 0) take the point (1, 0, 0) to (7, 0, 0).
    const Matrix4 local{Vector4(turn[0] * m_scale.x, 0.0f), Vector4(turn[1] * m_scale.y, 0.0f),
                        Vector4(turn[2] * m_scale.z, 0.0f), Vector4(LocalPosition(), 1.0f)};
    const Transform* parent = Parent();
    m_world = parent ? parent->WorldMatrix() * local : local;
    m_moved = false;
    return m_world;
}

Quaternion Transform::Rotation() const {
    const Transform* parent = Parent();
    return parent ? parent->Rotation() * m_rotation : m_rotation;
}

Vector3 Transform::WorldScale() const {
    const Matrix4& world = WorldMatrix();
    // Lengths have no sign, so a scale of -2 is reported as 2.
    return {glm::length(Vector3(world[0])), glm::length(Vector3(world[1])), glm::length(Vector3(world[2]))};
}

void Transform::SetPosition(const Vector3& position) {
    const Transform* parent = Parent();
    SetLocalPosition(parent ? parent->ToLocal(position) : position);
}

void Transform::SetRotation(const Quaternion& rotation) {
    const Transform* parent = Parent();
    SetLocalRotation(parent ? parent->RotationToLocal(rotation) : rotation);
}

void Transform::SetPose(const Vector3& position, const Quaternion& rotation) {
    SetPosition(position);
    SetRotation(rotation);
}

Vector3 Transform::ToWorld(const Vector3& localPoint) const {
    return Vector3(WorldMatrix() * Vector4(localPoint, 1.0f));
}

Vector3 Transform::ToLocal(const Vector3& worldPoint) const {
    return Vector3(glm::inverse(WorldMatrix()) * Vector4(worldPoint, 1.0f));
}

Vector3 Transform::DirectionToLocal(const Vector3& worldDirection) const {
    // Only the rotation is undone, so the direction keeps its length whatever the scale. The
    // conjugate is the inverse of a unit quaternion.
    return glm::conjugate(Rotation()) * worldDirection;
}

Quaternion Transform::RotationToLocal(const Quaternion& worldRotation) const {
    // Normalized so that rounding errors do not build up when rotations are set repeatedly.
    return glm::normalize(glm::conjugate(Rotation()) * worldRotation);
}

}  // namespace Engine
