/*
 * Plays the dialogs that pay the player: for an absence, for a new level and for the contents of
 * the safe. Each test lets game time pass or presses buttons by their path, then compares the
 * balance with the one noted before, so a payment that comes twice, too early or not at all shows
 * up as a wrong sum. The first group of tests pays with gems and with a scripted store, the second
 * with videos from a scripted advert network. Many checks rest on one rate: the yard earns 400 an
 * hour, for at most two hours without a manager and eight with one.
 */
#include "engine/canvas/Image.h"
#include "engine/input/Input.h"
#include "idle/experiments/IdleTemplateExperimentManager.h"
#include "services/StoreReviewPrompt.h"
#include "tests/idle/AdvertGame.h"
#include "tests/idle/menus/PlayedMenus.h"

#include <algorithm>

using namespace Harness;
using namespace std::chrono_literals;

namespace {

constexpr double Earned = 800.0;  // in two hours, for which a yard without a manager is paid

// A game that sells gems and a manager.
class Dialogs : public PlayedMenus {
protected:
    // The balance can be noted only in the body, once the base has started the game.
    Dialogs() : PlayedMenus({.hasStore = true}) { before = game->Currency(); }

    double before = 0.0;
};

}  // namespace

TEST_F(Dialogs, GemsTripleWhatTheYardHasEarned) {
    game->SetHardCurrency(5.0);
    Return(3h);
    // Three hours away are paid as two: 2 x 400 = 800.
    EXPECT_EQ(game.Read("OfflineDialog/Card/Amount"), "$800");
    EXPECT_EQ(game.Read("OfflineDialog/Card/Buttons/Gems/Price"), "10");
    Press("OfflineDialog/Card/Buttons/Gems");
    ASSERT_TRUE(game->IapVisible()) << "too few gems";
    Press("Packs/Pack0");
    game.RealMoneyStore().Sell();
    game.Run(1.0);
    Press("Store/Close");
    // The offer has survived the visit to the store, so the same button can be pressed again.
    ASSERT_EQ(game->CurrentMenuState(), MenuState::OfflineRewards1);

    Press("OfflineDialog/Card/Buttons/Gems");
    ASSERT_EQ(game->CurrentMenuState(), MenuState::OfflineRewards2);
    // The player had 5 gems and paid 10 of them after the purchase, so the pack brought 25.
    EXPECT_EQ(game->HardCurrency(), 20.0);
    EXPECT_EQ(game.Read("OfflineFinalDialog/Card/Amount"), "$2400");
    // The gems are gone but the tripled sum is still owed; it arrives with the press on Collect,
    // as 3 x 800 = 2400.
    EXPECT_EQ(game->Currency(), before);
    Press("OfflineFinalDialog/Card/Buttons/Collect");
    EXPECT_EQ(game->CurrentMenuState(), MenuState::None);
    EXPECT_EQ(game->Currency(), before + 3.0 * Earned);

    Return(3h);  // the buttons now belong to the next absence alone
    Press("OfflineDialog/Card/Buttons/Collect");
    EXPECT_EQ(game->Currency(), before + 4.0 * Earned);
}

