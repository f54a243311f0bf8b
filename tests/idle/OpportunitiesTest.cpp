/*
 * Plays the economy through its offers of income multipliers and boosts, and checks what they pay,
 * when they end and what survives a restart. A recording game subscribes to four events of the
 * opportunity manager and keeps them as texts such as "timed_income_boost_0 taken"; the tests
 * drain that list and compare the price of a single product. The video variant starts the game
 * again with a scripted advert network, whose reports the test sends itself. A restart brings a
 * new manager, so its events are recorded only after subscribing again.
 */
#include "engine/sound/AudioListener.h"
#include "engine/system/Store.h"
#include "idle/menus/panels/TemplateUiManager.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"
#include "tests/idle/AdvertGame.h"

using Harness::EconomyGame;
using Template::IdleTemplateOpportunityManager;

namespace {

using Told = std::vector<std::string>;
using Opportunity = Template::MetaDataStorageIdleOpportunity;

// Records the offers of the economy. Like the shipped game, it needs no videos.
class OfferingGame : public EconomyGame {
public:
    explicit OfferingGame(const Tables& tables = {}) : EconomyGame(tables) { Listen(); }

    IdleTemplateOpportunityManager& Offers() const { return *Manager()->OpportunityManager(); }
    void Listen() {
        // The callbacks hold this object's address, so the game must stay where it is while the
        // manager lives.
        const auto tell = [this](const std::string& what) {
            return
                [this, what](const Opportunity& offer) { m_told.push_back(offer.Placement() + " " + what); };
        };
        Offers().OnOffer.Add(tell("offered"));
        Offers().OnOfferRevoked.Add(tell("revoked"));
        Offers().OnOfferActivated.Add(tell("taken"));
        Offers().OnComplete.Add(tell("over"));
    }
    // Steps by whole seconds. A part of a second counts as a full step, so 1.5 lets two seconds
    // pass.
    void RunLong(double seconds) {
        for (double passed = 0.0; passed < seconds; passed += 1.0)
            Step(1.0);
    }
    // Empties the record, so each check sees only what happened since the one before.
    Told Take() { return std::exchange(m_told, {}); }
    // Sells one product for real, so the balance changes with every call. The difference includes
    // the multipliers that are running.
    double Pay() const {  // for a single product
        const double before = Manager()->Currency();
        Manager()->ProcessProduct();
        return Manager()->Currency() - before;
    }

private:
    Told m_told;
};

// Headers without rows: no boost or reward is on offer, and the tests see the multipliers alone.
const EconomyGame::Tables NoBoosts{
    {"Boost Opportunities", "Type,Offer Duration,Duration,Lockout,Multiplier\n"},
    {"Reward Opportunities", "Type,Offer Duration,Duration,Lockout,Multiplier\n"}};

EconomyGame::Tables OneBoost() {
    // Adds to a copy. By its columns the offer stays open for 30 seconds, and the boost doubles
    // the income for 60 seconds.
    EconomyGame::Tables tables = NoBoosts;
    tables["Boost Opportunities"] += "Income,30,60,1200,2\n";
    return tables;
}

// A game with videos that the test controls.
class VideoGame : public OfferingGame {
public:
    VideoGame() : OfferingGame(NoBoosts) {
        // The base class has already started a game without these videos, which has to end before
        // the next one begins.
        Quit();
        StartWithVideos();
    }
    void StartWithVideos() {
        network->hasVideo = true;
        Harness::StartWithAdverts(*this, network);
        Listen();
        Run(1.0);
    }
    // The reward is reported before the closing, and a video left early is closed without any
    // reward. The half second afterwards lets the game act on the reports.
    void Watch(bool toItsEnd) {
        if (toItsEnd)
            network->onRewardedVideoAdRewardedEvent({"", "reward", 1});
        network->onRewardedVideoAdClosedEvent();
        Run(0.5);
    }
    std::shared_ptr<Scripted::Network> network = std::make_shared<Scripted::Network>();
};

}  // namespace

TEST(Opportunities, AnIncomeMultiplierIsTakenAndEnds) {
    OfferingGame game(NoBoosts);
    const double pay = game.Pay();
    ASSERT_TRUE(game.Offers().HasMultiplier());
    EXPECT_FALSE(game.Offers().MultiplierAccepted());
    EXPECT_TRUE(game.Offers().AcceptMultiplier());
    EXPECT_FALSE(game.Offers().AcceptMultiplier()) << "one tap too many";
    game.Run(0.2);
    EXPECT_EQ(game.Take(), (Told{"timed_income_boost_0 taken", "timed_income_boost_1 offered"}));
    EXPECT_EQ(game.Pay(), pay * 1.5);
    // After 0.2 + 178 seconds the multiplier still runs, and three seconds later it has ended,
    // which puts its length close to 180.
    game.RunLong(178);
    EXPECT_EQ(game.Pay(), pay * 1.5);
    game.RunLong(3);
    EXPECT_EQ(game.Pay(), pay);
    // The next offer runs out and is made again while the first multiplier lasts, and it is
    // withdrawn as soon as that one is over.
    EXPECT_EQ(game.Take(), (Told{"timed_income_boost_1 revoked", "timed_income_boost_1 offered",
                                 "timed_income_boost_0 over", "timed_income_boost_1 revoked"}));
}

