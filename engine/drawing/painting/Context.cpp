#include "engine/drawing/painting/Context.h"

#include "engine/base/Error.h"

#include <GLES3/gl3.h>
#include <SDL2/SDL.h>

#include <string_view>

namespace Engine {
namespace {

constexpr std::uint32_t ShortestFrame = 8;  // ms, where the driver does not wait for the screen

}  // namespace

Context::Context(Window* window)
    : m_hidden(window ? nullptr : std::make_unique<Window>()), m_window(window ? window : m_hidden.get()) {
    m_context = SDL_GL_CreateContext(m_window->Handle());
    if (!m_context)
        throw Error(std::string("There is no driver for OpenGL ES 3: ") + SDL_GetError());
    const auto* name = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    const bool isSoftware = name && std::string_view(name).find("llvmpipe") != std::string_view::npos;
    m_isSlow = window && isSoftware;
    m_waits = window && SDL_GL_SetSwapInterval(1) == 0;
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
    const std::uint32_t passed = SDL_GetTicks() - m_shown;
    if (!m_waits && passed < ShortestFrame)
        SDL_Delay(ShortestFrame - passed);
    m_shown = SDL_GetTicks();
}

}  // namespace Engine
