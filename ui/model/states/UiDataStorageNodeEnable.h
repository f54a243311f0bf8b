#pragma once

#include "ui/model/states/UiDataStorageNodeSelector.h"

namespace Corvane {

enum class EnableState { Default, Enabled, Disabled };
ENUMERATION(EnableState, Default, Enabled, Disabled)

// Whether an object is active. By default, its authored state is kept.
class UiDataStorageNodeEnable : public UiDataStorageNodeSelectorEnumeration<EnableState> {
public:
    using State = EnableState;

    BooleanValue enabledSelf;

    void OnInitialise(UiDataStorageNode* source) override;
    void OnShutdown() override;

private:
    FIELDS(UiDataStorageNodeSelectorEnumeration<EnableState>, enabledSelf)
    void OnEnabledSelfChanged(const bool& from, const bool& to);
    void OnEnabledSelfUnset() { SetCurrentState(State::Default); }
};

}  // namespace Corvane