TEST(Opportunities, TheNextMultiplierFollowsTheOneThatRuns) {
    OfferingGame game(NoBoosts);
    const double pay = game.Pay();
    game.Offers().AcceptMultiplier();
    game.RunLong(20);
    const int end = game.Offers().MultiplierEndTime();
    EXPECT_TRUE(game.Offers().AcceptMultiplier());
    game.Run(0.2);
    // The second multiplier goes behind the first: the end moves by its 120 seconds, while its
    // factor of 2 replaces the 1.5 at once.
    EXPECT_EQ(game.Offers().MultiplierEndTime(), end + 120);
    EXPECT_EQ(game.Pay(), pay * 2.0);
    // About 160 seconds of the first were left and 120 were added, so 290 seconds outlast both.
    game.RunLong(290);
    EXPECT_EQ(game.Pay(), pay);

    // The chain restarts with an offer instead of continuing with the first multiplier.
    game.Take();
    game.RunLong(1520);
    EXPECT_EQ(game.Take(), Told{"timed_income_boost_0 offered"});
    EXPECT_EQ(game.Pay(), pay);
}

TEST(Opportunities, AnOfferThatNobodyTakesRunsOut) {
    OfferingGame game(NoBoosts);
    // The offer lapses within 602 seconds. Nothing comes in the next 1190, and the new offer
    // follows in the 15 after those.
    game.RunLong(602);
    EXPECT_EQ(game.Take(), Told{"timed_income_boost_0 revoked"});
    EXPECT_FALSE(game.Offers().AcceptMultiplier());
    game.RunLong(1190);
    EXPECT_EQ(game.Take(), Told());
    game.RunLong(15);
    EXPECT_EQ(game.Take(), Told{"timed_income_boost_0 offered"});
}

TEST(Opportunities, ABoostAndAMultiplierCountTogether) {
    OfferingGame game(OneBoost());
    const double pay = game.Pay();
    ASSERT_TRUE(game.Offers().HasBoost());
    game.Offers().AcceptMultiplier();
    game.Run(0.2);
    game.Offers().AcceptBoost();
    game.Run(0.2);
    // 1.5 from the multiplier times 2 from the boost. The boost's 60 seconds are over after 62,
    // while the multiplier goes on.
    EXPECT_EQ(game.Pay(), pay * 3.0);
    EXPECT_EQ(game.Offers().XpMultiplier(), 1);
    game.RunLong(62);
    EXPECT_EQ(game.Pay(), pay * 1.5);
}

TEST(Opportunities, AMultiplierRunsOnAcrossARestart) {
    OfferingGame game(OneBoost());
    const double pay = game.Pay();
    game.Offers().AcceptMultiplier();
    game.Run(0.2);
    game.Offers().AcceptBoost();
    game.Run(0.2);
    // The multiplier keeps its end through a restart and the time away counts: 60 and then 120
    // seconds use up its length of about 180.
    game.RestartAfter(60);
    EXPECT_EQ(game.Pay(), pay * 1.5) << "without the boost";
    game.RestartAfter(120);
    EXPECT_EQ(game.Pay(), pay);
}

TEST(Opportunities, AnOpenOfferIsShownAgainAfterARestart) {
    OfferingGame game(NoBoosts);
    game.Quit();
    game.LetPass(Harness::Seconds(60.0));
    game.Begin();
    // The offer is announced while the game is still being set up, so the test subscribes as soon
    // as the manager exists and only then waits for the rest.
    while (!game.Manager() || !game->OpportunityManager())
        game.Step();
    game.Listen();
    game.WaitUntilSetUp();
    EXPECT_EQ(game.Take(), Told{"timed_income_boost_0 offered"});
    // The 60 seconds away count towards the offer's time, so 545 more are enough where an
    // undisturbed offer takes about 600.
    game.RunLong(545);
    EXPECT_EQ(game.Take(), Told{"timed_income_boost_0 revoked"});
}

