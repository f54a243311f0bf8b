/*
 * Plays the game against an advert network whose answers the tests give themselves, and checks
 * when adverts are requested, shown and reported. The fixture GameAdverts restarts the game with a
 * scripted network and scripted analytics; a test then raises the network's events, lets game time
 * pass and reads with Take what the game has asked for since the last look. Load and
 * WaitForInterstitial play the network's side, so requests are answered while a test waits. The
 * last test does without the fixture and uses the debug adverts that the game shows by itself.
 */
#include "engine/input/Input.h"
#include "idle/experiments/IdleTemplateExperimentManager.h"
#include "idle/monetisation/TemplateAdvertManager.h"
#include "tests/idle/AdvertGame.h"

#include <algorithm>
#include <optional>

using namespace Harness;
using Template::AdvertServedReason;

namespace {

// A game with a network that has an interstitial soon after it was asked for one.
class GameAdverts : public testing::Test {
protected:
    GameAdverts() {
        // The game is closed and begun again because the services have to be in place before its
        // start is complete. UseAdverts therefore stands between Begin and WaitUntilSetUp.
        game.Quit();
        game.Begin();
        Corvane::OutsideServices::Instance().analytics = analytics;
        UseAdverts(game, network);
        game.WaitUntilSetUp();
    }

    // How often the network was asked for an interstitial.
    int Load() {
        // Take also empties the list, so a request is counted and answered once. Other calls in
        // the list are lost to the test as well.
        const Scripted::Told calls = network->Take();
        const auto count = std::ranges::count(calls, "loadInterstitial");
        if (count > 0)
            network->onInterstitialAdReadyEvent();
        return static_cast<int>(count);
    }
    // How many seconds pass until one is shown; -1: none is in five minutes.
    int WaitForInterstitial() {
        for (int second = 0; second <= 300; ++second) {
            // Answers requests in every round, so that a missing advert is not what delays the
            // interstitial; what remains is the game's own timing.
            Load();
            game.Step();
            // Tries once per round, a round being a step and 0.95 seconds, so about one second.
            // The callback counts closed adverts, which lets a test see that it ran exactly once.
            if (game->ShowInterstitial(AdvertServedReason::Upgrade, [this] { ++closed; }))
                return second;
            game.Step(0.95);
        }
        return -1;
    }
    void Close() {
        // The short run afterwards gives the game time to deal with the closing before a test
        // looks at the results.
        network->onInterstitialAdClosedEvent();
        game.Run(0.3);
    }

    EconomyGame game;
    std::shared_ptr<Scripted::Network> network = std::make_shared<Scripted::Network>();
    std::shared_ptr<Scripted::Analytics> analytics = std::make_shared<Scripted::Analytics>();
    int closed = 0;
};

}  // namespace

TEST_F(GameAdverts, AnInterstitialIsShownWhenItIsDue) {
    // The first advert waits for the longest of the three times, later ones for the interval
    // alone. With 120, 60 and 150 these are 150 and 120 seconds; with 30, 60 and 0 they are 60 and
    // 30. The advert comes at the next try, hence one more in the table. An interval of 0 turns
    // interstitials off.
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
        // An empty store makes each case a first session, without which the block time for first
        // sessions would not be tested.
        game.Write([](Engine::Store& store) { store.DeleteAll(); });
        StartWithAdverts(game, network);
        game->GetExperimentManager()->AdvertInterval->Set(one.interval);
        game->GetExperimentManager()->AdvertBlockTime->Set(one.blockTime);
        game->GetExperimentManager()->FirstSessionAdvertBlockTime->Set(one.firstBlockTime);
        EXPECT_NEAR(WaitForInterstitial(), one.first, 1);
        if (one.first < 0)
            continue;
        // The game stays busy and silent until the network reports that the advert is closed.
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
    // Discards the calls from the start, so that only repeated requests are counted.
    network->Take();
    network->onInterstitialAdLoadFailedEvent({"no fill"});
    game.Run(21.0);
    network->onInterstitialAdLoadFailedEvent({"no fill"});
    game.Run(10.0);
    const Scripted::Told calls = network->Take();
    // Two refusals within 31 seconds lead to two new requests: the game does not give up, nor does
    // it ask again in every frame.
    EXPECT_EQ(std::ranges::count(calls, "loadInterstitial"), 2);
    EXPECT_EQ(std::ranges::count(calls, "loadBanner bottom DefaultBanner"), 0)
        << "the game has no place for it";

    // Switched off from afar.
    network->onInterstitialAdLoadFailedEvent({"no fill"});
    // Set after another refusal, so a new request would be due. It has to be dropped, and no other
    // call may reach the network either.
    game->GetExperimentManager()->AdvertsDisabled->Set("yes");
    game.Run(30.0);
    EXPECT_EQ(network->Take(), Scripted::Told());
    game.TakeFaults();
}

