#pragma once

#include "core/EngineBehaviour.h"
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

// References a container that belongs to no panel.
class UiDataStorageLoader : public EngineBehaviour {
public:
    const Ref<UiDataStorageAsset>& UiAsset() const { return asset; }

private:
    FIELDS(EngineBehaviour, asset)

    Ref<UiDataStorageAsset> asset;
};

}  // namespace Corvane
