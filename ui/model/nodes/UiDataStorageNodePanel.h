#pragma once

#include "ui/model/nodes/UiDataStorageNode.h"

namespace Corvane {

// Lists the nodes of one panel as fields, for access by code.
class UiDataStorageNodePanel : public UiDataStorageNode {
private:
    FIELDS(UiDataStorageNode)
};

}  // namespace Corvane
