#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

#include <array>

namespace Engine {
class BoxCollider;
class Transform;
}  // namespace Engine

namespace Corvane {

// Tests whether rotated boxes overlap, using their corners and edges.
class ColliderHelper {
public:
    using Corners = std::array<Vector3, 8>;
    struct EdgeRay {
        Engine::Ray Ray;
        float Distance;  // to the other end of the edge
    };

    static Corners GetBoxColliderWorldCorners(const BoxCollider& box);
    static Corners GetBoxColliderRelativeCorners(const BoxCollider& box, const Transform& relativeTransform);
    // The three edges at one corner and the three at the opposite corner.
    static std::array<EdgeRay, 6> GetBoxColliderRays(const Corners& corners);

    static bool CheckBoundsIntersection(const Bounds& bounds, const Corners& corners);
    static bool BoxCollidersIntersect(const BoxCollider& box, const BoxCollider& otherBox);
};

}  // namespace Corvane
