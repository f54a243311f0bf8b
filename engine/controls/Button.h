/*
 * Declares a control that answers a pointer click and the Enter key with the same event. Callers
 * attach to that event through the returned reference.
 */
#pragma once

#include "engine/controls/Selectable.h"
#include "engine/objects/AuthoredEvent.h"

namespace Engine {

class Button : public Selectable, public PointerClickHandler {
public:
    AuthoredEvent& Clicked() { return m_clicked; }
    void OnPointerClick(PointerData& pointer) override;
    void OnKeys(const Input& input) override;  // Enter presses it

private:
    FIELDS(Selectable, m_clicked)

    void Press();
    AuthoredEvent m_clicked;
};

}  // namespace Engine
