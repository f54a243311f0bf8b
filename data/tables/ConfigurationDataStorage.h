/*
 * Ties together the three classes for settings: the component names its table class through
 * AssetType, and the table names its row class through BaseNodeType.
 */
#pragma once

#include "data/tables/DataStorage.h"

namespace Corvane {

// The base of rows in tables of settings.
class ConfigurationDataStorageNode : public DataStorageNode {
private:
    FIELDS(DataStorageNode)
};

class ConfigurationDataStorageAsset : public DataStorageAsset {
public:
    TypeKey BaseNodeType() const override { return KeyOf<ConfigurationDataStorageNode>(); }
    // Keeps the general prefix of the base class and adds a second one.
    std::vector<std::string> NamePrefixList() const override {
        return {"DataStorage", "ConfigurationDataStorage"};
    }
    template <class TNode>
    std::vector<Ref<TNode>> GetConfigurationDataStorageList() const {
        // A single row that is not a TNode makes the whole call throw.
        return GetDataStorageList<TNode>();
    }

private:
    FIELDS(DataStorageAsset)
};

class ConfigurationDataStorage : public DataStorage {
public:
    TypeKey AssetType() const override { return KeyOf<ConfigurationDataStorageAsset>(); }

private:
    FIELDS(DataStorage)
};

}  // namespace Corvane
