#pragma once

#include "ui/model/states/UiDataStorageNodeSelector.h"

namespace Corvane {

enum class ResizableState { Contracted, Uncontracted };
ENUMERATION(ResizableState, Contracted, Uncontracted)

// A collapsible part of a layout.
class UiDataStorageNodeResizableLayoutElement : public UiDataStorageNodeSelectorEnumeration<ResizableState> {
public:
    using State = ResizableState;

    BooleanValue expanded;  // the target state
    Event<bool> ElementHasResized;

    void OnResizing() { SetCurrentState(State::Uncontracted); }
    void OnResized(bool isExpanded) {
        ElementHasResized(isExpanded);
        SetCurrentState(isExpanded ? State::Uncontracted : State::Contracted);
    }

private:
    FIELDS(UiDataStorageNodeSelectorEnumeration<ResizableState>, expanded)
};

}  // namespace Corvane
