#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/RectTransform.h"

namespace Corvane {

// The offsets of a rectangle's corners from its anchors. The names follow the order of the offsets, so `top`
// belongs to the lower edge.
struct RectTransformInset {
    RectTransformInset() = default;
    explicit RectTransformInset(const RectTransform& transform) {
        SetOffsetMinimum(transform.OffsetMin());
        SetOffsetMaximum(transform.OffsetMax());
    }

    float left = 0.0f, top = 0.0f, right = 0.0f, bottom = 0.0f;

    Vector2 OffsetMinimum() const { return {left, top}; }
    Vector2 OffsetMaximum() const { return {right, bottom}; }
    void SetOffsetMinimum(const Vector2& offset) {
        left = offset.x;
        top = offset.y;
    }
    void SetOffsetMaximum(const Vector2& offset) {
        right = offset.x;
        bottom = offset.y;
    }
    RECORD(left, top, right, bottom)
};

}  // namespace Corvane
