#pragma once

#include "ui/model/places/PlaceNodes.h"
#include "ui/widgets/UiPopulator.h"
#include "ui/widgets/states/UiSelectorPopulator.h"

#include <optional>
#include <string>

// They let game code control scroll views.
namespace Corvane {

class ScrollRect;
class ScrollViewPageSnap;
class ScrollViewSelector;

class UiScrollViewPopulator : public UiPopulatorOf<UiDataStorageNodeScrollView> {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeScrollView>, scrollRect)
    void OnStartedScrolling() { hasStartedScrolling = true; }
    void OnPositionAssigned(float, float) { Scroll(); }
    void Scroll();
    std::optional<float> AssignedPosition() const;

    Ref<ScrollRect> scrollRect;
    bool hasStartedScrolling = false;
    ElementValue<bool> interactable, horizontal, vertical;
    ElementValue<float> normalizedVerticalPosition;
    std::optional<float> m_lastPosition;  // the last one that game code asked for
};

class UiScrollViewPageSnapPopulator : public UiPopulatorOf<UiDataStorageNodeScrollViewPageSnap> {
public:
    struct DragLimit {
        Vector2 Limit;
        Vector3 Velocity;
        bool Held;
    };

    void Refresh() override;

protected:
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiPopulatorOf<UiDataStorageNodeScrollViewPageSnap>, scrollViewPageSnap, id, scrollLimitVelocity)
    void OnPageAssigned(std::int32_t, std::int32_t page);
    void ShowTargetPage();
    void OnDraggingOverLimit(const Vector2& amount, const Vector2& velocity, bool held);

    Ref<ScrollViewPageSnap> scrollViewPageSnap;
    std::string id;                     // the id for its reports; empty: no reports
    Vector2 scrollLimitVelocity{1.0f};  // slower drags beyond an end are not reported
    ElementValue<bool> interactable;
    ElementValue<std::int32_t> targetPage;
    bool activePageSet = false;
    std::optional<DragLimit> draggedOverLimit;  // for the next report
};

// Scrolls to the place that is named like the state.
class UiSelectorPopulatorScrollView : public UiSelectorPopulator {
public:
    void Refresh() override;

protected:
    bool Setup() override;
    void Shutdown() override;

private:
    FIELDS(UiSelectorPopulator, scrollViewSelector)
    void OnStateSet() { previousState.reset(); }

    Ref<ScrollViewSelector> scrollViewSelector;
    std::optional<std::string> previousState;
};

}  // namespace Corvane
