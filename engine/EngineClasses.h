#pragma once

namespace Engine {

class Classes;

// The classes of the engine itself, in the order of their bases.
void RegisterEngineClasses(Classes& classes);

}  // namespace Engine
