/*
 * Buys packs in the store of hard currency, with a scripted shop that sells, refuses or offers
 * another try on command. A test presses a pack, lets the shop answer, and checks the dialog, the
 * balance and whether input is free again. The fixture opens the store and keeps count of how
 * often the screen was covered and uncovered.
 */
#include "engine/input/Input.h"
#include "tests/idle/menus/PlayedMenus.h"

#include <algorithm>

using namespace Harness;

namespace {

// The store of hard currency, with somebody who takes real money.
class StorePanel : public PlayedMenus {
protected:
    StorePanel() : PlayedMenus({.hasStore = true}) {
        // Has to listen before the store opens, or the first covering would be missed.
        game->UiHasCoveredScreen.Add([this](bool covered) { covers += covered ? 1 : -1; });
        game->ShowIapStorePanel();
        game.Run(1.0);
    }
    // Inactive gems are left out, so one that stays among the children after its flight does not
    // count.
    int Gems() {  // on their way to the balance
        const auto& row = game.Find("Store/Balance").Children();
        return static_cast<int>(std::ranges::count_if(row, [](const Engine::SceneObject* one) {
            return one->IsActive() && one->Name() == "FlyingGem(Clone)";
        }));
    }

    // One up for each covering and one down for each uncovering: 1 while the store is open, 0 when
    // both are in balance.
    int covers = 0;
};

}  // namespace

TEST_F(StorePanel, APackIsPaidAndItsGemsFlyToTheBalance) {
    EXPECT_EQ(game.Read("Packs/Pack1/Price"), "$1.99");
    Press("Packs/Pack1");
    EXPECT_EQ(game.RealMoneyStore().Open(), "bucket");
    EXPECT_TRUE(game->Busy());
    EXPECT_ANY_THROW(game.Tap("Packs/Pack0")) << "while the other store is thinking";

    game.RealMoneyStore().Sell();
    // The game is free as soon as the shop has answered, without another step.
    EXPECT_FALSE(game->Busy());
    game.Run(0.1);
    // The gems set out one after another: none after 0.1 seconds, one after 0.3 and eight after
    // 1.8. Eight of them stand for 80, so their number is not the amount.
    EXPECT_EQ(Gems(), 0);
    game.Run(0.2);
    EXPECT_EQ(Gems(), 1);
    game.Run(1.5);
    EXPECT_EQ(Gems(), 8);
    EXPECT_EQ(game.Read("Store/Balance/Amount"), "80");
    EXPECT_FALSE(game.Shows("StoreCanvas/Dialog"));
    Press("Store/Close");
    EXPECT_FALSE(game->IapVisible());
    EXPECT_EQ(covers, 0);
}

TEST_F(StorePanel, AFailureIsToldAndInputIsFreeAgain) {
    Press("Packs/Pack0");
    game.RealMoneyStore().Refuse();
    game.Run(1.0);
    EXPECT_FALSE(game->Busy());
    EXPECT_EQ(game.Read("Dialog/Card/Title"), "Not this time");
    Press("Dialog/Card/Confirm");
    EXPECT_FALSE(game.Shows("StoreCanvas/Dialog"));
    EXPECT_TRUE(game->IapVisible());
    // A refused purchase must leave the balance untouched.
    EXPECT_EQ(game->HardCurrency(), 0.0);

    // The key closes the dialog, then the store.
    Press("Packs/Pack0");
    game.RealMoneyStore().Refuse();
    game.Run(1.0);
    game.Runtime().GetInput().Strike(Engine::Key::Escape);
    game.Run(1.0);
    EXPECT_FALSE(game.Shows("StoreCanvas/Dialog"));
    EXPECT_TRUE(game->IapVisible());
    game.Runtime().GetInput().Strike(Engine::Key::Escape);
    game.Run(1.0);
    EXPECT_FALSE(game->IapVisible());
}

TEST_F(StorePanel, AnInterruptedPurchaseIsTriedAgainOrGivenUp) {
    Press("Packs/Pack0");
    game.RealMoneyStore().OfferRetry();
    game.Run(1.0);
    EXPECT_FALSE(game->Busy());
    EXPECT_EQ(game.Read("Dialog/Card/Title"), "Almost there");
    Press("Dialog/Card/Confirm");
    // Confirm in this dialog sends the purchase to the shop again, so the game is busy until the
    // next answer. Close gives it up and leads to the dialog of a failure.
    EXPECT_EQ(game.RealMoneyStore().retries, 1);
    EXPECT_TRUE(game->Busy());
    game.RealMoneyStore().OfferRetry();
    game.Run(1.0);
    Press("Dialog/Card/Close");
    EXPECT_EQ(game.Read("Dialog/Card/Title"), "Not this time");
    Press("Dialog/Card/Confirm");
    // Confirm in the failure dialog only closes it, so the count of retries stays at 1.
    EXPECT_EQ(game.RealMoneyStore().retries, 1);

    // A purchase that was given up must not stand in the way of a new one.
    Press("Packs/Pack0");
    game.RealMoneyStore().Sell();
    game.Run(1.0);
    EXPECT_EQ(game->HardCurrency(), 25.0);
    EXPECT_FALSE(game.Shows("StoreCanvas/Dialog"));
}

TEST_F(StorePanel, CoversTheScreenOnceHoweverOftenItIsOpened) {
    // The fixture has opened the store already. A second covering would leave the count at 1 after
    // the store is closed once.
    game->ShowIapStorePanel();
    game.Run(1.0);
    EXPECT_EQ(covers, 1);
    Press("Store/Close");
    EXPECT_EQ(covers, 0);

    // An error of another purchase is a dialog without the store.
    int answers = 0;
    game->ShowIapError("loc_template_iap_failed_title", "loc_template_iap_failed_body",
                       "loc_template_iap_failed_button", [&] { ++answers; });
    game.Run(1.0);
    EXPECT_FALSE(game.Shows("StoreCanvas/Store"));
    Press("Dialog/Card/Confirm");
    EXPECT_EQ(answers, 1);
    EXPECT_FALSE(game.Shows("StoreCanvas/Dialog"));
    EXPECT_EQ(covers, 0);
}
