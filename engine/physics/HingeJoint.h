#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "engine/physics/RigidBody.h"

#include <memory>

namespace Engine {

class Physics;

// Attaches the rigid body of its object to another one, so that it swings about one axis. Destroying the
// joint detaches it.
class HingeJoint : public Component {
public:
    ~HingeJoint() override;

    // Attaches at the current relative position. Null attaches it to the world.
    void Connect(RigidBody* body);
    // The anchor and axis of rotation in local space; takes effect with the next Connect.
    void SetHinge(const Vector3& anchor, const Vector3& axis);

protected:
    HingeJoint();
    void TurnedOn() override;
    void TurnedOff() override;

private:
    friend class Classes;
    friend class Physics;
    FIELDS(Component, m_connected, m_anchor, m_axis)

    Ref<RigidBody> m_connected;
    Vector3 m_anchor{0.0f};
    Vector3 m_axis{1.0f, 0.0f, 0.0f};

    struct Link;
    std::unique_ptr<Link> m_link;
};

}  // namespace Engine
