/*
 * Walks through the menus of a larger game: upgrades, ornaments, worlds, zones, levels, the store
 * and the toasters. The tests set a level and a balance, open a page by its button or through the
 * game, and act on its rows by path. Rows are given names first, since the paths refer to them by
 * name. Only one menu can be open at a time, so a test has to wait until one has closed before it
 * opens the next, and many checks look at what has happened before and after that moment.
 */
#include "engine/drawing/Screen.h"
#include "idle/menus/main/MainMenuPanel.h"
#include "tests/idle/menus/PlayedMenus.h"

using namespace Harness;
using namespace Template;
using namespace std::chrono_literals;

namespace {

class LargeGameMenus : public PlayedMenus {
protected:
    using PlayedMenus::PlayedMenus;
    // Needs a game without an open menu, since OpenMenu() refuses a second one. The second that
    // follows lets the page arrive, so that its buttons can be tapped.
    void Open(MenuState state) {
        ASSERT_TRUE(game->OpenMenu(state));
        game.Run(1s);
    }
    // Requests are not shown on the first day, and only once on others.
    void SleepADay() {
        game.LetPass(24h);
        // A day away brings up the offline dialog. It has to be collected here, or it would block
        // the menus that the test opens next.
        ASSERT_TRUE(WaitFor(MenuState::OfflineRewards1));
        game.Tap("OfflineDialog/Card/Buttons/Collect");
        ASSERT_TRUE(WaitFor(MenuState::None));
    }
};

// Also those that depend on the game and not on its tables.
class EveryMenu : public LargeGameMenus {
protected:
    EveryMenu() : LargeGameMenus({.showsEveryMenu = true}) {}
};

}  // namespace

// Upgrades in the menu and in a tab, and an ornament in a tab.
TEST_F(LargeGameMenus, ThePageSellsUpgradesAndWhatItsTabsList) {
    const auto level = [this](IdleUpgrade upgrade) { return game->GetUpgradeLevel(upgrade, 0, 0); };
    game->SetLevel(2);
    game->SetCurrency(2000.0);
    game.Tap("Menus/UpgradesButton");
    ASSERT_TRUE(WaitFor(MenuState::UpgradeMenu1));
    // The menu's own rows and those of the chosen tab are two lists, and both can hold the same
    // upgrade.
    NameRows("UpgradesPage/Card/List/Content/Rows");
    NameRows("UpgradesPage/Card/List/Content/TabRows");
    game.Tap("Content/Rows/Scrap value/Buy");
    EXPECT_EQ(level(IdleUpgrade::Product), 1);
    game.Tap("TabRows/Car lot size/Buy");
    EXPECT_EQ(level(IdleUpgrade::CarParkCapacity), 1);
    game.Run(1s);
    // The label counts from one: an upgrade bought once has level 1 in the game and reads "Lv 2".
    // It was bought in the tab, and the row in the menu follows.
    EXPECT_EQ(game.Read("Content/Rows/Car lot size/Level"), "Lv 2");  // the same upgrade
    game.Tap("Tabs/Tab1");
    game.Run(1s);
    EXPECT_FALSE(game.Shows("TabRows/Car lot size"));
    // The second tab has brought rows of its own, which have to be named again.
    NameRows("UpgradesPage/Card/List/Content/TabRows");
    game.Tap("TabRows/loc_ornaments_lamp/Buy");
    EXPECT_EQ(game->GetOrnamentLevel("lamp", 0), 1);
    EXPECT_EQ(game->CurrentMenuState(), MenuState::UpgradeMenu1);
}

TEST_F(LargeGameMenus, AListThatIsTooLongForTheScreenScrolls) {
    game.Runtime().GetScreen().Resize(960, 540);
    game->SetCurrency(2000.0);
    Open(MenuState::UpgradeMenu1);
    NameRows("UpgradesPage/Card/List/Content/Rows");
    NameRows("UpgradesPage/Card/List/Content/TabRows");
    // The row lies outside the small screen, and a tap on something that cannot be reached throws.
    EXPECT_ANY_THROW(game.Tap("TabRows/Storage size/Buy"));
    // The drag begins on a Buy button on purpose: the finger goes down there, moves 250 and is
    // lifted, and that must scroll the list without counting as a press.
    game.Press("Content/Rows/Delivery speed/Buy");
    game.SlideBy({0.0f, 250.0f});
    game.Release();
    game.Run(1s);
    EXPECT_EQ(game->GetUpgradeLevel(IdleUpgrade::DeliveryRate, 0, 0), 0);  // a drag buys nothing
    game.Tap("TabRows/Storage size/Buy");
    EXPECT_EQ(game->GetUpgradeLevel(IdleUpgrade::WarehouseCapacity2, 0, 0), 1);
}

