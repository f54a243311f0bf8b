#pragma once

#include "engine/drawing/Picture.h"

struct SDL_Window;

namespace Engine {

// The window of the game. Its events are read by Input.
class Window {
public:
    Window(int width, int height);  // an Error in one line when there is no display or no driver
    ~Window();
    Window(const Window&) = delete;
    Window& operator=(const Window&) = delete;

    SDL_Window* Handle() const { return m_window; }
    void SetIcon(const Picture& icon);

private:
    SDL_Window* m_window = nullptr;
};

}  // namespace Engine
