#pragma once

#include "engine/base/Maths.h"
#include "engine/input/Input.h"

#include <cstdint>
#include <map>

union SDL_Event;

namespace Engine {

class Window;

// Tells Input what the window hears of mouse, fingers and keys. The left button is finger 0; with Ctrl held
// the mouse has a second finger opposite the middle of the screen, so that it can pinch.
class Devices {
public:
    void Read(const Window& window, Input& input);

private:
    void ReadMouse(const SDL_Event& event, Input& input);
    void ReadFinger(const SDL_Event& event, Input& input);
    static void ReadKey(const SDL_Event& event, Input& input);
    void HappenToMouse(InputEvent::Kind kind, int x, int y, Input& input) const;

    Vector2 m_points{1.0f};  // the window's size in the units of its mouse, which may be larger than pixels
    Vector2 m_pixels{1.0f};
    std::map<std::int64_t, int> m_fingers;  // by the device's own number
    bool m_pinches = false;
};

}  // namespace Engine
