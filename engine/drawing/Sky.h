#pragma once

#include "engine/objects/Component.h"

namespace Engine {

// The colours of the sky at one time of day, by default a sunny afternoon.
struct Daylight {
    Colour above{0.45f, 0.69f, 0.93f, 1.0f};
    Colour horizon{0.87f, 0.92f, 0.95f, 1.0f};
    Colour ground{0.76f, 0.66f, 0.54f, 1.0f};  // light reflected by the ground onto surfaces that face down
    float strength = 1.0f;
    float hazeBegins = 80.0f, hazeEnds = 260.0f;  // metres from the camera
    RECORD(above, horizon, ground, strength, hazeBegins, hazeEnds)
};

// The surroundings of a scene: the sky lights what is in the shade, and distant things fade into its haze.
class Sky : public Component {
public:
    const Daylight& GetLight() const { return m_light; }

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    FIELDS(Component, m_light)

    Daylight m_light;
};

}  // namespace Engine
