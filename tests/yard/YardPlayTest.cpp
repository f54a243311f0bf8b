/*
 * Plays the yard through its manager and stations, then closes and starts the game again and
 * checks that money, materials, purchases and orders are as they were. Many tests bring about a
 * state, call Restart and read the same values from the new yard. Some write straight into the
 * store or shift the clock, to cover values and times that play alone would not give. The last
 * test starts its own games with altered tables and reads the faults they report.
 */
#include "engine/system/Store.h"
#include "tests/yard/PlayedYard.h"
#include "yard/crafting/CraftingStation.h"
#include "yard/orders/DiegeticNotice.h"
#include "yard/orders/ManagementStation.h"
#include "yard/stations/CarLot.h"
#include "yard/stations/ExtractionStation.h"
#include "yard/workers/ExtractionWorker.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>
#include <span>

using namespace Game;
using namespace std::chrono_literals;

using YardPlay = PlayedYard;

TEST_F(YardPlay, WhatWasLeftInACarOnABreakerIsCreditedOnce) {
    const Ref<Car> car = Strip();
    const auto stored = [&] { return yard->rawWarehouse->CountItems("item_rubber"); };
    ASSERT_TRUE(game.Until(2min, [&] { return stored() == 2; }));
    // Read before the restart, because the breaker has no car afterwards. The sum below works
    // because the car's first material is the rubber counted here.
    const int left = car->RemainingPartsCount(*car->MaterialResources().front().material);

    Restart();
    EXPECT_EQ(stored(), 2 + left);
    EXPECT_FALSE(yard->breakers.front()->car);
    EXPECT_EQ(yard->carParkStation->CountCars(), 1);  // cars on the other lots are not restored
    // Credited only once, even if this run is killed.
    EXPECT_FALSE(game.Runtime().GetStore().HasKey("ExtractorOffline_0"));
    Restart();
    EXPECT_EQ(stored(), 2 + left);
}

// While the crane carries the car, the crew strips it, and the forklift brings it to the compactor.
TEST_F(YardPlay, ARestartAtAnyMomentKeepsMoneyAndMaterials) {
    for (const auto moment : {5s, 15s, 40s, 80s, 95s, 105s}) {
        SCOPED_TRACE(moment.count());
        ASSERT_TRUE(WaitForCar());
        const Ref<Car> car = Strip();
        manager->DeselectCar();
        game.Run(moment);
        // Parts can be in the store, in workers' hands or in the car. The car counts only while
        // the breaker has it, and the reference may be empty once the car is gone.
        int rubber = yard->rawWarehouse->CountItems() + manager->GetExtractorsCarryingParts();
        if (car && yard->breakers.front()->car == car)
            rubber += car->RemainingPartsCount(
                *yard->m_ExtractionStations.front()->extractionWorkers.front()->Material());
        const double money = manager->Currency();
        Restart();
        EXPECT_EQ(yard->rawWarehouse->CountItems(), rubber);
        EXPECT_NEAR(manager->Currency(), money, 1.0);  // the absence may have lasted a second
        // The next round compares totals again, so it begins with an empty store.
        manager->ClearExtractionWarehouse();
    }
}

// The store is filled first, so the workers of both crews have to keep the parts they bring. The
// upgrade then adds five slots, from 20 to 25, one fewer than the parts carried. The last worker
// of the second crew is therefore the one left with a part.
TEST_F(YardPlay, EveryoneKeepsWhatHeCarriesWhenTheStoreGrows) {
    // Takes the stations from the current yard at each call, so it can be used again after
    // Restart.
    const auto crews = [this] { return std::span(yard->m_ExtractionStations).first(2); };
    manager->SetCurrency(1e6);
    manager->UnlockStation(*crews().back());
    Store(*yard->rawWarehouse, "item_rubber", 20);
    for (const Ref<ExtractionStation>& crew : crews()) {
        for (const Ref<ExtractionWorker>& worker : crew->extractionWorkers) {
            manager->Upgrade(*crew, IdleUpgrade::ExtractorCapacity);
            worker->BringToStore(Copy(*crew->part));
        }
    }
    manager->SaveStorageData();
    manager->Upgrade(IdleUpgrade::WarehouseCapacity1);  // for all but the last
    Restart();
    EXPECT_TRUE(yard->rawWarehouse->storagePoints.front()->Full());
    EXPECT_TRUE(crews().back()->extractionWorkers.back()->CarriedPart());
}

