/*
 * Drives a running game through its economy manager and checks balances, upgrades, absences and
 * stored progress as exact numbers. Calls with an arrow go to the manager, calls with a dot to the
 * EconomyGame around it, which starts, stops, pauses and restarts it. Many tests change something,
 * restart after zero seconds and look again, so what they find then has come back out of the
 * store. The tests about killed games run the fatal part in PlayAndDie, and two tests use
 * KeptStore to begin many tries from the same files. Rewards are paid in two steps: an amount is
 * first deferred, then credited when the reward is released or at the next start.
 */
#include "engine/base/Text.h"
#include "idle/balancing/ProgressionRows.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"
#include "idle/monetisation/TemplateIapManager.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"
#include "tests/harness/Places.h"
#include "tests/harness/PlayAndDie.h"
#include "tests/idle/EconomyGame.h"
#include "tests/idle/LargeGame.h"

#include <climits>
#include <cmath>
#include <memory>
#include <set>
#include <utility>
#include <variant>

using namespace Harness;
using namespace std::chrono_literals;
using Template::IdleUpgrade;
using Reward = EconomyManager::Reward;

namespace {

constexpr double Hour = 3600.0;

// Records changes of a balance.
struct Changes {
    explicit Changes(Engine::Event<double, double>& event) {
        // The listener holds this pointer and is not removed again, so an instance must stay where
        // it is and live as long as the event can fire.
        event.Add([this](double old, double now) { heard.emplace_back(old, now); });
    }
    std::vector<std::pair<double, double>> heard;
};

// A copy of a closed game's store, for repeated tries.
class KeptStore {
public:
    // Copies the main file alone, so the game must have been closed: what still stood in the side
    // files of an open store would be missing from the copy.
    explicit KeptStore(const EconomyGame& game) : m_data(game.DataFolder()) {
        std::filesystem::copy(m_data / "progress", m_folder.Path());
    }
    void PutBack() const {
        // The side files go too, because a log left behind by a killed run could otherwise be
        // applied to the restored file. Removing a file that does not exist is no error, but
        // copying onto an existing one is, hence the removal comes first.
        for (const char* file : {"progress", "progress-wal", "progress-shm"})
            std::filesystem::remove(m_data / file);
        std::filesystem::copy(m_folder.Path() / "progress", m_data);
    }

private:
    TemporaryFolder m_folder;
    std::filesystem::path m_data;
};

}  // namespace

// ---- Earning and spending

TEST(Economy, AScrappedCarIsPaid) {
    EconomyGame game;
    Changes changes(game->CurrencyHasChanged);
    game->ProcessProduct();
    // The argument scales the payment: 200 arrive in a single change from 100 to 300, not as two
    // changes of 100.
    game->ProcessProduct(2);
    EXPECT_EQ(game->Currency(), 300.0);
    EXPECT_EQ(changes.heard, (std::vector<std::pair<double, double>>{{0.0, 100.0}, {100.0, 300.0}}));

    game.RestartAfter(0.0);
    EXPECT_EQ(game->Currency(), 300.0);
}

TEST(Economy, AnUpgradeMayCostAllThereIs) {
    EconomyGame game;
    game->SetCurrency(95.0);
    // The first level costs exactly 95, so this also covers the boundary where balance and price
    // are equal.
    ASSERT_TRUE(game->CanUpgrade(IdleUpgrade::Product, 0, 0));
    std::vector<double> balances;  // the new level is stored before the money is taken
    // Samples the value at the moment the balance changes. It is 100 at level 0 and 115 at level
    // 1, so a single 115 shows that there was one change and that the level had already risen by
    // then.
    game->CurrencyHasChanged.Add([&](double, double) { balances.push_back(game->ProductValue()); });
    game->Upgrade(IdleUpgrade::Product, 0, 0);
    EXPECT_EQ(game->Currency(), 0.0);
    EXPECT_EQ(balances, std::vector{115.0});

    game.RestartAfter(0.0);
    EXPECT_EQ(game->Currency(), 0.0);
    EXPECT_EQ(game->ProductLevel(), 1);
    EXPECT_EQ(game.Store().GetInt("IdleGameManager_Product_0_0"), 1);
}

