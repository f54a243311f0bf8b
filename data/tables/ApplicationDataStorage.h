#pragma once

#include "data/tables/DataStorage.h"

namespace Corvane {

// The base of rows in the application's own tables.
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
    // Null without a table; an error when it is of another kind.
    ApplicationDataStorageAsset* ApplicationAsset() const;

private:
    FIELDS(DataStorage)
};

}  // namespace Corvane