TEST_F(YardPlay, WhatIsBoughtStaysBought) {
    manager->SetCurrency(1e6);
    manager->Upgrade(IdleUpgrade::CarParkCapacity);
    manager->Upgrade(IdleUpgrade::WarehouseCapacity1);
    manager->UnlockStation(*yard->m_ExtractionStations[1]);
    manager->Upgrade(*yard->m_ExtractionStations[1], IdleUpgrade::ExtractorCapacity);
    manager->UnlockStation(*yard->breakers[1]);
    // The prices add up to 3720, which leaves 996280. They are whole numbers that a double holds
    // exactly, so the balance is compared without a tolerance.
    const double balance = 1e6 - 240.0 - 520.0 - 690.0 - 620.0 - 1650.0;
    EXPECT_EQ(manager->Currency(), balance);
    const auto look = [&] {
        EXPECT_FALSE(yard->carParkStation->GetLot(1)->IsLocked());
        EXPECT_TRUE(yard->carParkStation->GetLot(2)->IsLocked());
        EXPECT_EQ(yard->rawWarehouse->storagePoints.front()->NumberOfSlots(), 25);
        EXPECT_EQ(yard->m_ExtractionStations[1]->AvailableWorkers(), 2);
        EXPECT_FALSE(yard->breakers[1]->Locked());
        EXPECT_TRUE(yard->breakers[2]->Locked());
    };
    look();
    Restart();
    look();
}

namespace {

// Stops at an inactive object, since nothing below it is shown either. Siblings with the same name
// share a path and appear once in the set.
void AddShown(const SceneObject& object, std::set<std::string>& shown) {
    if (!object.IsActive())
        return;
    shown.insert(object.Path());
    for (const SceneObject* child : object.Children())
        AddShown(*child, shown);
}

}  // namespace

TEST_F(YardPlay, ABoughtStationLooksAsItDoesAfterARestart) {
    const auto shown = [&] {
        std::set<std::string> all;
        for (const Ref<Station>& station : yard->Stations())
            AddShown(station->GetSceneObject(), all);
        return all;
    };
    manager->SetCurrency(1e12);
    yard->UnlockExtension();
    game.Run(5s);
    for (const Ref<Station>& station : yard->Stations()) {
        if (station->Locked())
            manager->UnlockStation(*station);
    }
    // Gives the unlocking time to play out, so that the set holds the lasting look and not a
    // passing one.
    game.Run(5s);
    const std::set<std::string> bought = shown();
    Restart();
    game.Run(5s);
    EXPECT_EQ(shown(), bought);
}

TEST_F(YardPlay, TheExtensionOpensTheWorkshopsForGood) {
    EXPECT_FALSE(game.Shows("ExtensionOffer"));
    manager->SetOrdersLevel(3);
    game.Step();
    game.Tap("ExtensionOffer");
    game.Run(4s);
    // The first workshop comes open with the extension, while the second still has to be bought.
    const auto look = [&] {
        EXPECT_FALSE(game.Shows("ExtensionOffer"));
        EXPECT_FALSE(game.Shows("Scenery/CarPile"));
        EXPECT_TRUE(game.Shows("Stations/Workshop_Wheel"));
        EXPECT_FALSE(yard->partWarehouse->Locked());
        EXPECT_FALSE(yard->craftingStations[0]->Locked());
        EXPECT_TRUE(yard->craftingStations[1]->Locked());
    };
    look();
    Restart();
    look();
}

TEST_F(YardPlay, OrdersComeWhileTheGameIsClosed) {
    ASSERT_TRUE(game.Until(5s, [&] { return yard->ordersStation->OrderNotices().size() == 3; }));
    yard->ordersStation->RemoveOrder(*yard->ordersStation->GetOrderData(0));
    Restart();
    EXPECT_EQ(yard->ordersStation->OrderNotices().size(), 2u);
    // Closed and started separately, so that three minutes can pass in between. The restart above
    // shows that a short absence brings no order.
    game.Quit();
    game.LetPass(3min);
    game.Start();
    WaitForYard();
    game.Step();
    EXPECT_EQ(yard->ordersStation->OrderNotices().size(), 3u);
}

TEST_F(YardPlay, OrdersDoNotWaitForAClockThatWasSetBack) {
    // Removes an order to make room and counts after that, so that only a newly arrived order ends
    // the wait.
    const auto waitForOrder = [&] {
        yard->ordersStation->RemoveOrder(*yard->ordersStation->GetOrderData(0));
        const std::size_t before = yard->ordersStation->OrderNotices().size();
        return game.Until(4min, [&] { return yard->ordersStation->OrderNotices().size() > before; });
    };
    ASSERT_TRUE(game.Until(5s, [&] { return yard->ordersStation->OrderNotices().size() == 3; }));
    game.Quit();
    // Times stored before now lie a year in the future. Waiting for the clock to catch up would
    // take far longer than the four minutes allowed. The second half does the same to a paused
    // game with one hour.
    game.LetPass(-24h * 365);
    game.Start();
    WaitForYard();
    EXPECT_TRUE(waitForOrder());
    game.Pause();
    game.LetPass(-1h);
    game.Resume();
    EXPECT_TRUE(waitForOrder());
}