TEST(Opportunities, NothingWaitsForAClockThatWasSetBack) {
    constexpr double Day = 86400.0;
    OfferingGame game(NoBoosts);
    const double pay = game.Pay();
    game.RestartAfter(2 * Day);
    game.RunLong(61);
    game.Offers().AcceptMultiplier();
    game.Run(0.2);
    ASSERT_EQ(game.Pay(), pay * 1.5);
    // The stored end now lies more than a day ahead. The multiplier is dropped instead of running
    // all that time, and a fresh offer comes within 61 seconds.
    game.RestartAfter(-Day);
    EXPECT_EQ(game.Pay(), pay);
    game.Listen();
    game.RunLong(61);
    EXPECT_EQ(game.Take(), Told{"timed_income_boost_0 offered"});
}

TEST(Opportunities, OneVideoPaysForOneOffer) {
    VideoGame game;
    ASSERT_TRUE(game.Offers().HasMultiplier());
    game.Take();
    ASSERT_TRUE(game.Offers().AcceptMultiplier());
    // The first call has only started the video, and another one is refused while it is under way.
    EXPECT_FALSE(game.Offers().AcceptMultiplier());
    game.Run(1.0);
    EXPECT_TRUE(game->Busy());
    EXPECT_TRUE(game->SoundMuted());
    game.Watch(false);
    EXPECT_FALSE(game->Busy());
    EXPECT_FALSE(game->SoundMuted());
    EXPECT_FALSE(game.Offers().MultiplierAccepted());

    EXPECT_FALSE(game.Offers().AcceptMultiplier()) << "there was no other video at once";

    game.RunLong(1900);
    ASSERT_TRUE(game.Offers().AcceptMultiplier());
    game.Watch(true);
    EXPECT_TRUE(game.Offers().MultiplierAccepted());
    // The end time is the measure from here on: a second report for the same video, or one after a
    // restart, must not move it.
    const int end = game.Offers().MultiplierEndTime();
    game.Run(5.0);
    game.Watch(true);  // reported twice
    EXPECT_EQ(game.Offers().MultiplierEndTime(), end);
    game.TakeFaults();

    game.Quit();
    game.StartWithVideos();
    EXPECT_EQ(game.Offers().MultiplierEndTime(), end);
    game.Watch(true);
    EXPECT_EQ(game.Offers().MultiplierEndTime(), end);
    game.TakeFaults();
}

TEST(Opportunities, AVideoThatIsLeftWithTheGamePaysNothing) {
    VideoGame game;
    ASSERT_TRUE(game.Offers().AcceptMultiplier());
    // The video is still open when the game ends, so the report after the restart finds no offer
    // waiting for it.
    game.Quit();
    game.StartWithVideos();
    EXPECT_FALSE(game.Offers().MultiplierAccepted());
    game.Watch(true);
    EXPECT_FALSE(game.Offers().MultiplierAccepted());
    EXPECT_FALSE(game->Busy());
    game.TakeFaults();
}

TEST(BusyAndMute, ARestartLeavesNeitherBehind) {
    EconomyGame game;
    const auto volume = [] { return Corvane::AudioListener::Instance().volume; };
    game->SetSoundEnabled(false);
    // Both handles stay alive to the end of the test, longer than the game that gave them out, and
    // must not hold down the new one.
    const auto busy = game->SetBusy(true, "loc_loading_busy");
    const auto mute = game->MuteSound();
    EXPECT_EQ(volume(), 0.0f);
    EXPECT_TRUE(Engine::FindComponent<Template::TemplateUiManager>()->InputBlocked());
    const std::uint32_t before = game->InstanceId();
    game->RestartTemplate();
    // A changed instance id tells the new game from the old. The manager is tested first because
    // the game is reached through it.
    for (int frame = 0; frame < 200 && (!game.Manager() || game->InstanceId() == before || !game.IsSetUp());
         ++frame)
        game.Step();
    ASSERT_TRUE(game.IsSetUp());
    EXPECT_FALSE(game->Busy());
    EXPECT_FALSE(Engine::FindComponent<Template::TemplateUiManager>()->InputBlocked());
    EXPECT_EQ(volume(), 0.0f) << "the player has switched it off";
    game->SetSoundEnabled(true);
    EXPECT_EQ(volume(), 1.0f);

    // Each handle counts once, however often it is disposed.
    const auto first = game->MuteSound();
    auto second = game->MuteSound();
    first->Dispose();
    first->Dispose();
    // The new volume is only noted while the second handle still mutes, and it takes effect when
    // that handle goes.
    game->SetSoundVolume(0.3f);
    EXPECT_EQ(volume(), 0.0f);
    second = nullptr;
    EXPECT_EQ(volume(), 0.3f);
}
