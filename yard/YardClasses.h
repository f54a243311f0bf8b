#pragma once

namespace Engine {
class Classes;
}

namespace Game {

void RegisterYardClasses(Engine::Classes& classes);

}  // namespace Game
