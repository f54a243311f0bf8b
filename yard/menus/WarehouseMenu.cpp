/*
 * Shows the stock and the capacity upgrade of one of two warehouses at a time. The cells of both
 * are kept in one list, each marked as raw or not. Setup fills it from the stored units, and
 * storage events then adjust the quantities, also for the warehouse that is not selected.
 * WarehouseOneSelected decides which station, upgrade and cells are used, so UpdateMenu has to run
 * after the selection changes.
 */
#include "yard/menus/WarehouseMenu.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/objects/Objects.h"
#include "idle/items/PartData.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/menus/UpgradeCell.h"
#include "yard/menus/WarehouseStorageCell.h"
#include "yard/stations/Station.h"
#include "yard/stations/StoragePoint.h"

#include <fmt/format.h>

#include <algorithm>

namespace Game {

void WarehouseMenu::Setup(IdleGameManager& gameManager) {
    YardUpgradeMenu::Setup(gameManager);
    SetUpStorageSection(*gameManager.dataManager->rawWarehouse, true);
    SetUpStorageSection(*gameManager.dataManager->partWarehouse, false);
}

void WarehouseMenu::SetUpStorageSection(Station& warehouse, bool rawParts) {
    StoragePoint& storage = *warehouse.storagePoints.front();
    // Each stored unit counts as one addition, so three units of the same part give one cell and
    // raise its quantity by 3. Null entries are skipped.
    for (const Ref<PartData>& unit : storage.GetUnits()) {
        if (unit)
            PartAdded(*unit, rawParts);
    }
    storage.PartAddedToStorage.Add(*this, [this, rawParts](PartData& part) { PartAdded(part, rawParts); });
    storage.PartRemovedFromStorage.Add(this, &WarehouseMenu::PartRemoved);
}

void WarehouseMenu::OnMenuEnabled() {
    YardUpgradeMenu::OnMenuEnabled();
    // Checked at each opening, because the second warehouse may have been unlocked since the last
    // one.
    SwapStationHolder->SetActive(!GameManager().dataManager->partWarehouse->Locked());
}

Station& WarehouseMenu::WareHouse() const {
    const DataManager& yard = *GameManager().dataManager;
    return WarehouseOneSelected() ? *yard.rawWarehouse : *yard.partWarehouse;
}

Transform* WarehouseMenu::FocusedStation() const {
    return &WareHouse().GetTransform();
}

void WarehouseMenu::UpdateMenu() {
    const Station& warehouse = WareHouse();
    const StoragePoint& storage = *warehouse.storagePoints.front();
    const int units = storage.Units(), capacity = storage.NumberOfSlots();
    ShowArea(warehouse.areaID);
    // 12 units in 48 slots fill a quarter of the bar; without slots it stays empty instead of
    // dividing by zero.
    storageSliderImage->SetFillAmount(capacity > 0 ? static_cast<float>(units) / static_cast<float>(capacity)
                                                   : 0.0f);

    UpgradeCell& cell = *capacityUpgradeCell;
    // Set before the name and the price are looked up, and read again by BuyPressed.
    cell.idleUpgrade =
        WarehouseOneSelected() ? IdleUpgrade::WarehouseCapacity1 : IdleUpgrade::WarehouseCapacity2;
    cell.Describe(Localise(NameOf(*cell.idleUpgrade), "idle"), fmt::format("{} / {}", units, capacity));
    UpdatePrice(cell);

    // Selecting the other warehouse changes which cells belong on the list, even when no quantity
    // has changed.
    for (const Ref<WarehouseStorageCell>& line : storageCells)
        UpdateVisible(*line);
}

bool WarehouseMenu::BuyPressed(UpgradeCell& cell, const Vector2& position) {
    // The base class gets the press only if the upgrade is possible. The cell must have its
    // idleUpgrade by then, which UpdateMenu provides.
    return GameManager().CanUpgrade(*cell.idleUpgrade, GameManager().World(), GameManager().Zone()) &&
           YardUpgradeMenu::BuyPressed(cell, position);
}

// ---- Stock

void WarehouseMenu::PartAdded(const PartData& part, bool rawPart) {
    WarehouseStorageCell* cell = FindCell(part);
    if (!cell) {
        cell = &Copy(*prefabStorageCell, &wareHouseStorageListParent->GetSceneObject());
        cell->Setup(part, Localise(part.ObjectName(), "items"), rawPart);
        storageCells.emplace_back(*cell);
    }
    cell->SetQuantity(cell->Quantity() + 1);
    UpdateVisible(*cell);
}

void WarehouseMenu::PartRemoved(const PartData& part) {
    WarehouseStorageCell* const cell = FindCell(part);
    if (!cell)
        return;
    // At 0 the cell is hidden but kept, so the next unit of this part uses it again.
    cell->SetQuantity(cell->Quantity() - 1);
    UpdateVisible(*cell);
}

// Matches by object name; null means that no unit of the part has been added so far.
WarehouseStorageCell* WarehouseMenu::FindCell(const PartData& part) const {
    const auto found =
        std::ranges::find(storageCells, part.ObjectName(),
                          [](const auto& cell) -> const std::string& { return cell->PartName(); });
    return found == storageCells.end() ? nullptr : found->Get();
}

void WarehouseMenu::UpdateVisible(WarehouseStorageCell& cell) const {
    cell.GetSceneObject().SetActive(cell.RawPart() == WarehouseOneSelected() && cell.Quantity() > 0);
}

}  // namespace Game