TEST(Economy, WhatCannotBePaidChangesNothing) {
    EconomyGame game;
    // One less than the price of 95. The listeners are added after this call, so this change is
    // not among those counted at the end.
    game->SetCurrency(94.0);
    Changes changes(game->CurrencyHasChanged);
    game->UpgradeHasChangedLevel.Add([](IdleUpgrade, int, int) { ADD_FAILURE(); });
    EXPECT_FALSE(game->CanUpgrade(IdleUpgrade::Product, 0, 0));
    try {
        game->Upgrade(IdleUpgrade::Product, 0, 0);
        FAIL();
    } catch (const Engine::InvalidOperation& error) {
        EXPECT_STREQ(error.what(), "Insufficient currency to upgrade: Product: have: 94: require: 95");
    }
    game->SetCurrency(1e12);
    // Written straight into the store of the running game, and CanUpgrade takes notice without a
    // restart. With 1e12 at hand, money cannot be the reason for the refusal; the exception is
    // accordingly KeyNotFound and not the InvalidOperation of an empty purse.
    game.Store().SetInt("IdleGameManager_CraneRate_0_0", 10);  // the maximum
    EXPECT_FALSE(game->CanUpgrade(IdleUpgrade::CraneRate, 0, 0));
    EXPECT_THROW(game->Upgrade(IdleUpgrade::CraneRate, 0, 0), Engine::KeyNotFound);
    EXPECT_EQ(game->Currency(), 1e12);
    // The one change is SetCurrency(1e12); neither of the refused purchases may add another.
    EXPECT_EQ(changes.heard.size(), 1u);
}

TEST(Economy, EveryLevelOfEveryUpgradeCanBeBought) {
    EconomyGame game;
    for (const Engine::Enumeration::Entry& entry : Engine::NamesOf<IdleUpgrade>().Entries()) {
        const auto upgrade = static_cast<IdleUpgrade>(entry.value);
        if (upgrade == IdleUpgrade::ExtractorModifiers)  // has its own prices
            continue;
        SCOPED_TRACE(entry.name);
        int bought = 0;
        // Buys until CanUpgrade refuses. The 1e9 must outlast the prices of a whole upgrade, or
        // the loop would stop early for lack of money and the count below would be too small.
        for (game->SetCurrency(1e9); game->CanUpgrade(upgrade, 0, 0); ++bought)
            game->Upgrade(upgrade, 0, 0);
        // For these two capacities a fresh game can buy one level fewer than the maximum says.
        const bool isCrew =
            upgrade == IdleUpgrade::BreakerCapacity || upgrade == IdleUpgrade::ExtractorCapacity;
        EXPECT_EQ(bought, game->GetMaximumUpgradeLevel(upgrade) - (isCrew ? 1 : 0));
        // Nothing is left to buy, even when the same upgrade is named twice.
        EXPECT_EQ(game->GetUpgradeCount({upgrade, upgrade}, 0, 0), 0);
    }
    // The loop has left these three upgrades at their highest level, so these are the end values
    // of the tables.
    EXPECT_EQ(game->GetCapacity(IdleUpgrade::CarParkCapacity, 0, 0), 9);
    EXPECT_DOUBLE_EQ(game->GetRate(IdleUpgrade::CraneRate, 0, 0), 1.5);
    EXPECT_EQ(game->GetUpgradeLevelDisplayName(IdleUpgrade::DeliveryRate, 0, 0), "12s");
}

// ---- Absences. A scrapped car pays 100; a cycle takes 900 seconds.

