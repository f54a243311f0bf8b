#pragma once

#include "engine/base/Event.h"
#include "engine/controls/Selectable.h"

#include <vector>

namespace Engine {

class Toggle;

// Allows at most one of its toggles to be on.
class ToggleGroup : public Component {
public:
    bool AllowsNone() const { return m_allowsNone; }  // whether the player may turn off the active one
    void SetAllowsNone(bool allows) { m_allowsNone = allows; }
    Toggle* Active() const;

private:
    friend class Toggle;
    FIELDS(Component, m_allowsNone)
    void TurnOffOthers(const Toggle& toggle);

    bool m_allowsNone = false;
    std::vector<Toggle*> m_toggles;
};

class Toggle : public Selectable, public PointerClickHandler {
public:
    bool IsOn() const { return m_isOn; }
    void Set(bool on);
    Event<bool> Changed;  // only when the value really changes

    void OnPointerClick(PointerData& pointer) override;

protected:
    void TurnedOn() override;
    void TurnedOff() override;

private:
    friend class ToggleGroup;
    FIELDS(Selectable, m_isOn, m_mark, m_group)
    void ShowMark();

    bool m_isOn = false;
    Ref<Graphic> m_mark;  // visible while it is on
    Ref<ToggleGroup> m_group;
};

}  // namespace Engine