// The start waits a moment for the adverts that it has asked for, and no longer.
TEST_F(GameAdverts, TheStartWaitsASecondForAdvertsAtMost) {
    network->hasVideo = true;
    // An answer after 0.4 seconds lets the start go on soon afterwards. The 60 seconds stand for a
    // network that does not answer in time, and the start then goes on after about one second.
    const struct {
        double answer;  // in seconds after the request
        double least, most;
    } cases[] = {{0.4, 0.4, 0.7}, {60.0, 0.9, 1.3}};
    for (const auto& one : cases) {
        SCOPED_TRACE(one.answer);
        game.Quit();
        network->Take();
        game.Begin();
        UseAdverts(game, network);
        const auto now = [&] { return game.Runtime().GetClock().RealTime(); };
        std::optional<double> requested;
        // The limit of ten seconds keeps the test from hanging if the start does not finish.
        while (!game.IsSetUp() && now() < 10.0) {
            game.Step();
            // Notes the time of the first request only, as the wait is measured from there.
            if (!requested && std::ranges::count(network->Take(), "loadInterstitial") > 0)
                requested = now();
            if (requested && now() >= *requested + one.answer)
                network->onInterstitialAdReadyEvent();
        }
        // Must stop the test here, because the lines below read the optional.
        ASSERT_TRUE(requested);
        EXPECT_GE(now() - *requested, one.least);
        EXPECT_LE(now() - *requested, one.most);
        game.TakeFaults();  // the network answers more often than it was asked
    }
}

TEST_F(GameAdverts, ButtonsHearWhenTheirVideoCanBeWatched) {
    std::vector<std::string> heard;
    game->OfflineEarningsAvailabilityHasChanged.Add(
        [&](bool available) { heard.push_back(available ? "offline +" : "offline -"); });
    game->LevelUpAvailabilityHasChanged.Add(
        [&](bool available) { heard.push_back(available ? "level +" : "level -"); });
    // The waiting time of this placement is counted from here, and the video comes five seconds
    // later.
    game->RegisterVideoRewardButton("offline_earnings");
    game.Run(5.0);
    analytics->Take();
    // The video is there for one placement and capped for the other, so only the first button may
    // hear of it.
    network->cappedPlacements = {"level_up"};
    network->SetVideoAvailable(true);
    game.Run(0.5);
    EXPECT_EQ(heard, std::vector<std::string>{"offline +"});
    const Scripted::Told reports = analytics->Take();
    // Compares just the beginning, since the fraction after "5." depends on the frames.
    EXPECT_EQ(
        std::ranges::count_if(
            reports, [](const auto& event) { return event.starts_with("RV_Delayed:offline_earnings 5."); }),
        1);

    // The network sends no event for this, yet the button hears of it within half a second.
    network->cappedPlacements.clear();
    game.Run(0.5);
    EXPECT_EQ(heard.back(), "level +");
    network->SetVideoAvailable(false);
    game.Run(0.5);
    EXPECT_EQ(heard, (std::vector<std::string>{"offline +", "level +", "level -", "offline -"}));
}

TEST(DebugAdverts, ComeAndGoAsRealOnesDo) {
    EconomyGame game;
    game.Quit();
    game.Begin();
    // Has to be chosen before the start is complete, like the network in the fixture.
    game.Runtime().Keep<EconomyChoices>().showsDebugAdverts = true;
    game.WaitUntilSetUp();
    // This build bypasses rewarded videos by default, and then there would be no video to watch or
    // cancel.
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
    // The debug adverts also take their time to load: the first one is not ready before 24 seconds
    // have passed.
    EXPECT_GE(now() - start, 24.0);
    game.Run(0.1);
    EXPECT_EQ(availability, std::vector{true});

    ASSERT_TRUE(show());
    // After one second the video is still on the screen, after two it is over and the reward has
    // been reported.
    game.Run(1.0);
    EXPECT_EQ(game.Read("BusyCanvas/Message"), "VideoReward\n\"level_up\"");
    EXPECT_TRUE(game->SoundMuted());
    game.Run(1.0);
    EXPECT_EQ(told, "watched ");
    EXPECT_FALSE(game->Busy());
    EXPECT_FALSE(game->SoundMuted());
    EXPECT_EQ(game->GetAdvertManager()->DailyVideoRewardCount(), (std::map<int, int>{{0, 1}}));

    // Calls show until it succeeds, so the second video is already running when Escape is pressed.
    ASSERT_TRUE(game.Until(Seconds(60.0), [&] { return show(); }));
    game.Runtime().GetInput().Happen({.kind = Engine::InputEvent::Kind::KeyDown, .key = Engine::Key::Escape});
    game.Run(0.2);
    EXPECT_EQ(told, "watched cancelled ");
    // Available, used up by the first video, available again, used up by the second. Cancelling
    // does not give the video back.
    EXPECT_EQ(availability, (std::vector{true, false, true, false}));
}
