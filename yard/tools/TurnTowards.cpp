/*
 * Turns a transform towards a rotation by one frame's share of the angle that remains, so it is
 * called once per frame until it returns true.
 */
#include "yard/tools/TurnTowards.h"

#include "engine/objects/Transform.h"
#include "engine/running/Runtime.h"

#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>

namespace Game {

bool TurnTowards(Transform& place, const Quaternion& rotation, float degreesPerSecond) {
    const Quaternion now = place.Rotation();
    // A quaternion and its negative are the same rotation, hence the absolute value; the cap at 1
    // keeps rounding errors from making acos return NaN.
    const float angle =
        2.0f * std::acos(std::min(std::abs(glm::dot(now, rotation)), 1.0f)) * DegreesPerRadian;
    if (angle < 0.1f)
        return true;
    // With 45 degrees left, 90 degrees per second and a frame of 0.1 s, the share is 9 / 45 = 0.2.
    const float share = degreesPerSecond * Current().GetClock().DeltaTime() / angle;
    place.SetRotation(share < 1.0f ? glm::slerp(now, rotation, share) : rotation);
    return share >= 1.0f;
}

}  // namespace Game
