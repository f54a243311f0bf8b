#include "engine/input/Input.h"
#include "idle/experiments/IdleTemplateExperimentManager.h"
#include "monetisation/adverts/TemplateAdvertManager.h"
#include "tests/idle/AdvertGame.h"

#include <algorithm>

using namespace Harness;
using Template::AdvertServedReason;

namespace {

// A game with a network that has an interstitial soon after it was asked for one.
class GameAdverts : public testing::Test {
protected:
    GameAdverts() {
        game.Quit();
        StartWithAdverts(game, network);
    }

    // How often the network was asked for an interstitial.
    int Load() {
        const Scripted::Told calls = network->Take();
        const auto count = std::ranges::count(calls, "loadInterstitial");
        if (count > 0)
            network->onInterstitialAdReadyEvent();
        return static_cast<int>(count);
    }
    // How many seconds pass until one is shown; -1: none is in five minutes.
    int WaitForInterstitial() {
        for (int second = 0; second <= 300; ++second) {
            Load();
            game.Step();
            if (game->ShowInterstitial(AdvertServedReason::Upgrade, [this] { ++closed; }))
                return second;
            game.Step(0.95);
        }
        return -1;
    }
    void Close() {
        network->onInterstitialAdClosedEvent();
        game.Run(0.3);
    }

    EconomyGame game;
    std::shared_ptr<Scripted::Network> network = std::make_shared<Scripted::Network>();
    int closed = 0;
};

}  // namespace

TEST_F(GameAdverts, AnInterstitialIsShownWhenItIsDue) {
    const struct {
        const char *interval, *blockTime, *firstBlockTime;
        int first, next;  // in seconds after the start, and after the one before
    } cases[] = {
        {"120", "60", "150", 151, 121},
        {"120", "0", "0", 121, 121},
        {"30", "60", "0", 61, 31},
        {"0", "60", "0", -1, -1},
    };
    for (const auto& one : cases) {
        SCOPED_TRACE(one.interval);
        closed = 0;
        game.Quit();
        game.Write([](Engine::Store& store) { store.DeleteAll(); });
        StartWithAdverts(game, network);
        game->GetExperimentManager()->AdvertInterval->Set(one.interval);
        game->GetExperimentManager()->AdvertBlockTime->Set(one.blockTime);
        game->GetExperimentManager()->FirstSessionAdvertBlockTime->Set(one.firstBlockTime);
        EXPECT_NEAR(WaitForInterstitial(), one.first, 1);
        if (one.first < 0)
            continue;
        EXPECT_TRUE(game->Busy());
        EXPECT_TRUE(game->SoundMuted());
        Close();
        EXPECT_EQ(closed, 1);
        EXPECT_FALSE(game->Busy());
        EXPECT_FALSE(game->SoundMuted());
        EXPECT_NEAR(WaitForInterstitial(), one.next, 1);
        Close();
    }
}

TEST_F(GameAdverts, WhatTheNetworkDoesNotHaveIsAskedForAgain) {
    network->Take();
    network->onInterstitialAdLoadFailedEvent({"no fill"});
    game.Run(21.0);
    network->onInterstitialAdLoadFailedEvent({"no fill"});
    game.Run(10.0);
    const Scripted::Told calls = network->Take();
    EXPECT_EQ(std::ranges::count(calls, "loadInterstitial"), 2);
    EXPECT_EQ(std::ranges::count(calls, "loadBanner bottom DefaultBanner"), 0)
        << "the game has no place for it";

    // Switched off from afar.
    network->onInterstitialAdLoadFailedEvent({"no fill"});
    game->GetExperimentManager()->AdvertsDisabled->Set("yes");
    game.Run(30.0);
    EXPECT_EQ(network->Take(), Scripted::Told());
    game.TakeFaults();
}

TEST(DebugAdverts, ComeAndGoAsRealOnesDo) {
    EconomyGame game;
    game.Quit();
    game.Begin();
    game.Runtime().Keep<EconomyChoices>().showsDebugAdverts = true;
    game.WaitUntilSetUp();
    game->GetExperimentManager()->BypassRewardedVideos->Set("no");
    std::vector<bool> availability;
    game->VideoRewardAvailabilityHasChanged.Add([&](bool available) { availability.push_back(available); });
    std::string told;
    const auto show = [&] {
        return game->ShowVideoReward(
            AdvertServedReason::Offline, [&] { told += "watched "; }, [&] { told += "cancelled "; }, {},
            "level_up");
    };
    const auto now = [&] { return game.Runtime().GetClock().RealTime(); };

    const double start = now();
    EXPECT_FALSE(show()) << "too soon";
    ASSERT_TRUE(game.Until(Seconds(60.0), [&] { return game->CanShowVideoReward("level_up"); }));
    EXPECT_GE(now() - start, 24.0);
    game.Run(0.1);
    EXPECT_EQ(availability, std::vector{true});

    ASSERT_TRUE(show());
    game.Run(1.0);
    EXPECT_EQ(game.Read("BusyCanvas/Message"), "VideoReward\n\"level_up\"");
    EXPECT_TRUE(game->SoundMuted());
    game.Run(1.0);
    EXPECT_EQ(told, "watched ");
    EXPECT_FALSE(game->Busy());
    EXPECT_FALSE(game->SoundMuted());
    EXPECT_EQ(game->GetAdvertManager()->DailyVideoRewardCount(), (std::map<int, int>{{0, 1}}));

    ASSERT_TRUE(game.Until(Seconds(60.0), [&] { return show(); }));
    game.Runtime().GetInput().Happen({.kind = Engine::InputEvent::Kind::KeyDown, .key = Engine::Key::Escape});
    game.Run(0.2);
    EXPECT_EQ(told, "watched cancelled ");
    EXPECT_EQ(availability, (std::vector{true, false, true, false}));
}
