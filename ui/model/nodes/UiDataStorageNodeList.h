#pragma once

#include "ui/model/nodes/UiDataStorageNodeListOrder.h"

#include <set>
#include <vector>

namespace Corvane {

// A list of any number of rows, each a clone of one element. Rows are made and taken out by
// UiManager::CloneListElement and RemoveListElement.
class UiDataStorageNodeList : public UiDataStorageNode {
public:
    using NodeList = std::vector<Ref<UiDataStorageNode>>;
    using DisabledNodeMap = std::set<Ref<UiDataStorageNode>>;

    const Ref<UiDataStorageNode>& Element() const { return element; }
    int Count() const { return static_cast<int>(nodeList.size()); }

    void AddNode(UiDataStorageNode& node, bool disabled = false);
    void RemoveNode(UiDataStorageNode& node);
    void RemoveAll();  // the rows go out of the container too

    // Whether that was not so before.
    bool DisableNode(UiDataStorageNode& node);
    bool EnableNode(UiDataStorageNode& node);

    // For the populator: whether the rows, or those that are hidden, have changed since it last asked.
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