TEST_F(Dialogs, AManagerIsHiredWhereHeIsMissed) {
    game->asksPlayer = true;
    Return(3h);
    game.Tap("OfflineDialog/Card/Manager/Hire");
    // Going to the manager's page also collects the dialog's money, so nothing is lost by leaving
    // this way.
    EXPECT_EQ(game->Currency(), before + Earned);
    ASSERT_TRUE(WaitFor(MenuState::Manager));
    // The page compares the two limits at the same rate: 2 hours x 400 = 800 now, 8 hours x 400 =
    // 3200 with the manager.
    EXPECT_EQ(game.Read("ManagerPage/Card/Now/Amount"), "$800");
    EXPECT_EQ(game.Read("ManagerPage/Card/With/Amount"), "$3200");
    EXPECT_EQ(game.Read("ManagerPage/Card/Hire/Price"), "$1.99");
    Press("ManagerPage/Card/Hire");
    EXPECT_TRUE(game->Busy());
    // A refused purchase has to free the game again and leave the button usable, or the second
    // attempt below could not be made.
    game.RealMoneyStore().Refuse();
    game.Run(1.0);
    EXPECT_FALSE(game->Busy());
    Press("ManagerPage/Card/Hire");
    game.RealMoneyStore().Sell();
    game.Run(1.0);
    EXPECT_FALSE(game->Busy());
    EXPECT_TRUE(game.Shows("ManagerPage/Card/Hired"));
    EXPECT_FALSE(game.Shows("ManagerPage/Card/Hire"));
    Press("ManagerPage/Card/Close");
    ASSERT_EQ(game->CurrentMenuState(), MenuState::Request);  // although it is the first day
    EXPECT_EQ(game.Read("RequestPage/Card/Body"),
              "We can send you a message when your manager’s register is full.");
    Press("RequestPage/Card/Buttons/Yes");
    EXPECT_EQ(game->CurrentMenuState(), MenuState::None);
    EXPECT_TRUE(game->NotificationsAccepted());

    Return(4h);
    // Four hours are now within the limit and paid in full: 4 x 400 = 1600. The bar below shows
    // the same as 4 / 8 = 0.5.
    EXPECT_EQ(game.Read("OfflineDialog/Card/Amount"), "$1600");
    EXPECT_TRUE(game.Shows("OfflineDialog/Card/Manager"));
    EXPECT_FALSE(game.Shows("OfflineDialog/Card/Manager/Hire"));
    game.Run(3.0);  // the bar fills up to the part of the eight hours for which a manager is paid
    EXPECT_NEAR(game.Find("OfflineDialog/Card/Manager/Earned/Bar/Fill").Get<Engine::Image>()->FillAmount(),
                0.5f, 0.02f);
}

TEST_F(Dialogs, AnotherAbsenceIsPaidWithoutADialogWhileOneIsOpen) {
    Return(3h);
    // Dividing the durations gives a plain number of seconds, here 3600.
    game.PauseFor(1h / 1s);
    game.Run(1.0);
    // The hour goes straight to the balance, 400, and the open dialog keeps its own 800. Together
    // they make the 1.5 x 800 checked at the end.
    EXPECT_EQ(game->Currency(), before + Earned / 2.0);
    EXPECT_EQ(game.Read("OfflineDialog/Card/Amount"), "$800");
    Press("OfflineDialog/Card/Buttons/Collect");
    EXPECT_EQ(game->Currency(), before + 1.5 * Earned);
}

// Whatever still closes the menu before it: a key that reaches the page that slides away, or an effect that
// ends.
TEST_F(Dialogs, StayUntilTheirMoneyIsCollected) {
    // Each entry leaves some other menu half closed at the moment when the offline dialog is due.
    // They run one after another in the same game, so each round must end without a menu for the
    // next to begin.
    const std::function<void()> menus[] = {
        [this] {
            Press("SettingsButton");
            game.PauseFor(3h / 1s);
            ASSERT_TRUE(
                game.Until(1s, [&] { return game->CurrentMenuState() == MenuState::OfflineRewards1; }));
            // The dialog is already the current menu here, and the key must not close it.
            game.Runtime().GetInput().Strike(Engine::Key::Escape);
        },
        [this] {
            game.Tap("SettingsButton");
            game.Step();  // the page begins to move in
            game.PauseFor(3h / 1s);
            game.Run(400ms);  // until it has arrived, and the dialog has not
            // Calls the action itself instead of tapping, so it runs wherever the button is on the
            // screen.
            Data().closeMenuButton->pressedAction();
        },
        [this] {
            Press("LevelUp/LevelUpButton");
            game.Tap("LevelUpDialog/Card/Buttons/Collect");
            // The absence falls into the time between the tap on Collect and the closing of the
            // level's dialog.
            game.PauseFor(3h / 1s);
        },
        [this] {
            game->SetCurrency(100.0);
            game->SetLevel(2);
            Press("Menus/OrnamentsButton");
            NameRows("OrnamentsPage/Card/List/Content/Rows");
            game.Tap("Rows/loc_ornaments_flag/Buy");
            // The ornament is bought only when its page has closed, so the absence comes between
            // the tap and the purchase. The check after the loop makes sure that the purchase
            // still happens.
            game.PauseFor(3h / 1s);
        },
    };
    for (const auto& menu : menus) {
        SCOPED_TRACE(&menu - menus);
        menu();
        game.Run(2.0);
        ASSERT_EQ(game->CurrentMenuState(), MenuState::OfflineRewards1);
        // Noted anew in each round, because the level's reward and the ornament's price have
        // changed the balance by now.
        before = game->Currency();
        Press("OfflineDialog/Card/Buttons/Collect");
        EXPECT_EQ(game->Currency(), before + Earned);
        EXPECT_EQ(game->CurrentMenuState(), MenuState::None);
    }
    EXPECT_EQ(game->GetOrnamentLevel("flag", 0), 1);  // bought all the same
}

