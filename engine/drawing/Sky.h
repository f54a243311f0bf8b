#pragma once

#include "engine/objects/Component.h"

namespace Engine {

// What surrounds a scene: the sky lights what lies in the shade, from above in its colour, from below in that
// of the ground. Far things fade into the haze. A scene without one has a fine afternoon.
class Sky : public Component {
public:
    const Colour& Above() const { return m_above; }
    const Colour& Horizon() const { return m_horizon; }
    const Colour& Ground() const { return m_ground; }
    float Strength() const { return m_strength; }
    float HazeBegins() const { return m_hazeBegins; }  // metres from the camera
    float HazeEnds() const { return m_hazeEnds; }

    void SetColours(const Colour& above, const Colour& horizon, const Colour& ground);
    void SetHaze(float begins, float ends);

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    FIELDS(Component, m_above, m_horizon, m_ground, m_strength, m_hazeBegins, m_hazeEnds)

    Colour m_above{0.45f, 0.69f, 0.93f, 1.0f};
    Colour m_horizon{0.87f, 0.92f, 0.95f, 1.0f};
    Colour m_ground{0.76f, 0.66f, 0.54f, 1.0f};
    float m_strength = 1.0f;
    float m_hazeBegins = 80.0f, m_hazeEnds = 260.0f;
};

}  // namespace Engine
