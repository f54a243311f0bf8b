/*
 * Tries the yard's machines one at a time, some through direct calls such as hook targets and
 * ready-made cubes, others through the player's path of selecting and scrapping a car. Results are
 * mostly awaited with a time limit, since the machines work over many steps. Several tests depend
 * on the order of events, such as a truck leaving before it loads again.
 */
#include "engine/content/Resources.h"
#include "tests/yard/PlayedYard.h"
#include "yard/machines/Compactor.h"
#include "yard/machines/Crane.h"
#include "yard/machines/Cube.h"
#include "yard/machines/PickupTruck.h"
#include "yard/machines/ScrapTruck.h"

#include <glm/geometric.hpp>

#include <algorithm>

using namespace Game;
using namespace std::chrono_literals;

using MachinesTest = PlayedYard;

TEST_F(MachinesTest, TheCraneCarriesOutOneOrderAndTurnsRoundOnItsWayBack) {
    Crane& crane = *yard->crane;
    const Vector3 place{8.0f, 0.0f, 7.0f};
    // Compares positions on the ground only; the height of the hook is checked separately.
    const auto hookIsAt = [&](const Vector3& target) {
        const Vector3 away = crane.HookPivot().Position() - target;
        return glm::length(Vector3{away.x, 0.0f, away.z}) < 0.01f;
    };
    int arrivals = 0;
    crane.SetHookTarget(place, NoTurn);
    crane.onReachedTarget.Add([&] { ++arrivals; });
    game.Run(1s);
    crane.SetHookTarget({-8.0f, 0.0f, 7.0f}, NoTurn);  // ignored, since it is busy
    // One arrival, and at the first place, shows that the second order neither replaced the first
    // nor was queued behind it.
    ASSERT_TRUE(game.Until(5s, [&] { return arrivals == 1; }));
    EXPECT_TRUE(hookIsAt(place));
    EXPECT_NEAR(crane.HookPivot().Position().y, 2.0f, 0.01f);

    // Left in place, the old handler would count together with the one added below, and arrivals
    // would go from 1 to 3 without ever being 2.
    crane.onReachedTarget.Clear();
    crane.SendBackToStart();
    EXPECT_FALSE(crane.Ready());
    game.Run(1s);
    // Unlike a crane that is carrying out an order, one on its way back accepts a new target, and
    // Ready is true again at once.
    crane.SetHookTarget(place, NoTurn);
    EXPECT_TRUE(crane.Ready());
    crane.onReachedTarget.Add([&] { ++arrivals; });
    crane.speedMultiplier = 2.0f;
    EXPECT_TRUE(game.Until(2s, [&] { return arrivals == 2; }));
    EXPECT_TRUE(hookIsAt(place));
}

TEST_F(MachinesTest, TheScrapTruckLeavesWhenItIsFullAndNoCubeIsLost) {
    const auto prefab = game.Runtime().GetResources().Load<SceneObject>("cars/cube");
    Compactor& compactor = *FindComponent<Compactor>();
    const SceneObject& cargo = game.Find("ScrapTruck/Cargo");
    // The cubes are sent only once the truck stands there to be loaded.
    ASSERT_TRUE(game.Until(30s, [&] { return yard->scrapTruck->GetState() == ScrapTruck::State::Loading; }));
    for (int cube = 0; cube < 18; ++cube) {
        compactor.SendCubeOut(&MakeCube(*prefab, compactor.CubePoint().Position(), {}));
        game.Run(1s);
    }
    ASSERT_TRUE(game.Until(10s, [&] { return yard->scrapTruck->InTransit(); }));
    EXPECT_EQ(cargo.Children().size(), 16u);
    // 18 cubes were sent and 16 went with the first load, so exactly 2 must lie in the truck when
    // it is back.
    ASSERT_TRUE(game.Until(60s, [&] { return cargo.Children().size() == 2; }));
    EXPECT_FALSE(yard->scrapTruck->InTransit());
}

