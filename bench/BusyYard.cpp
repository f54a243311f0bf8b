/*
 * Plays the yard in place of a person, so that there is a steady load. UnlockEverything prepares
 * the yard once; KeepBusy is meant to be called again and again, and tops up whatever has run out:
 * cars on breakers, recipes in queues, room in the stores. The functions keep no state of their
 * own and read everything from the manager and its DataManager. BusyWorkers tells how much work is
 * going on.
 */
#include "bench/BusyYard.h"

#include "idle/balancing/YardRows.h"
#include "idle/items/CraftingIngredient.h"
#include "idle/items/RawMaterialObject.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"
#include "yard/crafting/CraftingStation.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/orders/DiegeticNotice.h"
#include "yard/orders/ManagementStation.h"
#include "yard/stations/BreakerStation.h"
#include "yard/stations/CarParkStation.h"
#include "yard/stations/ExtractionStation.h"
#include "yard/stations/StoragePoint.h"
#include "yard/workers/ExtractionWorker.h"

#include <algorithm>

using namespace Game;

void UnlockEverything(IdleGameManager& manager) {
    DataManager& yard = *manager.dataManager;
    manager.SetCurrency(1e9);
    manager.SetOrdersLevel(15);
    yard.UnlockExtension();
    // Generic, because the lists hold different types of station. Each station is unlocked before
    // its own three upgrades.
    const auto buy = [&](const auto& stations, IdleUpgrade upgrade) {
        for (const auto& station : stations) {
            manager.UnlockStation(*station);
            for (int level = 0; level < 3; ++level)
                manager.Upgrade(*station, upgrade);
        }
    };
    buy(yard.m_ExtractionStations, IdleUpgrade::ExtractorCapacity);
    buy(yard.breakers, IdleUpgrade::BreakerCapacity);
    for (const Ref<CraftingStation>& workshop : yard.craftingStations)
        manager.UnlockStation(*workshop);
    // These upgrades belong to the whole yard and not to one station, so they are bought once for
    // each level.
    for (const IdleUpgrade upgrade :
         {IdleUpgrade::DeliveryRate, IdleUpgrade::CraneRate, IdleUpgrade::CarParkCapacity,
          IdleUpgrade::WarehouseCapacity1, IdleUpgrade::WarehouseCapacity2}) {
        for (int level = 0; level < 6; ++level)
            manager.Upgrade(upgrade);
    }
}

// Does nothing if no car waits, if one is already selected or if the selection fails. SelectCar
// stands last in the condition because it changes the game. The selection is cleared at the end,
// since the TargetCar test would otherwise stop the next call.
void SendNextCar(IdleGameManager& manager) {
    Car* car = manager.dataManager->carParkStation->GetNextCar();
    if (!car || manager.TargetCar() || !manager.SelectCar(*car))
        return;
    manager.BreakCar();
    manager.ScrapCar();
    manager.DeselectCar();
}

// The type of the item decides: a RawMaterialObject belongs in the raw warehouse, anything else in
// the part warehouse.
static const Station& StoreOf(const IdleGameManager& manager, const PartData& item) {
    const bool isRaw = dynamic_cast<const RawMaterialObject*>(&item) != nullptr;
    return isRaw ? *manager.dataManager->rawWarehouse : *manager.dataManager->partWarehouse;
}

// Makes sure that this many are stored, as far as there is room.
static void Supply(const IdleGameManager& manager, const PartData& item, int count) {
    // Only the difference is added: with 5 wanted and 2 in the store, 3 new units. The count
    // covers the whole station, while the new units go to its first storage point.
    const Station& store = StoreOf(manager, item);
    store.storagePoints.front()->AddNewUnits(item, count - store.CountItems(item));
}

void SupplyFirstOrder(const IdleGameManager& manager) {
    const auto& notices = manager.dataManager->ordersStation->OrderNotices();
    if (notices.empty())
        return;
    for (const OrderData::OrderItemData& wanted : notices.front()->orderData->items)
        Supply(manager, *wanted.item->partItem, wanted.Qty);
}

