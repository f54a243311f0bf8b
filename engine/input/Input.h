#pragma once

#include "engine/base/Maths.h"
#include "engine/classes/Enumeration.h"

#include <deque>
#include <memory>
#include <set>
#include <string>
#include <vector>

namespace Engine {

class Devices;
class Runtime;

enum class Key { Escape, Enter, Shift, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End };
ENUMERATION(Key, Escape, Enter, Shift, Tab, Backspace, Delete, Left, Right, Up, Down, Home, End)

// A finger on the screen. The mouse is finger 0 while its left button is held.
struct Touch {
    enum class Phase { Began, Moved, Stationary, Ended, Cancelled };
    NESTED_ENUMERATION(Phase, Began, Moved, Stationary, Ended, Cancelled)

    int finger = 0;
    Phase phase = Phase::Began;
    Vector2 position{0.0f};  // in pixels from the lower left corner
    Vector2 movement{0.0f};  // since the last frame
    int taps = 1;            // number of consecutive taps at the same place

    bool IsOver() const { return phase == Phase::Ended || phase == Phase::Cancelled; }
};

// An input event from a device or a test.
struct InputEvent {
    enum class Kind {
        PointerMoved,
        TouchBegan,
        TouchMoved,
        TouchEnded,
        TouchCancelled,
        Wheel,
        KeyDown,
        KeyUp,
        Text
    };

    Kind kind;
    Vector2 position{0.0f};  // of a wheel: the distance turned, up and to the right
    int finger = 0;
    Key key = Key::Escape;
    std::string text;
};

// The player's input: touches, mouse, wheel and keys, read once a frame and passed to the widgets. Tests send
// the same events. A touch that begins and ends within one frame is spread over two, so that everything sees
// both.
class Input {
public:
    explicit Input(Runtime& runtime);
    ~Input();

    void Read();
    void Happen(InputEvent event) { m_events.push_back(std::move(event)); }
    void Press(const Vector2& position, int finger = 0);
    void Move(const Vector2& position, int finger = 0);
    void Release(const Vector2& position, int finger = 0);
    void Type(const std::string& text);
    void Strike(Key key);  // down and up
    void LetGo();          // releases everything, for when the end of a press cannot be observed

    const std::vector<Touch>& Touches() const { return m_touches; }
    const Vector2& PointerPosition() const { return m_pointer; }
    bool HasHoveringPointer() const { return m_hasMouse; }  // true for a mouse, even without a pressed button
    bool IsPressed() const;                                 // the first finger or the left button
    bool WasPressed() const { return FirstIs(Touch::Phase::Began); }
    bool WasReleased() const { return FirstIs(Touch::Phase::Ended); }
    const Vector2& Wheel() const { return m_wheel; }

    bool IsDown(Key key) const { return m_held.contains(key); }
    bool WasPressed(Key key) const { return m_pressed.contains(key); }
    bool WasReleased(Key key) const { return m_released.contains(key); }
    const std::string& TypedText() const { return m_text; }

private:
    bool Take(const InputEvent& event);  // false: it must wait for the next frame
    Touch* Find(int finger);
    int CountTaps(const Vector2& position);
    bool FirstIs(Touch::Phase phase) const;

    Runtime& m_runtime;
    std::deque<InputEvent> m_events;
    std::unique_ptr<Devices> m_devices;
    std::vector<Touch> m_touches;
    struct {
        double time = 0.0;
        Vector2 position{0.0f};
        int taps = 0;
    } m_lastTap;
    Vector2 m_pointer{0.0f};
    bool m_hasMouse = false;
    Vector2 m_wheel{0.0f};
    std::set<Key> m_held, m_pressed, m_released;
    std::string m_text;
};

}  // namespace Engine
