#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <memory>

namespace Engine {

class Physics;

// An object moved by physics; its shape consists of the colliders at and below it. A kinematic body is moved
// only by code: it pushes and pulls others, but is not affected by them.
class RigidBody : public Component {
public:
    ~RigidBody() override;

    bool IsKinematic() const { return m_isKinematic; }
    void SetKinematic(bool kinematic);

    // The fraction of its speed lost per second; from 50 on it does not move at all, not even by gravity.
    void SetDrag(float drag) { m_drag = drag; }
    void SetAngularDrag(float drag) { m_angularDrag = drag; }

    // In metres and radians per second, along and about the world axes.
    const Vector3& Velocity() const { return m_velocity; }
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
