/*
 * Ties balancing tables together by type: the storage names its asset class through AssetType, and
 * that asset names the base class of its rows through BaseNodeType, which the table reader checks
 * when it picks a row class for a sheet.
 */
#pragma once

#include "data/tables/DataStorage.h"

namespace Corvane {

// The base of rows in balancing tables.
class MetaDataStorageNode : public DataStorageNode {
private:
    FIELDS(DataStorageNode)
};

class MetaDataStorageAsset : public DataStorageAsset {
public:
    TypeKey BaseNodeType() const override { return KeyOf<MetaDataStorageNode>(); }
    std::vector<std::string> NamePrefixList() const override { return {"DataStorage", "MetaDataStorage"}; }

private:
    FIELDS(DataStorageAsset)
};

class MetaDataStorage : public DataStorage {
public:
    TypeKey AssetType() const override { return KeyOf<MetaDataStorageAsset>(); }
    const std::string& Hash() const { return assetHash; }  // of the table as authored

private:
    FIELDS(DataStorage, assetHash)

    std::string assetHash;
};

}  // namespace Corvane
