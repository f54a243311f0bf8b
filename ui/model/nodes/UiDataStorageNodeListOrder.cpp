/*
 * Maintains a sequence of rows separately from the list's own, so sorting leaves the list
 * untouched. Each change sets a flag that AcquireModified returns and resets.
 */
#include "ui/model/nodes/UiDataStorageNodeListOrder.h"

#include <algorithm>
#include <utility>

namespace Corvane {

// A new row goes to the end; it takes its sorted place only at the next Sort.
void UiDataStorageNodeListOrder::AddNode(UiDataStorageNode& node) {
    nodeList.emplace_back(node);
    modified = true;
}

void UiDataStorageNodeListOrder::RemoveNode(UiDataStorageNode& node) {
    const int index = GetIndex(node);
    if (index >= 0)
        nodeList.erase(nodeList.begin() + index);
    modified = true;
}

int UiDataStorageNodeListOrder::GetIndex(const UiDataStorageNode& node) const {
    const auto found = std::find(nodeList.begin(), nodeList.end(), &node);
    return found == nodeList.end() ? -1 : static_cast<int>(found - nodeList.begin());
}

bool UiDataStorageNodeListOrder::AcquireModified() {
    return std::exchange(modified, false);
}

void UiDataStorageNodeListOrder::Sort(const CompareFunction& compare) {
    // A negative result puts left first. Rows that compare equal keep their current order.
    std::stable_sort(nodeList.begin(), nodeList.end(),
                     [&](const auto& left, const auto& right) { return compare(*left, *right) < 0; });
    modified = true;
}

}  // namespace Corvane
