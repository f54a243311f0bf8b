/*
 * Combines rectangles by comparing or blending their edges, after which MinMax turns the edges
 * back into a corner and a size. Union and Intersect take x and y as the lower edges, so
 * rectangles with negative sizes must go through NonInverted first.
 */
#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"

#include <algorithm>

namespace Corvane {

struct RectExtensions {
    static Rect MinMax(float xMin, float yMin, float xMax, float yMax) {
        // Edges 1, 2, 5, 8 give the corner (1, 2) and the size (4, 6).
        return {xMin, yMin, xMax - xMin, yMax - yMin};
    }
    // Swaps edges if necessary, so that the size is not negative.
    static Rect NonInverted(const Rect& rect) {
        // An x of 5 with a width of -3 has edges 5 and 2, and becomes x = 2 with width 3.
        return MinMax(std::min(rect.x, rect.Right()), std::min(rect.y, rect.Top()),
                      std::max(rect.x, rect.Right()), std::max(rect.y, rect.Top()));
    }
    static Rect Union(const Rect& rect, const Rect& other) {
        return MinMax(std::min(rect.x, other.x), std::min(rect.y, other.y),
                      std::max(rect.Right(), other.Right()), std::max(rect.Top(), other.Top()));
    }
    // Whether they overlap or touch.
    static bool Intersect(const Rect& rect, const Rect& other, Rect& intersection) {
        const float xMin = std::max(rect.x, other.x), xMax = std::min(rect.Right(), other.Right());
        const float yMin = std::max(rect.y, other.y), yMax = std::min(rect.Top(), other.Top());
        // Written even when the result is false; the size is then negative on at least one axis.
        intersection = MinMax(xMin, yMin, xMax, yMax);
        return xMin <= xMax && yMin <= yMax;
    }
    static Rect AddPoint(const Rect& rect, const Vector2& point) {
        // The point counts as a rectangle of size 0, so the result grows just enough to reach it.
        return Union(rect, {point.x, point.y, 0.0f, 0.0f});
    }
    static Rect Offset(const Rect& rect, const Vector2& offset) {
        return {rect.x + offset.x, rect.y + offset.y, rect.width, rect.height};
    }
};

struct RectHelper {
    // Interpolates each edge separately; alpha is clamped to 0..1.
    static Rect Lerp(const Rect& source, const Rect& destination, float alpha) {
        alpha = std::clamp(alpha, 0.0f, 1.0f);
        const auto blend = [alpha](float from, float to) { return from + (to - from) * alpha; };
        return RectExtensions::MinMax(blend(source.x, destination.x), blend(source.y, destination.y),
                                      blend(source.Right(), destination.Right()),
                                      blend(source.Top(), destination.Top()));
    }
};

}  // namespace Corvane
