#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <memory>
#include <vector>

class btCollisionShape;

namespace Engine {

class Physics;

// A shape that rays hit. Without a rigid body at or above it, it stands fast wherever its object is; others
// are part of that body. A trigger is hit by rays too, but nothing bumps into it.
class Collider : public Component {
public:
    ~Collider() override;

    virtual Vector3 Centre() const = 0;  // in the object's own space
    bool IsTrigger() const { return m_isTrigger; }
    void SetTrigger(bool trigger);
    Bounds WorldBounds() const;  // as its object stands now, also when it is turned off
    // Its surface in the world as triangles, three corners each. Their cross products point outwards.
    std::vector<Vector3> Hull() const;

protected:
    Collider();
    void TurnedOn() override;
    void TurnedOff() override;
    void ShapeChanged();

    // A convex shape about its centre; `scale` is that of the object in the world.
    virtual std::unique_ptr<btCollisionShape> MakeShape(const Vector3& scale) const = 0;

private:
    friend class Classes;
    friend class Physics;
    FIELDS(Component, m_isTrigger)

    bool m_isTrigger = false;

    struct Body;
    std::unique_ptr<Body> m_body;
};

}  // namespace Engine
