/*
 * Glides a scroll view to a place chosen by name. Select looks the name up, stores the target and
 * wakes the frame update if it is asleep. OnUpdate then moves the view one step per call until it
 * is close, is dragged, or has no target. The first update only marks the selector as ready, and
 * Select refuses names until then.
 */
#include "ui/widgets/lists/ScrollViewSelector.h"

#include "engine/base/Error.h"
#include "engine/objects/Transform.h"

#include <fmt/format.h>

namespace Corvane {

Vector2 ScrollViewLocator::Position() const {
    return Vector2(GetTransform().LocalPosition());
}

void ScrollViewSelector::Created() {
    EngineBehaviour::Created();
    for (const Ref<ScrollViewLocator>& locator : locatorList) {
        if (!locatorMap.emplace(locator->Id(), locator).second)
            throw ArgumentError(fmt::format("Two places are named {}", locator->Id()));
    }
    RegisterForUpdate(UpdateType::Update);
}

// Fixed locators win over list rows with the same name. The containers are asked again on each
// call, because lists add and remove rows.
IUiLocator* ScrollViewSelector::Find(const std::string& id) const {
    if (const auto found = locatorMap.find(id); found != locatorMap.end())
        return found->second.Get();
    for (const Ref<UiLocatorContainerPopulator>& container : locatorContainerList) {
        const auto locators = container->GetLocators();
        if (const auto found = locators.find(id); found != locators.end())
            return found->second;
    }
    return nullptr;
}

bool ScrollViewSelector::Select(const std::string& id) {
    if (!ready)
        return false;
    currentLocator = Find(id);
    // The flags are reset only when a new glide starts; a new name during a glide just changes its
    // target.
    if (currentLocator && !IsRegisteredForUpdate(UpdateType::Update)) {
        cancelled = finished = false;
        RegisterForUpdate(UpdateType::Update);
    }
    return true;
}

// The place goes to the upper right corner of the view.
UpdateState ScrollViewSelector::OnUpdate() {
    if (!ready) {
        ready = true;
        return UpdateState::Finished;
    }
    cancelled |= scrollRect->Dragging();
    if (scrollRect->Dragging() || !currentLocator)
        return UpdateState::Finished;
    // An inactive place is waited for without moving the view.
    if (!currentLocator->Active())
        return UpdateState::Updating;
    // A place at (300, -200) and a view of 100 by 50 give the corner (200, -250).
    const Vector2 corner = currentLocator->Position() - scrollRect->View().Size();
    const auto glide = scrollRect->GlideTo(*content, corner, smoothing, PositionDifferenceEpsilon);
    scrollRect->SetNormalisedPosition(glide.next);
    finished |= glide.isClose;
    return glide.isClose ? UpdateState::Finished : UpdateState::Updating;
}

}  // namespace Corvane
