#pragma once

#include "data/tables/DataStorage.h"

namespace Corvane {

// Rows of the application's own tables.
class ApplicationDataStorageNode : public DataStorageNode {
private:
    FIELDS(DataStorageNode)
};

class ApplicationDataStorageAsset : public DataStorageAsset {
public:
    TypeKey BaseNodeType() const override { return KeyOf<ApplicationDataStorageNode>(); }

private:
    FIELDS(DataStorageAsset)
};

class ApplicationDataStorage : public DataStorage {
public:
    TypeKey AssetType() const override { return KeyOf<ApplicationDataStorageAsset>(); }
    ApplicationDataStorageAsset* ApplicationAsset() const;  // none without a table; another kind is an error

private:
    FIELDS(DataStorage)
};

}  // namespace Corvane
