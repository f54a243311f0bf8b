#include "engine/input/Input.h"

#include "engine/drawing/Drawing.h"
#include "engine/drawing/Window.h"
#include "engine/input/EventSystem.h"
#include "engine/running/Runtime.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <optional>

namespace Engine {
namespace {

using Kind = InputEvent::Kind;

std::optional<Key> KeyOf(SDL_Keycode code) {
    switch (code) {
        case SDLK_ESCAPE:
        case SDLK_AC_BACK:
            return Key::Escape;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return Key::Enter;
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

// One press of the others does one thing, however long it is held.
bool Repeats(Key key) {
    return key != Key::Escape && key != Key::Enter && key != Key::Tab;
}

constexpr Vector2 Nowhere{-1.0f, -1.0f};

}  // namespace

Input::Input(Runtime& runtime) : m_runtime(runtime) {}
Input::~Input() = default;

// ---- What happens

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
void Input::Strike(Key key) {
    Happen({.kind = Kind::KeyDown, .key = key});
    Happen({.kind = Kind::KeyUp, .key = key});
}

void Input::LetGo() {
    for (const Touch& touch : m_touches)
        Happen({Kind::TouchCancelled, touch.position, touch.finger});
    for (const Key key : m_held)
        Happen({.kind = Kind::KeyUp, .key = key});
}

// Windows count from their upper left corner, and in units that may be larger than pixels.
void Input::ReadDevices() {
    const Window* window = m_runtime.GetDrawing().GetWindow();
    if (!window || m_runtime.IsHeadless())
        return;
    int width = 0, height = 0;
    SDL_GetWindowSize(window->Handle(), &width, &height);
    const Vector2 pixels(window->Size());
    const auto pointAt = [&](float x, float y) { return Vector2(x, 1.0f - y) * pixels; };
    const auto mouseAt = [&](int x, int y) {
        return pointAt(static_cast<float>(x) / static_cast<float>(std::max(width, 1)),
                       static_cast<float>(y) / static_cast<float>(std::max(height, 1)));
    };
    SDL_Event event;
    while (SDL_PollEvent(&event)) {
        switch (event.type) {
            case SDL_MOUSEMOTION:
                if (event.motion.which != SDL_TOUCH_MOUSEID)
                    Happen({Kind::PointerMoved, mouseAt(event.motion.x, event.motion.y)});
                break;
            case SDL_MOUSEBUTTONDOWN:
            case SDL_MOUSEBUTTONUP:
                if (event.button.which != SDL_TOUCH_MOUSEID && event.button.button == SDL_BUTTON_LEFT) {
                    Happen({event.type == SDL_MOUSEBUTTONDOWN ? Kind::TouchBegan : Kind::TouchEnded,
                            mouseAt(event.button.x, event.button.y)});
                }
                break;
            case SDL_MOUSEWHEEL:
                Happen({Kind::Wheel, {event.wheel.preciseX, event.wheel.preciseY}});
                break;
            case SDL_FINGERDOWN: {
                int free = 0;
                while (
                    std::ranges::any_of(m_fingers, [&](const auto& finger) { return finger.second == free; }))
                    ++free;
                m_fingers[event.tfinger.fingerId] = free;
                Happen({Kind::TouchBegan, pointAt(event.tfinger.x, event.tfinger.y), free});
                break;
            }
            case SDL_FINGERMOTION:
                Happen({Kind::TouchMoved, pointAt(event.tfinger.x, event.tfinger.y),
                        m_fingers[event.tfinger.fingerId]});
                break;
            case SDL_FINGERUP:
                Happen({Kind::TouchEnded, pointAt(event.tfinger.x, event.tfinger.y),
                        m_fingers[event.tfinger.fingerId]});
                m_fingers.erase(event.tfinger.fingerId);
                break;
            case SDL_KEYDOWN:
            case SDL_KEYUP: {
                const auto key = KeyOf(event.key.keysym.sym);
                if (key && (!event.key.repeat || Repeats(*key)))
                    Happen({.kind = event.type == SDL_KEYDOWN ? Kind::KeyDown : Kind::KeyUp, .key = *key});
                break;
            }
            case SDL_TEXTINPUT:
                Type(event.text.text);
                break;
            case SDL_WINDOWEVENT:
                if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST)
                    LetGo();
                else if (event.window.event == SDL_WINDOWEVENT_LEAVE &&
                         SDL_GetMouseState(nullptr, nullptr) == 0)
                    Happen({Kind::PointerMoved, Nowhere});
                break;
            default:
                break;
        }
    }
}

// ---- What this frame sees of it

void Input::Read() {
    ReadDevices();
    std::erase_if(m_touches, [](const Touch& touch) { return touch.IsOver(); });
    for (Touch& touch : m_touches) {
        touch.phase = Touch::Phase::Stationary;
        touch.movement = Vector2(0.0f);
    }
    m_wheel = Vector2(0.0f);
    m_pressed.clear();
    m_released.clear();
    m_text.clear();
    while (!m_events.empty() && Take(m_events.front()))
        m_events.pop_front();
    if (EventSystem* system = EventSystem::Current())
        system->Process(*this);
}

Touch* Input::Find(int finger) {
    const auto found = std::ranges::find(m_touches, finger, &Touch::finger);
    return found == m_touches.end() ? nullptr : &*found;
}

bool Input::Take(const InputEvent& event) {
    Touch* touch = Find(event.finger);
    const bool isDown = touch && !touch->IsOver();
    const bool isNew = touch && touch->phase == Touch::Phase::Began;
    const auto moveTo = [&](Touch::Phase phase) {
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
            if (!isDown || isNew)
                return !isDown;
            moveTo(Touch::Phase::Moved);
            break;
        case Kind::TouchBegan:
            if (touch)
                return isDown && !isNew;
            m_touches.push_back({event.finger, Touch::Phase::Began, event.position, Vector2(0.0f)});
            break;
        case Kind::TouchEnded:
        case Kind::TouchCancelled:
            if (!isDown || isNew)
                return !isDown;
            moveTo(event.kind == Kind::TouchEnded ? Touch::Phase::Ended : Touch::Phase::Cancelled);
            break;
        case Kind::Wheel:
            m_wheel += event.position;
            return true;
        case Kind::KeyDown:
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
    if (event.finger == 0)
        m_pointer = event.position;
    return true;
}

bool Input::IsPressed() const {
    return !m_touches.empty() && !m_touches.front().IsOver();
}

bool Input::FirstIs(Touch::Phase phase) const {
    return !m_touches.empty() && m_touches.front().phase == phase;
}

}  // namespace Engine
