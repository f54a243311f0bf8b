#pragma once

#include "core/Namespaces.h"

namespace Engine {
class Classes;
}

namespace Corvane {

// The classes of tables, texts, files and what else is stored; those of the core come before them.
void RegisterDataClasses(Classes& classes);

}  // namespace Corvane
