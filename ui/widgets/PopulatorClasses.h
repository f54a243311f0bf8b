#pragma once

#include "core/Namespaces.h"

namespace Engine {
class Classes;
}

namespace Corvane {

void RegisterPopulatorClasses(Classes& classes);

}  // namespace Corvane
