#include "engine/input/Input.h"

namespace Engine {

Input::Input(Runtime& runtime) : m_runtime(runtime) {}
Input::~Input() = default;

void Input::Read() {
    (void)m_runtime;
}

void RegisterInputClasses(Classes&) {}

}  // namespace Engine
