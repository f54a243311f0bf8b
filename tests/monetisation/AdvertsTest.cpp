/*
 * Checks how an advert manager carries requests, displays and rewards between a game and an advert
 * network. NetworkAdverts joins the manager to a real platform class, which talks to a scripted
 * network whose events the tests fire by hand. Two logs are then compared: what the callbacks told
 * the game, and which calls reached the network. Requests are accepted only after activation and
 * consent, which GetReady goes through in that order. Network events take effect in a later frame,
 * so a Step has to come between an event and the expectation about it.
 */
#include "data/storage/SaveGameManager.h"
#include "engine/system/Store.h"
#include "monetisation/adverts/AdvertManager.h"
#include "monetisation/adverts/IronSourceAdvertPlatform.h"
#include "tests/data/DataGame.h"
#include "tests/monetisation/ScriptedServices.h"

using namespace Corvane;
using Scripted::Told;

namespace {

class NetworkAdverts : public AdvertManager {
public:
    std::string appKey = "key";

protected:
    // The network is looked up at each activation, so a test can replace or remove it beforehand.
    // The manager owns the platform only once this returns, after Initialise has been called; the
    // result reaches it through onActivated in a later frame.
    std::unique_ptr<IAdvertPlatform> ActivatePlatform(std::function<void(bool)> onActivated) override {
        auto platform = std::make_unique<IronSourceAdvertPlatform>(OutsideServices::Instance().adverts);
        platform->Initialise(*this, appKey, "", "", "", "", std::move(onActivated));
        return platform;
    }
    void DeactivatePlatform(IAdvertPlatform&) override {}

private:
    FIELDS(AdvertManager)
};

// An advert manager with a simulated network, ready for requests.
class Adverts : public DataGame {
protected:
    Adverts() : DataGame([](Classes& classes) { classes.Add<NetworkAdverts>("Test.NetworkAdverts"); }) {
        Begin();
    }
    void Begin() {
        OutsideServices::Instance().adverts = network;
        manager = &Acquire<NetworkAdverts, SaveGameManager>();
    }
    // The Step lets the activation answer arrive, without which consent cannot be given. Taking
    // the network's log at the end drops the calls made so far, so a test's expected list starts
    // with its own first request.
    void GetReady() {
        ASSERT_TRUE(manager->Activate());
        Step();
        manager->UpdateConsent(true, true);
        ASSERT_TRUE(manager->Ready());
        network->Take();
    }
    void LoadVideo() {
        // Cleared directly, without an event, so that the request starts with no video and the one
        // that follows is announced by the network.
        network->hasVideo = false;
        ASSERT_TRUE(manager->RequestAdvert(AdType::VideoReward));
        network->SetVideoAvailable(true);
        Step();
        ASSERT_TRUE(manager->HasAdvert(AdType::VideoReward));
    }
    // Records the result of the display.
    bool Display(AdType type, const std::string& placement = "") {
        // The inner lambda copies the text, because the parameter is gone by the time the callback
        // runs.
        const auto tell = [this](std::string what) { return [this, what] { told.push_back(what); }; };
        return manager->DisplayAdvert(
            type, tell("watched"), tell("cancelled"),
            [this](const std::string& error) { told.push_back("failed: " + error); },
            [this](const std::string& name, double amount) {
                told.push_back(fmt::format("{} {}", amount, name));
            },
            placement);
    }
    Told Take() { return std::exchange(told, {}); }

    std::shared_ptr<Scripted::Network> network = std::make_shared<Scripted::Network>();
    NetworkAdverts* manager = nullptr;
    Told told;
};

}  // namespace

