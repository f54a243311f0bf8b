#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

namespace Engine {
class SceneObject;
}

namespace Game {

// What a press makes of a car: a copy of the cube in the car's paint, lying on any of its sides.
SceneObject& MakeCube(const SceneObject& prefab, const Vector3& place, const Colour& paint);

}  // namespace Game
