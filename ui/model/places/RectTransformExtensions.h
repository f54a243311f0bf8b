#pragma once

#include "core/Namespaces.h"
#include "engine/base/Maths.h"
#include "engine/classes/Enumeration.h"

#include <array>

namespace Engine {
class Camera;
class Canvas;
class RectTransform;
}  // namespace Engine

namespace Corvane {

// Converts between rectangles on a canvas and screen pixels.
class RectTransformExtensions {
public:
    enum class Alignment { BottomLeft, TopLeft, TopRight, BottomRight, Centre };
    NESTED_ENUMERATION(Alignment, BottomLeft, TopLeft, TopRight, BottomRight, Centre)

    // The camera of a canvas in the world; null for a canvas on the screen.
    static Camera* GetWorldCamera(const Canvas* canvas);
    // Lower left, upper left, upper right, lower right.
    static std::array<Vector2, 4> GetScreenCorners(const RectTransform& transform, const Canvas* canvas);
    static Rect GetScreenRectangle(const RectTransform& transform, const Canvas* canvas);
    static Vector2 GetScreenPosition(const RectTransform& transform, const Canvas* canvas);
    static Vector2 GetScreenPosition(const RectTransform& transform, const Canvas* canvas,
                                     const Vector2& pivot);

    // Anchors it to its parent's centre.
    static void SetScreenRectangle(RectTransform& transform, const Canvas* canvas, const Rect& rectangle);
    static void SetScreenPosition(RectTransform& transform, const Canvas* canvas, const Vector2& position);
    static void SetScreenPosition(RectTransform& transform, const Canvas* canvas, const Vector2& position,
                                  const Vector2& pivot);
    static void SetScreenPosition(RectTransform& transform, const Canvas* canvas, const Vector2& position,
                                  Alignment alignment);
};

}  // namespace Corvane
