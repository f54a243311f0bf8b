#pragma once

namespace Engine {
class Classes;
}

namespace Corvane {

void RegisterUiClasses(Engine::Classes& classes);

}  // namespace Corvane
