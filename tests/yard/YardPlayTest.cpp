#include "engine/objects/Objects.h"
#include "idle/balancing/YardRows.h"
#include "tests/harness/TestGame.h"
#include "yard/cars/Car.h"
#include "yard/crafting/CraftingStation.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/items/RawMaterialObject.h"
#include "yard/orders/DiegeticNotice.h"
#include "yard/orders/ManagementStation.h"
#include "yard/orders/OrderData.h"
#include "yard/stations/BreakerStation.h"
#include "yard/stations/CarParkStation.h"
#include "yard/stations/ExtractionStation.h"
#include "yard/stations/StoragePoint.h"

#include <gtest/gtest.h>

using namespace Game;
using namespace std::chrono_literals;

namespace {

class YardPlay : public testing::Test {
protected:
    YardPlay() { Enter(); }

    // Until the player can do something.
    void Enter() {
        const auto isOpen = [] {
            const auto* manager = Engine::FindComponent<IdleGameManager>();
            return manager && manager->dataManager && manager->MainCam();
        };
        if (!game.Until(30s, isOpen))
            throw std::runtime_error("The yard does not open");
    }
    void Restart() {
        game.Quit();
        game.Start();
        Enter();
    }

    static IdleGameManager& Manager() { return *Engine::FindComponent<IdleGameManager>(); }
    static DataManager& Yard() { return *Manager().dataManager; }
    static CarParkStation& CarPark() { return *Yard().carParkStation; }

    Car& NextCar() {
        EXPECT_TRUE(game.Until(60s, [] { return CarPark().GetNextCar() != nullptr; }));
        return *CarPark().GetNextCar();
    }
    // As the menu of a car does it.
    void Scrap() {
        ASSERT_TRUE(Manager().SelectCar(NextCar()));
        Manager().ScrapCar();
    }
    void Strip() {
        ASSERT_TRUE(Manager().SelectCar(NextCar()));
        Manager().BreakCar();
    }

    Harness::TestGame game;
};

}  // namespace

TEST_F(YardPlay, ANewPlayerFindsOneCarAndEarnsWithIt) {
    EXPECT_EQ(CarPark().CountCars(), 1);
    EXPECT_EQ(Manager().Currency(), 0.0);
    Scrap();
    ASSERT_TRUE(game.Until(40s, [] { return Manager().Currency() == 100.0; }));

    // Cars do not come back, money does.
    Restart();
    EXPECT_EQ(Manager().Currency(), 100.0);
    EXPECT_EQ(CarPark().CountCars(), 1);
}

TEST_F(YardPlay, AStrippedCarFillsTheStoreAndStillPays) {
    Strip();
    const auto stored = [] { return Yard().rawWarehouse->CountItems("item_rubber"); };
    ASSERT_TRUE(game.Until(120s, [&] { return stored() == 2; }));
    const Ref<Car> car = Yard().breakers.front()->car;
    ASSERT_TRUE(car);
    const int left = car->RemainingPartsCount(*car->MaterialResources().front().material);

    // What was still in the car is credited, once.
    Restart();
    EXPECT_EQ(stored(), 2 + left);
    EXPECT_FALSE(Yard().breakers.front()->car);
    Restart();
    EXPECT_EQ(stored(), 2 + left);

    Strip();
    EXPECT_TRUE(game.Until(240s, [] { return Manager().Currency() == 100.0; }));
}