// An author may leave out the effect of the coins, or give the dialog a cross.
TEST_F(Dialogs, CloseAndPayHoweverTheyAreAuthored) {
    // Without a delay the dialog must still pay and close, and do so by the time the press is
    // over.
    Data().offlineReward.collectEffectDelay->Override(0.0f);
    Return(3h);
    Press("OfflineDialog/Card/Buttons/Collect");
    EXPECT_EQ(game->CurrentMenuState(), MenuState::None);
    EXPECT_EQ(game->Currency(), before + Earned);

    Return(3h);
    // Closing by the cross counts as collecting: the second 800 is paid too.
    Data().closeMenuButton->pressedAction();
    EXPECT_EQ(game->CurrentMenuState(), MenuState::None);
    EXPECT_EQ(game->Currency(), before + 2.0 * Earned);

    Return(3h);
    Data().offlineReward.collectButton->pressedAction();
    game.PauseFor(3h / 1s);  // the next one opens in the frame in which this one closes
    game.Run(1.0);
    ASSERT_EQ(game->CurrentMenuState(), MenuState::OfflineRewards1);
    Data().closeMenuButton->pressedAction();
    EXPECT_EQ(game->CurrentMenuState(), MenuState::None);
    // Two absences were paid before, the third by its Collect button and the fourth by the cross:
    // 4 x 800.
    EXPECT_EQ(game->Currency(), before + 4.0 * Earned);
}

TEST_F(Dialogs, ALevelIsTripledAndOpensWhatItUnlocks) {
    game->SetHardCurrency(10.0);
    game->suggestsUnlocks = true;
    // Unlocks may then be suggested right away; the page is expected directly after the level's
    // dialog.
    game->GetExperimentManager()->UnlocksBlockTime->Set("0");
    Press("LevelUp/LevelUpButton");
    EXPECT_EQ(game.Read("LevelUpDialog/Card/Amount"), "$10");
    Press("LevelUpDialog/Card/Buttons/Gems");
    // The level has already risen when the gems are paid, while the money waits for the final
    // dialog: 3 x 10 = 30.
    EXPECT_EQ(game->Level(), 1);
    EXPECT_EQ(game->Currency(), before);
    Press("LevelUpFinalDialog/Card/Buttons/Collect");
    EXPECT_EQ(game->Currency(), before + 30.0);
    ASSERT_TRUE(WaitFor(MenuState::Unlocks));
    EXPECT_TRUE(game.Shows("UnlocksPage/Card/World"));
    EXPECT_FALSE(game.Shows("UnlocksPage/Card/Ornament"));
    Press("UnlocksPage/Card/Close");
    EXPECT_EQ(game->CurrentMenuState(), MenuState::None);
    game->SetHardCurrency(11.0);
    game.Run(1.0);
    EXPECT_EQ(game.Read("Balances/Gems"), "11");  // still counts
}

// Without a question of its own, the game has the store ask.
TEST_F(Dialogs, TheStoreAsksForAReviewOnceADay) {
    // Stands in for the store's prompt and only counts how often it is asked to show itself.
    struct Prompt : Corvane::StoreReviewPrompt {
        void Configure(const Texts&) override {}
        void ForceShow() override { ++shown; }
        int shown = 0;
    };
    const auto prompt = std::make_shared<Prompt>();
    Corvane::OutsideServices::Instance().reviewPrompt = prompt;
    // A failed assertion in here leaves only the lambda, not the test, so the steps after it would
    // still run.
    const auto levelUp = [this] {
        Press("LevelUp/LevelUpButton");
        Press("LevelUpDialog/Card/Buttons/Collect");
        ASSERT_TRUE(WaitFor(MenuState::None));
    };
    levelUp();
    EXPECT_EQ(prompt->shown, 0) << "on the first day";
    Return(24h);
    Press("OfflineDialog/Card/Buttons/Collect");
    levelUp();
    levelUp();
    // Both levels were reached on the same day, and only one of them brought the prompt.
    EXPECT_EQ(prompt->shown, 1);
}

// ---- Videos

