#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

namespace Engine {
class SceneObject;
}

namespace Game {

// Creates a crushed car: a copy of the cube in the car's colour, on a random side.
SceneObject& MakeCube(const SceneObject& prefab, const Vector3& place, const Colour& paint);

}  // namespace Game
