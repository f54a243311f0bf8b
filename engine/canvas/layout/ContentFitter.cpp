/*
 * Resizes an object either to the size its own layout sources want or to a fixed ratio of width to
 * height. Changes only mark the layout; the sizes are set later in Arrange, one axis per call.
 */
#include "engine/canvas/layout/ContentFitter.h"

#include "engine/base/Change.h"
#include "engine/canvas/Canvases.h"
#include "engine/running/Runtime.h"

namespace Engine {

void Fitter::Mark() {
    Current().GetCanvases().MarkLayout(*this);
}

void ContentFitter::SetFit(Fit width, Fit height) {
    // The single | makes both calls run. With ||, a changed width would skip the height.
    if (Change(m_width, width) | Change(m_height, height))
        Mark();
}

void ContentFitter::Arrange(Axis axis) {
    const Fit fit = axis == Axis::Horizontal ? m_width : m_height;
    if (fit == Fit::Free)
        return;
    const LayoutSize size = SizeWanted(GetSceneObject(), axis);
    RectOf(*this).SetSize(axis, fit == Fit::Min ? size.least : size.preferred);
}

void AspectFitter::Set(Mode mode, float ratio) {
    m_mode = mode;
    m_ratio = ratio;
    Mark();
}

void AspectFitter::Arrange(Axis axis) {
    RectTransform& rect = RectOf(*this);
    const Vector2 size = rect.Size();
    if (m_mode == Mode::WidthFollows && axis == Axis::Vertical)
        return rect.SetSize(Axis::Horizontal, size.y * m_ratio);
    // Waits for the vertical pass, when the width has been settled.
    if (m_mode == Mode::HeightFollows && axis == Axis::Vertical)
        return rect.SetSize(Axis::Vertical, size.x / m_ratio);
    const RectTransform* parent = rect.ParentRect();
    if ((m_mode != Mode::FitInParent && m_mode != Mode::EnvelopeParent) || !parent)
        return;
    if (rect.AnchorMin() == rect.AnchorMax())
        rect.SetAnchors(Vector2(0.0f), Vector2(1.0f));  // from now on it is told when the parent is resized
    const Vector2 room = parent->Size();
    const bool isTooWide = room.x > room.y * m_ratio;
    // For a ratio of 2 in a parent of 400 by 100, fitting takes the height and gives 200 by 100,
    // while enveloping takes the width and gives 400 by 200.
    const bool heightCounts = isTooWide == (m_mode == Mode::FitInParent);
    rect.SetSize(axis, axis == Axis::Horizontal ? (heightCounts ? room.y * m_ratio : room.x)
                                                : (heightCounts ? room.y : room.x / m_ratio));
}

}  // namespace Engine