TEST(Economy, AShortAbsenceIsPaidAtOnce) {
    EconomyGame game;
    // An absence this short must not open the dialog, so hearing the event at all is a failure.
    game->OfflineHasEnded.Add([](int, Reward) { ADD_FAILURE(); });
    game.PauseFor(90.0);
    // 90 of 900 seconds are a tenth of a cycle, so about 10. The division is done in float as the
    // exact comparison needs it: 0.1f is slightly more than 0.1, and a plain 10.0 would not be
    // equal.
    EXPECT_EQ(game->Currency(), 100.0 * (90.0f / 900.0f));
    // An empty pause and some seconds of play add nothing, so the 90 seconds are not paid a second
    // time.
    game.PauseFor(0.0);
    game.Run(5s);
    EXPECT_EQ(game->Currency(), 100.0 * (90.0f / 900.0f));
    EXPECT_EQ(game->DeferredCurrency(), 0.0);

    game.RestartAfter(0.0);
    EXPECT_EQ(game->Currency(), 100.0 * (90.0f / 900.0f));
    // Time away between two runs is paid like a pause within one, and is added to the balance that
    // was stored.
    game.RestartAfter(90.0);
    EXPECT_EQ(game->Currency(), 2.0 * 100.0 * (90.0f / 900.0f));
}

TEST(Economy, ALongAbsenceIsPaidUpToItsLimitWhenTheDialogCloses) {
    EconomyGame game;
    std::pair<int, Reward> heard;
    game->OfflineHasEnded.Add([&](int duration, Reward reward) { heard = {duration, reward}; });
    // Three hours are 10800 seconds, but 7200 are the limit. These make 8 cycles of 900 seconds,
    // and 8 times 100 is 800.
    game.PauseFor(3 * Hour);
    EXPECT_EQ(heard.first, 7200);
    EXPECT_EQ(heard.second->Amount(), 800.0);
    // Until the reward is released, the amount stands in the deferred currency and not in the
    // balance.
    EXPECT_EQ(game->Currency(), 0.0);
    EXPECT_EQ(game->DeferredCurrency(), 800.0);

    Reward shown;
    // The advert hands over a second reward that is linked to the first one. Its linked amount is
    // 1600, twice the 800 that were due.
    game->OfflineRewardAdvert(heard.second, [&](bool success, Reward reward) {
        EXPECT_TRUE(success);
        shown = reward;
    });
    EXPECT_EQ(shown, nullptr);  // the video starts in a later frame
    game.Step();
    game.Step();
    ASSERT_NE(shown, nullptr);
    EXPECT_EQ(shown->LinkedAmount(), 1600.0);
    // Releasing the same reward twice, and then the one it is linked to, must still pay 1600 in
    // total and not 2400 or more.
    shown->Release();
    shown->Release();
    heard.second->Release();
    EXPECT_EQ(game->Currency(), 1600.0);
    EXPECT_EQ(game->DeferredCurrency(), 0.0);
}

TEST(Economy, ARewardWhoseDialogNeverClosedIsPaidAtTheNextStart) {
    EconomyGame game;
    // Nothing in this test releases the reward, so the 800 stay deferred. The following start
    // finds them in the store and moves them to the balance.
    game.RestartAfter(3 * Hour);
    EXPECT_EQ(game->DeferredCurrency(), 800.0);
    game.RestartAfter(0.0);
    EXPECT_EQ(game->Currency(), 800.0);
    EXPECT_EQ(game->DeferredCurrency(), 0.0);
}

TEST(Economy, ARewardIsPaidOnceEvenIfAListenerFails) {
    EconomyGame game;
    // Creating the reward is enough to register the 5 as deferred; it is not released here, and
    // ApplyDeferredCurrency still pays it.
    const Reward reward = std::make_shared<EconomyManager::DeferredCurrencyChange>(*game.Manager(), 5.0);
    game->CurrencyHasChanged.Add([](double, double) { throw std::runtime_error("The counter is broken"); });
    // The listener's exception passes through to the caller. After the restart the balance must be
    // 5: 0 would mean that the payment was lost, 10 that it was made twice.
    EXPECT_THROW(game->ApplyDeferredCurrency(), std::runtime_error);
    game.RestartAfter(0.0);
    EXPECT_EQ(game->Currency(), 5.0);
}

TEST(Economy, AnIncomeMultiplierThatRanOutDoesNotCutThePay) {
    EconomyGame game;
    ASSERT_TRUE(game->OpportunityManager()->AcceptMultiplier());
    // Accepting takes effect only after the game has run on, so the state is checked after a
    // second and not at once.
    game.Run(1s);
    ASSERT_TRUE(game->OpportunityManager()->MultiplierAccepted());
    // Two hours are just the 7200 seconds that are paid at most. The result is the same 800 as
    // without a multiplier: 8 cycles of 100.
    game.PauseFor(2 * Hour);
    EXPECT_EQ(game->DeferredCurrency(), 800.0);
}

