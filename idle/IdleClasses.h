/*
 * Declares the single entry point that registers idle classes with a Classes registry.
 */
#pragma once

#include "core/Namespaces.h"

namespace Engine {
class Classes;
}

namespace Template {

void RegisterIdleClasses(Classes& classes);

}  // namespace Template
