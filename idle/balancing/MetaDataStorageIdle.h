#pragma once

#include "data/tables/MetaDataStorage.h"

namespace Template {

// The base of every balancing row.
class MetaDataStorageNodeIdle : public Corvane::MetaDataStorageNode {
private:
    FIELDS(MetaDataStorageNode)
};

// The balancing data of one experiment.
class MetaDataStorageIdleAsset : public Corvane::MetaDataStorageAsset {
public:
    Engine::TypeKey BaseNodeType() const override { return Engine::KeyOf<MetaDataStorageNodeIdle>(); }
    std::vector<std::string> NamePrefixList() const override {
        return {"DataStorage", "MetaDataStorageIdle"};
    }

private:
    FIELDS(MetaDataStorageAsset)
};

class MetaDataStorageIdle : public Corvane::MetaDataStorage {
public:
    Engine::TypeKey AssetType() const override { return Engine::KeyOf<MetaDataStorageIdleAsset>(); }

private:
    FIELDS(MetaDataStorage)
};

}  // namespace Template
