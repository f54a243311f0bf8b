#pragma once

#include "engine/drawing/Picture.h"

#include <string>

struct SDL_Window;

namespace Engine {

// The game's window. Its events are read by Input.
class Window {
public:
    // Throws an Error with a one-line message when there is no display.
    Window(const std::string& title, int width, int height);
    Window();  // an invisible one, which needs no display
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    SDL_Window* Handle() const { return m_window; }
    Vector2Int Size() const;  // in pixels
    float Scale() const;      // pixels per unit of the desktop
    float Dpi() const;        // 0: unknown
    void SetIcon(const Picture& icon);

private:
    void Open(const std::string& title, int width, int height, std::uint32_t flags);

    SDL_Window* m_window = nullptr;
};

}  // namespace Engine
