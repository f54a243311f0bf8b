/*
 * Turns input reported for switches, check boxes and sliders into stored values and events. Values
 * are stored before the events are raised, so handlers already read the new one.
 */
#include "ui/model/controls/ControlNodes.h"

#include "ui/model/panels/UiManager.h"

namespace Corvane {

void UiDataStorageNodeSwitch::OnInitialise(UiDataStorageNode* source) {
    UiDataStorageNodeInteractable::OnInitialise(source);
    // The default replaces whatever the state held before initialisation.
    state.SetValue(defaultState);
}

void UiDataStorageNodeSwitch::OnPressed(const PointerData& pointer) {
    state.SetValue(!state.Value());
    toggledAction();
    toggledActionShared(*this);
    toggledActionWithData(pointer);
}

void UiDataStorageNodeSwitch::ClearPressedActionList() {
    toggledAction.Clear();
    toggledActionShared.Clear();
    toggledActionWithData.Clear();
}

void UiDataStorageNodeToggle::OnTickedChanged(bool value) {
    ticked.SetValue(value);
    // The notification is only a fallback, so a manager is required only when no handler is
    // attached.
    if (tickedAction.HasHandlers()) {
        tickedAction(value);
    } else {
        RequireManager().Trigger(UiToggleNotification(*this, value));
    }
}

void UiDataStorageNodeAntiButton::ClearAllActions() {
    ClearPressedDownActionList();
    ClearPressedUpActionList();
}

void UiDataStorageNodeSlider::OnSliderChanged(float newValue) {
    value.SetValue(newValue);
    valueChangedAction(newValue);
}

}  // namespace Corvane
