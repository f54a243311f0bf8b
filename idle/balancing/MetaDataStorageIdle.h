/*
 * Links the three levels of the balancing data: the storage names its asset class, and the asset
 * names the base class of its rows. The row classes derive from that base, directly or through
 * another row class.
 */
#pragma once

#include "data/tables/MetaDataStorage.h"

namespace Template {

// The base of every balancing row.
class MetaDataStorageNodeIdle : public MetaDataStorageNode {
private:
    FIELDS(MetaDataStorageNode)
};

// The balancing data of one experiment.
class MetaDataStorageIdleAsset : public MetaDataStorageAsset {
public:
    TypeKey BaseNodeType() const override { return KeyOf<MetaDataStorageNodeIdle>(); }
    // Both prefixes are given as separate entries.
    std::vector<std::string> NamePrefixList() const override {
        return {"DataStorage", "MetaDataStorageIdle"};
    }

private:
    FIELDS(MetaDataStorageAsset)
};

class MetaDataStorageIdle : public MetaDataStorage {
public:
    TypeKey AssetType() const override { return KeyOf<MetaDataStorageIdleAsset>(); }

private:
    FIELDS(MetaDataStorage)
};

}  // namespace Template
