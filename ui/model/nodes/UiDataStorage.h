#pragma once

#include "data/tables/DataStorage.h"
#include "ui/model/nodes/UiDataStorageAsset.h"

namespace Corvane {

// Names the container of a panel in its scene.
class UiDataStorage : public DataStorage {
public:
    TypeKey AssetType() const override { return KeyOf<UiDataStorageAsset>(); }
    UiDataStorageAsset* UiAsset() const;  // none when there is none; an error for another table

    void Initialise(UiManager& manager) { UiAsset()->Initialise(manager); }
    void Shutdown() { UiAsset()->Shutdown(); }

private:
    FIELDS(DataStorage)
};

}  // namespace Corvane
