/*
 * Declares the one function that registers the menu classes.
 */
#pragma once

#include "core/Namespaces.h"

namespace Engine {
class Classes;
}

namespace Template {

void RegisterMenuClasses(Classes& classes);

}  // namespace Template
