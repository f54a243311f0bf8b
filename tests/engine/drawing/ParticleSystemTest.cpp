#include "engine/drawing/ParticleSystem.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(ParticleSystem, ABurstEndsByItselfInScaledTime) {
    Surroundings given;
    auto source = std::make_unique<SteppedTime>(1.8e9);
    SteppedTime& time = *source;
    given.time = std::move(source);
    given.headless = true;
    Runtime game(std::move(given));
    const auto run = [&](double seconds) {
        for (double passed = 0.0; passed < seconds; passed += 0.05) {
            time.Advance(0.05);
            game.Step();
        }
    };

    ParticleSystem& coins = CreateObject("Coins").Add<ParticleSystem>();
    run(0.3);
    EXPECT_EQ(coins.Particles().size(), 12u);
    EXPECT_GT(coins.LocalBounds().centre.y, 0.2f);  // they fly up
    run(1.9);
    EXPECT_FALSE(coins.IsPlaying());

    game.GetClock().SetTimeScale(0.0f);
    run(0.1);
    coins.Play();
    run(5.0);
    EXPECT_TRUE(coins.IsPlaying());  // its time stands still
    game.GetClock().SetTimeScale(2.0f);
    run(1.2);
    EXPECT_FALSE(coins.IsPlaying());
}
