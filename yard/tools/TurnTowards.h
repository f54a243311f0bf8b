#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

namespace Engine {
class Transform;
}

namespace Game {

// Turns it by what it can turn in this frame. True: it has arrived.
bool TurnTowards(Transform& place, const Quaternion& rotation, float degreesPerSecond);

}  // namespace Game
