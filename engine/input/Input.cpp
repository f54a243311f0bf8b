/*
 * Turns a queue of input events into a state that stays fixed for one frame. Read collects device
 * events, clears what belonged to the last frame, and takes events until one would hide a change
 * that has not yet been seen for a frame. That event and those after it wait, which keeps their
 * order. The EventSystem runs last, on the finished state.
 */
#include "engine/input/Input.h"

#include "engine/drawing/Drawing.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Devices.h"
#include "engine/input/EventSystem.h"
#include "engine/running/Runtime.h"

#include <glm/geometric.hpp>

#include <algorithm>

namespace Engine {

using Kind = InputEvent::Kind;

Input::Input(Runtime& runtime) : m_runtime(runtime), m_devices(std::make_unique<Devices>()) {}
Input::~Input() = default;

// ---- Events

void Input::Press(const Vector2& position, int finger) {
    Happen({Kind::TouchBegan, position, finger});
}
void Input::Move(const Vector2& position, int finger) {
    Happen({Kind::TouchMoved, position, finger});
}
void Input::Release(const Vector2& position, int finger) {
    Happen({Kind::TouchEnded, position, finger});
}
void Input::Type(const std::string& text) {
    Happen({.kind = Kind::Text, .text = text});
}
// Both events may be sent at once, because Take holds the KeyUp back until the frame after the
// KeyDown.
void Input::Strike(Key key) {
    Happen({.kind = Kind::KeyDown, .key = key});
    Happen({.kind = Kind::KeyUp, .key = key});
}

// Touches are cancelled where they are, not ended, so that they can be told apart from a real
// release.
void Input::LetGo() {
    for (const Touch& touch : m_touches)
        Happen({Kind::TouchCancelled, touch.position, touch.finger});
    for (const Key key : m_held)
        Happen({.kind = Kind::KeyUp, .key = key});
}

// ---- The state of the current frame

void Input::Read() {
    if (const Window* window = m_runtime.GetDrawing().GetWindow())
        m_devices->Read(*window, *this);
    // A finished touch stays visible for one frame. It has to go before the loop below, which
    // would turn it back into a stationary one.
    std::erase_if(m_touches, [](const Touch& touch) { return touch.IsOver(); });
    for (Touch& touch : m_touches) {
        touch.phase = Touch::Phase::Stationary;
        touch.movement = Vector2(0.0f);
    }
    m_wheel = Vector2(0.0f);
    m_pressed.clear();
    m_released.clear();
    m_text.clear();
    // A tap whose press and release arrive together is Began in this frame and Ended in the next.
    while (!m_events.empty() && Take(m_events.front()))
        m_events.pop_front();
    if (EventSystem* system = EventSystem::Current())
        system->Process(*this);
}

Touch* Input::Find(int finger) {
    const auto found = std::ranges::find(m_touches, finger, &Touch::finger);
    return found == m_touches.end() ? nullptr : &*found;
}

// Returns true when the event is used up, even if it had no effect, and false when it has to wait
// for the next frame.
bool Input::Take(const InputEvent& event) {
    Touch* touch = Find(event.finger);
    const bool isDown = touch && !touch->IsOver();
    const bool isNew = touch && touch->phase == Touch::Phase::Began;
    const auto moveTo = [&](Touch::Phase phase) {
        // Moves within a frame add up: from x = 10 to 14 and then 20 gives a movement of 10.
        touch->movement += event.position - touch->position;
        touch->position = event.position;
        touch->phase = phase;
    };
    switch (event.kind) {
        case Kind::PointerMoved:
            m_hasMouse = true;
            m_pointer = event.position;
            [[fallthrough]];
        case Kind::TouchMoved:
            // Moves of a finger that is not down are dropped. If the touch began in this frame,
            // they wait, so that Began is not overwritten.
            if (!isDown || isNew)
                return !isDown;
            moveTo(Touch::Phase::Moved);
            break;
        case Kind::TouchBegan:
            // A second press of a finger already down from an earlier frame is dropped. After a
            // release in this frame it waits until the old touch has been removed.
            if (touch)
                return isDown && !isNew;
            m_touches.push_back({event.finger, Touch::Phase::Began, event.position, Vector2(0.0f),
                                 CountTaps(event.position)});
            break;
        case Kind::TouchEnded:
        case Kind::TouchCancelled:
            if (!isDown || isNew)
                return !isDown;
            moveTo(event.kind == Kind::TouchEnded ? Touch::Phase::Ended : Touch::Phase::Cancelled);
            break;
        case Kind::Wheel:
            m_hasMouse = true;
            m_wheel += event.position;
            return true;
        case Kind::KeyDown:
            // Press and release of one key never share a frame. A repeated KeyDown counts as
            // pressed again.
            if (m_released.contains(event.key))
                return false;
            m_held.insert(event.key);
            m_pressed.insert(event.key);
            return true;
        case Kind::KeyUp:
            if (m_pressed.contains(event.key))
                return false;
            m_held.erase(event.key);
            m_released.insert(event.key);
            return true;
        case Kind::Text:
            m_text += event.text;
            return true;
    }
    // Only touch and pointer events that took effect get here; the other kinds have returned.
    if (event.finger == 0)
        m_pointer = event.position;
    return true;
}

int Input::CountTaps(const Vector2& position) {
    const double now = m_runtime.GetClock().UnscaledTime();
    const float nearby = 20.0f * m_runtime.GetScreen().Scale();
    // Each tap is compared with the one just before. Taps in one place at 1.0, 1.3 and 1.6 seconds
    // count 1, 2 and 3, and one at 2.1 starts again at 1.
    const bool isNext = now - m_lastTap.time < 0.4 && glm::distance(position, m_lastTap.position) < nearby;
    m_lastTap = {now, position, isNext ? m_lastTap.taps + 1 : 1};
    return m_lastTap.taps;
}

bool Input::IsPressed() const {
    // Touches are kept in the order they began, so this asks about the earliest one only.
    return !m_touches.empty() && !m_touches.front().IsOver();
}

bool Input::FirstIs(Touch::Phase phase) const {
    return !m_touches.empty() && m_touches.front().phase == phase;
}

}  // namespace Engine
