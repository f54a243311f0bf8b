#pragma once

#include "ui/model/nodes/UiDataStorageNode.h"

#include <utility>
#include <vector>

namespace Corvane {

// Which node was cloned into which, while a row is being made. One map serves one row.
class ReferenceMap {
public:
    // An error when the source has a clone already.
    void AddMapping(UiDataStorageNode& source, UiDataStorageNode& clone);
    // The clone, or the node itself when there is none.
    template <class T>
    Ref<T> Remap(const Ref<T>& node) const {
        UiDataStorageNode* clone = node ? CloneOf(node.GetIdentity()) : nullptr;
        return clone ? Ref<T>(dynamic_cast<T&>(*clone)) : node;
    }
    UiDataStorageNode* CloneOf(const Identity* source) const;  // none when there is none
    std::vector<Ref<UiDataStorageNode>> RemappedNodes() const;

private:
    std::vector<std::pair<Ref<UiDataStorageNode>, Ref<UiDataStorageNode>>> map;
};

}  // namespace Corvane
