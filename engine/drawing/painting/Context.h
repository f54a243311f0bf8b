#pragma once

#include "engine/drawing/Window.h"

#include <cstdint>
#include <memory>

namespace Engine {

// Access to the GPU, through the game's window or without a display.
class Context {
public:
    explicit Context(Window* window);  // null: only for pictures
    ~Context();
    Context(const Context&) = delete;
    Context& operator=(const Context&) = delete;

    void Use() const;  // call before drawing, and before creating or deleting GL objects
    void Show();       // presents the frame in the window and waits for the next refresh
    Window& GetWindow() const { return *m_window; }
    // Whether the CPU does the rendering, so that simpler pictures are needed to keep up.
    bool IsSlow() const { return m_isSlow; }

private:
    std::uint32_t ShortestFrame() const;  // in milliseconds

    std::unique_ptr<Window> m_hidden;
    Window* m_window;
    void* m_context = nullptr;
    bool m_isSlow = false;
    std::uint32_t m_shown = 0;  // time of the last frame, in ms
};

}  // namespace Engine
