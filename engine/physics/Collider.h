#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <memory>
#include <vector>

class btCollisionShape;

namespace Engine {

class Physics;

// A shape for raycasts and collisions. It is part of the rigid body on its object or the nearest one above;
// without one it is static, and moves only with its object. Triggers are hit by rays, but nothing collides
// with them.
class Collider : public Component {
public:
    ~Collider() override;

    virtual Vector3 Centre() const = 0;  // in local space
    bool IsTrigger() const { return m_isTrigger; }
    void SetTrigger(bool trigger);
    Bounds WorldBounds() const;  // at its current position, also while it is turned off
    // The surface in the world as triangles, three corners each. Their cross products point outwards.
    std::vector<Vector3> Hull() const;

protected:
    Collider();
    void TurnedOn() override;
    void TurnedOff() override;
    void ShapeChanged();

    // Creates a convex shape centred on the origin; `scale` is the object's world scale.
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
