#include "engine/drawing/Window.h"

namespace Engine {

Window::Window(int, int) {}
Window::~Window() = default;
void Window::SetIcon(const Picture&) {}

}  // namespace Engine
