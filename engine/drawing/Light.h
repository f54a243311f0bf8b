#pragma once

#include "engine/objects/Component.h"

namespace Engine {

enum class LightKind { Sun, Lamp };
ENUMERATION(LightKind, Sun, Lamp)

// A sun shines everywhere along its object's z axis and casts soft shadows; only the first active one is
// used. A lamp shines in all directions up to its range and casts no shadows.
class Light : public Component {
public:
    LightKind Kind() const { return m_kind; }
    void SetKind(LightKind kind) { m_kind = kind; }
    const Colour& GetColour() const { return m_colour; }
    void SetColour(const Colour& colour) { m_colour = colour; }
    float Strength() const { return m_strength; }
    float Range() const { return m_range; }
    void SetRange(float range) { m_range = range; }
    bool CastsShadows() const { return m_shadows; }

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    FIELDS(Component, m_kind, m_colour, m_strength, m_range, m_shadows)

    LightKind m_kind = LightKind::Sun;
    Colour m_colour{1.0f, 0.95f, 0.85f, 1.0f};
    float m_strength = 1.0f;
    float m_range = 8.0f;
    bool m_shadows = true;
};

}  // namespace Engine
