#pragma once

namespace Engine {
class Classes;
}

namespace Corvane {

// The classes of the framework's core, bases first.
void RegisterCoreClasses(Engine::Classes& classes);

}  // namespace Corvane