TEST_F(Adverts, AVideoIsWatchedOnlyWithItsReward) {
    GetReady();
    Scripted::Network& events = *network;
    const auto reward = [&] { events.onRewardedVideoAdRewardedEvent({"placement", "coins", 5}); };
    const auto close = [&] { events.onRewardedVideoAdClosedEvent(); };
    const auto fail = [&] { events.onRewardedVideoAdShowFailedEvent({"no network"}); };
    const auto wait = [&] { Step(3); };
    // Reward and close may come in either order, and the close alone does not decide: a reward in
    // the same frame still counts, while one that comes three frames later finds the video already
    // cancelled. Whatever the order or repetition, a display ends in exactly one of "watched",
    // "cancelled" or "failed", with the reward told before "watched".
    const struct {
        const char* name;
        std::vector<std::function<void()>> script;
        Told told;
    } cases[] = {
        {"rewarded, then closed", {reward, wait, close}, {"5 coins", "watched"}},
        {"closed, and rewarded in the same frame", {close, reward}, {"5 coins", "watched"}},
        {"closed too early", {close}, {"cancelled"}},
        {"rewarded after its end", {close, wait, reward}, {"cancelled"}},
        {"closed twice", {reward, close, close, wait, close}, {"5 coins", "watched"}},
        {"not shown", {fail}, {"failed: no network"}},
        {"not shown, but closed", {fail, close, wait, reward}, {"failed: no network"}},
        {"withdrawn while it plays",
         {[&] { events.SetVideoAvailable(false); }, reward, close},
         {"5 coins", "watched"}},
    };
    for (const auto& [name, script, expected] : cases) {
        // Each case needs a new video, since displaying one uses it up. The four frames after the
        // script leave time for a late or second answer to show itself.
        LoadVideo();
        ASSERT_TRUE(Display(AdType::VideoReward)) << name;
        EXPECT_FALSE(manager->HasAdvert(AdType::VideoReward)) << name;
        for (const auto& step : script)
            step();
        Step(4);
        EXPECT_EQ(Take(), expected) << name;
        EXPECT_FALSE(manager->DisplayingAdvert(AdType::VideoReward)) << name;
    }
}

TEST_F(Adverts, AnInterstitialIsLoadedOnRequestAndAlwaysWatched) {
    GetReady();
    Told answers;
    const auto request = [&] {
        return manager->RequestAdvert(
            AdType::Interstitial, [&] { answers.push_back("loaded"); },
            [&](const std::string& error) { answers.push_back(error); });
    };
    EXPECT_TRUE(request());
    EXPECT_FALSE(request()) << "one at a time";
    EXPECT_EQ(manager->RequestCount(), 1);
    network->onInterstitialAdLoadFailedEvent({"no fill"});
    Step();
    EXPECT_EQ(manager->RequestCount(), 0);
    EXPECT_TRUE(request());
    network->onInterstitialAdReadyEvent();
    network->onInterstitialAdReadyEvent();  // an unexpected event
    Step();
    EXPECT_EQ(answers, (Told{"no fill", "loaded"}));
    EXPECT_FALSE(request()) << "there is one";

    EXPECT_TRUE(Display(AdType::Interstitial, "level"));
    EXPECT_FALSE(Display(AdType::Interstitial));
    network->onInterstitialAdClosedEvent();
    Step(2);
    EXPECT_EQ(Take(), Told{"watched"});
    // Four requests were made but only two loads appear: those refused while one was loading or
    // loaded never reached the network. The refused second display left no trace either.
    EXPECT_EQ(network->Take(), (Told{"loadInterstitial", "loadInterstitial", "showInterstitial level"}));
}

TEST_F(Adverts, AVideoThatIsWithdrawnCannotBeShownUntilItIsBack) {
    GetReady();
    LoadVideo();
    Told availability;
    // Added after LoadVideo, so its "+" is not recorded. The repeated withdrawal gives one "-",
    // and the last "-" comes from the display itself, which takes the video.
    manager->AdvertHasBecomeAvailable.Add([&](AdType type, bool available) {
        availability.push_back(NameOf(type) + (available ? " +" : " -"));
    });
    network->SetVideoAvailable(false);
    network->SetVideoAvailable(false);
    Step();
    EXPECT_FALSE(Display(AdType::VideoReward));
    network->SetVideoAvailable(true);
    Step();
    EXPECT_TRUE(Display(AdType::VideoReward));
    Step();
    EXPECT_EQ(availability, (Told{"VideoReward -", "VideoReward +", "VideoReward -"}));
}