// Each world has its own money.
TEST_F(LargeGameMenus, TheNextWorldIsAnnouncedAndChosen) {
    game->SetLevel(3);
    // Takes the level that was just completed, one less than the level set above.
    game->PlayerHasLevelledUp(2);
    game->SetCurrency(150.0);
    Open(MenuState::Worlds);
    EXPECT_EQ(game.Read("WorldsPage/Card/List/Content/NextPlace/Next/Name"), "loc_worlds_world_3  Lv 5");
    const auto& worlds = game.Find("WorldsPage/Card/List/Content/Rows").Children();
    // The rows follow the order of the worlds, counted from zero, so Moon is world 1, which is
    // open, and Mars is world 2, which is still locked.
    worlds[1]->SetName("Moon");
    worlds[2]->SetName("Mars");
    EXPECT_TRUE(game.Shows("Rows/Mars/Lock"));
    EXPECT_ANY_THROW(game.Tap("Rows/Mars/Go"));
    game.Tap("Rows/Moon/Go");
    EXPECT_EQ(game->World(), 1);
    game.Step();
    EXPECT_EQ(game.Read("Money/Face/Amount"), "M50");  // at once, without counting
    EXPECT_TRUE(WaitFor(MenuState::None));
}

// Until the player has looked there.
TEST_F(LargeGameMenus, TheButtonOfTheWorldsBouncesForEachNewOne) {
    const auto bounces = [] {
        return Data().worldsMenuButtonBounce->animation.Value() != BounceAnimation::None;
    };
    for (const int world : {1, 2}) {
        // In the second round this also shows that the visit to the page has ended the bouncing
        // for the first world.
        EXPECT_FALSE(bounces());
        const int level = game->GetWorldUnlockLevel(world);
        // A world opens when its unlock level has been completed, so the player stands one level
        // above it.
        game->SetLevel(level + 1);
        game->PlayerHasLevelledUp(level);
        EXPECT_TRUE(bounces());
        game.Run(1s);
        Data().worldsMenuButton->pressedAction();
        ASSERT_TRUE(WaitFor(MenuState::Worlds));
        game.Tap("WorldsPage/Card/Close");
        ASSERT_TRUE(WaitFor(MenuState::None));
    }
}

TEST_F(EveryMenu, OfTheGameIsClosedByTheGame) {
    game.Run(1s);
    game.Tap("Menus/Generic2Button");
    ASSERT_TRUE(WaitFor(MenuState::Generic2));
    EXPECT_FALSE(game->OpenMenu(MenuState::Settings));  // one at a time
    game->CloseGenericMenu();
    ASSERT_TRUE(WaitFor(MenuState::None));
    Open(MenuState::GameMenu);
    EXPECT_EQ(game.Read("GamePage/Card/List/Content/Rows"), "Game Button");
    // The same call that closed the generic menu above leaves the game's own menu alone.
    game->CloseGenericMenu();
    game.Run(1s);
    EXPECT_EQ(game->CurrentMenuState(), MenuState::GameMenu);
}

TEST_F(LargeGameMenus, UpgradesBelowTheMenusAreBoughtAtOnce) {
    game->SetCurrency(100.0);
    game.Run(1s);
    game.Find("Dock/BottomMenu").Children().front()->SetName("Product");
    // Of the 100 only 5 are left after this purchase, which is why the second tap buys nothing.
    EXPECT_EQ(game.Read("BottomMenu/Product/Price"), "$95");
    game.Tap("BottomMenu/Product");
    EXPECT_EQ(game->GetUpgradeLevel(IdleUpgrade::Product, 0, 0), 1);
    game.Run(1s);
    game.Tap("BottomMenu/Product");  // costs more than is left
    EXPECT_EQ(game->GetUpgradeLevel(IdleUpgrade::Product, 0, 0), 1);
}

