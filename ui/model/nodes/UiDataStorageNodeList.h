#pragma once

#include "ui/model/nodes/UiDataStorageNodeListOrder.h"

#include <set>
#include <vector>

namespace Corvane {

// A list whose rows are clones of one element. Use UiManager::CloneListElement and RemoveListElement to add
// and remove rows.
class UiDataStorageNodeList : public UiDataStorageNode {
public:
    using NodeList = std::vector<Ref<UiDataStorageNode>>;
    using DisabledNodeMap = std::set<Ref<UiDataStorageNode>>;

    const Ref<UiDataStorageNode>& Element() const { return element; }
    int Count() const { return static_cast<int>(nodeList.size()); }

    void AddNode(UiDataStorageNode& node, bool disabled = false);
    void RemoveNode(UiDataStorageNode& node);
    void RemoveAll();  // also removes the rows from the container

    // Returns whether this changes anything.
    bool DisableNode(UiDataStorageNode& node);
    bool EnableNode(UiDataStorageNode& node);

    // For the populator: returns whether the rows or their visibility have changed since the last call.
    bool AcquireModifiedList(const NodeList*& list);
    bool AcquireModifiedDisableMap(const DisabledNodeMap*& map);

private:
    FIELDS(UiDataStorageNode, element, order)

    Ref<UiDataStorageNode> element;
    Ref<UiDataStorageNodeListOrder> order;
    NodeList nodeList;
    DisabledNodeMap disabledNodeMap;
    bool dirty = false;
    bool disabledDirty = false;
};

}  // namespace Corvane
