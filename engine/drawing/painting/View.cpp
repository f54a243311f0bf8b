/*
 * Turns a camera or a plain matrix into what culling and the choice of detail need. The
 * constructors derive six frustum planes from the matrix, and Sees tests spheres against them.
 */
#include "engine/drawing/painting/View.h"

#include "engine/drawing/Camera.h"
#include "engine/objects/Transform.h"

#include <glm/geometric.hpp>
#include <glm/matrix.hpp>

#include <algorithm>

namespace Engine {
namespace {

void FindSides(const Matrix4& matrix, Vector4 (&sides)[6]) {
    // GLM stores columns, so transposing gives access to rows. A point is inside when -w <= x <=
    // w, which makes row 3 plus or minus row 0 two of the planes; y and z work alike.
    const Matrix4 rows = glm::transpose(matrix);
    for (int axis = 0; axis < 3; ++axis) {
        sides[axis * 2] = rows[3] + rows[axis];
        sides[axis * 2 + 1] = rows[3] - rows[axis];
    }
    for (Vector4& side : sides)
        side /= glm::length(Vector3(side));
}

}  // namespace

View::View(const Camera& camera)
    : matrix(camera.Projection() * camera.View()),
      eye(camera.GetTransform().Position()),
      forward(camera.GetTransform().Forward()),
      parallel(camera.IsOrthographic()),
      layers(camera.Layers()) {
    FindSides(matrix, sides);
    // The projection's y scale is half the picture's height at a distance of one metre.
    pixelsPerMetre = camera.Projection()[1][1] * camera.PixelArea().height / 2.0f;
}

View::View(const Matrix4& matrix, LayerMask layers) : matrix(matrix), parallel(true), layers(layers) {
    FindSides(matrix, sides);
}

bool View::Sees(const Vector3& centre, float radius) const {
    // A sphere is rejected only when it lies wholly outside one plane, so some just beyond a
    // corner still pass.
    return std::all_of(std::begin(sides), std::end(sides), [&](const Vector4& side) {
        return glm::dot(Vector3(side), centre) + side.w > -radius;
    });
}

float View::Distance(const Vector3& point) const {
    return glm::dot(point - eye, forward);
}

float View::PixelsPerMetre(const Vector3& there) const {
    // The minimum of 0.1 covers points at or behind the eye.
    return parallel ? pixelsPerMetre : pixelsPerMetre / std::max(Distance(there), 0.1f);
}

}  // namespace Engine
