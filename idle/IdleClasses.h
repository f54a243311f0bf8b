#pragma once

namespace Engine {
class Classes;
}

namespace Template {

void RegisterIdleClasses(Engine::Classes& classes);

}  // namespace Template
