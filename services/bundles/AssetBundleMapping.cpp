/*
 * Turns the mapping into two parallel lists for storing and back after loading, as the map itself
 * is not among the declared fields.
 */
#include "services/bundles/AssetBundleMapping.h"

#include "engine/base/Error.h"

namespace Corvane {

void AssetBundleMapping::BeforeStoring() {
    keyList.clear();
    valueList.clear();
    for (const auto& [name, value] : assetBundleMapping) {
        keyList.push_back(name);
        valueList.push_back(value);
    }
}

void AssetBundleMapping::AfterLoading() {
    assetBundleMapping.clear();
    if (keyList.size() != valueList.size())
        throw InvalidOperation("Key and value lists do not match length");
    // If a key occurs twice, the later value wins.
    for (std::size_t index = 0; index < keyList.size(); ++index)
        assetBundleMapping[keyList[index]] = valueList[index];
}

}  // namespace Corvane