// The menu closes first, so that the player sees the ornament change. Nobody else gets the money meanwhile.
TEST_F(LargeGameMenus, AnOrnamentIsBoughtWhenItsMenuHasClosed) {
    game->SetLevel(2);
    game->SetCurrency(100.0);
    game.Run(1s);
    game.Tap("Menus/OrnamentsButton");
    ASSERT_TRUE(WaitFor(MenuState::Ornaments));
    NameRows("OrnamentsPage/Card/List/Content/Rows");
    game.Tap("Rows/loc_ornaments_flag/Buy");
    // The tap alone buys nothing yet; the ornament and its price of 40 follow when the page has
    // gone, leaving 100 - 40 = 60.
    EXPECT_EQ(game->GetOrnamentLevel("flag", 0), 0);
    ASSERT_TRUE(WaitFor(MenuState::None));
    EXPECT_EQ(game->GetOrnamentLevel("flag", 0), 1);
    EXPECT_EQ(game->Currency(), 60.0);
}

TEST_F(LargeGameMenus, AZoneIsBoughtThenChosen) {
    game->SetCurrency(250.0);
    Open(MenuState::Zones);
    game->SetCurrency(251.0);  // updates the page
    game.Run(1s);
    game.Find("ZonesPage/Card/List/Content/Rows").Children()[1]->SetName("Second");
    game.Tap("Second/Buy");
    EXPECT_TRUE(game->GetZoneUnlocked(1));
    // Buying a zone keeps the page open; choosing it with Go is what closes the page.
    EXPECT_EQ(game->CurrentMenuState(), MenuState::Zones);
    game.Run(1s);
    game.Tap("Second/Go");
    EXPECT_EQ(game->Zone(), 1);
    EXPECT_TRUE(WaitFor(MenuState::None));
}

TEST_F(LargeGameMenus, ALevelIsPaidAndThePlayerAskedOnce) {
    game->asksPlayer = true;
    SleepADay();
    game.Tap("LevelUp/LevelUpButton");
    ASSERT_TRUE(WaitFor(MenuState::LevelUp1));
    const double before = game->Currency();
    game.Tap("LevelUpDialog/Card/Buttons/Collect");
    ASSERT_TRUE(WaitFor(MenuState::Request));
    // Level and money are settled before the question is answered, so the answer cannot hold them
    // up.
    EXPECT_EQ(game->Level(), 1);
    EXPECT_GT(game->Currency(), before);
    game.Tap("RequestPage/Card/Buttons/No");
    ASSERT_TRUE(WaitFor(MenuState::None));

    SleepADay();
    game.Tap("LevelUp/LevelUpButton");
    ASSERT_TRUE(WaitFor(MenuState::LevelUp1));
    game.Tap("LevelUpDialog/Card/Buttons/Collect");
    // A second question would keep its page open, and the wait for no menu would fail.
    EXPECT_TRUE(WaitFor(MenuState::None));
    EXPECT_EQ(game->Level(), 2);
}

TEST_F(LargeGameMenus, TheStoreCoversTheScreen) {
    bool isCovered = false;
    // The listener keeps the last value sent, so it shows both the covering and the uncovering.
    game->UiHasCoveredScreen.Add([&](bool covered) { isCovered = covered; });
    game->ShowIapStorePanel();
    game.Run(1s);
    EXPECT_TRUE(isCovered);
    EXPECT_EQ(game.Read("Packs/Pack1/Value"), "80");
    EXPECT_TRUE(game.Shows("Packs/Pack1/Banner"));
    EXPECT_FALSE(game.Shows("Packs/Pack2/Banner"));
    // The tap must not leave the store busy: the cross has to work directly afterwards.
    game.Tap("Packs/Pack1");  // no store on a desktop
    game.Tap("Store/Close");
    game.Run(1s);
    EXPECT_FALSE(isCovered);
    EXPECT_FALSE(game->IapVisible());
}

TEST_F(LargeGameMenus, ToastersTellHowManyMoreThereAre) {
    game->ShowToasterOrder(nullptr, Engine::Colour(1.0f), 12, 3);
    game.Run(1s);
    EXPECT_EQ(game.Read("Toasters/Order/Quantity"), "x12");
    // The badge counts the orders besides the one shown: 3 - 1 = 2.
    EXPECT_EQ(game.Read("Toasters/Order/Badge"), "+2");
    EXPECT_FALSE(game.Shows("Toasters/NextCar"));
    game->HideToaster();
    game.Run(1s);
    EXPECT_FALSE(game.Shows("Toasters"));
}
