#pragma once

#include "engine/base/Maths.h"

#include <cstdint>
#include <vector>

namespace Engine {

// A vertex of a shape that gets its size only when drawn. The anchor is a point between the centres of the
// rounded edges, from -1 to 1; the surface lies along the normal at the distance of the edge radius. So one
// box mesh serves all boxes, and their edges are never stretched.
struct SurfaceVertex {
    Vector3 anchor;
    Vector3 normal;
    Vector2 uv;
};

struct Surface {
    std::vector<SurfaceVertex> vertices;
    std::vector<std::uint32_t> indices;
};

// The number of detail levels, chosen by size on screen.
constexpr int ShapeDetails = 4;

Surface BoxSurface(int detail);
Surface CylinderSurface(int detail);
Surface SphereSurface(int detail);
Surface ConeSurface(int detail);
Surface QuadSurface();

}  // namespace Engine
