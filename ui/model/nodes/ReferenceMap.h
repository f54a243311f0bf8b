#pragma once

#include "ui/model/nodes/UiDataStorageNode.h"

#include <utility>
#include <vector>

namespace Corvane {

// Maps nodes to their clones while a row is being created. Use one map per row.
class ReferenceMap {
public:
    // Throws when the source already has a clone.
    void AddMapping(UiDataStorageNode& source, UiDataStorageNode& clone);
    // Replaces a reference by one to the clone; false when there is none.
    template <class T>
    bool TryRemap(Ref<T>& node) const {
        UiDataStorageNode* clone = node ? CloneOf(node.GetIdentity()) : nullptr;
        if (clone)
            node = dynamic_cast<T&>(*clone);
        return clone != nullptr;
    }
    // The clone, or the node itself if it has none.
    template <class T>
    Ref<T> Remap(Ref<T> node) const {
        TryRemap(node);
        return node;
    }
    UiDataStorageNode* CloneOf(const Identity* source) const;  // null when there is none
    std::vector<Ref<UiDataStorageNode>> RemappedNodes() const;

private:
    std::vector<std::pair<Ref<UiDataStorageNode>, Ref<UiDataStorageNode>>> map;
};

}  // namespace Corvane
