#pragma once

#include "engine/canvas/RectTransform.h"

namespace Engine {

// Everything below its object is seen and pressed only inside its rectangle.
class RectMask : public Component {
public:
    const RectTransform& GetRectTransform() const { return RectOf(*this); }

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    FIELDS(Component)
};

// Everything below its object is seen only inside the form of the graphic beside it.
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
