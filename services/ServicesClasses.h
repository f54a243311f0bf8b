/*
 * Declares the function that registers the services' classes and log categories.
 */
#pragma once

#include "core/Namespaces.h"

namespace Engine {
class Classes;
}

namespace Corvane {

void RegisterServicesClasses(Classes& classes);

}  // namespace Corvane
