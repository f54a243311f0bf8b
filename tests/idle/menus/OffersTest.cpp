/*
 * Tests what the game offers while it runs: income multipliers, boosts and a button that wanders
 * about until it is tapped. Income is measured by its effect, by processing one product and
 * comparing the growth of the balance with that of a plain one. Long waits are crossed in coarse
 * steps, while the flight of the button is followed step by step. The tests of the button start
 * from a fixture that has already waited for it to appear.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/RectTransform.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Input.h"
#include "idle/menus/widgets/RandomRewardAdvert.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"
#include "tests/idle/menus/PlayedMenus.h"

#include <glm/geometric.hpp>

using namespace Harness;
using namespace std::chrono_literals;

namespace {

// Offers on the screen, in a game in which videos need not be watched.
class Offers : public PlayedMenus {
protected:
    // Half a second at a step keeps long waits cheap: 400 seconds take 800 steps. A time between
    // two steps is rounded up, so 0.7 seconds become 1.
    void RunLong(double seconds) {
        for (double passed = 0.0; passed < seconds; passed += 0.5)
            game.Step(0.5);
    }
    // The product is really paid, so each call raises the balance. Only the difference is
    // returned, which makes results comparable at different times.
    double PayForOne() {
        const double before = game->Currency();
        game->ProcessProduct();
        return game->Currency() - before;
    }
};

}  // namespace

TEST_F(Offers, AnIncomeMultiplierIsTakenTwiceAndRunsOut) {
    game.Run(1.0);
    const double plain = PayForOne();
    EXPECT_EQ(game.Read("MultiplierOffer/Card/Factor"), "x1.5");
    EXPECT_TRUE(game.Read("MultiplierOffer/Card/Time").starts_with("3m"));
    EXPECT_FALSE(game.Shows("MultiplierTimer/Card"));
    Press("MultiplierOffer/Card");
    EXPECT_EQ(PayForOne(), 1.5 * plain);
    EXPECT_EQ(game.Read("MultiplierTimer/Card/Factor"), "x1.5");
    // Press has let one second pass since the offer was taken, so the three minutes have dropped
    // to two and some seconds.
    EXPECT_TRUE(game.Read("MultiplierTimer/Card/Time").starts_with("2m "));

    ASSERT_TRUE(game.Until(60s, [&] { return game.Shows("MultiplierOffer/Card"); }));
    game.Run(1.0);
    EXPECT_EQ(game.Read("MultiplierOffer/Card/Factor"), "x2");
    Press("MultiplierOffer/Card");
    EXPECT_EQ(game.Read("MultiplierTimer/Card/Factor"), "x2");
    // The second factor takes the place of the first. If they were multiplied, this would be 1.5
    // times 2, which is 3 times the plain income.
    EXPECT_EQ(PayForOne(), 2.0 * plain);
    RunLong(400.0);
    EXPECT_FALSE(game.Shows("MultiplierTimer/Card"));
    EXPECT_EQ(PayForOne(), plain);
}

TEST_F(Offers, ThePlayerIsAskedForNotificationsOnceADay) {
    game->asksPlayer = true;
    Return(24h);
    // The dialog of the absence has to be out of the way before an offer can be tapped.
    Press("OfflineDialog/Card/Buttons/Collect");
    ASSERT_TRUE(game.Until(60s, [&] { return game.Shows("MultiplierOffer/Card"); }));
    game.Run(1.0);
    game.Tap("MultiplierOffer/Card");
    ASSERT_TRUE(WaitFor(MenuState::Request));
    EXPECT_EQ(game.Read("RequestPage/Card/Body"),
              "We can send you a message when your extra income runs out.");
    Press("RequestPage/Card/Close");
    EXPECT_EQ(game->CurrentMenuState(), MenuState::None);
    // Closing the page counts as a refusal, yet leads back to the game like an answer.
    EXPECT_FALSE(game->NotificationsAccepted());
}

TEST_F(Offers, ABoostShowsAsLongAsItRuns) {
    // The sign is looked up even while no boost runs; what tells the player is its opacity, from 0
    // for hidden to 1 for shown.
    const auto sign = [this] {
        return game.Find("Balances/IncomeBoost").Get<Engine::CanvasGroup>()->Alpha();
    };
    // Which boost is offered is left to chance.
    const auto isOffered = [this] { return game.Shows("BoostOffer/Card/Icon"); };
    // Looks once in 300 seconds and gives up after 20 rounds, which is 6000 seconds of play.
    for (int offer = 0; offer < 20 && !isOffered(); ++offer)
        RunLong(300.0);
    ASSERT_TRUE(isOffered());
    EXPECT_EQ(sign(), 0.0f);
    const double plain = PayForOne();
    game.Tap("BoostOffer/Card");
    // Each poll pays for another product. That does no harm, as the plain income was measured
    // before and only differences are compared.
    ASSERT_TRUE(game.Until(5s, [&] { return PayForOne() == 2.0 * plain; }));
    game.Run(1.0);
    EXPECT_EQ(sign(), 1.0f);
    EXPECT_FALSE(game.Shows("BoostOffer/Card"));
    RunLong(120.0);
    game.Run(1.0);
    EXPECT_EQ(sign(), 0.0f);
    EXPECT_EQ(PayForOne(), plain);
}

// ---- The button that wanders about the screen

namespace {

// Puts the pointer in the lower left corner before the button appears, so that it comes in from
// the right. A test starts when the button is shown, which is before it has reached the screen.
class LuckyFind : public Offers {
protected:
    LuckyFind() {
        game.Runtime().GetInput().Move({10.0f, 10.0f});  // the finger, in the lower left corner
        EXPECT_TRUE(game.Until(1h, [&] { return game.Shows("WanderArea/LuckyFind"); }));
    }
    Engine::Vector2 Place() { return game.Find("WanderArea/LuckyFind").GetTransform().Position(); }
    // Judges by the position alone, so a part of the button may still stick out of the safe area.
    bool IsOnScreen() { return game.Runtime().GetScreen().SafeArea().Contains(Place()); }
};

}  // namespace

TEST_F(LuckyFind, ComesFromFarAwayAndStaysUntilItsOfferEnds) {
    EXPECT_GT(Place().x, 540.0f);
    ASSERT_TRUE(game.Until(5s, [&] { return IsOnScreen(); }));
    int moves = 0, rests = 0;
    for (int step = 0; step < 500; ++step) {  // 25 of its 40 seconds
        const Engine::Vector2 before = Place();
        game.Step();
        ASSERT_TRUE(IsOnScreen());
        // Limits the way in one step to 540 * 0.051, about 27.5, so that a jump between two points
        // is noticed. At 20 steps a second that is just over one screen width per second.
        EXPECT_LT(glm::distance(Place(), before), 540.0f * 0.051f);
        (Place() == before ? rests : moves)++;
    }
    EXPECT_GT(moves, 100);
    EXPECT_GT(rests, 49);  // at least 2.5 seconds at a point

    ASSERT_TRUE(game.Until(20s, [&] { return !IsOnScreen(); }));  // it flies off
    // Leaving the screen and being hidden are two stages: the button is still shown while it flies
    // off.
    ASSERT_TRUE(game.Until(20s, [&] { return !game.Shows("WanderArea/LuckyFind"); }));
}

TEST_F(LuckyFind, StaysBelowTheOffersInAWindowThatTurns) {
    game.Run(8.0);  // until it has come in
    // The button is not shown again after a turn. It has to be back on the screen within the first
    // step at the new size.
    for (const auto& [width, height] : {std::pair(1600, 900), {540, 960}}) {
        game.Runtime().GetScreen().Resize(width, height);
        for (int step = 0; step < 250; ++step) {
            game.Step();
            ASSERT_TRUE(IsOnScreen());
            // Corner 1 lies on the upper edge and corner 0 on the lower one, so the whole button
            // must be below the row of offers.
            const float top = RectOf(game.Find("WanderArea/LuckyFind").GetTransform()).WorldCorners()[1].y;
            ASSERT_LT(top, RectOf(game.Find("MainHud/Offers").GetTransform()).WorldCorners()[0].y);
        }
    }
}

TEST_F(LuckyFind, IsPaidOnceWhenTheGameEndsBeforeItsDialog) {
    using Type = Template::MetaDataStorageIdleRewardOpportunity::Type;
    const double before = game->Currency();
    // Accepted without a tap, so that the game can be ended between the reward and its dialog.
    ASSERT_TRUE(game->OpportunityManager()->AcceptReward(Type::Random));
    ASSERT_TRUE(game.Until(1s, [&] { return game->OpportunityManager()->HasActiveReward(); }));
    game.RestartAfter(3.0 * 3600.0);
    ASSERT_TRUE(WaitFor(MenuState::OfflineRewards1));
    // The find is in the balance before the offline dialog is answered. Collecting then adds 800
    // for the absence, 1000 in all; a find paid twice would make it 1200.
    const double found = game->Currency() - before;
    EXPECT_EQ(found, 200.0);
    Press("OfflineDialog/Card/Buttons/Collect");
    EXPECT_EQ(game->Currency(), before + found + 800.0);
    EXPECT_EQ(game->DeferredCurrency(), 0.0);
}

TEST_F(LuckyFind, ReachesEachOfItsPoints) {
    auto& button = *game.Find("WanderArea/LuckyFind").Get<Template::UiIdleRandomRewardAdvertPopulator>();
    const auto waitForLeave = [&] {
        return game.Until(60s, [&] { return !game.Shows("WanderArea/LuckyFind"); });
    };
    // The button that was offered has to be gone first, so that the flights below are started by
    // Show alone.
    ASSERT_TRUE(waitForLeave());
    for (int flight = 0; flight < 4; ++flight) {
        button.Show();
        int movesSinceRest = 0;
        for (int step = 0; step < 1600; ++step) {
            const Engine::Vector2 before = Place();
            game.Step();
            // A step without movement counts as a rest and sets the count back to 0. At 20 steps a
            // second, 400 moves in a row are 20 seconds in which no point was reached.
            movesSinceRest = Place() == before ? 0 : movesSinceRest + 1;
            ASSERT_LT(movesSinceRest, 400) << "it circles around a point";
        }
        button.Hide();
        ASSERT_TRUE(waitForLeave());
    }
}

TEST_F(LuckyFind, CanStillBeCaughtWhileItLeaves) {
    bool isOver = false;
    // Once set, the flag stays set, whatever later reports say. The wait below then catches the
    // button in its last moments, while it can still be tapped.
    game->OpportunityManager()->OnOfferProgress.Add(
        [&](const auto&, float, float remaining) { isOver |= remaining < 2.0f; });
    ASSERT_TRUE(game.Until(60s, [&] { return isOver && IsOnScreen(); }));
    game.Tap("WanderArea/LuckyFind");
    ASSERT_TRUE(WaitFor(MenuState::Reward));
    const double before = game->Currency();
    game.Tap("RewardDialog/Card/Buttons/Collect");
    EXPECT_GT(game->Currency(), before);
    EXPECT_TRUE(WaitFor(MenuState::None));
}
