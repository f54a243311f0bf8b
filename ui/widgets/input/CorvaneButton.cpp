/*
 * Switches the objects of a button by its state and reports a press from start to end, with
 * repeats in between. Created sorts the object tree into three lists by name suffix, which Show
 * then turns on or off. OnPointerDown starts a press and the routine for its repeats; release,
 * CancelPress and TurnedOff all end it through EndPress.
 */
#include "ui/widgets/input/CorvaneButton.h"

#include "core/logging/DebugLogging.h"
#include "engine/objects/SceneObject.h"
#include "engine/running/Runtime.h"

#include <glm/common.hpp>

#include <algorithm>

namespace Corvane {
namespace {

void SetActive(const std::vector<Ref<SceneObject>>& objects, bool active) {
    for (const Ref<SceneObject>& object : objects) {
        if (object)
            object->SetActive(active);
    }
}

}  // namespace

// ---- Appearance

void CorvaneButton::Created() {
    Button::Created();
    CollectLooks(GetSceneObject());
}

void CorvaneButton::CollectLooks(SceneObject& object) {
    const std::string& name = object.Name();
    if (name.ends_with("_on"))
        onList.emplace_back(object);
    if (name.ends_with("_off"))
        offList.emplace_back(object);
    if (name.ends_with("_down"))
        downList.emplace_back(object);
    for (SceneObject* child : object.Children())
        CollectLooks(*child);
}

void CorvaneButton::Show(State state, bool instantly) {
    Button::Show(state, instantly);
    switch (state) {
        case State::Normal:
        case State::Highlighted:  // also when it was enabled under a resting mouse pointer
            return SetEnabled(true);
        case State::Pressed:
            return SetPressed();
        case State::Selected:
            // A selected button may be disabled, so the state alone does not tell which look
            // applies.
            return SetEnabled(IsInteractable());
        case State::Disabled:
            return SetEnabled(false);
    }
}

void CorvaneButton::SetEnabled(bool on) {
    SetActive(onList, on);
    SetActive(offList, !on);
    SetActive(downList, false);
}

void CorvaneButton::SetPressed() {
    // Without objects for the pressed look, the current one stays.
    if (downList.empty())
        return;
    SetActive(onList, false);
    SetActive(offList, false);
    SetActive(downList, true);
}

// ---- Presses

void CorvaneButton::OnPointerDown(PointerData& pointer) {
    DebugLogging::Log<CorvaneButton>("OnPointerDown");
    Button::OnPointerDown(pointer);
    // Another pointer going down must not start a second routine beside the first.
    if (m_isHeld)
        return;
    m_isHeld = true;
    // Remembered for the whole press: one that began on a disabled button stays invalid even if
    // the button is enabled meanwhile.
    valid = IsInteractable();
    PressHasStarted(valid);
    if (m_isHeld)  // an event handler may have closed the menu
        repeatCoroutine = StartRoutine(RepeatWhileHeld());
}

void CorvaneButton::OnPointerUp(PointerData& pointer) {
    DebugLogging::Log<CorvaneButton>("OnPointerUp");
    Button::OnPointerUp(pointer);
    StopRepeat();
}

void CorvaneButton::OnPointerEnter(PointerData& pointer) {
    DebugLogging::Log<CorvaneButton>("OnPointerEnter");
    Button::OnPointerEnter(pointer);
}

void CorvaneButton::OnPointerExit(PointerData& pointer) {
    DebugLogging::Log<CorvaneButton>("OnPointerExit");
    Button::OnPointerExit(pointer);
}

Routine CorvaneButton::RepeatWhileHeld() {
    float delay = repeatDelay, timer = 0.0f, held = 0.0f;
    for (;; co_await NextFrame()) {
        // The timer stands still while the pointer is away and goes on from there when it returns.
        if (!IsUnderPointer())
            continue;
        timer += Current().GetClock().UnscaledDeltaTime();
        if (timer <= delay)
            continue;
        timer -= delay;
        // held is read before it grows, so the first repeat sets delay to repeatDelayMininum;
        // later ones move it towards repeatDelayMaximum, reached when held equals
        // repeatRateDuration. With 1 s held out of 2, it is halfway.
        const float fraction = std::clamp(held / repeatRateDuration, 0.0f, 1.0f);
        held += delay;
        delay = glm::mix(repeatDelayMininum, repeatDelayMaximum, fraction);
        PressHasRepeated(valid && IsInteractable());
    }
}

void CorvaneButton::StopRepeat() {
    EndPress(valid && IsInteractable() && IsUnderPointer());
}

void CorvaneButton::CancelPress() {
    EndPress(false);
}

void CorvaneButton::EndPress(bool isValid) {
    if (!m_isHeld)
        return;
    // Cleared before PressHasEnded, so that a handler that turns the button off does not end the
    // press twice.
    m_isHeld = false;
    repeatCoroutine.Stop();
    PressHasEnded(isValid);
}

void CorvaneButton::TurnedOff() {
    Button::TurnedOff();
    CancelPress();  // no further events will arrive
}

}  // namespace Corvane
