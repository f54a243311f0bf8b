/*
 * Stores pairs of source and clone in the order they were added, and searches them one by one.
 */
#include "ui/model/nodes/ReferenceMap.h"

#include "engine/base/Error.h"

#include <fmt/format.h>

namespace Corvane {

void ReferenceMap::AddMapping(UiDataStorageNode& source, UiDataStorageNode& clone) {
    // Keeps sources unique, as CloneOf would only ever find the first clone.
    if (CloneOf(References::Of(&source)))
        throw ArgumentError(fmt::format("\"{}\" is cloned twice", source.Identifier()));
    map.emplace_back(source, clone);
}

UiDataStorageNode* ReferenceMap::CloneOf(const Identity* source) const {
    for (const auto& [original, clone] : map) {
        // Compares identities, so two nodes with equal content stay distinct.
        if (original.GetIdentity() == source)
            return &*clone;
    }
    return nullptr;
}

std::vector<Ref<UiDataStorageNode>> ReferenceMap::RemappedNodes() const {
    std::vector<Ref<UiDataStorageNode>> nodes;
    for (const auto& [_, clone] : map)
        nodes.push_back(clone);
    return nodes;
}

}  // namespace Corvane