TEST_F(Adverts, ACappedPlacementTellsEachWhoWaitsWhenItIsFree) {
    GetReady();
    network->cappedPlacements = {"boost"};
    const auto tell = [this] { told.push_back("free"); };
    EXPECT_FALSE(manager->AdvertCapped(AdType::VideoReward));
    // A placement that is not capped does not keep the callback, so the two "free" entries below
    // both come from "boost".
    EXPECT_FALSE(manager->AdvertCapped(AdType::VideoReward, "offline", tell));
    EXPECT_TRUE(manager->AdvertCapped(AdType::VideoReward, "boost", tell));
    EXPECT_TRUE(manager->AdvertCapped(AdType::VideoReward, "boost", tell));
    Step(3);
    EXPECT_EQ(Take(), Told());
    network->cappedPlacements.clear();
    Step(2);
    EXPECT_EQ(Take(), (Told{"free", "free"}));
    // Once nobody is waiting, the network is no longer asked in each frame.
    network->capChecks = 0;
    Step(3);
    EXPECT_EQ(network->capChecks, 0);
}

TEST_F(Adverts, TheBannerShowsItselfAndCanBeHidden) {
    GetReady();
    manager->RequestAdvert(AdType::Banner);
    network->onBannerAdLoadedEvent();
    Step();
    manager->HideBannerAdvert();
    manager->HideBannerAdvert();
    manager->HideBannerAdvert(false);
    manager->SetBannerPosition(BannerPosition::TopLeft);
    manager->SetBannerPosition(BannerPosition::Top);
    Step(2);
    // A banner needs no display call. Hiding it twice sends one hideBanner, and the two changes of
    // position lead to a single destroy and a load at the top.
    EXPECT_EQ(network->Take(), (Told{"loadBanner bottom DefaultBanner", "hideBanner", "displayBanner",
                                     "destroyBanner", "loadBanner top DefaultBanner"}));
}

TEST_F(Adverts, ABannerThatLoadsLateStaysHidden) {
    GetReady();
    manager->RequestAdvert(AdType::Banner);
    // Hiding is remembered while the banner still loads, so its arrival does not display it.
    manager->HideBannerAdvert();
    network->onBannerAdLoadedEvent();
    Step();
    EXPECT_EQ(network->Take(), (Told{"loadBanner bottom DefaultBanner", "hideBanner"}));
    manager->HideBannerAdvert(false);
    EXPECT_EQ(network->Take(), (Told{"displayBanner"}));
}

TEST_F(Adverts, NothingIsRequestedBeforeConsent) {
    told = {};
    EXPECT_TRUE(manager->Activate([this] { told.push_back("ready"); }, [this] { told.push_back("failed"); }));
    EXPECT_FALSE(manager->Activated()) << "it answers in a later frame";
    EXPECT_THROW(manager->GdprApplicable(), InvalidOperation);
    Step();
    EXPECT_TRUE(manager->Activated());
    EXPECT_FALSE(manager->RequestAdvert(AdType::Interstitial));
    EXPECT_EQ(Take(), Told());
    // Being activated was not enough for a request; "ready" comes only with this call, and without
    // another frame. With both arguments false the network is still told that consent is given.
    manager->UpdateConsent(false, false);  // only required in some regions
    EXPECT_EQ(Take(), Told{"ready"});
    EXPECT_EQ(network->Take(), (Told{"init key", "setConsent true"}));
    EXPECT_TRUE(manager->RequestAdvert(AdType::Interstitial));
}

