/*
 * Turns presses reported by the populator into sound, vibration and events. OnPressed first
 * decides whether the press counts, then gives feedback, then calls the handlers, and sends a
 * notification through the manager if there were none. Pressing down and up only raise their
 * events and skip those checks.
 */
#include "ui/model/controls/UiDataStorageNodeButton.h"

#include "services/HapticFeedback.h"
#include "ui/model/panels/UiManager.h"
#include "ui/model/pictures/UiDataStorageNodeAudioClip.h"

namespace Corvane {

void UiDataStorageNodeButton::ClearPressedActionList() {
    pressedAction.Clear();
    pressedActionShared.Clear();
    pressedActionWithData.Clear();
}

void UiDataStorageNodeButton::ClearAllActions() {
    ClearPressedActionList();
    ClearPressedDownActionList();
    ClearPressedUpActionList();
    ClearHeldActionList();
}

void UiDataStorageNodeButton::OnPressedDown(const PointerData* pointer) {
    pressedDownAction();
    // The plain event is raised for every source, the one with data only when there is a pointer
    // to pass.
    if (pointer)
        pressedDownActionWithData(*pointer);
}

void UiDataStorageNodeButton::OnPressedUp(const PointerData* pointer) {
    pressedUpAction();
    if (pointer)
        pressedUpActionWithData(*pointer);
}

void UiDataStorageNodeButton::OnPressed(const PointerData* pointer) {
    UiManager* manager = GetManager();
    if (!manager)
        return;  // the handler of the same press has closed the panel
    // Has to precede the feedback and the events, so that a refused press has no effect at all.
    if (singleTouch && !manager->AcquireSingleTouch())
        return;
    if (yesAudio)
        yesAudio->Play(*manager);
    TriggerHaptic();
    // Determined before the events run, because a handler may clear the lists; asking afterwards
    // could send a notification for a press that was already handled.
    const bool isHeard = pressedAction.HasHandlers() || pressedActionShared.HasHandlers() ||
                         pressedActionWithData.HasHandlers();
    pressedAction();
    pressedActionShared(*this);
    if (pointer)
        pressedActionWithData(*pointer);
    // Uses the manager fetched at the top, since GetManager may return null once a handler has
    // closed the panel.
    if (!isHeard)
        manager->Trigger(UiButtonNotification(*this));
}

void UiDataStorageNodeButton::TriggerHaptic() const {
    using Style = HapticFeedback::ImpactStyle;
    using Type = HapticFeedback::NotificationType;
    // There is no default case, so a mode added to HapticMode stays silent until it gets a case
    // here.
    switch (hapticMode) {
        case HapticMode::None:
            return;
        case HapticMode::Selection:
            return HapticFeedback::SelectionVibrate();
        case HapticMode::LightImpact:
            return HapticFeedback::ImpactVibrate(Style::Light);
        case HapticMode::MediumImpact:
            return HapticFeedback::ImpactVibrate(Style::Medium);
        case HapticMode::HeavyImpact:
            return HapticFeedback::ImpactVibrate(Style::Heavy);
        case HapticMode::SuccessNotification:
            return HapticFeedback::NotificationVibrate(Type::Success);
        case HapticMode::WarningNotification:
            return HapticFeedback::NotificationVibrate(Type::Warning);
        case HapticMode::ErrorNotification:
            return HapticFeedback::NotificationVibrate(Type::Error);
    }
}

}  // namespace Corvane