TEST_F(MachinesTest, CubesWaitUntilTheScrapTruckIsThere) {
    Compactor& compactor = *FindComponent<Compactor>();
    const SceneObject& cargo = game.Find("ScrapTruck/Cargo");
    const auto pressAll =
        [&](ScrapTruck::State state) {  // one car after the other, until the truck does this
            // The condition does work as well: whenever the compactor is free, it is reserved and
            // given another car, so cubes keep coming while the truck drives.
            return game.Until(2min, [&] {
                if (!compactor.Reserved()) {
                    compactor.Reserve(*manager);
                    compactor.CrushCar(manager->LoadCar(*yard->vehicles.front(), 0, Colour(1.0f),
                                                        compactor.CubePoint().Position(), NoTurn),
                                       *manager);
                }
                return yard->scrapTruck->GetState() == state;
            });
        };
    // The order matters. The truck must first be seen leaving; only then does Loading mean that it
    // has come back, and not that it has yet to go.
    ASSERT_TRUE(pressAll(ScrapTruck::State::DrivingOut));
    ASSERT_TRUE(pressAll(ScrapTruck::State::Loading));
    // Checked at the moment loading begins: no cube may have been put into the truck while it was
    // away.
    EXPECT_TRUE(cargo.Children().empty());
}

TEST_F(MachinesTest, WhatFloatsUpOverThePressIsWhatItPaid) {
    ASSERT_TRUE(game.Until(10s, [&] { return game.Shows("MultiplierOffer/Card"); }));
    game.Run(1s);
    game.Tap("MultiplierOffer/Card");  // half as much again
    ASSERT_TRUE(WaitForCar());
    ASSERT_TRUE(manager->SelectCar(*yard->carParkStation->GetNextCar()));
    manager->ScrapCar();
    ASSERT_TRUE(game.Until(30s, [&] { return game.Shows("Coins(Clone)/Rising"); }));
    // 150 is the usual 100 and half of it again. The balance and the text have to agree, so the
    // bonus must not be missing from either.
    EXPECT_EQ(manager->Currency(), 150.0);
    EXPECT_EQ(game.Read("Coins(Clone)/Rising"), "+$150");
}

TEST_F(MachinesTest, NoPaintComesAgainSoon) {
    std::vector<Colour> paints;
    for (int car = 0; car < 50; ++car) {
        const Colour paint = yard->pickupTruck->GetColor();
        // Start of the last three paints, or of all while there are fewer. With 5 paints the
        // search covers indices 2 to 4; with none the range is empty.
        const auto recent = paints.end() - std::min<std::ptrdiff_t>(3, std::ssize(paints));
        EXPECT_EQ(std::find(recent, paints.end(), paint), paints.end());
        paints.push_back(paint);
    }
}

// The truck brings the first one at once.
TEST_F(MachinesTest, ATimerRunsUntilTheNextCarLeavesButNotForTheFirst) {
    // Scraps the waiting car, waits until it has left the car park, and tells whether the timer
    // shows up before the next car does. It uses EXPECT because ASSERT cannot return from a lambda
    // that yields a bool.
    const auto isTimed = [&] {
        EXPECT_TRUE(WaitForCar());
        EXPECT_TRUE(manager->SelectCar(*yard->carParkStation->GetNextCar()));
        manager->ScrapCar();
        EXPECT_TRUE(game.Until(20s, [&] { return !yard->carParkStation->GetNextCar(); }));
        const auto timer = [&] { return game.Shows("Lot0/TimerCanvas"); };
        // The result is not needed: if neither happens in time, timer() is false anyway.
        game.Until(60s, [&] { return timer() || yard->carParkStation->GetNextCar(); });
        return timer();
    };
    // The calls are not interchangeable, since each one uses up a car: the first goes with the
    // yard's first car, the second with its successor.
    EXPECT_FALSE(isTimed());
    EXPECT_TRUE(isTimed());
}

TEST_F(MachinesTest, TheOrderedCarComesOnce) {
    const Ref<Car> taxi = yard->vehicles[6];
    manager->SetNextCar(taxi);
    ASSERT_TRUE(WaitForCar());
    ASSERT_TRUE(manager->SelectCar(*yard->carParkStation->GetNextCar()));
    manager->ScrapCar();
    ASSERT_TRUE(game.Until(20s, [&] { return !yard->carParkStation->GetNextCar(); }));
    // The car that came first is scrapped without a look at its kind. The order has to show in the
    // one after it.
    ASSERT_TRUE(game.Until(60s, [&] { return yard->carParkStation->GetNextCar() != nullptr; }));
    EXPECT_EQ(yard->carParkStation->GetNextCar()->index, 6);
    // The wish is used up by the delivery, so it cannot bring the same car again.
    EXPECT_FALSE(manager->NextCar());
}
