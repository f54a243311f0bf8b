/*
 * Checks which events reach the two outside services, one for analytics and one for attribution.
 * Both are scripted: they write down what they are told, and Take returns that list and empties
 * it, so a test clears it before the part it wants to see. The game is started whole and reports
 * through its own manager. Where neither service shows an event, the test reads it from the log
 * instead.
 */
#include "core/logging/DebugLogging.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"
#include "tests/harness/TestGame.h"
#include "tests/monetisation/ScriptedServices.h"
#include "yard/game/GameIdleTemplateInitialiser.h"

#include <gtest/gtest.h>

#include <thread>

using namespace Corvane;
using namespace Harness;
using namespace std::chrono_literals;
using Scripted::Told;
using Template::TemplateAnalyticsManager;

namespace {

// The whole game with both analytics services.
struct ReportingGame : TestGame {
    ReportingGame() { Begin(); }
    // The services are put in place before the game takes its first step here, so that the
    // initialiser finds them. The manager may come later than the initialiser, so the wait is for
    // both.
    void Begin() {
        Runtime().Keep<OutsideServices>().analytics = analytics;
        Runtime().Keep<OutsideServices>().attribution = attribution;
        EXPECT_TRUE(Until(5s, [&] { return Initialiser() && Initialiser()->GetAnalyticsManager(); }));
    }
    Game::GameIdleTemplateInitialiser* Initialiser() {
        return Engine::FindComponent<Game::GameIdleTemplateInitialiser>();
    }
    // Usable only after Begin has seen the manager, as nothing is checked for null here.
    TemplateAnalyticsManager& Reports() { return *Initialiser()->GetAnalyticsManager(); }

    // Shared with the game, so the test reads what the game has written. Both exist before the
    // constructor calls Begin.
    std::shared_ptr<Scripted::Analytics> analytics = std::make_shared<Scripted::Analytics>();
    std::shared_ptr<Scripted::Attribution> attribution = std::make_shared<Scripted::Attribution>();
};

// Records all events, including those that no service supports.
class EventLog : public Engine::LogHandler {
public:
    void LogFormat(Engine::LogLevel, const Engine::Object*, std::string_view,
                   std::span<const std::string> arguments) override {
        // The message is the last of the arguments. Only what follows the prefix is kept, so
        // "LogCustomEvent: eventName: Design" is recorded as "Design".
        const std::string before = "LogCustomEvent: eventName: ";
        if (arguments.back().starts_with(before))
            events.push_back(arguments.back().substr(before.size()));
    }
    void LogException(const std::exception_ptr&, const Engine::Object*) override {}
    Told Take() { return std::exchange(events, {}); }

private:
    Told events;
};

}  // namespace

TEST(Analytics, AStartIsASessionAndSoIsALongAbsence) {
    ReportingGame game;
    const Told first = game.analytics->Take();
    ASSERT_GE(first.size(), 2u);
    EXPECT_EQ(first[0], "Initialize");
    // The number of the session, then the seconds of absence before it: 0 at a first start, 61 in
    // the second session below.
    EXPECT_EQ(first[1], "Session:1 0");
    EXPECT_EQ(game.analytics->customId, game.Initialiser()->DeviceId());
    EXPECT_EQ(game.attribution->customId, game.Initialiser()->DeviceId());
    EXPECT_TRUE(game.Reports().FirstSession());

    game.Run(1s);
    game.analytics->Take();
    // The limit lies between the two: 60 seconds away go on with the same session, 61 begin a new
    // one. As the first row opens none, the second row gets number 2.
    for (const auto& [away, expected] : {std::pair(60s, Told()), std::pair(61s, Told{"Session:2 61"})}) {
        game.Pause();
        game.LetPass(away);
        game.Resume();
        Told sessions = game.analytics->Take();
        std::erase_if(sessions, [](const std::string& event) { return !event.starts_with("Session"); });
        EXPECT_EQ(sessions, expected);
        game.Step();
    }
}

