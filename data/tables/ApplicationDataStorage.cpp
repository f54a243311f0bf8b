/*
 * Checks at run time that a component holds an application table, since SetAsset accepts a table
 * of any class.
 */
#include "data/tables/ApplicationDataStorage.h"

#include <fmt/format.h>

namespace Corvane {

ApplicationDataStorageAsset* ApplicationDataStorage::ApplicationAsset() const {
    if (!HasAsset())
        return nullptr;
    if (auto* table = dynamic_cast<ApplicationDataStorageAsset*>(&GetAsset()))
        return table;
    throw InvalidCast(fmt::format("The table {} is not an application table", GetAsset().ObjectName()));
}

}  // namespace Corvane
