/*
 * A toggle flips on a click and tells its group, which turns the others off through the same Set.
 * Toggles are in their group's list only while they are turned on, so Active and TurnOffOthers
 * don't see the rest.
 */
#include "engine/controls/Toggle.h"

#include "engine/objects/SceneObject.h"

#include <algorithm>

namespace Engine {

Toggle* ToggleGroup::Active() const {
    const auto on = std::ranges::find_if(m_toggles, &Toggle::IsOn);
    return on == m_toggles.end() ? nullptr : *on;
}

void ToggleGroup::TurnOffOthers(const Toggle& toggle) {
    // Goes through a copy, because Set raises Changed and a listener may turn toggles on or off,
    // which alters the list.
    for (Toggle* other : std::vector(m_toggles)) {
        if (other != &toggle)
            other->Set(false);
    }
}

void Toggle::Set(bool on) {
    if (on == m_isOn)
        return;
    m_isOn = on;
    // The others report their change before this one does, and m_isOn is already true by then.
    if (on && m_group)
        m_group->TurnOffOthers(*this);
    ShowMark();
    Changed(on);
}

void Toggle::OnPointerClick(PointerData&) {
    // Restricts only the player's clicks; code can still call Set(false).
    const bool mustStay = m_isOn && m_group && !m_group->AllowsNone();
    if (CanBeUsed() && !mustStay)
        Set(!m_isOn);
}

void Toggle::ShowMark() {
    if (m_mark)
        m_mark->GetSceneObject().SetActive(m_isOn);
}

void Toggle::TurnedOn() {
    Selectable::TurnedOn();
    if (m_group)
        m_group->m_toggles.push_back(this);
    // A toggle that arrives switched on wins over the one that was active.
    if (m_group && m_isOn)
        m_group->TurnOffOthers(*this);
    ShowMark();
}

void Toggle::TurnedOff() {
    if (m_group)
        std::erase(m_group->m_toggles, this);
    Selectable::TurnedOff();
}

}  // namespace Engine