TEST_F(YardPlay, AFullStoreTakesNoMoreAndSaysSo) {
    Store(*yard->rawWarehouse, "item_rubber", 20);
    game.Run(1s);
    EXPECT_EQ(yard->rawWarehouse->NextEmptyStoragePoint(), nullptr);
    EXPECT_TRUE(game.Shows("RawStore/Alert"));
    EXPECT_EQ(game.Read("RawStore/Open/Filling"), "20/20");
    yard->rawWarehouse->storagePoints.front()->RemoveUnit(
        *yard->rawWarehouse->storagePoints.front()->GetUnits().front());
    game.Run(1s);
    EXPECT_FALSE(game.Shows("RawStore/Alert"));
}

// The yard must open even if tables have changed or the store is damaged.
TEST_F(YardPlay, WhatIsStoredMayNotFitAnyMore) {
    Engine::Store& store = game.Runtime().GetStore();
    // Number 99 fits no item and is left out of the count, while 1 is metal and remains. The
    // orders level is brought down to 15, and a time that cannot be read must not stop the start.
    store.SetInt("WarehouseMaterials_0", 99);
    store.SetInt("WarehouseMaterials_1", 1);
    store.SetInt("NextCar", 99);
    store.SetInt("OrdersLevel", 99);
    store.SetString("lastOrderTime", "yesterday");
    Restart();
    EXPECT_EQ(yard->rawWarehouse->CountItems(), 1);
    EXPECT_EQ(manager->OrdersLevel(), 15);
    game.Run(5s);
}

TEST_F(YardPlay, ItemsOfAnotherVersionAreKeptButTakeNoRoom) {
    const auto stored = [this](int place) {
        return game.Runtime().GetStore().GetInt(fmt::format("WarehouseMaterials_{}", place), -1);
    };
    game.Runtime().GetStore().SetInt("WarehouseMaterials_0", 99);
    game.Runtime().GetStore().SetInt("CarriedMaterials_0", 98);
    Restart();
    EXPECT_EQ(yard->rawWarehouse->CountItems(), 0);
    Store(*yard->rawWarehouse, "item_metal", 19);
    // Known items come first when the store is written: 19 metal take places 0 to 18, and the 99
    // follows at place 19. The twentieth metal then takes that place as well.
    EXPECT_EQ(stored(18), 1);
    EXPECT_EQ(stored(19), 99);
    Store(*yard->rawWarehouse, "item_metal", 1);
    EXPECT_EQ(stored(19), 1);
    manager->ClearExtractionWarehouse();
    Restart();
    // With the metal cleared, the unknown items move to the front, the stored one before the
    // carried one. -1 means that nothing is written at that place.
    EXPECT_EQ(stored(0), 99);
    EXPECT_EQ(stored(1), 98);
    EXPECT_EQ(stored(2), -1);
}

TEST(YardTables, WhatWouldStopTheYardIsToldWithItsPlace) {
    struct Case {
        const char* sheet;
        const char* text;
        const char* told;
    };
    // Each table spoils one sheet in one way: no row marked active, a crafting tier on a raw
    // material, a misspelt item. The messages count rows from 1, without the header.
    const Case cases[] = {
        {"Storage 1", "Cost,Display,IsActiveLevel,Amount\n0,1,false,20\n",
         "Storage 1: there is no active row"},
        {"All Items",
         "Item Name,Crafting Tier,Game Value,Base Yield,Base Processing Time,"
         "Order Appearance Level (Actual)\nitem_rubber,1,50,6,5,1\n",
         "All Items 1, column \"Crafting Tier\": 1 for item_rubber, which is a raw material"},
        {"Cars Controller",
         "Car Name,Unlock Dependency,Component 1,Component 1 Amount,Component 2,Component 2 Amount\n"
         "van,Area_Extractor_Rubber,item_rubber,6,item_mtal,1\n",
         "Cars Controller 1, column \"Component 2\": All Items has no raw material \"item_mtal\" "
         "(did you mean \"item_metal\"?)"},
    };
    for (const Case& one : cases) {
        // The content is given at construction, so each case needs a game of its own. Other faults
        // may be reported too; the expected text just has to be among them.
        Harness::TestGame game({.content = {{fmt::format("tables/balancing/{}.csv", one.sheet), one.text}}});
        game.Run(5s);
        EXPECT_TRUE(std::ranges::count(game.TakeFaults(), one.told)) << one.told;
    }
}
