#pragma once

#include "data/tables/DataStorage.h"

namespace Corvane {

// Rows of tables of settings.
class ConfigurationDataStorageNode : public DataStorageNode {
private:
    FIELDS(DataStorageNode)
};

class ConfigurationDataStorageAsset : public DataStorageAsset {
public:
    Engine::TypeKey BaseNodeType() const override { return Engine::KeyOf<ConfigurationDataStorageNode>(); }
    std::vector<std::string> NamePrefixList() const override {
        return {"DataStorage", "ConfigurationDataStorage"};
    }
    template <class TNode>
    std::vector<Engine::Ref<TNode>> GetConfigurationDataStorageList() const {
        return GetDataStorageList<TNode>();
    }

private:
    FIELDS(DataStorageAsset)
};

class ConfigurationDataStorage : public DataStorage {
public:
    Engine::TypeKey AssetType() const override { return Engine::KeyOf<ConfigurationDataStorageAsset>(); }

private:
    FIELDS(DataStorage)
};

}  // namespace Corvane
