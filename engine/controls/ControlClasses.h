/*
 * Forward declares the registry, so including this pulls in no control headers.
 */
#pragma once

namespace Engine {

class Classes;

void RegisterControlClasses(Classes& classes);

}  // namespace Engine
