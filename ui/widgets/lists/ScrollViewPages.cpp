/*
 * Makes a scroll view come to rest at pages, and shows the current page as dots. The end of a
 * drag, a turn of the wheel or a new content size picks a page, which GlideTo stores before it
 * registers for updates. OnUpdate then applies one step of ScrollRect::GlideTo at a time, until
 * the page is close or the player drags. The dots are not notified: they compare the page count
 * and the active page in each Frame.
 */
#include "ui/widgets/lists/ScrollViewPages.h"

#include "core/maths/RectExtensions.h"
#include "engine/base/Change.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/Image.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Corvane {
namespace {

// 1 when content that moves like this brings the next page, -1 for the one before.
int Onwards(const Vector2& movement) {
    // The longer axis decides, and y if both are equal. Content moving by (-3, 1) gives 1, by (0,
    // -2) gives -1.
    return (std::abs(movement.x) > std::abs(movement.y) ? -movement.x : movement.y) > 0.0f ? 1 : -1;
}

}  // namespace

void ScrollViewPageSnap::Created() {
    EngineBehaviour::Created();
    scrollRect->contentSizeChanged.Add(this, &ScrollViewPageSnap::OnContentSizeChanged);
    scrollRect->draggingChanged.Add(this, &ScrollViewPageSnap::OnDraggingChanged);
    scrollRect->draggingOverLimit.Add(this, &ScrollViewPageSnap::OnDraggingOverLimit);
    // While this handler is there, ScrollRect leaves the wheel to it and does not scroll by
    // itself.
    scrollRect->wheelTurned.Add(this, &ScrollViewPageSnap::OnWheelTurned);
}

void ScrollViewPageSnap::Destroyed() {
    if (scrollRect) {
        scrollRect->contentSizeChanged.Remove(this, &ScrollViewPageSnap::OnContentSizeChanged);
        scrollRect->draggingChanged.Remove(this, &ScrollViewPageSnap::OnDraggingChanged);
        scrollRect->draggingOverLimit.Remove(this, &ScrollViewPageSnap::OnDraggingOverLimit);
        scrollRect->wheelTurned.Remove(this, &ScrollViewPageSnap::OnWheelTurned);
    }
    EngineBehaviour::Destroyed();
}

std::vector<const RectTransform*> ScrollViewPageSnap::Pages() const {
    std::vector<const RectTransform*> pages;
    if (!scrollRect->Content())
        return pages;
    for (const SceneObject* child : scrollRect->Content()->GetSceneObject().Children()) {
        const auto* page = dynamic_cast<const RectTransform*>(&child->GetTransform());
        // Page numbers count active children only, so switching one off renumbers those after it.
        if (page && child->IsActive())
            pages.push_back(page);
    }
    return pages;
}

void ScrollViewPageSnap::OnContentSizeChanged(const Vector3&) {
    GlideTo(targetPage);
}

void ScrollViewPageSnap::OnDraggingChanged(bool dragging) {
    // The start of a drag needs no call, since OnUpdate stops a glide by itself.
    if (!dragging)
        GlideTo(ReleasePage());
}

void ScrollViewPageSnap::OnDraggingOverLimit(const Vector2& amount, const Vector2& velocity, bool held) {
    draggingOverLimit(amount, velocity, held);
}

void ScrollViewPageSnap::OnWheelTurned(const Vector2& wheel) {
    // Wheel and content run in opposite directions: a wheel of (0, -1) becomes (0, 1) and brings
    // the next page.
    SetActivePage(ClosestPage() + Onwards(-wheel));
}

void ScrollViewPageSnap::SetActivePage(int page) {
    if (!scrollRect->Dragging())
        GlideTo(page);
}

void ScrollViewPageSnap::GlideTo(int page) {
    // Callers may pass -1 or the page count, as a flick at either end does. Without pages the
    // result is 0.
    targetPage = std::clamp(page, 0, std::max(PageCount() - 1, 0));
    if (!IsRegisteredForUpdate(UpdateType::Update))
        RegisterForUpdate(UpdateType::Update);
}

