#pragma once

#include "core/EngineBehaviour.h"
#include "data/tables/DataStorage.h"
#include "ui/model/nodes/UiDataStorageAsset.h"

namespace Corvane {

// References a panel's container in its scene.
class UiDataStorage : public DataStorage {
public:
    TypeKey AssetType() const override { return KeyOf<UiDataStorageAsset>(); }
    UiDataStorageAsset* UiAsset() const;    // null when missing
    UiDataStorageAsset& Container() const;  // an error when missing

    void Initialise(UiManager& manager) { Container().Initialise(manager); }
    void Shutdown() { Container().Shutdown(); }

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