// Whenever the process is killed, the absence must be paid exactly once. The player closes the dialog as soon
// as it opens.
TEST(Economy, AKilledGamePaysAnAbsenceOnce) {
    EconomyGame game;
    game->SetCurrency(7.0);
    game.Quit();
    game.LetPass(3h);
    // Taken after the three hours have been let pass, so every try starts from the same absence of
    // 800 and the same balance of 7.
    const KeptStore before(game);
    std::set<std::pair<double, double>> found;  // what the next start has, and what is still due
    // The number of frames moves the kill from the very beginning of the start to the time after
    // the dialog has been closed.
    for (int frames = 1; frames <= 12; ++frames) {
        SCOPED_TRACE(frames);
        before.PutBack();
        // Afterwards the game is started without a Quit, so the files are what the killed run
        // hands on to the next one.
        PlayAndDie([&] {
            game.Begin();
            Reward reward;
            for (int frame = 0; frame < frames; ++frame) {
                // Releases in the frame after the reward was heard. The exchange empties the
                // variable first, so a later frame does not release it again.
                if (reward)
                    std::exchange(reward, nullptr)->Release();
                // The manager appears during the start and the absence may be reported before the
                // start is complete, so the listener has to be added in between. As this runs in
                // several frames, Clear keeps it from being added more than once.
                if (game.Manager() && !game.IsSetUp())
                    game->OfflineHasEnded.Clear(),
                        game->OfflineHasEnded.Add([&](int, Reward paid) { reward = paid; });
                game.Step();
            }
        });
        game.Start();
        // Up to a second passes until this start, which pays a fraction.
        const double currency = std::floor(game->Currency());
        // 807 is the 7 from before plus the 800 due, wherever the kill fell. A second of absence
        // is worth about 0.11, which the floor takes off.
        EXPECT_EQ(currency + game->DeferredCurrency(), 807.0);
        found.emplace(currency, game->DeferredCurrency());
        game.Quit();
    }
    // Both outcomes have to occur: the absence is either still due in full or paid in full. A
    // third pair would be a partial or lost payment, and a missing pair would mean that the frames
    // no longer reach both sides of the payment.
    EXPECT_EQ(found, (std::set<std::pair<double, double>>{{7.0, 800.0}, {807.0, 0.0}}));
}

TEST(Economy, TheAbsenceAfterAKillIsPaid) {
    EconomyGame game;
    game.Quit();
    PlayAndDie([&] {
        game.Start();
        game.Run(10min);
    });
    game.LetPass(30min);
    // Killed directly after its start, this run must neither use up the absence nor have it paid
    // twice.
    PlayAndDie([&] { game.Start(); });
    game.Start();
    // Adds both parts, as the amount may be credited or still deferred at this point. Half an hour
    // is 2 cycles, so 200; with one more minute it is 1860 / 900 * 100, about 206.67.
    const double paid = game->Currency() + game->DeferredCurrency();
    EXPECT_GE(paid, 200.0);
    EXPECT_LE(paid, 207.0) << "at most a minute of play counts as absence";
}

// ---- Damaged or manually edited stores

