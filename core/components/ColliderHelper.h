#pragma once

#include "engine/base/Maths.h"

#include <array>

namespace Engine {
class BoxCollider;
class Transform;
}  // namespace Engine

namespace Corvane {

// Whether turned boxes touch, by their corners and edges.
class ColliderHelper {
public:
    using Corners = std::array<Engine::Vector3, 8>;
    struct EdgeRay {
        Engine::Ray Ray;
        float Distance;  // to the corner at the other end
    };

    static Corners GetBoxColliderWorldCorners(const Engine::BoxCollider& box);
    static Corners GetBoxColliderRelativeCorners(const Engine::BoxCollider& box,
                                                 const Engine::Transform& relativeTransform);
    // The three edges at a corner and at the one opposite.
    static std::array<EdgeRay, 6> GetBoxColliderRays(const Corners& corners);

    static bool CheckBoundsIntersection(const Engine::Bounds& bounds, const Corners& corners);
    static bool BoxCollidersIntersect(const Engine::BoxCollider& box, const Engine::BoxCollider& otherBox);
};

}  // namespace Corvane
