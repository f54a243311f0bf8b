/*
 * Declares the row order that a list updates when rows come and go, and that code can sort and
 * poll for changes.
 */
#pragma once

#include "ui/model/nodes/UiDataStorageNode.h"

#include <functional>
#include <vector>

namespace Corvane {

// The display order of a list's rows.
class UiDataStorageNodeListOrder : public UiDataStorageNode {
public:
    using CompareFunction = std::function<int(const UiDataStorageNode& left, const UiDataStorageNode& right)>;

    void AddNode(UiDataStorageNode& node);
    void RemoveNode(UiDataStorageNode& node);
    int GetIndex(const UiDataStorageNode& node) const;  // -1 when missing
    // Resets the flag, so one change is reported to one caller only.
    bool AcquireModified();
    void Sort(const CompareFunction& compare);

private:
    FIELDS(UiDataStorageNode)

    std::vector<Ref<UiDataStorageNode>> nodeList;
    bool modified = false;
};

}  // namespace Corvane
