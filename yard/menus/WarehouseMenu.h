#pragma once

#include "yard/menus/YardUpgradeMenu.h"

namespace Engine {
class Image;
}

namespace Template {
class PartData;
}

namespace Game {

class Station;
class StoragePoint;
class WarehouseStorageCell;

// The contents of the two stores for materials and parts, one at a time, and upgrades of their capacity. It
// keeps its counts up to date while closed.
class WarehouseMenu : public YardUpgradeMenu {
public:
    void Setup(IdleGameManager& gameManager) override;
    void OnMenuEnabled() override;
    void UpdateMenu() override;
    bool BuyPressed(UpgradeCell& cell, const Vector2& position) override;

protected:
    Transform* FocusedStation() const override;
    int StationCount() const override { return 2; }

private:
    FIELDS(YardUpgradeMenu, capacityUpgradeCell, storageSliderImage, wareHouseStorageListParent,
           prefabStorageCell, SwapStationHolder)

    bool WarehouseOneSelected() const { return StationIndex() == 0; }
    Station& WareHouse() const;
    void SetUpStorageSection(Station& warehouse, bool rawParts);
    void PartAdded(const PartData& part, bool rawPart);
    void PartRemoved(const PartData& part);
    WarehouseStorageCell* FindCell(const PartData& part) const;
    void UpdateVisible(WarehouseStorageCell& cell) const;

    Ref<UpgradeCell> capacityUpgradeCell;
    Ref<Image> storageSliderImage;  // shows how full the store is
    Ref<Transform> wareHouseStorageListParent;
    Ref<WarehouseStorageCell> prefabStorageCell;
    Ref<SceneObject> SwapStationHolder;  // the buttons that switch to the other store

    std::vector<Ref<WarehouseStorageCell>> storageCells;  // for both stores, in order of arrival
};

}  // namespace Game
