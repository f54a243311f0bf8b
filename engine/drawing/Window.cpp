/*
 * Opens an SDL window prepared for OpenGL ES 3.0, visible or hidden, and reports its size in
 * pixels and its scale. Both constructors go through Open, which sets the hints before starting
 * SDL's video and the GL attributes before creating the window, since later they would have no
 * effect on it.
 */
#include "engine/drawing/Window.h"

#include "engine/base/Error.h"

#include <SDL2/SDL.h>
#include <fmt/format.h>

#include <algorithm>
#include <memory>
#include <string_view>

namespace Engine {

Window::Window(const std::string& title, int width, int height) {
    Open(title, width, height, SDL_WINDOW_RESIZABLE);
}

Window::Window() {
    // The driver can only be chosen before video starts; if it already runs, the hidden window
    // uses the current one.
    if (!SDL_WasInit(SDL_INIT_VIDEO))
        SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    Open("", 16, 16, SDL_WINDOW_HIDDEN);
}

void Window::Open(const std::string& title, int width, int height, std::uint32_t flags) {
    SDL_SetHint(SDL_HINT_NO_SIGNAL_HANDLERS, "1");  // the program installs its own
    SDL_SetHint(SDL_HINT_VIDEO_ALLOW_SCREENSAVER, "1");
    // Otherwise a newer SDL opens a tiny window where the desktop enlarges everything.
    SDL_SetHintWithPriority("SDL_VIDEO_WAYLAND_SCALE_TO_DISPLAY", "0", SDL_HINT_OVERRIDE);
    if (SDL_InitSubSystem(SDL_INIT_VIDEO) != 0)
        throw Error(fmt::format("There is no display for the game's window: {}", SDL_GetError()));
    // Without a display, SDL silently chooses its offscreen driver.
    const bool isSeen = std::string_view(SDL_GetCurrentVideoDriver()) != "offscreen";
    // An offscreen driver is accepted if the hint asks for one, as the constructor for the hidden
    // window does.
    if (!isSeen && !SDL_GetHint(SDL_HINT_VIDEODRIVER))
        throw Error("There is no display for the game's window; --headless plays without one");
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    // SDL counts these loads. This additional one keeps the driver loaded when the window is
    // destroyed.
    SDL_GL_LoadLibrary(nullptr);
    SDL_Rect desktop;
    if (SDL_GetDisplayUsableBounds(0, &desktop) == 0) {
        // One factor for both sides keeps the proportions, and it never enlarges. With a usable
        // height of 768, a 540 x 960 window gets 0.752 and opens at 406 x 721.
        const float fits = std::min({1.0f, 0.94f * static_cast<float>(desktop.h) / static_cast<float>(height),
                                     static_cast<float>(desktop.w) / static_cast<float>(width)});
        width = static_cast<int>(static_cast<float>(width) * fits);
        height = static_cast<int>(static_cast<float>(height) * fits);
    }
    m_window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, width, height,
                                flags | SDL_WINDOW_OPENGL | SDL_WINDOW_ALLOW_HIGHDPI);
    if (!m_window)
        throw Error(fmt::format("The game's window cannot be opened: {}", SDL_GetError()));
}

// Display and driver stay loaded until the program ends: loading a driver is slow and leaks memory each time.
Window::~Window() {
    SDL_DestroyWindow(m_window);
}

Vector2Int Window::Size() const {
    Vector2Int size;
    SDL_GL_GetDrawableSize(m_window, &size.x, &size.y);
    return size;
}

float Window::Scale() const {
    int width = 0;
    SDL_GetWindowSize(m_window, &width, nullptr);
    // 1080 pixels across 540 desktop units give 2. A width of zero counts as unscaled.
    return width > 0 ? static_cast<float>(Size().x) / static_cast<float>(width) : 1.0f;
}

float Window::Dpi() const {
    if (const float scale = Scale(); scale != 1.0f)
        return 96.0f * scale;  // SDL's versions disagree on what to report here
    float dpi = 0.0f;
    const int display = SDL_GetWindowDisplayIndex(m_window);
    return display >= 0 && SDL_GetDisplayDPI(display, nullptr, &dpi, nullptr) == 0 ? dpi : 0.0f;
}

void Window::SetIcon(const Picture& icon) {
    // Pictures begin with their lowest row, SDL surfaces with the top one. The surface does not
    // copy these pixels, so they are declared first and outlive it.
    Picture rows = icon.Flipped();
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(rows.pixels.data(), rows.width, rows.height, 32, rows.width * 4,
                                           SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    if (surface)
        SDL_SetWindowIcon(m_window, surface.get());
}

}  // namespace Engine
