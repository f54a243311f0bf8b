/*
 * Declares the registration of the data classes, with Classes only forward-declared.
 */
#pragma once

#include "core/Namespaces.h"

namespace Engine {
class Classes;
}

namespace Corvane {

void RegisterDataClasses(Classes& classes);

}  // namespace Corvane