int ScrollViewPageSnap::ReleasePage() const {
    const Vector2 velocity = scrollRect->ScaledVelocity();
    return ClosestPage() + (glm::length(velocity) > jogVelocityThreshold ? Onwards(velocity) : 0);
}

int ScrollViewPageSnap::ClosestPage() const {
    int index = 0, closest = 0;
    float most = 0.0f;
    for (const RectTransform* page : Pages()) {
        Rect visible;
        const bool isSeen = RectExtensions::Intersect(scrollRect->View().GetRect(),
                                                      scrollRect->GetContentRectangle(*page), visible);
        // The squared diagonal of the visible part. In a view of 100 by 100, a page with 60 of its
        // height visible scores 13600, one with 40 scores 11600. Equal scores go to the earlier
        // page, and if none is visible, page 0 is returned.
        const float score = isSeen ? glm::dot(visible.Size(), visible.Size()) : 0.0f;
        if (score > most) {
            most = score;
            closest = index;
        }
        ++index;
    }
    return closest;
}

// The upper left corner of the page goes to that of the view.
UpdateState ScrollViewPageSnap::OnUpdate() {
    Current().GetCanvases().LayOutAll();  // pages may have come or gone in this frame
    // Both flags add up over all glides: nothing here sets them back to false.
    cancelled |= scrollRect->Dragging();
    const std::vector<const RectTransform*> pages = Pages();
    if (scrollRect->Dragging() || pages.size() < 2)
        return UpdateState::Finished;
    // Pages may have gone since GlideTo limited the number.
    targetPage = std::min(targetPage, static_cast<int>(pages.size()) - 1);
    const RectTransform& page = *pages[static_cast<std::size_t>(targetPage)];
    const Rect rect = page.GetRect();
    // ScrollRect::GlideTo expects the lower left corner of the view, hence the view's height is
    // taken off the page's top. A top at -100 and a view 80 high give -180.
    const Vector2 corner =
        Vector2(page.LocalPosition()) + Vector2(rect.x, rect.Top() - scrollRect->View().Size().y);
    const auto glide = scrollRect->GlideTo(*content, corner, smoothing, PositionDifferenceEpsilon);
    // The last step lands exactly on the target, so no remainder is left.
    scrollRect->SetNormalisedPosition(glide.isClose ? glide.target : glide.next);
    finished |= glide.isClose;
    return glide.isClose ? UpdateState::Finished : UpdateState::Updating;
}

// ---- Dots

void ScrollViewPageDots::Created() {
    EngineBehaviour::Created();
    // AddDot switches each copy on again.
    dot->GetSceneObject().SetActive(false);
}

void ScrollViewPageDots::Frame() {
    const int pages = scrollView->PageCount();
    while (DotCount() < pages)
        AddDot();
    while (DotCount() > pages) {
        SceneObject& last = dotList.back()->GetSceneObject();
        last.SetActive(false);  // or it would be drawn once more
        Destroy(&last);
        dotList.pop_back();
    }
    // New dots were painted by AddDot with the page known until now, so a full repaint is needed
    // only when the page changes.
    if (!Change(activePage, scrollView->ActivePage()))
        return;
    for (int index = 0; index < DotCount(); ++index)
        Paint(index);
}

void ScrollViewPageDots::AddDot() {
    SceneObject& original = dot->GetSceneObject();
    SceneObject& copy = Copy(original, original.Parent());
    copy.SetActive(true);
    dotList.emplace_back(copy.Get<Image>());
    Paint(DotCount() - 1);
}

void ScrollViewPageDots::Paint(int index) {
    dotList[static_cast<std::size_t>(index)]->SetColour(index == activePage ? activeColour : inactiveColour);
}

}  // namespace Corvane
