/*
 * Declares one function; the forward declaration of Engine::Classes spares including its header.
 */
#pragma once

namespace Engine {
class Classes;
}

namespace Template {

void RegisterMenusClasses(Engine::Classes& classes);

}  // namespace Template
