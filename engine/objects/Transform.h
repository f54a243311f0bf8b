#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <cstdint>

namespace Engine {

// The position, rotation and scale of a scene object relative to its parent. Every scene object has exactly
// one.
class Transform : public Component {
public:
    Vector3 LocalPosition() const { return Reference() + m_position; }
    const Quaternion& LocalRotation() const { return m_rotation; }
    const Vector3& LocalScale() const { return m_scale; }
    void SetLocalPosition(const Vector3& position);
    void SetLocalRotation(const Quaternion& rotation);
    void SetLocalScale(const Vector3& scale);
    Vector3 LocalEuler() const { return ToEuler(m_rotation); }
    void SetLocalEuler(const Vector3& degrees) { SetLocalRotation(FromEuler(degrees)); }
    // The same as the local position, but for a rect relative to its anchor, so that it stays right when the
    // parent changes its size.
    const Vector3& PositionFromReference() const { return m_position; }
    void SetPositionFromReference(const Vector3& position);

    Vector3 Position() const { return Vector3(WorldMatrix()[3]); }
    Quaternion Rotation() const;
    Vector3 WorldScale() const;
    void SetPosition(const Vector3& position);
    void SetRotation(const Quaternion& rotation);
    void SetPose(const Vector3& position, const Quaternion& rotation);
    Vector3 Euler() const { return ToEuler(Rotation()); }
    void SetEuler(const Vector3& degrees) { SetRotation(FromEuler(degrees)); }

    Vector3 Right() const { return Rotation() * Vector3{1.0f, 0.0f, 0.0f}; }
    Vector3 Up() const { return Rotation() * Vector3{0.0f, 1.0f, 0.0f}; }
    Vector3 Forward() const { return Rotation() * Vector3{0.0f, 0.0f, 1.0f}; }

    const Matrix4& WorldMatrix() const;  // from local space to the world
    Vector3 ToWorld(const Vector3& localPoint) const;
    Vector3 ToLocal(const Vector3& worldPoint) const;
    Vector3 DirectionToWorld(const Vector3& localDirection) const { return Rotation() * localDirection; }
    Vector3 DirectionToLocal(const Vector3& worldDirection) const;
    Quaternion RotationToLocal(const Quaternion& worldRotation) const;

    Transform* Parent() const;

    // Changes when the world position may have changed since it was last read. Colliders, for example,
    // compare it to know whether to update.
    std::uint32_t Version() const { return m_version; }

protected:
    Transform() = default;
    void MarkMoved();
    void FieldsChanged() override { MarkMoved(); }
    // The origin of the position: the parent's own, or for a rect its anchor.
    virtual Vector3 Reference() const { return Vector3(0.0f); }

private:
    friend class ClassInfo;
    friend class Classes;
    friend class Life;
    friend class SceneObject;
    FIELDS(Component, m_position, m_rotation, m_scale)

    Vector3 m_position{0.0f};
    Quaternion m_rotation = NoTurn;
    Vector3 m_scale{1.0f};
    mutable Matrix4 m_world{1.0f};
    mutable bool m_moved = true;  // m_world is out of date
    std::uint32_t m_version = 1;
};

}  // namespace Engine
