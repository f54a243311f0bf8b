/*
 * Leads clicks and Enter through one method, so both pass the same check before listeners are
 * called.
 */
#include "engine/controls/Button.h"

#include "engine/input/Input.h"

namespace Engine {

void Button::OnPointerClick(PointerData&) {
    Press();
}

void Button::OnKeys(const Input& input) {
    if (input.WasPressed(Key::Enter))
        Press();
}

void Button::Press() {
    if (CanBeUsed())
        m_clicked();
}

}  // namespace Engine
