#include "tests/yard/PlayedYard.h"

using namespace Game;
using namespace std::chrono_literals;

using YardPlay = PlayedYard;

TEST_F(YardPlay, ANewPlayerFindsOneCarAndEarnsWithIt) {
    EXPECT_EQ(yard->carParkStation->CountCars(), 1);
    EXPECT_EQ(manager->Currency(), 0.0);
    ASSERT_TRUE(manager->SelectCar(*yard->carParkStation->GetNextCar()));
    manager->ScrapCar();
    EXPECT_TRUE(game.Until(40s, [&] { return manager->Currency() == 100.0; }));

    // Cars do not come back, money does, with a little for the time between.
    Restart();
    EXPECT_NEAR(manager->Currency(), 100.0, 1.0);
    EXPECT_EQ(yard->carParkStation->CountCars(), 1);
}

TEST_F(YardPlay, WhatWasLeftInACarOnABreakerIsCreditedOnce) {
    const Ref<Car> car = Strip();
    const auto stored = [&] { return yard->rawWarehouse->CountItems("item_rubber"); };
    ASSERT_TRUE(game.Until(2min, [&] { return stored() == 2; }));
    const int left = car->RemainingPartsCount(*car->MaterialResources().front().material);

    Restart();
    EXPECT_EQ(stored(), 2 + left);
    EXPECT_FALSE(yard->breakers.front()->car);
    Restart();
    EXPECT_EQ(stored(), 2 + left);
}
