/*
 * Lets a default particle burst play out, then replays it with time stopped and doubled.
 */
#include "engine/drawing/ParticleSystem.h"
#include "engine/objects/Objects.h"
#include "tests/harness/BareEngine.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(ParticleSystem, ABurstEndsByItselfInScaledTime) {
    Harness::BareEngine game;
    ParticleSystem& coins = CreateObject("Coins").Add<ParticleSystem>();
    game.Run(0.3);
    EXPECT_EQ(coins.Particles().size(), 12u);
    EXPECT_GT(coins.LocalBounds().centre.y, 0.2f);  // they fly up
    game.Run(1.9);
    EXPECT_FALSE(coins.IsPlaying());

    game->GetClock().SetTimeScale(0.0f);
    game.Run(0.1);
    coins.Play();
    game.Run(5.0);
    EXPECT_TRUE(coins.IsPlaying());  // time is stopped
    game->GetClock().SetTimeScale(2.0f);
    // At double speed, 1.2 s are 2.4 s of scaled time, more than the 0.3 + 1.9 = 2.2 s given to
    // the first burst.
    game.Run(1.2);
    EXPECT_FALSE(coins.IsPlaying());
}
