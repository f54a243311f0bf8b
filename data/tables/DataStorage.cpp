/*
 * Reports a missing table or a wrong number of rows with an exception that names the class
 * concerned.
 */
#include "data/tables/DataStorage.h"

#include "core/TypeHelper.h"

#include <fmt/format.h>

namespace Corvane {

DataStorageAsset& DataStorage::GetAsset() const {
    // An unloaded table throws its own error.
    if (!asset.GetIdentity())
        throw InvalidOperation(fmt::format("The {} on {} has no table", GetClass().Name(), ObjectName()));
    return *asset;
}

void DataStorage::Unload() {
    // Going through GetAsset makes this an error, not a silent no-op, when no table is set.
    GetAsset().Unload();
}

void DataStorage::RefuseCount(std::size_t count, const std::type_info& rowClass) {
    throw InvalidOperation(fmt::format("There must be exactly 1: {} data entry (currently {})",
                                       TypeHelper::ShortName(rowClass), count));
}

}  // namespace Corvane
