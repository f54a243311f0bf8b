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

private:
    FIELDS(DataStorageAsset)
};

class MetaDataStorage : public DataStorage {
public:
    Engine::TypeKey AssetType() const override { return Engine::KeyOf<MetaDataStorageAsset>(); }

private:
    FIELDS(DataStorage)
};

}  // namespace Corvane
