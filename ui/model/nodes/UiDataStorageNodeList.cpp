/*
 * Keeps the rows of a list, the set of disabled rows and an optional display order in step.
 * Changes set one flag for the rows and one for the disabled set, and the populator collects each
 * flag through its Acquire method.
 */
#include "ui/model/nodes/UiDataStorageNodeList.h"

#include "ui/model/nodes/UiDataStorageAsset.h"

#include <algorithm>
#include <utility>

namespace Corvane {

void UiDataStorageNodeList::AddNode(UiDataStorageNode& node, bool disabled) {
    nodeList.emplace_back(node);
    dirty = disabledDirty = true;
    if (disabled)
        DisableNode(node);
    if (order)
        order->AddNode(node);
}

void UiDataStorageNodeList::RemoveNode(UiDataStorageNode& node) {
    if (order)
        order->RemoveNode(node);
    // Takes the row out of the disabled set too, which would otherwise keep a reference to it.
    EnableNode(node);
    const auto found = std::find(nodeList.begin(), nodeList.end(), &node);
    if (found != nodeList.end())
        nodeList.erase(found);
    dirty = true;
}

void UiDataStorageNodeList::RemoveAll() {
    // The members are emptied first, so code called during the removal already sees an empty list,
    // while the local copy holds the references.
    const NodeList rows = std::exchange(nodeList, {});
    disabledNodeMap.clear();
    dirty = disabledDirty = true;
    for (const Ref<UiDataStorageNode>& row : rows) {
        if (order)
            order->RemoveNode(*row);
        if (DataStorageAsset())
            DataStorageAsset()->RemoveNode(*row);
    }
}

bool UiDataStorageNodeList::DisableNode(UiDataStorageNode& node) {
    const bool isNew = disabledNodeMap.emplace(node).second;
    disabledDirty |= isNew;
    return isNew;
}

bool UiDataStorageNodeList::EnableNode(UiDataStorageNode& node) {
    const bool wasThere = disabledNodeMap.erase(Ref<UiDataStorageNode>(node)) > 0;
    disabledDirty |= wasThere;
    return wasThere;
}

// The pointer is set even when nothing has changed. Reading resets the flag, so a second reader
// would miss the change.
bool UiDataStorageNodeList::AcquireModifiedList(const NodeList*& list) {
    list = &nodeList;
    return std::exchange(dirty, false);
}

bool UiDataStorageNodeList::AcquireModifiedDisableMap(const DisabledNodeMap*& map) {
    map = &disabledNodeMap;
    return std::exchange(disabledDirty, false);
}

}  // namespace Corvane
