#pragma once

#include "engine/canvas/RectTransform.h"

namespace Engine {

// Clips everything below its object to its rectangle, for drawing and for presses.
class RectMask : public Component {
public:
    const RectTransform& GetRectTransform() const { return RectOf(*this); }

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    FIELDS(Component)
};

// Clips everything below its object to the shape of the graphic on the same object.
class FormMask : public Component {
public:
    bool IsFormVisible() const { return m_showsForm; }

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    FIELDS(Component, m_showsForm)
    bool m_showsForm = true;
};

}  // namespace Engine