TEST(Economy, StartsWithWhateverStandsInTheStore) {
    using Look = std::function<double(EconomyManager&)>;
    const Look currency = [](EconomyManager& manager) { return manager.Currency(); };
    const Look product = [](EconomyManager& manager) { return manager.ProductValue(); };
    const Look world = [](EconomyManager& manager) { return manager.World(); };
    const Look pay = [](EconomyManager& manager) { return manager.DeferredCurrency(); };
    // Each case replaces one stored value and names what to look at after the start. Unreadable,
    // infinite and negative amounts become 0, and huge ones are cut to 1e300, so adding to them
    // stays far from infinity. Levels are brought into their range: 1000000 gives the 10800 of the
    // top level, -3 the 100 of level 0. An absence that began at INT_MIN is paid up to the limit,
    // one that begins in the future not at all.
    const struct {
        const char* key;
        // The type matters as well as the content: the balance is kept as text, so the integer 5
        // under its key counts as unreadable and gives 0.
        std::variant<int, std::string> value;
        Look look;
        double expected;
    } cases[] = {
        {"IdleGameManager_SoftCurrency_0", "a lot", currency, 0.0},
        {"IdleGameManager_SoftCurrency_0", "NaN", currency, 0.0},
        {"IdleGameManager_SoftCurrency_0", "Infinity", currency, 0.0},
        {"IdleGameManager_SoftCurrency_0", 5, currency, 0.0},
        {"IdleGameManager_SoftCurrency_0", "-9223372036854775808", currency, 0.0},
        {"IdleGameManager_SoftCurrency_0", "1.7e308", currency, 1e300},
        {"IdleGameManager_DeferredSoftCurrency_0", "1.7e308", currency, 1e300},
        {"IdleGameManager_DeferredSoftCurrency_0", "-", currency, 0.0},
        {"IdleGameManager_DeferredSoftCurrency_0", "-1e300", currency, 0.0},
        {"IdleGameManager_Product_0_0", 1000000, product, 10800.0},
        {"IdleGameManager_Product_0_0", -3, product, 100.0},
        {"IdleGameManager_Product_0_0", "two", product, 100.0},
        {"IdleGameManager_World", 8, world, 0.0},
        {"IdleGameManager_World", -8, world, 0.0},
        {"IdleGameManager_Level", 99, world, 0.0},
        {"IdleGameManager_Level", -99, world, 0.0},
        {"IdleGameManager_XP", "old", currency, 0.0},
        {"IdleGameManager_OfflineTime", INT_MIN, pay, 800.0},
        {"IdleGameManager_OfflineTime", INT_MAX, pay, 0.0},
        {"IdleGameManager_OfflineTime", "yesterday", pay, 0.0},
        {"IdleGameManager_SoundEnabled", "loud", currency, 0.0},
        {"IdleGameOpportunityManager_MultiplierID", 77, product, 100.0},
        {"IdleGameOpportunityManager_Accepted_timed_income_boost_0", "yes", product, 100.0},
        {"IdleGameOpportunityManager_Accepted_timed_income_boost_0", INT_MAX, product, 100.0},
        {"IdleGameOpportunityManager_Accepted_timed_income_boost_0", INT_MIN, product, 100.0},
        {"IdleGameOpportunityManager_Offered_timed_income_boost_0", INT_MAX, product, 100.0},
        {"TemplateInitialiser_Experiment", "Gone since", product, 100.0},
        {"TemplateInitialiser_ForcedExperiment", 3, product, 100.0},
        {"StoredExperimentsad_interval", "soon", product, 100.0},
        {"Analytics_Session_Count", "many", product, 100.0},
        {"Analytics_Session_Count", INT_MAX, product, 100.0},
        {"Analytics_First_Launch", INT_MIN, product, 100.0},
        {"AdvertManager_TrackingWindowList", "{[", product, 100.0},
        {"AdvertManager_TrackingWindowList", R"([{"EpochHour": -2147483648, "RewardedCount": 2147483647}])",
         product, 100.0},
    };
    EconomyGame game;
    // A control value that none of the cases touches. It must survive each of them, so one damaged
    // entry does not cost the player the others.
    game->SetHardCurrency(12.5);
    game.Quit();
    game.LetPass(3h);
    const KeptStore before(game);
    for (const auto& one : cases) {
        SCOPED_TRACE(one.key);
        before.PutBack();
        game.Write([&](Engine::Store& store) {
            if (const int* number = std::get_if<int>(&one.value))
                store.SetInt(one.key, *number);
            else
                store.SetString(one.key, std::get<std::string>(one.value));
        });
        game.Start();
        EXPECT_EQ(one.look(*game.Manager()), one.expected);
        EXPECT_EQ(game->HardCurrency(), 12.5);
        // Lets the game play on for a moment, since a bad value may do its harm only after the
        // start. The Quit closes the store before the next PutBack replaces its files.
        game.Run(1s);
        game.Quit();
        game.TakeFaults();  // ignores messages about unreadable values
    }
}

