/*
 * Connects data nodes with scroll views, their pages and their named places. Setup finds the
 * widget and adds handlers to the node, and Shutdown takes them off again. Assignments that must
 * act at once go through these handlers, while Refresh applies the remaining values and passes on
 * what the player did since the last one. Shutdown uses the node unchecked, so it relies on a
 * Setup that succeeded.
 */
#include "ui/widgets/lists/ScrollViewPopulators.h"

#include "engine/base/Change.h"
#include "ui/widgets/lists/ScrollRect.h"
#include "ui/widgets/lists/ScrollViewPages.h"
#include "ui/widgets/lists/ScrollViewSelector.h"

#include <cmath>

namespace Corvane {

// ---- Scroll view

bool UiScrollViewPopulator::Setup() {
    if (!data || !FindWidget(scrollRect))
        return false;
    Bind(interactable, data->interactable, scrollRect->Interactable());
    Bind(horizontal, data->horizontal, scrollRect->IsHorizontal());
    Bind(vertical, data->vertical, scrollRect->IsVertical());
    Bind(normalizedVerticalPosition, data->normalizedVerticalPosition, scrollRect->NormalisedPosition().y);
    // The position assigned by now counts as known, so Scroll waits for a different one.
    m_lastPosition = AssignedPosition();
    scrollRect->startedScrolling.Add(this, &UiScrollViewPopulator::OnStartedScrolling);
    data->normalizedVerticalPosition.onAssigned.Add(this, &UiScrollViewPopulator::OnPositionAssigned);
    // Unsetting is a change too: Scroll then applies whatever the bound value yields without an
    // assignment.
    data->normalizedVerticalPosition.onUnset.Add(this, &UiScrollViewPopulator::Scroll);
    return true;
}

void UiScrollViewPopulator::Shutdown() {
    data->normalizedVerticalPosition.onAssigned.Remove(this, &UiScrollViewPopulator::OnPositionAssigned);
    data->normalizedVerticalPosition.onUnset.Remove(this, &UiScrollViewPopulator::Scroll);
    if (scrollRect)
        scrollRect->startedScrolling.Remove(this, &UiScrollViewPopulator::OnStartedScrolling);
}

std::optional<float> UiScrollViewPopulator::AssignedPosition() const {
    // Having no value differs from having 0, so assigning 0 to an unset position still counts as a
    // change in Scroll.
    const float* position = data->normalizedVerticalPosition.Find();
    return position ? std::optional(*position) : std::nullopt;
}

// Only a new position scrolls the view, since the player may have scrolled it meanwhile.
void UiScrollViewPopulator::Scroll() {
    if (!Change(m_lastPosition, AssignedPosition()))
        return;
    // Only the vertical part comes from the node. The horizontal one is read back, so it stays
    // where the player left it.
    scrollRect->SetNormalisedPosition(
        {scrollRect->NormalisedPosition().x, normalizedVerticalPosition.Value()});
}

void UiScrollViewPopulator::Refresh() {
    // Switching off lets go of the content and ends a drag, so it is done only when the state
    // differs, not at each Refresh.
    if (scrollRect->Interactable() != interactable.Value())
        scrollRect->SetInteractable(interactable.Value());
    scrollRect->SetHorizontal(horizontal.Value());
    scrollRect->SetVertical(vertical.Value());
    // Cleared before the call, so that several starts between two refreshes reach the node once.
    if (std::exchange(hasStartedScrolling, false))
        data->OnStartedScrolling();
    // As long as the node asks for this, each Refresh puts the view back, whatever position Scroll
    // has set.
    if (data->resetNormalizedPosition)
        scrollRect->SetNormalisedPosition(Vector2(0.0f));
}

// ---- Pages

bool UiScrollViewPageSnapPopulator::Setup() {
    if (!data || !FindWidget(scrollViewPageSnap))
        return false;
    Bind(interactable, data->interactable, scrollViewPageSnap->Interactable());
    Bind(targetPage, data->targetPage, scrollViewPageSnap->ActivePage());
    data->targetPage.onAssigned.Add(this, &UiScrollViewPageSnapPopulator::OnPageAssigned);
    data->targetPage.onUnset.Add(this, &UiScrollViewPageSnapPopulator::ShowTargetPage);
    scrollViewPageSnap->draggingOverLimit.Add(this, &UiScrollViewPageSnapPopulator::OnDraggingOverLimit);
    return true;
}

void UiScrollViewPageSnapPopulator::Shutdown() {
    data->targetPage.onAssigned.Remove(this, &UiScrollViewPageSnapPopulator::OnPageAssigned);
    data->targetPage.onUnset.Remove(this, &UiScrollViewPageSnapPopulator::ShowTargetPage);
    if (scrollViewPageSnap)
        scrollViewPageSnap->draggingOverLimit.Remove(this,
                                                     &UiScrollViewPageSnapPopulator::OnDraggingOverLimit);
}

void UiScrollViewPageSnapPopulator::OnPageAssigned(std::int32_t, std::int32_t page) {
    // Unlike Scroll, this does not compare with the last value: the same page assigned again
    // brings the view back to it. During a drag the snap ignores the call.
    scrollViewPageSnap->SetActivePage(page);
}

void UiScrollViewPageSnapPopulator::ShowTargetPage() {
    scrollViewPageSnap->SetActivePage(targetPage.Value());
}

// Only a fast drag back from beyond an end counts.
void UiScrollViewPageSnapPopulator::OnDraggingOverLimit(const Vector2& amount, const Vector2& velocity,
                                                        bool held) {
    // Judged for each axis by itself. With a limit of 500, an amount of 0.2 and a velocity of -900
    // count, while 900 has the same sign as the amount and does not.
    const auto counts = [&](int axis) {
        return std::abs(velocity[axis]) > scrollLimitVelocity[axis] &&
               (velocity[axis] < 0.0f) != (amount[axis] < 0.0f);
    };
    // The latest report decides: one that does not count also discards an earlier one that Refresh
    // has not yet passed on.
    draggedOverLimit.reset();
    if (counts(0) || counts(1))
        draggedOverLimit = {amount, Vector3(velocity, 0.0f), held};
}

void UiScrollViewPageSnapPopulator::Refresh() {
    if (scrollViewPageSnap->Interactable() != interactable.Value())
        scrollViewPageSnap->SetInteractable(interactable.Value());
    // Waits for the first pages, because the snap limits the number to those that exist. A target
    // of 3 set while there are none would become 0 and be lost.
    if (scrollViewPageSnap->PageCount() > 0) {
        if (!std::exchange(activePageSet, true))
            ShowTargetPage();
        // Comes after ShowTargetPage, so that the node receives the page as the snap has limited
        // it, not the one in force before.
        data->RegisterInstance(id, scrollViewPageSnap->ActivePage());
    }
    // Taken out of the member, so each pull is passed on once.
    if (const auto limit = std::exchange(draggedOverLimit, std::nullopt))
        data->DraggedOverLimit(id, limit->Limit, limit->Held);
}

// ---- Named places

bool UiSelectorPopulatorScrollView::Setup() {
    if (!UiSelectorPopulator::Setup() || !FindWidget(scrollViewSelector))
        return false;
    data->stateSetAction.Add(this, &UiSelectorPopulatorScrollView::OnStateSet);
    return true;
}

void UiSelectorPopulatorScrollView::Shutdown() {
    data->stateSetAction.Remove(this, &UiSelectorPopulatorScrollView::OnStateSet);
}

void UiSelectorPopulatorScrollView::Refresh() {
    // The state is noted only when Select succeeds. After a failure the next Refresh tries again,
    // and after a success the view is left alone until the state changes.
    if (previousState != StateString() && scrollViewSelector->Select(StateString()))
        previousState = StateString();
}

}  // namespace Corvane
