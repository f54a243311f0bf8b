#pragma once

#include "menus/stations/YardUpgradeMenu.h"

namespace Engine {
class Image;
}

namespace Game {

class PartData;
class Station;
class StoragePoint;
class WarehouseStorageCell;

// What lies in the store of materials and in that of parts, one of them at a time, and more room to buy. It
// counts along while it is closed.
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
    Ref<Image> storageSliderImage;  // filled as the store is
    Ref<Transform> wareHouseStorageListParent;
    Ref<WarehouseStorageCell> prefabStorageCell;
    Ref<SceneObject> SwapStationHolder;  // the buttons that lead to the other store

    std::vector<Ref<WarehouseStorageCell>> storageCells;  // of both stores, in the order of arrival
};

}  // namespace Game
