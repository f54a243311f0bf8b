#pragma once

#include "engine/base/Maths.h"
#include "engine/input/Input.h"

#include <cstdint>
#include <map>

union SDL_Event;

namespace Engine {

class Window;

// Passes mouse, touch and keyboard events from the window to Input. The left button is finger 0; while Ctrl
// is held, the mouse has a second finger mirrored at the centre of the screen, for pinching.
class Devices {
public:
    void Read(const Window& window, Input& input);

private:
    void ReadMouse(const SDL_Event& event, Input& input);
    void ReadFinger(const SDL_Event& event, Input& input);
    static void ReadKey(const SDL_Event& event, Input& input);
    void HappenToMouse(InputEvent::Kind kind, int x, int y, Input& input) const;

    Vector2 m_pixels{1.0f};                 // the window's size
    float m_scale = 1.0f;                   // pixels per unit of the mouse
    std::map<std::int64_t, int> m_fingers;  // by the device's own id
    bool m_pinches = false;
};

}  // namespace Engine
