#pragma once

namespace Engine {
class Classes;
}

namespace Corvane {

// The classes of tables, texts, files and what else is stored; those of the core come before them.
void RegisterDataClasses(Engine::Classes& classes);

}  // namespace Corvane
