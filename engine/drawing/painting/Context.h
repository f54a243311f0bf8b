#pragma once

#include "engine/drawing/Window.h"

#include <cstdint>
#include <memory>

namespace Engine {

// The way to the graphics chip: through the game's window, or without any display.
class Context {
public:
    explicit Context(Window* window);  // null: draws for pictures only
    ~Context();
    Context(const Context&) = delete;
    Context& operator=(const Context&) = delete;

    void Use() const;  // before anything is drawn, made or freed
    void Show();       // what was drawn, on the window; waits for the screen
    Window& GetWindow() const { return *m_window; }
    // There is no chip, and the processor must keep up with the window: it gets a simpler picture.
    bool IsSlow() const { return m_isSlow; }

private:
    std::uint32_t ShortestFrame() const;  // ms

    std::unique_ptr<Window> m_hidden;
    Window* m_window;
    void* m_context = nullptr;
    bool m_isSlow = false;
    std::uint32_t m_shown = 0;  // when, in ms
};

}  // namespace Engine
