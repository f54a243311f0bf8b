#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <memory>

namespace Engine {

class Physics;

// An object that falls, swings and is pushed, with the colliders at and below it as its shape. While it is
// kinematic only code moves it: it pushes and pulls others, and nothing moves it.
class RigidBody : public Component {
public:
    ~RigidBody() override;

    bool IsKinematic() const { return m_isKinematic; }
    void SetKinematic(bool kinematic);
    float Mass() const { return m_mass; }
    void SetMass(float kilogrammes);
    bool UsesGravity() const { return m_usesGravity; }
    void SetGravity(bool falls) { m_usesGravity = falls; }

    // The share of its speed that it loses in a second; at 50 and above it stands still, gravity included.
    float Drag() const { return m_drag; }
    void SetDrag(float drag) { m_drag = drag; }
    float AngularDrag() const { return m_angularDrag; }
    void SetAngularDrag(float drag) { m_angularDrag = drag; }

    // In metres and in radians a second, along and about the axes of the world.
    const Vector3& Velocity() const { return m_velocity; }
    void SetVelocity(const Vector3& velocity) { m_velocity = velocity; }
    const Vector3& AngularVelocity() const { return m_angularVelocity; }
    void SetAngularVelocity(const Vector3& velocity) { m_angularVelocity = velocity; }

protected:
    RigidBody();
    void TurnedOn() override;
    void TurnedOff() override;

private:
    friend class Classes;
    friend class Physics;
    FIELDS(Component, m_mass, m_drag, m_angularDrag, m_usesGravity, m_isKinematic)

    float m_mass = 1.0f;
    float m_drag = 0.0f;
    float m_angularDrag = 0.05f;
    bool m_usesGravity = true;
    bool m_isKinematic = false;

    Vector3 m_velocity{0.0f};
    Vector3 m_angularVelocity{0.0f};
    struct Body;
    std::unique_ptr<Body> m_body;
};

}  // namespace Engine
