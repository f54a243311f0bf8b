#pragma once

#include "core/Namespaces.h"

namespace Engine {
class Classes;
}

namespace Template {

void RegisterMonetisationClasses(Classes& classes);

}  // namespace Template
