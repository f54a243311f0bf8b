#pragma once

#include "engine/base/Maths.h"
#include "engine/objects/Component.h"

namespace Engine {

// A box that agents walk around while it is turned on. It can be moved; while it moves every frame, agents
// ignore it until it stands still.
class Obstacle : public Component {
public:
    const Vector3& Centre() const { return m_centre; }
    const Vector3& Size() const { return m_size; }  // before the object's scale
    void SetBox(const Vector3& centre, const Vector3& size);

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    FIELDS(Component, m_centre, m_size)

    Vector3 m_centre{0.0f};
    Vector3 m_size{1.0f};
};

}  // namespace Engine