// Leaves at least 10 slots free in the first storage point of both warehouses: with 50 slots and
// 47 units, 7 are taken out. The Ref made for each call holds the part itself, so that the
// argument does not refer into the list from which it is being removed.
void MakeRoom(const IdleGameManager& manager) {
    for (const Ref<Station>& warehouse :
         {manager.dataManager->rawWarehouse, manager.dataManager->partWarehouse}) {
        StoragePoint& store = *warehouse->storagePoints.front();
        while (store.Units() > store.NumberOfSlots() - 10)
            store.RemoveUnit(*Ref<PartData>(store.GetUnits().front()));
    }
}

// Puts a car with plenty of material on each free breaker, since the crane alone cannot keep all workers
// busy.
static void FillBreakers(IdleGameManager& manager) {
    // A breaker that still has a car is left alone, so repeated calls do not pile up cars.
    for (const Ref<BreakerStation>& breaker : manager.dataManager->breakers) {
        if (breaker->car)
            continue;
        const Transform& place = *breaker->extractionPoint;
        Car& car = manager.LoadCar(*manager.dataManager->vehicles.front(), 0, Colour(1.0f), place.Position(),
                                   place.Rotation());
        // Set before the delivery, so that the breaker gets the car with its full load.
        for (Car::MaterialResource& resource : car.MaterialResources())
            resource.quantity = 30;
        manager.dataManager->DeliverCarToBreaker(car, breaker.Get());
    }
}

// Needs a workshop with at least one unlocked recipe, as front() is called without a check. The
// recipe's number is also its row in WorkshopsController. The ingredients are stored before the
// recipe is queued, so that the work need not wait for them.
static void CraftSomething(IdleGameManager& manager, CraftingStation& workshop) {
    const int recipe = workshop.UnlockedRecipeList().front();
    const auto& row = manager.WorkshopsController()[static_cast<std::size_t>(recipe)];
    for (const CraftingIngredient& ingredient : row->GetIngrediants())
        Supply(manager, *ingredient.item, ingredient.qty);
    workshop.AddItemToCraftQueue(recipe);
}

// The order matters. The breakers are filled first, so that the next car finds none free and goes
// to the compactor. Room is made last, because supplying the workshops has just added units.
void KeepBusy(IdleGameManager& manager) {
    FillBreakers(manager);
    SendNextCar(manager);  // to the compactor
    manager.OpportunityManager()->AcceptMultiplier();
    DataManager& yard = *manager.dataManager;
    for (const Ref<CraftingStation>& workshop : yard.craftingStations) {
        if (workshop->QueueRecipes().empty())
            CraftSomething(manager, *workshop);
    }
    // Loops over a copy, since RemoveOrder changes the board's list in the meantime.
    for (const Ref<DiegeticNotice>& notice : std::vector(yard.ordersStation->OrderNotices())) {
        const Ref<OrderData> order = notice->orderData;
        if (!order->IsComplete(yard))
            continue;
        yard.ordersStation->RemoveOrder(*order);
        manager.CompleteOrder(*order);
    }
    MakeRoom(manager);
}

// Adds the extraction workers that are not ready and the workshops with something in their queue:
// 3 such workers and 2 such workshops give 5. A workshop counts once, however long its queue is.
int BusyWorkers(const IdleGameManager& manager) {
    const DataManager& yard = *manager.dataManager;
    std::ptrdiff_t busy = 0;
    for (const Ref<ExtractionStation>& station : yard.m_ExtractionStations)
        busy += std::ranges::count_if(station->extractionWorkers,
                                      [](const auto& worker) { return !worker->Ready(); });
    busy += std::ranges::count_if(yard.craftingStations,
                                  [](const auto& workshop) { return !workshop->QueueRecipes().empty(); });
    return static_cast<int>(busy);
}
