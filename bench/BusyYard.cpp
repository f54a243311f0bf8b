#include "bench/BusyYard.h"

#include "yard/crafting/CraftingStation.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/BreakerStation.h"
#include "yard/stations/CarParkStation.h"
#include "yard/stations/ExtractionStation.h"

using namespace Game;

void UnlockEverything(IdleGameManager& manager) {
    DataManager& yard = *manager.dataManager;
    manager.SetCurrency(1e9);
    manager.SetOrdersLevel(15);
    yard.UnlockExtension();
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
    for (const IdleUpgrade upgrade :
         {IdleUpgrade::DeliveryRate, IdleUpgrade::CraneRate, IdleUpgrade::CarParkCapacity,
          IdleUpgrade::WarehouseCapacity1, IdleUpgrade::WarehouseCapacity2}) {
        for (int level = 0; level < 6; ++level)
            manager.Upgrade(upgrade);
    }
}

void SendNextCar(IdleGameManager& manager) {
    Car* car = manager.dataManager->carParkStation->GetNextCar();
    if (!car || manager.TargetCar() || !manager.SelectCar(*car))
        return;
    manager.BreakCar();
    manager.ScrapCar();
    manager.DeselectCar();
}
