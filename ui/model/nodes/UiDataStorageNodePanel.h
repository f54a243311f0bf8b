#pragma once

#include "ui/model/nodes/UiDataStorageNode.h"

namespace Corvane {

// Names the nodes of one panel, so that code reaches them as fields.
class UiDataStorageNodePanel : public UiDataStorageNode {
private:
    FIELDS(UiDataStorageNode)
};

}  // namespace Corvane
