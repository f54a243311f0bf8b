/*
 * Parses the text on the first call and returns the same cached mapping from then on.
 */
#include "data/assets/AssetMappingStorage.h"

namespace Corvane {

const AssetMapping& AssetMappingStorage::GetAssetMapping() const {
    if (asset.empty())
        throw InvalidOperation("The text asset of the mapping file is missing");
    if (!cachedAssetMapping)
        cachedAssetMapping.emplace(asset);
    return *cachedAssetMapping;
}

}  // namespace Corvane
