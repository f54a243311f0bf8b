#pragma once

#include "engine/base/Maths.h"

#include <vector>

namespace Engine {

class Camera;
class Drawing;

// The part of the world that a camera sees, between its lowest and its highest thing, as far as shadows
// reach.
struct SeenRegion {
    SeenRegion(const Camera& camera, const Drawing& drawing);

    std::vector<Vector3> corners;  // at least one
    float low = 0.0f, high = 0.0f;
};

}  // namespace Engine