TEST(Analytics, EachServiceGetsWhatItUnderstands) {
    ReportingGame game;
    TemplateAnalyticsManager& reports = game.Reports();
    // A report, then what either service must receive from it; an empty list means nothing at all.
    // Upgrades and levels are counted from 0 in the game and from 1 in the reports, so level 0 is
    // sent as 1. A delay of 3.0 seconds is not worth a report, 3.5 is.
    const struct {
        std::function<void()> report;
        Told analytics, attribution;
    } cases[] = {
        {[&] {
             // Empty parts are left out, so no double colon appears.
             reports.LogDesignEvent({"", "A", "", "B"});
         },
         {"A:B"},
         {}},
        {[&] { reports.LogDesignEvent(2.5, {"Crane"}); }, {"Crane 2.5"}, {}},
        {[&] { reports.LogDesignEvent({""}); }, {}, {}},
        {[&] { reports.LogIdleUpgrade("Upgrade", "CraneRate", 0, 350.0); }, {"Upgrade:CraneRate:1 350"}, {}},
        {[&] { reports.LogIdleLevelUp(1, 10, 20, 30); },
         {"LevelUp:2 10", "LevelUpSoft:2 20", "LevelUpHard:2 30"},
         {}},
        {[&] {
             reports.LogResourceEvent(TemplateAnalyticsManager::Flow::Sink, "Upgrade", "Crane", 12.5,
                                      "SoftCurrency");
         },
         {"Sink 12.5 SoftCurrency Upgrade:Crane"},
         {}},
        {[&] { reports.LogProgressionStopGame(true, 7, "yard"); }, {"Complete game:yard 7"}, {}},
        {[&] { reports.LogMonetisationEvent("RV"); }, {}, {"RV"}},
        {[&] { reports.LogMonetisationEvent("RV", 3); }, {}, {"RV Data=3"}},
        {[&] { reports.LogDebugEvent("oh"); }, {"Error oh"}, {}},
        {[&] { reports.LogRequestAccepted(AdType::Banner); }, {"RequestAccepted:Banner:unknown"}, {}},
        {[&] { reports.LogRequestAccepted(AdType::Banner, true); }, {"RequestAccepted:Banner:True"}, {}},
        {[&] { reports.LogRewardedAdvertButtonDelay("offline", 3.0); }, {}, {}},
        {[&] { reports.LogRewardedAdvertButtonDelay("offline", 3.5); }, {"RV_Delayed:offline 3.5"}, {}},
        // Wrong types or missing values.
        {[&] {
             // The 5 is no text and is passed over, while the part after it still counts. The 2.0
             // does not reach the service either.
             reports.LogCustomEvent("Design", {{"0", "A"}, {"1", 5}, {"2", "B"}, {"Value", 2.0}});
         },
         {"A:B"},
         {}},
        {[&] {
             // A missing number ends the list, unlike a wrong type: "B" is not reached.
             reports.LogCustomEvent("Design", {{"0", "A"}, {"2", "B"}});
         },
         {"A"},
         {}},
        {[&] {
             // The gap after the first step cuts off the third, and a status in this spelling
             // becomes Undefined.
             reports.LogCustomEvent("Progression", {{"First", "a"}, {"Third", "c"}, {"Status", "fail"}});
         },
         {"Undefined a"},
         {}},
        {[&] {
             // An event of this kind is dropped as a whole when its values do not fit, and not
             // sent in part.
             reports.LogCustomEvent("Resource", {{"FlowType", "Sink"},
                                                 {"ItemType", "a"},
                                                 {"ItemID", "b"},
                                                 {"Amount", 1},
                                                 {"Currency", "c"}});
         },
         {},
         {}},
    };
    // Clears what the start has reported, which would otherwise be counted to the first case.
    game.analytics->Take();
    game.attribution->Take();
    for (const auto& [report, analytics, attribution] : cases) {
        report();
        EXPECT_EQ(game.analytics->Take(), analytics);
        // Both lists are compared in each case, so an event that goes to the wrong service is
        // noticed.
        EXPECT_EQ(game.attribution->Take(), attribution);
    }
    // A state that the manager does not know is an error and is not passed over in silence.
    EXPECT_THROW(reports.LogContinue(TemplateAnalyticsManager::ContinueState{5}, {}), Engine::NotImplemented);
}

TEST(Analytics, WhatIsLoggedWhileTheyAreOffComesLater) {
    ReportingGame game;
    game.analytics->Take();
    game.Reports().Deactivate();
    game.Reports().LogDesignEvent({"A"});
    game.Reports().LogDesignEvent({"B"});
    // Only the switch itself gets through; A and B are held back. They follow once the manager is
    // active again, in their order and before C.
    EXPECT_EQ(game.analytics->Take(), Told{"SetEnabledEventSubmission false"});
    EXPECT_FALSE(game.attribution->isTracking);
    game.Reports().Activate();
    game.Reports().LogDesignEvent({"C"});
    EXPECT_EQ(game.analytics->Take(), (Told{"SetEnabledEventSubmission true", "A", "B", "C"}));
}

