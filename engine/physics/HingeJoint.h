#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"
#include "engine/physics/RigidBody.h"

#include <memory>

namespace Engine {

class Physics;

// Hangs the rigid body of its object on another one, so that it swings about one axis. Destroying it lets go.
class HingeJoint : public Component {
public:
    ~HingeJoint() override;

    // Where the two touch is taken from how they stand at this moment. Null: it hangs on the world.
    void Connect(RigidBody* body);
    RigidBody* Connected() const { return m_connected.Get(); }
    // Where and about which axis it swings, in the object's own space; counts from the next Connect.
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
