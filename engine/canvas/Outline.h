#pragma once

#include "engine/canvas/MeshBuilder.h"
#include "engine/objects/Component.h"

namespace Engine {

// The base of components that modify the triangles of the graphic on the same object.
class MeshEffect : public Component {
public:
    virtual void Change(MeshBuilder& mesh) const = 0;

protected:
    void Mark() const;  // call after changing its look
    void TurnedOn() override { Mark(); }
    void TurnedOff() override { Mark(); }
    void FieldsChanged() override { Mark(); }

private:
    FIELDS(Component)
};

// Draws a graphic a second time behind itself, with an offset.
class DropShadow : public MeshEffect {
public:
    void Change(MeshBuilder& mesh) const override;

private:
    FIELDS(MeshEffect, m_colour, m_offset)

    Colour m_colour{0.0f, 0.0f, 0.0f, 0.5f};
    Vector2 m_offset{2.0f, -2.0f};
};

// Like DropShadow, but on all sides.
class Outline : public MeshEffect {
public:
    const Colour& GetColour() const { return m_colour; }
    void SetColour(const Colour& colour);
    void Change(MeshBuilder& mesh) const override;

private:
    FIELDS(MeshEffect, m_colour, m_width)

    Colour m_colour{0.0f, 0.0f, 0.0f, 1.0f};
    float m_width = 2.0f;
};

}  // namespace Engine