TEST(Analytics, WatchedAdvertsAreMilestones) {
    ReportingGame game;
    // Returns what the last of these adverts caused. Taking the list in each round throws away the
    // events of the earlier ones.
    const auto watch = [&](AdType type, int times) {
        Told last;
        for (int time = 0; time < times; ++time) {
            game.Reports().LogAdvertServed(type, Template::AdvertServedReason::Offline);
            last = game.attribution->Take();
        }
        return last;
    };
    game.attribution->Take();
    // The count goes on from call to call: the milestones come with advert 1 and advert 5, which
    // is 1 + 1 + 3, and advert 2 has none. Interstitials are counted apart from these and reach
    // their own milestone with the twentieth.
    EXPECT_EQ(watch(AdType::VideoReward, 1), (Told{"RV", "RV_x1", "RV_24"}));
    EXPECT_EQ(watch(AdType::VideoReward, 1), (Told{"RV", "RV_24"}));
    EXPECT_EQ(watch(AdType::VideoReward, 3), (Told{"RV", "RV_x5", "RV_24"}));
    EXPECT_EQ(watch(AdType::Interstitial, 20), (Told{"FS", "FS_x20", "FS_24"}));
    EXPECT_EQ(watch(AdType::Banner, 1), Told());
    game.Reports().LogAdvertServed(AdType::VideoReward, {}, Template::AdvertServedStatus::Cancelled);
    EXPECT_EQ(game.attribution->Take(), Told());
    // More than a day later the event that ends in 24 no longer comes, and the 21st interstitial
    // is no milestone.
    game.LetPass(25h);
    game.Step();
    game.attribution->Take();
    EXPECT_EQ(watch(AdType::Interstitial, 1), Told{"FS"});
}

TEST(Analytics, ARequestIsTimedFromItsFirstAttempt) {
    ReportingGame game;
    const auto log = std::make_shared<EventLog>();
    // Returns the handler that was in use, which is put back at the end so that later tests do not
    // log into this one.
    const auto console = DebugLogging::EmbedHandler(log);
    DebugLogging::EnableCategory("Corvane.Analytics.AnalyticsManager", Engine::LogLevel::Log);
    TemplateAnalyticsManager& reports = game.Reports();

    // Loaded without a request. This must not start a clock: the banner further down still gets
    // its warning instead of a time.
    reports.LogAdvertLoaded(AdType::Banner);
    reports.LogAdvertRequested(AdType::Interstitial);
    game.Run(1s);
    reports.LogAdvertRequestFailed(AdType::Interstitial, "no fill");
    // The second attempt comes one second after the first and must not reset the time. Counted
    // from the first it is 2000 milliseconds at the load, from the second it would be 1000.
    reports.LogAdvertRequested(AdType::Interstitial);
    game.Run(1s);
    log->Take();
    reports.LogAdvertLoaded(AdType::Interstitial);
    EXPECT_EQ(log->Take(), (Told{"cv_ad_interstitial_loaded EventData: {{time_taken, 2000}}",
                                 "Design EventData: {{0, FS_Loaded}, {1, 2000}}"}));
    reports.LogAdvertLoaded(AdType::Banner);
    // No game time has passed since the load, so the time is 2000 again.
    reports.LogAdvertServed(AdType::Interstitial, {}, Template::AdvertServedStatus::Cancelled);
    EXPECT_EQ(log->Take(), (Told{"cv_ad_banner_loaded EventData: {{warning, Advert was not requested}}",
                                 "cv_ad_interstitial_closed EventData: {{time_taken, 2000}}",
                                 "cv_full_screen_ad_served"}));
    DebugLogging::EmbedHandler(console);
}

TEST(Analytics, LinksLeadIntoTheGameFromAnyThread) {
    ReportingGame game;
    game.analytics->Take();
    // The services may call from a thread of their own. It is joined before the checks, so what is
    // still open is the way into the game's thread, which the links take when the game runs next.
    std::thread([&] {
        game.attribution->deferredLink("");
        game.attribution->deferredLink("elsewhere://open");
        // An empty link and one with another scheme are passed over without a word, but the bare
        // scheme is a fault. Capitals in the scheme make no difference.
        game.attribution->deferredLink("cvyard");
        game.attribution->deferredLink("CVYARD://open");
        // The second value is added as the parameter _p. Its "&" is encoded as %26, or it would
        // begin another parameter.
        game.attribution->resolvedLink({"cvyard://open?a=1", "b&c", false});
    }).join();
    EXPECT_EQ(game.analytics->Take(), Told());
    game.Run(100ms);
    Told links = game.analytics->Take();
    std::erase_if(links, [](const std::string& event) { return !event.starts_with("DeepLink"); });
    EXPECT_EQ(links, (Told{"DeepLink:CVYARD://open:True", "DeepLink:cvyard://open?a=1&_p=b%26c:True"}));
    EXPECT_EQ(game.TakeFaults(), Told{"\"cvyard\" is not a link"});

    // An action that fails whenever it is called. It is registered by address, so it has to live
    // as long as links are reported to it.
    struct {
        void Open(const std::string&, bool) { throw Engine::InvalidOperation("The gate is stuck"); }
    } gate;
    auto& initialiser = *Engine::FindComponent<Template::BaseTemplateInitialiser>();
    initialiser.RegisterDeepLinkAction(&gate, &decltype(gate)::Open);  // which tells it the earlier ones
    EXPECT_EQ(game.TakeFaults(), Told{"The gate is stuck"});
    game.Run(2s);
    // An action that threw stays registered and hears of the next link too. Its exception becomes
    // a fault of the game and does not reach the caller.
    initialiser.RegisterDeepLink("cvyard://again");
    EXPECT_EQ(game.TakeFaults(), Told{"The gate is stuck"});
}
