/*
 * Adds reports, a switch and content placement to a scroll view. The pointer handlers first check
 * the switch, then hand the work to ScrollView and raise their events around it. SetDragging is
 * the one place that changes the dragging state, so draggingChanged fires only when it differs.
 * LateFrame measures the content after the base has run and, in an adaptive mode, decides which
 * axes scroll and how the content is anchored. GlideTo moves nothing itself: it computes a step
 * that the caller applies.
 */
#include "ui/widgets/lists/ScrollRect.h"

#include "engine/base/Change.h"
#include "engine/objects/SceneObject.h"
#include "engine/running/Runtime.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Corvane {

// ---- Dragging

void ScrollRect::SetDragging(bool dragging) {
    if (Change(draggingValue, dragging))
        draggingChanged(dragging);
}

// The content springs back even if it is switched off while the player pulls it.
void ScrollRect::SetInteractable(bool interactable) {
    interactionDisabled = !interactable;
    if (interactable)
        return;
    // From now on OnEndDrag returns at once, so a drag under way has to be ended here.
    LetGo();
    SetDragging(false);
}

void ScrollRect::OnBeginDrag(PointerData& pointer) {
    if (interactionDisabled)
        return;
    ScrollView::OnBeginDrag(pointer);
    startedScrolling();
    // A handler of startedScrolling may have turned the view off. TurnedOff has then run already,
    // and a plain true would leave the view dragging.
    SetDragging(IsRunning());
}

void ScrollRect::OnDrag(PointerData& pointer) {
    if (interactionDisabled)
        return;
    const Vector2 position = NormalisedPosition();
    // Zero within the ends: a position of 1.2 gives 0.2, one of -0.1 gives -0.1. It is taken
    // before the base applies this movement.
    const Vector2 over = position - glm::clamp(position, 0.0f, 1.0f);
    draggedOverLimit.reset();
    if (over != Vector2(0.0f)) {
        draggingOverLimit(over, Velocity(), true);
        draggedOverLimit = over;
    }
    ScrollView::OnDrag(pointer);
}

void ScrollRect::OnEndDrag(PointerData& pointer) {
    if (interactionDisabled)
        return;
    ScrollView::OnEndDrag(pointer);
    if (IsHeld())
        return;  // by another finger
    // Set only if the last OnDrag found the content beyond an end. It is reported before the drag
    // ends, so that listeners hear of the pull first.
    if (const auto over = std::exchange(draggedOverLimit, std::nullopt))
        draggingOverLimit(*over, Velocity(), false);
    SetDragging(false);
}

void ScrollRect::OnWheel(PointerData& pointer) {
    if (interactionDisabled)
        return;
    if (wheelTurned.HasHandlers()) {
        wheelTurned(pointer.wheel);
    } else {
        ScrollView::OnWheel(pointer);
    }
}

void ScrollRect::TurnedOn() {
    ScrollView::TurnedOn();
    SetNormalisedPosition(NormalisedPosition());
}

void ScrollRect::TurnedOff() {
    ScrollView::TurnedOff();
    SetDragging(false);
}

// ---- Content

void ScrollRect::LateFrame() {
    ScrollView::LateFrame();
    if (!Content())
        return;
    // Measured independently of its position, so that scrolling never changes it.
    const Vector2 size = Content()->Size() * Vector2(Content()->LocalScale());
    if (Change(currentContentSize, Vector3(size, 0.0f)))
        contentSizeChanged(currentContentSize);
    if (adaptiveMode != AdaptiveMode::None)
        Adapt();
}

void ScrollRect::Adapt() {
    // In the order of AdaptiveMode, with (0, 1) as the upper left. The first entry only fills the
    // place of None, for which LateFrame does not call this.
    constexpr Vector2 pinned[] = {{0.5f, 0.5f}, {0.0f, 1.0f}, {0.5f, 1.0f}, {1.0f, 1.0f}, {0.0f, 0.5f},
                                  {1.0f, 0.5f}, {0.0f, 0.0f}, {0.5f, 0.0f}, {1.0f, 0.0f}};
    SetHorizontal(HorizontalScrollingNeeded());
    SetVertical(VerticalScrollingNeeded());
    const Vector2& edge = pinned[static_cast<int>(adaptiveMode)];
    Hold({IsHorizontal() ? edge.x : 0.5f, IsVertical() ? edge.y : 0.5f});
    if (!ContentChanged())
        return;
    SetContentPosition(Vector2(0.0f));
    SetNormalisedPosition(Vector2(0.0f));
}

// Anchored at the same point as its pivot, the content stays there when it or the view changes its size.
void ScrollRect::Hold(const Vector2& point) {
    RectTransform& content = *Content();
    const bool scrolls[] = {IsHorizontal(), IsVertical()};
    Vector2 least = content.AnchorMin(), most = content.AnchorMax(), position = content.AnchoredPosition();
    for (int i = 0; i < 2; ++i) {
        // This runs each frame, so a scrolling axis that already has the right pivot must keep its
        // position, or the player's scrolling would be undone.
        if (!scrolls[i] || content.Pivot()[i] != point[i])
            position[i] = 0.0f;
        // An axis whose anchors differ is stretched with the view and keeps them.
        if (least[i] == most[i])
            least[i] = most[i] = point[i];
    }
    content.SetAnchors(least, most);
    content.SetPivot(point);
    SetContentPosition(position);
}

bool ScrollRect::ContentChanged() {
    contentSet.clear();
    for (const SceneObject* child : Content()->GetSceneObject().Children())
        contentSet.push_back(child->InstanceId());
    // Sorted, so that a mere change of order does not count: 7, 3 equals 3, 7. After the swap the
    // previous set holds the present children, so a second call at once returns false.
    std::ranges::sort(contentSet);
    contentSet.swap(previousContentSet);
    return contentSet != previousContentSet;
}

// An axis that cannot scroll has arrived wherever it is.
ScrollRect::Glide ScrollRect::GlideTo(const RectTransform& content, const Vector2& corner, float smoothing,
                                      float epsilon) const {
    const Rect all = content.GetRect();
    const Vector2 hidden = all.Size() - View().Size(), now = NormalisedPosition();
    const bool scrolls[] = {IsHorizontal() && Hidden().x > 0.0f, IsVertical() && Hidden().y > 0.0f};
    Glide glide{now, now, false};
    for (int i = 0; i < 2; ++i) {
        // With content from -300 to 0, a view 100 high and a corner at -150, 200 are hidden and
        // the target is 150 / 200 = 0.75. The check of `hidden` also prevents a division by zero.
        if (scrolls[i] && hidden[i] > 0.0f)
            glide.target[i] = std::clamp((corner[i] - Vector2(all.x, all.y)[i]) / hidden[i], 0.0f, 1.0f);
    }
    // Makes the glide independent of the frame rate. With a smoothing of 0.01, half a second
    // leaves 0.1 of the way, and two such steps leave 0.01, just as one whole second does.
    const float share = 1.0f - std::pow(smoothing, Current().GetClock().DeltaTime());
    glide.next = glm::mix(now, glide.target, share);
    const Vector2 left = glide.target - glide.next;
    // Both limits apply to the squared distance. A height of 500 gives 0.000004, so a distance of
    // 0.002 is close enough even if epsilon is smaller.
    glide.isClose = glm::dot(left, left) <= std::max(1.0f / (all.height * all.height), epsilon);
    return glide;
}

}  // namespace Corvane
