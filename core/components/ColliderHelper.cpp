/*
 * Tests whether two boxes of any rotation overlap. The corners of one are brought into the local
 * space of the other, where that other box is aligned with the axes, and are then checked as
 * points and as edges against its bounds. World bounds rule out distant pairs first.
 */
#include "core/components/ColliderHelper.h"

#include "engine/objects/Transform.h"
#include "engine/physics/BoxCollider.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vector_relational.hpp>

#include <algorithm>

namespace Corvane {
namespace {

bool Contains(const Bounds& bounds, const Vector3& point) {
    // A point exactly on the surface counts as inside.
    return glm::all(glm::lessThanEqual(glm::abs(point - bounds.centre), bounds.extents));
}

// The part of the ray inside the bounds lies between the last side that it enters and the first one that it
// leaves.
bool Meets(const ColliderHelper::EdgeRay& edge, const Bounds& bounds) {
    float enters = 0.0f, leaves = edge.Distance;
    for (int axis = 0; axis < 3; ++axis) {
        const float origin = edge.Ray.origin[axis], direction = edge.Ray.direction[axis];
        const float low = bounds.Low()[axis], high = bounds.High()[axis];
        // A ray parallel to these two sides never crosses them, and dividing by its direction
        // would fail. It can only meet the bounds if it already lies between them.
        if (direction == 0.0f) {
            if (origin < low || origin > high)
                return false;
            continue;
        }
        const float toLow = (low - origin) / direction, toHigh = (high - origin) / direction;
        // The inner min and max put the two crossings in order for either sign of the direction.
        // From -2 in direction 1, the sides -1 and 1 are crossed at 1 and 3. If the edge is only
        // 0.5 long, leaves stays at 0.5 and there is no contact.
        enters = std::max(enters, std::min(toLow, toHigh));
        leaves = std::min(leaves, std::max(toLow, toHigh));
    }
    return enters <= leaves;
}

}  // namespace

ColliderHelper::Corners ColliderHelper::GetBoxColliderWorldCorners(const BoxCollider& box) {
    // The order matters, because GetBoxColliderRays() picks its edges by these indices.
    constexpr Vector3 Sides[] = {{1, 1, 1},  {-1, 1, 1},  {-1, -1, 1},  {1, -1, 1},
                                 {1, 1, -1}, {-1, 1, -1}, {-1, -1, -1}, {1, -1, -1}};
    Corners corners;
    std::transform(std::begin(Sides), std::end(Sides), corners.begin(), [&](const Vector3& side) {
        return box.GetTransform().ToWorld(box.Centre() + side * box.Size() / 2.0f);
    });
    return corners;
}

ColliderHelper::Corners ColliderHelper::GetBoxColliderRelativeCorners(const BoxCollider& box,
                                                                      const Transform& relativeTransform) {
    Corners corners = GetBoxColliderWorldCorners(box);
    for (Vector3& corner : corners)
        corner = relativeTransform.ToLocal(corner);
    return corners;
}

std::array<ColliderHelper::EdgeRay, 6> ColliderHelper::GetBoxColliderRays(const Corners& corners) {
    const auto edge = [&](std::size_t from, std::size_t to) {
        const Vector3 way = corners[to] - corners[from];
        const float length = glm::length(way);
        // An edge of zero length keeps a zero direction instead of dividing by zero. Meets() then
        // treats it as parallel to every axis, which amounts to testing a single point.
        return EdgeRay{{corners[from], length > 0.0f ? way / length : way}, length};
    };
    // Corners 0 and 6 are diagonally opposite, and three edges start from each.
    return {edge(0, 1), edge(0, 4), edge(0, 3), edge(6, 2), edge(6, 7), edge(6, 5)};
}

bool ColliderHelper::CheckBoundsIntersection(const Bounds& bounds, const Corners& corners) {
    const auto rays = GetBoxColliderRays(corners);
    return std::any_of(corners.begin(), corners.end(),
                       [&](const Vector3& corner) { return Contains(bounds, corner); }) ||
           std::any_of(rays.begin(), rays.end(), [&](const EdgeRay& edge) { return Meets(edge, bounds); });
}

bool ColliderHelper::BoxCollidersIntersect(const BoxCollider& box, const BoxCollider& otherBox) {
    if (!box.WorldBounds().Touches(otherBox.WorldBounds()))
        return false;
    const auto reaches = [](const BoxCollider& into, const BoxCollider& other) {
        // These bounds are in the local space of the first box, so the corners of the other have
        // to be converted into that same space.
        return CheckBoundsIntersection({into.Centre(), into.Size() / 2.0f},
                                       GetBoxColliderRelativeCorners(other, into.GetTransform()));
    };
    // Both directions are needed: if a small box lies wholly inside a large one, no corner or edge
    // of the large box reaches the small one, but the corners of the small box are inside the
    // large one.
    return reaches(box, otherBox) || reaches(otherBox, box);
}

}  // namespace Corvane
