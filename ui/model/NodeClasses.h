/*
 * Declares the entry point for registering node classes; Classes stays an incomplete type.
 */
#pragma once

#include "core/Namespaces.h"

namespace Engine {
class Classes;
}

namespace Corvane {

void RegisterNodeClasses(Classes& classes);

}  // namespace Corvane
