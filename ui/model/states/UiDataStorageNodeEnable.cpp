/*
 * Turns changes of enabledSelf into states: true becomes Enabled, false becomes Disabled, and an
 * unset value becomes Default. The handlers are attached after the base class has started and
 * detached before it shuts down, and each Add needs its matching Remove.
 */
#include "ui/model/states/UiDataStorageNodeEnable.h"

namespace Corvane {

void UiDataStorageNodeEnable::OnInitialise(UiDataStorageNode* source) {
    UiDataStorageNodeSelectorEnumeration::OnInitialise(source);
    enabledSelf.onChanged.Add(this, &UiDataStorageNodeEnable::OnEnabledSelfChanged);
    enabledSelf.onUnset.Add(this, &UiDataStorageNodeEnable::OnEnabledSelfUnset);
}

void UiDataStorageNodeEnable::OnShutdown() {
    enabledSelf.onChanged.Remove(this, &UiDataStorageNodeEnable::OnEnabledSelfChanged);
    enabledSelf.onUnset.Remove(this, &UiDataStorageNodeEnable::OnEnabledSelfUnset);
    UiDataStorageNodeSelectorEnumeration::OnShutdown();
}

void UiDataStorageNodeEnable::OnEnabledSelfChanged(const bool&, const bool& to) {
    SetCurrentState(to ? State::Enabled : State::Disabled);
}

}  // namespace Corvane
