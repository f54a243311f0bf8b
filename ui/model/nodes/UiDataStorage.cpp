/*
 * Resolves the referenced asset to a panel's container, with an error if it has another type.
 */
#include "ui/model/nodes/UiDataStorage.h"

#include <fmt/format.h>

namespace Corvane {

UiDataStorageAsset* UiDataStorage::UiAsset() const {
    // Null only stands for a missing asset; a wrong type still throws.
    return HasAsset() ? &Container() : nullptr;
}

UiDataStorageAsset& UiDataStorage::Container() const {
    if (auto* container = dynamic_cast<UiDataStorageAsset*>(&GetAsset()))
        return *container;
    throw InvalidCast(fmt::format("\"{}\" is not the container of a panel", GetAsset().ObjectName()));
}

}  // namespace Corvane
