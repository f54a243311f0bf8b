#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

#include <memory>

class btCollisionShape;

namespace Engine {

class Physics;

// A shape that rays hit. Without a rigid body at or above it, it stands fast wherever its object is; others
// are part of that body. A trigger is hit by rays too, but nothing bumps into it.
class Collider : public Component {
public:
    ~Collider() override;

    bool IsTrigger() const { return m_isTrigger; }
    void SetTrigger(bool trigger);
    Bounds WorldBounds() const;  // as its object stands now, also when it is turned off

protected:
    Collider();
    void TurnedOn() override;
    void TurnedOff() override;
    void ShapeChanged();

    // The shape about the object's origin; `scale` is that of the object in the world.
    virtual std::unique_ptr<btCollisionShape> MakeShape(const Vector3& scale) const = 0;
    virtual Vector3 Centre() const = 0;  // in the object's own space

private:
    friend class Classes;
    friend class Physics;
    bool m_isTrigger = false;
    FIELDS(Component, m_isTrigger)

    struct Body;
    std::unique_ptr<Body> m_body;
};

}  // namespace Engine
