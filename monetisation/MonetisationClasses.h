/*
 * Declares the function that enters the monetisation managers into a Classes registry.
 */
#pragma once

#include "core/Namespaces.h"

namespace Engine {
class Classes;
}

namespace Corvane {

void RegisterMonetisationClasses(Classes& classes);

}  // namespace Corvane
