#pragma once

#include "data/tables/DataStorage.h"
#include "ui/model/nodes/UiDataStorageAsset.h"

namespace Corvane {

// References a panel's container in its scene.
class UiDataStorage : public DataStorage {
public:
    TypeKey AssetType() const override { return KeyOf<UiDataStorageAsset>(); }
    UiDataStorageAsset* UiAsset() const;  // null when missing; an error when it is another kind of table

    void Initialise(UiManager& manager) { UiAsset()->Initialise(manager); }
    void Shutdown() { UiAsset()->Shutdown(); }

private:
    FIELDS(DataStorage)
};

}  // namespace Corvane
