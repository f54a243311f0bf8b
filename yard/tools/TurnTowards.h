#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

namespace Engine {
class Transform;
}

namespace Game {

// Rotates by at most this frame's share. Returns whether the rotation is complete.
bool TurnTowards(Transform& place, const Quaternion& rotation, float degreesPerSecond);

}  // namespace Game
