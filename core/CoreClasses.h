#pragma once

#include "core/Namespaces.h"

namespace Engine {
class Classes;
}

namespace Corvane {

// The classes of the framework's core.
void RegisterCoreClasses(Classes& classes);

}  // namespace Corvane
