#pragma once

#include "core/maths/Normal.h"

#include <span>

namespace Corvane {

struct DebugLineAttributes {
    Colour colour{};
    float duration = 0.0f;  // seconds; 0: this frame
    bool depthTest = true;  // hidden by what stands before it

    void DrawLine(const Vector3& start, const Vector3& end) const;
};

// Shapes of lines in the world, to look for a fault:
//
//     DebugHelper::DrawArrow(crane, hook, {{1.0f, 0.0f, 0.0f}, 2.0f});
class DebugHelper {
public:
    using LineAttributes = DebugLineAttributes;

    static void DrawLine(const Vector3& start, const Vector3& end, const LineAttributes& attributes = {}) {
        attributes.DrawLine(start, end);
    }
    // From the first point to each of the others, and from each point to the next.
    static void DrawLineFan(std::span<const Vector3> points, const LineAttributes& attributes = {});
    static void DrawLineStrip(std::span<const Vector3> points, const LineAttributes& attributes = {});

    static void DrawArrow(const Vector3& from, const Vector3& to, const LineAttributes& attributes = {});
    static void DrawArrow(const Vector3& from, const Normal& direction, float length = 1.0f,
                          const LineAttributes& attributes = {}) {
        DrawArrow(from, from + direction * length, attributes);
    }
    // `size` metres from its middle to each end.
    static void DrawCrosshair(const Vector3& position, float size, const LineAttributes& attributes = {});
    // As three circles.
    static void DrawSphere(const Vector3& position, float radius, int numSegments,
                           const LineAttributes& attributes = {});
};

}  // namespace Corvane
