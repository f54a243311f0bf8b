#pragma once

#include "engine/base/Maths.h"

#include <cstdint>
#include <vector>

namespace Engine {

// A corner of a surface that takes its size only when it is drawn. The anchor lies on the body of the edges'
// centres, from -1 to 1; the normal leads from there to the surface, by the radius of the edge. So one box
// serves all boxes, and their edges are never stretched.
struct SurfaceVertex {
    Vector3 anchor;
    Vector3 normal;
    Vector2 uv;
};

struct Surface {
    std::vector<SurfaceVertex> vertices;
    std::vector<std::uint32_t> indices;
};

// How finely a shape is made, by how large it is seen.
constexpr int ShapeDetails = 4;

Surface BoxSurface(int detail);
Surface CylinderSurface(int detail);
Surface SphereSurface(int detail);
Surface ConeSurface(int detail);
Surface QuadSurface();

}  // namespace Engine
