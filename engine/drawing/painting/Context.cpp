#include "engine/drawing/painting/Context.h"

#include "engine/base/Error.h"

#include <GLES3/gl3.h>
#include <SDL2/SDL.h>
#include <fmt/format.h>

#include <string_view>

namespace Engine {
namespace {

// In ms, for a window in the background, and for rendering on the CPU.
constexpr std::uint32_t FrameWithoutFocus = 66, SlowFrame = 33;

}  // namespace

Context::Context(Window* window)
    : m_hidden(window ? nullptr : std::make_unique<Window>()), m_window(window ? window : m_hidden.get()) {
    m_context = SDL_GL_CreateContext(m_window->Handle());
    if (!m_context)
        throw Error(fmt::format("There is no driver for OpenGL ES 3: {}", SDL_GetError()));
    const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    const bool isSoftware = name && std::string_view(name).find("llvmpipe") != std::string_view::npos;
    m_isSlow = window && isSoftware;
    SDL_GL_SetSwapInterval(window ? 1 : 0);
}

Context::~Context() {
    SDL_GL_DeleteContext(m_context);
}

void Context::Use() const {
    if (SDL_GL_GetCurrentContext() != m_context)
        SDL_GL_MakeCurrent(m_window->Handle(), m_context);
}

void Context::Show() {
    SDL_GL_SwapWindow(m_window->Handle());
    const std::uint32_t passed = SDL_GetTicks() - m_shown, shortest = ShortestFrame();
    if (passed < shortest)
        SDL_Delay(shortest - passed);
    m_shown = SDL_GetTicks();
}

// Many drivers do not wait for the display although they should.
std::uint32_t Context::ShortestFrame() const {
    if (!(SDL_GetWindowFlags(m_window->Handle()) & (SDL_WINDOW_INPUT_FOCUS | SDL_WINDOW_MOUSE_FOCUS)))
        return FrameWithoutFocus;
    SDL_DisplayMode mode{};
    SDL_GetWindowDisplayMode(m_window->Handle(), &mode);
    const auto rate = static_cast<std::uint32_t>(mode.refresh_rate > 0 ? mode.refresh_rate : 60);
    return m_isSlow ? SlowFrame : 1000 / rate - 1;  // slightly shorter, to avoid missing every second refresh
}

}  // namespace Engine