namespace {

// Its videos come from a network that has one at hand.
class DialogsWithVideos : public PlayedMenus {
protected:
    // The base starts a game before the network member exists. That game is therefore ended and
    // another one started with the network, which must have its video ready by then. Calls made
    // during the start are taken out of the log, so that IsShowing() sees later ones alone.
    DialogsWithVideos() : PlayedMenus({.showsEveryMenu = true}) {
        game.Quit();
        network->hasVideo = true;
        StartWithAdverts(game, network);
        game.Run(1.0);
        network->Take();
        before = game->Currency();
    }
    // Takes the calls logged since the last look, so asking twice about the same video gives false
    // the second time.
    bool IsShowing(const std::string& placement) {
        return std::ranges::count(network->Take(), "showRewardedVideo " + placement) == 1;
    }
    void Watch() {
        // The reward has to be reported before the closing; a closing without it counts as a video
        // that was not watched.
        network->onRewardedVideoAdRewardedEvent({});
        Leave();
    }
    void Leave() {
        network->onRewardedVideoAdClosedEvent();
        game.Run(2.0);
    }

    std::shared_ptr<Scripted::Network> network = std::make_shared<Scripted::Network>();
    double before = 0.0;
};

}  // namespace

TEST_F(DialogsWithVideos, AVideoThatIsNotWatchedCostsNothing) {
    Return(3h);
    Press("OfflineDialog/Card/Buttons/Double");
    EXPECT_TRUE(IsShowing("offline_earnings"));
    game.PauseFor(1h / 1s);  // during the video
    game.Run(1.0);
    // An hour that passes during the video is paid at once, 400, apart from the 800 still on
    // offer.
    EXPECT_EQ(game->Currency(), before + Earned / 2.0);
    Leave();
    ASSERT_EQ(game->CurrentMenuState(), MenuState::OfflineRewards2);
    // The final dialog appears even so, with the plain sum instead of the doubled one.
    EXPECT_EQ(game.Read("OfflineFinalDialog/Card/Amount"), "$800");
    Press("OfflineFinalDialog/Card/Buttons/Collect");
    EXPECT_EQ(game->Currency(), before + 1.5 * Earned);
}

TEST_F(DialogsWithVideos, TheButtonWaitsForAVideo) {
    network->SetVideoAvailable(false);
    Return(3h);
    Press("OfflineDialog/Card/Buttons/Double");
    // Without a video the press changes nothing, and the offer stays open until one is available.
    EXPECT_EQ(game->CurrentMenuState(), MenuState::OfflineRewards1);
    network->SetVideoAvailable(true);
    game.Run(1.0);
    Press("OfflineDialog/Card/Buttons/Double");
    Watch();
    EXPECT_EQ(game.Read("OfflineFinalDialog/Card/Amount"), "$1600");
}

TEST_F(DialogsWithVideos, TheSafeIsEmptiedInThreeWays) {
    const struct {
        const char* button;
        bool isWatched;
        // The pay for 100 in the safe: a watched video triples it, although the button is called
        // Double, and one that was left early gives the same as Collect.
        double pay;
    } cases[] = {{"Collect", false, 100.0}, {"Double", false, 100.0}, {"Double", true, 300.0}};
    for (const auto& one : cases) {
        SCOPED_TRACE(fmt::format("{} {}", one.button, one.isWatched));
        before = game->Currency();
        game->SetBankCurrency(100.0);
        game.Run(1.0);
        Press("Menus/Bank");
        ASSERT_EQ(game->CurrentMenuState(), MenuState::BankCollect1);
        Press(std::string("BankDialog/Card/Buttons/") + one.button);
        // Collect asks for no video, so neither event is sent for it.
        if (IsShowing("bank_collect"))
            one.isWatched ? Watch() : Leave();
        // Only the watched video leads to a second dialog; in the other two cases the menu is
        // already closed and the money paid.
        if (one.isWatched) {
            EXPECT_EQ(game.Read("BankFinalDialog/Card/Amount"), "$300");
            Press("BankFinalDialog/Card/Buttons/Collect");
        }
        EXPECT_EQ(game->CurrentMenuState(), MenuState::None);
        EXPECT_EQ(game->Currency(), before + one.pay);
        EXPECT_EQ(game->BankCurrency(), 0.0);
        Press("Menus/Bank");  // empty
        EXPECT_EQ(game->CurrentMenuState(), MenuState::None);
    }
}
