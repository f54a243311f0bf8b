#pragma once

#include "data/tables/DataStorage.h"

namespace Corvane {

// Rows of balancing tables.
class MetaDataStorageNode : public DataStorageNode {
private:
    FIELDS(DataStorageNode)
};

class MetaDataStorageAsset : public DataStorageAsset {
public:
    Engine::TypeKey BaseNodeType() const override { return Engine::KeyOf<MetaDataStorageNode>(); }
    std::vector<std::string> NamePrefixList() const override { return {"DataStorage", "MetaDataStorage"}; }

private:
    FIELDS(DataStorageAsset)
};

class MetaDataStorage : public DataStorage {
public:
    Engine::TypeKey AssetType() const override { return Engine::KeyOf<MetaDataStorageAsset>(); }
    const std::string& Hash() const { return assetHash; }  // of the table as its author left it

private:
    FIELDS(DataStorage, assetHash)

    std::string assetHash;
};

}  // namespace Corvane