// ---- Other features of the template: worlds, zones, ornaments, player levels, bank, hard currency

TEST(Economy, EachWorldHasMoneyOfItsOwn) {
    EconomyGame game(LargeGame());
    game->SetCurrency(500.0);
    game->SetHardCurrency(30.0);
    // Made while world 0 is selected. The reward remembers this world, wherever the player is when
    // it is released.
    const Reward earnedAtHome =
        std::make_shared<EconomyManager::DeferredCurrencyChange>(*game.Manager(), 5.0);
    game->SelectWorld(1);
    EXPECT_EQ(game->World(), 0);  // still locked
    // No second SelectWorld follows: once the level is high enough, the game is in world 1. The 50
    // are what this world begins with; the 500 stay behind in world 0, while hard currency is
    // shared.
    game->SetLevel(3);
    EXPECT_EQ(game->World(), 1);
    EXPECT_EQ(game->Currency(), 50.0);
    EXPECT_EQ(game->HardCurrency(), 30.0);
    game->ProcessProduct();
    // The balance shown here remains 50 + 100 = 150. The 5 go to world 0, which has 505 when the
    // player returns.
    earnedAtHome->Release();
    EXPECT_EQ(game->Currency(), 150.0);
    EXPECT_EQ(game->UnusedWorldCount(), 0);

    game.RestartAfter(0.0);
    EXPECT_EQ(game->Currency(), 150.0);
    game->SelectWorld(0);
    EXPECT_EQ(game->Currency(), 505.0);
    game->SelectWorld(5);
    EXPECT_EQ(game->World(), 0);
}

TEST(Economy, AWorldWithoutAnIdKeepsItsProgressWhenOthersGetTheirs) {
    EconomyGame::Tables tables = LargeGame();
    tables["Globals"] = Engine::Replaced(Shipped("Globals"), "false", "true");  // "Use World ID"
    EconomyGame game(tables);
    // The world without an id falls back to its index, so its key stays the same and its stored
    // progress is still found. An id is appended without an underscore, as in the key of world 1.
    EXPECT_EQ(game->GetCurrencyKey(0), "IdleGameManager_SoftCurrency_0");
    EXPECT_EQ(game->GetCurrencyKey(1), "IdleGameManager_SoftCurrencymoon");
}

TEST(Economy, ZonesAreBoughtInTheirOrder) {
    EconomyGame game(LargeGame());
    game->SetCurrency(600.0);
    EXPECT_FALSE(game->CanUnlockZone(0));
    EXPECT_FALSE(game->CanUnlockZone(2));  // requires a higher level
    // Selecting a zone that is still locked is ignored without an exception.
    game->SelectZone(1);
    EXPECT_EQ(game->Zone(), 0);
    // Takes 200 of the 600. A second purchase of the same zone throws, although the 400 left would
    // pay for it.
    game->UnlockZone(1);
    EXPECT_EQ(game->Currency(), 400.0);
    EXPECT_THROW(game->UnlockZone(1), Engine::InvalidOperation);
    // Counts zones that are unlocked but have not been visited; selecting the zone brings it back
    // to 0.
    EXPECT_EQ(game->UnusedZoneCount(), 1);
    game->SelectZone(1);
    EXPECT_EQ(game->UnusedZoneCount(), 0);
    game->SetLevel(3);
    EXPECT_TRUE(game->CanUnlockZone(2));
    // Two zones are open now, and both earn. Zone 2 could be unlocked but has not been, so it adds
    // nothing.
    EXPECT_EQ(game->Yield(), 2 * game->GetYield(0));

    game.RestartAfter(0.0);
    // The purchase outlasts a restart, the selected zone does not: the game is back in zone 0.
    EXPECT_TRUE(game->GetZoneUnlocked(1));
    EXPECT_EQ(game->Zone(), 0);
    // The prefix really stands in the key twice. Tidying it up would leave zones that players have
    // already bought under a name that is no longer read.
    EXPECT_TRUE(game.Store().HasKey("IdleGameManager_IdleGameManager_ZoneUnlocked_1_0"));
}

