/*
 * Translates SDL events into the engine's input events, with positions in pixels from the lower
 * left corner. Read empties SDL's queue and passes each event to the method for its device, which
 * hands the result to Input. Window size and scale are stored first because the conversions use
 * them. Finger numbers and the pinch state last from one Read to the next, since a touch usually
 * spans many frames.
 */
#include "engine/input/Devices.h"

#include "engine/drawing/Window.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <optional>

namespace Engine {
namespace {

using Kind = InputEvent::Kind;

// Screen positions start at 0, so this lies outside everything.
constexpr Vector2 Nowhere{-1.0f, -1.0f};

// Keys that mean the same are merged, including Android's Back button with Escape. Other keys give
// nothing and are dropped by ReadKey; typed characters arrive separately as SDL_TEXTINPUT.
std::optional<Key> KeyOf(SDL_Keycode code) {
    switch (code) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return Key::Escape;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return Key::Enter;
        case SDLK_LSHIFT:
        case SDLK_RSHIFT:
            return Key::Shift;
        case SDLK_TAB:
            return Key::Tab;
        case SDLK_BACKSPACE:
            return Key::Backspace;
        case SDLK_DELETE:
            return Key::Delete;
        case SDLK_LEFT:
            return Key::Left;
        case SDLK_RIGHT:
            return Key::Right;
        case SDLK_UP:
            return Key::Up;
        case SDLK_DOWN:
            return Key::Down;
        case SDLK_HOME:
            return Key::Home;
        case SDLK_END:
            return Key::End;
        default:
            return std::nullopt;
    }
}

// Only editing keys repeat while held.
bool Repeats(Key key) {
    return key != Key::Escape && key != Key::Enter && key != Key::Tab;
}

}  // namespace

void Devices::Read(const Window& window, Input& input) {
    m_pixels = Vector2(window.Size());
    m_scale = window.Scale();
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
            case SDL_MOUSEMOTION:
            case SDL_MOUSEBUTTONDOWN:
            case SDL_MOUSEBUTTONUP:
            case SDL_MOUSEWHEEL:
                ReadMouse(event, input);
                break;
            case SDL_FINGERDOWN:
            case SDL_FINGERMOTION:
            case SDL_FINGERUP:
                ReadFinger(event, input);
                break;
            case SDL_KEYDOWN:
            case SDL_KEYUP:
                ReadKey(event, input);
                break;
            case SDL_TEXTINPUT:
                input.Type(event.text.text);
                break;
            case SDL_WINDOWEVENT:
                // Once the focus is gone, releases may no longer arrive here, so everything held
                // is let go. When the mouse leaves, the pointer moves away only if no button is
                // down, because otherwise a drag would jump to Nowhere.
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST)
                    input.LetGo();
                else if (event.window.event == SDL_WINDOWEVENT_LEAVE &&
                         SDL_GetMouseState(nullptr, nullptr) == 0)
                    input.Happen({Kind::PointerMoved, Nowhere});
                break;
            default:
                break;
        }
    }
}

void Devices::ReadMouse(const SDL_Event& event, Input& input) {
    if (event.type == SDL_MOUSEWHEEL)
        input.Happen({Kind::Wheel, {event.wheel.preciseX, event.wheel.preciseY}});
    else if (event.type == SDL_MOUSEMOTION && event.motion.which != SDL_TOUCH_MOUSEID)
        HappenToMouse(Kind::PointerMoved, event.motion.x, event.motion.y, input);
    // SDL also reports touches as mouse events marked SDL_TOUCH_MOUSEID. They are skipped here and
    // for motion, or each finger would count twice.
    if ((event.type != SDL_MOUSEBUTTONDOWN && event.type != SDL_MOUSEBUTTONUP) ||
        event.button.which == SDL_TOUCH_MOUSEID || event.button.button != SDL_BUTTON_LEFT)
        return;
    const bool isDown = event.type == SDL_MOUSEBUTTONDOWN;
    // Ctrl is read only on a press, so letting go of it during a drag does not strand the second
    // finger. The value stays until the next press; moves of a finger that is not down are ignored
    // by Input.
    if (isDown)
        m_pinches = SDL_GetModState() & KMOD_CTRL;
    HappenToMouse(isDown ? Kind::TouchBegan : Kind::TouchEnded, event.button.x, event.button.y, input);
}

// Converts from the window's upper left corner to the screen's lower left, at the centre of the mouse pixel.
void Devices::HappenToMouse(Kind kind, int x, int y, Input& input) const {
    // At scale 2 in a window of 1200 by 800 pixels, the mouse at (10, 20) gives (21, 41), which
    // becomes (21, 759) from below. The mirrored finger is then at (1179, 41).
    const Vector2 middle = (Vector2(x, y) + 0.5f) * m_scale;
    const Vector2 point(middle.x, m_pixels.y - middle.y);
    input.Happen({kind, point});
    if (m_pinches)
        input.Happen({kind == Kind::PointerMoved ? Kind::TouchMoved : kind, m_pixels - point, 1});
}

void Devices::ReadFinger(const SDL_Event& event, Input& input) {
    const SDL_TouchFingerEvent& finger = event.tfinger;
    // SDL gives finger positions as fractions of the window, with y pointing down.
    const Vector2 point = Vector2(finger.x, 1.0f - finger.y) * m_pixels;
    if (event.type == SDL_FINGERDOWN) {
        // Takes the lowest number not in use. If fingers 0 and 1 are down and 0 is lifted, the
        // next finger becomes 0 again.
        int free = 0;
        while (std::ranges::any_of(m_fingers, [&](const auto& other) { return other.second == free; }))
            ++free;
        m_fingers[finger.fingerId] = free;
        input.Press(point, free);
    } else if (const auto found = m_fingers.find(finger.fingerId); found != m_fingers.end()) {
        if (event.type == SDL_FINGERMOTION)
            return input.Move(point, found->second);
        input.Release(point, found->second);
        m_fingers.erase(found);
    }
}

void Devices::ReadKey(const SDL_Event& event, Input& input) {
    const std::optional<Key> key = KeyOf(event.key.keysym.sym);
    // Holding Left sends KeyDown repeatedly, while holding Enter sends it once.
    if (key && (!event.key.repeat || Repeats(*key)))
        input.Happen({.kind = event.type == SDL_KEYDOWN ? Kind::KeyDown : Kind::KeyUp, .key = *key});
}

}  // namespace Engine
