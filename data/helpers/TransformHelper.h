/*
 * Names an object by its scene and the chain of its parents.
 */
#pragma once

#include "core/Namespaces.h"

#include <string>

namespace Engine {
class Transform;
}

namespace Corvane {

class TransformHelper {
public:
    static std::string GetPathOfNames(const Transform& transform);  // "yard:Crane/Hook"
};

}  // namespace Corvane