TEST(Economy, OrnamentsAndItemsRaiseTheProductsValue) {
    EconomyGame game(LargeGame());
    game->SetCurrency(90.0);
    game->SetHardCurrency(10.0);
    // Each level adds half of the basic value: 100, 150, 200. Multiplying by 1.5 each time would
    // give 225 instead. The two levels use up the 90 exactly.
    game->UpgradeOrnament("lamp", 0);
    EXPECT_EQ(game->ProductValue(), 150.0);
    game->UpgradeOrnament("lamp", 0);
    EXPECT_EQ(game->ProductValue(), 200.0);
    EXPECT_EQ(game->Currency(), 0.0);
    // With 1000 at hand the refusal can only come from the highest level, which shows as
    // OutOfRange.
    game->SetCurrency(1000.0);
    EXPECT_FALSE(game->CanUpgradeOrnament("lamp", 0));
    EXPECT_THROW(game->UpgradeOrnament("lamp", 0), Engine::OutOfRange);
    EXPECT_EQ(game->GetOrnamentMultiplier(IdleUpgrade::Product, 1), 1.0);

    const auto& magnet = *game->HardCurrencyItemList().front();
    // Costs all 10 of the hard currency and raises the value from 200 to 300. The second try
    // reports OutOfRange although the balance is 0 by then, so the level is checked before the
    // price.
    game->UpgradeHardCurrencyItem(magnet);
    EXPECT_THROW(game->UpgradeHardCurrencyItem(magnet), Engine::OutOfRange);
    EXPECT_EQ(game->ProductValue(), 300.0);
    EXPECT_EQ(game->HardCurrency(), 0.0);
    EXPECT_EQ(game->GetHardCurrencyOffset(IdleUpgrade::CraneRate), 2);
    // The multiplier for Product stays at 1 although its value has risen, so the item works on it
    // in another way than through this number.
    EXPECT_EQ(game->GetHardCurrencyMultiplier(IdleUpgrade::Product), 1.0);

    game.RestartAfter(0.0);
    EXPECT_EQ(game->ProductValue(), 300.0);
}

TEST(Economy, APlayerLevelPaysOnceAndOpensWorlds) {
    EconomyGame game(LargeGame());
    std::vector<int> opened;
    game->WorldHasBecomeAvailable.Add([&](int world) { opened.push_back(world); });
    game->LevelUp([] {});
    EXPECT_EQ(game->Currency(), 10.0);
    // The level itself counts at once and opens world 1, but the money waits for the release: 2
    // times 20 turn 10 into 50.
    const Reward doubled = game->LevelUpMultiplied(2.0);
    EXPECT_EQ(opened, std::vector{1});
    EXPECT_EQ(game->Currency(), 10.0);
    doubled->Release();
    EXPECT_EQ(game->Currency(), 50.0);
    // Uses the default, since the level has no reward of its own.
    EXPECT_FLOAT_EQ(game->LevelUpReward(), 300.0f / 900.0f * game->Yield());

    // Without hard currency the call throws and the level stays available, as the successful call
    // with 10 shows.
    EXPECT_THROW(game->LevelUpHardCurrency({}), Engine::InvalidOperation);
    game->SetHardCurrency(10.0);
    game->LevelUpHardCurrency([](Reward reward) { reward->Release(); });
    EXPECT_EQ(game->HardCurrency(), 0.0);
    // The fourth and last level, taken without a reward. Trying to skip again must throw and not
    // go past the maximum.
    game->LevelUpSkipped();
    EXPECT_FALSE(game->LevelUpAvailable());
    EXPECT_THROW(game->LevelUpSkipped(), Engine::InvalidOperation);
    EXPECT_EQ(game->Level(), game->MaximumLevel());
}

TEST(Economy, ABankKeepsTheMoneyUntilItIsCollected) {
    EconomyGame game;  // with a single player level, so experience has no effect
    game->hasBank = true;
    // An empty bank cannot be collected, so no advert is wasted on nothing.
    EXPECT_THROW(game->BankCollectAdvert({}), Engine::InvalidOperation);
    game->SetBankCurrency(100.0);
    Reward collected;
    game->BankCollectAdvert([&](bool, Reward reward) { collected = reward; });
    game.Step();
    game.Step();
    // The bank is emptied when the video has been watched, not when the reward is released. In
    // between, the reward alone stands for the money, which has grown from 100 to 300.
    EXPECT_EQ(game->BankCurrency(), 0.0);
    collected->Release();
    EXPECT_EQ(game->Currency(), 300.0);
}

