/*
 * Declares the registration function for the menu classes. Classes is only declared, which is
 * enough for a reference.
 */
#pragma once

namespace Engine {
class Classes;
}

namespace Game {

void RegisterMenuClasses(Engine::Classes& classes);

}  // namespace Game
