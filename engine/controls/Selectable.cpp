/*
 * Keeps three flags (under the pointer, pressed, selected) that the pointer and selection events
 * set, and reduces them to a single state together with whether the widget can be used. Each event
 * changes its flag first and then calls ShowState, which passes the result to the virtual Show.
 * The keyboard selection itself belongs to the EventSystem; m_isSelected only follows it through
 * OnSelect and OnDeselect.
 */
#include "engine/controls/Selectable.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Image.h"
#include "engine/input/EventSystem.h"

namespace Engine {

bool Selectable::CanBeUsed() const {
    return m_isInteractable && CanvasGroup::AllowsUse(GetSceneObject());
}

void Selectable::SetInteractable(bool interactable) {
    if (interactable == m_isInteractable)
        return;
    m_isInteractable = interactable;
    // A widget that can't be used must not keep the selection. The field is already changed here,
    // so anything that asks for the state meanwhile gets Disabled.
    if (!interactable)
        GiveUpKeys();
    if (IsRunning())
        ShowState();
}

bool Selectable::HasKeys() const {
    const EventSystem* system = EventSystem::Current();
    return system && system->Selected() == &GetSceneObject();
}

// Clears the selection only if it is this object, so another widget's selection survives.
void Selectable::GiveUpKeys() {
    if (HasKeys())
        EventSystem::Current()->Select(nullptr);
}

// The order is the priority: a pressed widget that is also selected and under the pointer shows
// Pressed, and Disabled hides all three without clearing their flags.
Selectable::State Selectable::GetState() const {
    if (!CanBeUsed())
        return State::Disabled;
    if (m_isPressed)
        return State::Pressed;
    if (m_isSelected)
        return State::Selected;
    return m_isUnderPointer ? State::Highlighted : State::Normal;
}

Graphic* Selectable::TargetGraphic() const {
    return m_graphic ? m_graphic.Get() : GetSceneObject().Get<Graphic>();
}

void Selectable::ShowState(bool instantly) {
    Show(GetState(), instantly);
}

// The tables below are indexed by the state, so their order must match the enumeration: Pressed is
// 2 and picks the third entry. This version changes everything at once and ignores the second
// parameter.
void Selectable::Show(State state, bool) {
    Graphic* graphic = TargetGraphic();
    const int index = static_cast<int>(state);
    if (m_transition == Transition::Colours && graphic) {
        const Colour* colours[] = {&m_colours.normal, &m_colours.highlighted, &m_colours.pressed,
                                   &m_colours.selected, &m_colours.disabled};
        graphic->SetTint(*colours[index]);
    } else if (m_transition == Transition::Sprites) {
        // Normal has no sprite of its own; the null reference removes the override.
        const Ref<Sprite> none;
        const Ref<Sprite>* sprites[] = {&none, &m_sprites.highlighted, &m_sprites.pressed,
                                        &m_sprites.selected, &m_sprites.disabled};
        if (auto* image = dynamic_cast<Image*>(graphic))
            image->SetOverrideSprite(*sprites[index]);
    } else if (m_transition == Transition::Animation) {
        // The animator needs triggers with the same names as the states.
        Animator* animator = GetSceneObject().Get<Animator>();
        if (!animator)
            return;
        for (const auto& [name, value] : NamesOf<State>().Entries())
            animator->ResetTrigger(name);  // an earlier trigger may not have been consumed
        animator->SetTrigger(NameOf(state));
    }
}

void Selectable::OnPointerEnter(PointerData&) {
    m_isUnderPointer = true;
    ShowState();
}

// Leaves m_isPressed alone: a widget held down still shows Pressed after the pointer has left,
// until OnPointerUp.
void Selectable::OnPointerExit(PointerData&) {
    m_isUnderPointer = false;
    ShowState();
}

void Selectable::OnPointerDown(PointerData&) {
    if (EventSystem* system = EventSystem::Current(); system && CanBeUsed())
        system->Select(&GetSceneObject());
    // Also recorded while the widget can't be used; GetState then still answers Disabled.
    m_isPressed = true;
    ShowState();
}

void Selectable::OnPointerUp(PointerData&) {
    m_isPressed = false;
    ShowState();
}

void Selectable::OnSelect() {
    m_isSelected = true;
    ShowState();
}

void Selectable::OnDeselect() {
    m_isSelected = false;
    ShowState();
}

void Selectable::TurnedOn() {
    if (HasKeys())
        OnSelect();  // it was selected before this component existed
    ShowState(true);
}

void Selectable::TurnedOff() {
    GiveUpKeys();
    // Cleared so that the widget doesn't come back highlighted or pressed when it is turned on
    // again.
    m_isUnderPointer = m_isPressed = m_isSelected = false;
    ShowState(true);
}

// A group above can change whether this can be used without any field here changing.
void Selectable::CanvasGroupChanged() {
    if (IsRunning())
        ShowState(true);
}

void Selectable::FieldsChanged() {
    if (IsRunning())
        ShowState(true);
}

}  // namespace Engine