TEST(Economy, ABoughtPackIsCredited) {
    EconomyGame game(LargeGame());
    EXPECT_TRUE(game->SupportsHardCurrency());
    game->GetIapManager()->OnConsumablePurchased("handful");
    // An unknown product is passed over without an exception and without credit.
    game->GetIapManager()->OnConsumablePurchased("unknown");
    EXPECT_EQ(game->HardCurrency(), 25.0);

    // Adds to the balance in spite of its name: 25 + 5 = 30.
    game->SetDebugGems(5.0);
    game->SetDebugMoney(70.0);
    game->SetDebugIapStore(true);
    EXPECT_EQ(game->HardCurrency(), 30.0);
    EXPECT_EQ(game->Currency(), 70.0);
    EXPECT_TRUE(game->IapVisible());
}

// ---- Older versions

TEST(Economy, EachDayIsANewOneAlsoAfter2038) {
    constexpr double Day = 24 * Hour;
    EconomyGame game;
    // Meant to carry the clock beyond January 2038, when a signed 32-bit count of seconds since
    // 1970 overflows.
    game.RestartAfter(15 * 365 * Day);
    // Asking uses up the permission for that day, so the second call is refused and a day later
    // the first one succeeds again.
    EXPECT_TRUE(game.Manager()->AllowReview());
    EXPECT_FALSE(game.Manager()->AllowReview());
    game.RestartAfter(Day);
    EXPECT_TRUE(game.Manager()->AllowReview());
}

TEST(Economy, WhatOlderVersionsStoredIsFound) {
    EconomyGame game;
    game.Quit();
    game.Write([](Engine::Store& store) {
        // Removes what the first start has stored, so the game finds nothing but the keys written
        // below.
        store.DeleteAll();
        store.SetString("IdleGameManager_SoftCurrency", "1.5");
        store.SetInt("IdleGameManager_Product", 2);
        // Here the old key and the new one both exist, and the 3 under the old key prevails over
        // the 1.
        store.SetInt("IdleGameManager_CraneRate_0_0", 1);
        store.SetInt("IdleGameManager_CraneRate", 3);
    });
    game.Start();
    EXPECT_EQ(game->Currency(), 1.5);
    EXPECT_EQ(game->ProductLevel(), 2);
    EXPECT_EQ(game->GetUpgradeLevel(IdleUpgrade::CraneRate, 0, 0), 3);
    // The value has been moved, not copied; an old entry left in place could overwrite newer
    // progress at a later start.
    EXPECT_FALSE(game.Store().HasKey("IdleGameManager_SoftCurrency"));
}

TEST(Economy, TheWipeLeavesWhatTheStartHasNotedDown) {
    EconomyGame game;
    game->SetCurrency(1000.0);
    game->Upgrade(IdleUpgrade::Product, 0, 0);
    // Both are read before the wipe, so that they can be compared after it and a restart.
    const double firstLaunch = game->TemplateInitialiser()->FirstLaunchTime();
    const std::string experiment = game.Store().GetString("TemplateInitialiser_Experiment");
    game->WipePreferences();
    EXPECT_EQ(game->Currency(), 0.0);
    EXPECT_EQ(game->ProductLevel(), 0);

    game.RestartAfter(Hour);
    EXPECT_FALSE(game->TemplateInitialiser()->FirstSession());
    EXPECT_EQ(game->TemplateInitialiser()->FirstLaunchTime(), firstLaunch);
    EXPECT_EQ(game.Store().GetString("TemplateInitialiser_Experiment"), experiment);
    // The start before the wipe is the first session and the restart the second. Had the wipe
    // taken the counter along, the restart would pass for a first session.
    EXPECT_EQ(game->GetAnalyticsManager()->SessionCount(), 2);
}