TEST_F(Adverts, WithoutAKeyOrANetworkTheyFail) {
    const auto tell = [this] { told.push_back("failed"); };
    manager->appKey.clear();
    EXPECT_FALSE(manager->Activate({}, tell));
    EXPECT_THROW(manager->UpdateConsent(true, true), InvalidOperation);
    Step();
    EXPECT_TRUE(manager->Failed());
    EXPECT_EQ(Take(), Told{"failed"});
    EXPECT_FALSE(manager->RequestAdvert(AdType::Banner));

    network = nullptr;
    StartAgain();
    Begin();
    EXPECT_FALSE(manager->Activate({}, tell));
    Step();
    EXPECT_EQ(Take(), Told{"failed"});
}

TEST_F(Adverts, WhoIsDeactivatedHearsNoMoreOfThem) {
    GetReady();
    LoadVideo();
    Display(AdType::VideoReward);
    network->onRewardedVideoAdRewardedEvent({"", "coins", 5});
    network->onRewardedVideoAdClosedEvent();
    // Both events are in, but their result is still pending as no Step has followed. The second
    // Acquire drops it: no callback runs and the completion time stays 0.
    Acquire<NetworkAdverts, SaveGameManager>();  // a second activation
    Step(5);
    EXPECT_EQ(Take(), Told());
    EXPECT_EQ(manager->VideoRewardCompleteTime(), 0.0);
}

TEST_F(Adverts, WhoIsDeactivatedDuringTheirStartHearsNothingOfIt) {
    const auto tell = [this] { told.push_back("ready"); };
    manager->Activate(tell);
    manager->Activate(tell);
    manager->RegisterActivatedAction(tell);
    Acquire<NetworkAdverts, SaveGameManager>();
    // The start itself outlives those who asked for it: the manager becomes activated and ready,
    // while the three actions given before are not called.
    EXPECT_TRUE(manager->Activated()) << "for the next ones";
    manager->UpdateConsent(true, true);
    EXPECT_TRUE(manager->Ready());
    EXPECT_EQ(Take(), Told());
}

TEST_F(Adverts, TheWatchedVideosOfAWeekAreKept) {
    const auto watch = [this] {
        LoadVideo();
        Display(AdType::VideoReward);
        network->onRewardedVideoAdRewardedEvent({"", "coins", 5});
        network->onRewardedVideoAdClosedEvent();
        Step(3);
        EXPECT_EQ(Take(), (Told{"5 coins", "watched"}));
    };
    const auto letPass = [this](int hours) {
        time->Advance(hours * 3600.0);
        Step();
    };
    GetReady();
    EXPECT_EQ(manager->TimeSinceVideoRewardComplete(), BaseManager::RealEpochSeconds());
    watch();
    watch();
    letPass(30);
    watch();
    // The key is the age in whole days: 30 hours after the first two videos they fall under 1, and
    // the third under 0.
    EXPECT_EQ(manager->DailyVideoRewardCount(), (std::map<int, int>{{0, 1}, {1, 2}}));
    game->GetStore().Flush();

    StartAgain();
    // The 30 hours are advanced again after the restart, before the manager is acquired, so that
    // the last video lies less than a minute back.
    time->Advance(30 * 3600.0);
    Begin();
    GetReady();
    EXPECT_EQ(manager->DailyVideoRewardCount(), (std::map<int, int>{{0, 1}, {1, 2}}));
    EXPECT_LT(manager->TimeSinceVideoRewardComplete(), 60.0);
    // After 144 more hours the third video is 6 days old. The first two are 174 hours old, more
    // than 7 days, and drop out of the count.
    letPass(24 * 6);
    watch();
    EXPECT_EQ(manager->DailyVideoRewardCount(), (std::map<int, int>{{0, 1}, {6, 1}}));

    // A stored list that cannot be parsed counts as empty and does not stop the manager from
    // starting.
    game->GetStore().SetString("AdvertManager_TrackingWindowList", "{nonsense");
    StartAgain();
    Begin();
    EXPECT_EQ(manager->DailyVideoRewardCount(), (std::map<int, int>()));
}
