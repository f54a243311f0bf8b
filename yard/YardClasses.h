/*
 * Declares the function that adds the yard's classes to a registry.
 */
#pragma once

#include "core/Namespaces.h"

namespace Engine {
class Classes;
}

namespace Game {

void RegisterYardClasses(Classes& classes);

}  // namespace Game
