/*
 * Declares the function that registers the engine's own classes.
 */
#pragma once

namespace Engine {

// A forward declaration is enough for a reference parameter.
class Classes;

void RegisterEngineClasses(Classes& classes);

}  // namespace Engine
