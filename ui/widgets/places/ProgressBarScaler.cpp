/*
 * Sizes a bar along one axis so that its length is a share of its parent's current length.
 * FirstFrame() turns the authored anchors into fixed margins, and Frame() then places the bar
 * against the chosen edge at that margin, so later changes of the anchors do not alter the
 * margins.
 */
#include "ui/widgets/places/ProgressBarScaler.h"

#include "engine/base/Error.h"
#include "engine/canvas/RectTransform.h"

#include <algorithm>

namespace Corvane {

void ProgressBarScaler::FirstFrame() {
    RectTransform& bar = RectOf(*this);
    const RectTransform* parent = bar.ParentRect();
    const Vector2 own = bar.Size();
    if (!parent || own.x == 0.0f || own.y == 0.0f)
        bar.SetSize(Axis::Horizontal, 1.0f);  // it has no shape yet
    // Frame() uses the parent without a check, so a bar without one turns itself off.
    if (!parent)
        return Turn(false);
    const Vector2 size = parent->Size();
    // With an AnchorMin().x of 0.1 and a parent 200 wide, the left margin is 20.
    left = bar.AnchorMin().x * size.x;
    right = (1.0f - bar.AnchorMax().x) * size.x;
    top = bar.AnchorMin().y * size.y;
    bottom = (1.0f - bar.AnchorMax().y) * size.y;
}

void ProgressBarScaler::Frame() {
    RectTransform& bar = RectOf(*this);
    const Vector2 room = bar.ParentRect()->Size();
    // Progress outside 0 to 1 is cut off. With scales from 0.2 to 1, a progress of 0.5 gives a
    // share of 0.6.
    const float share = minimumScale + (maximumScale - minimumScale) * std::clamp(progress, 0.0f, 1.0f);
    switch (edge) {
        case Edge::Left:
            return bar.SetInsetAndSize(Engine::Edge::Left, left, room.x * share);
        case Edge::Right:
            return bar.SetInsetAndSize(Engine::Edge::Right, right, room.x * share);
        case Edge::Top:
            return bar.SetInsetAndSize(Engine::Edge::Top, top, room.y * share);
        case Edge::Bottom:
            return bar.SetInsetAndSize(Engine::Edge::Bottom, bottom, room.y * share);
    }
    throw InvalidOperation("Unsupported edge mode");
}

}  // namespace Corvane
