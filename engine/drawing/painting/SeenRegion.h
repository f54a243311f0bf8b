#pragma once

#include "engine/base/Maths.h"

#include <vector>

namespace Engine {

class Camera;
class Drawing;

// The part of the world that a camera sees, between the lowest and the highest thing, up to the shadow
// distance.
struct SeenRegion {
    SeenRegion(const Camera& camera, const Drawing& drawing);

    std::vector<Vector3> corners;  // at least one
    float low = 0.0f, high = 0.0f;
};

// A map of such a region moves along with the camera in steps, this many across its width.
constexpr float MapMoves = 16.0f;

}  // namespace Engine
