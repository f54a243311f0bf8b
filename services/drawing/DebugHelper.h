#pragma once

#include "core/maths/Normal.h"

#include <span>

namespace Corvane {

struct DebugLineAttributes {
    Colour colour{};
    float duration = 0.0f;  // in seconds; 0: this frame only
    bool depthTest = true;  // hidden by objects in front

    void DrawLine(const Vector3& start, const Vector3& end) const;
};

// Draws shapes as lines in the world, for debugging:
//
//     DebugHelper::DrawArrow(crane, hook, {{1.0f, 0.0f, 0.0f}, 2.0f});
class DebugHelper {
public:
    using LineAttributes = DebugLineAttributes;

    static void DrawLine(const Vector3& start, const Vector3& end, const LineAttributes& attributes = {}) {
        attributes.DrawLine(start, end);
    }
    // Draws lines from the first point to all others, and between neighbouring points.
    static void DrawLineFan(std::span<const Vector3> points, const LineAttributes& attributes = {});
    static void DrawLineStrip(std::span<const Vector3> points, const LineAttributes& attributes = {});

    static void DrawArrow(const Vector3& from, const Vector3& to, const LineAttributes& attributes = {});
    static void DrawArrow(const Vector3& from, const Normal& direction, float length = 1.0f,
                          const LineAttributes& attributes = {}) {
        DrawArrow(from, from + direction * length, attributes);
    }
    // `size` is the distance from the centre to each end, in metres.
    static void DrawCrosshair(const Vector3& position, float size, const LineAttributes& attributes = {});
    // As three circles.
    static void DrawSphere(const Vector3& position, float radius, int numSegments,
                           const LineAttributes& attributes = {});
};

}  // namespace Corvane
