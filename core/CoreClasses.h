/*
 * Declares the function that receives the engine's class list by reference.
 */
#pragma once

#include "core/Namespaces.h"

namespace Engine {
class Classes;
}

namespace Corvane {

void RegisterCoreClasses(Classes& classes);

}  // namespace Corvane
