/*
 * Plays the yard game through its main menu and compares what the player sees with what the
 * manager holds. The tests tap objects by their path, let game time pass with Run, Step or Until,
 * then read labels or the current menu state. Money is checked on both sides because the label
 * counts up to a new balance some time after the manager has it. Absences are made by stopping the
 * game, letting time pass and starting it again, so what survives must have been stored.
 */
#include "engine/canvas/Canvas.h"
#include "engine/canvas/RectTransform.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Input.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"
#include "idle/menus/widgets/RandomRewardAdvert.h"
#include "tests/harness/PlayAndDie.h"
#include "tests/yard/PlayedYard.h"
#include "ui/model/panels/UiManager.h"
#include "ui/model/places/RectTransformExtensions.h"

#include <glm/geometric.hpp>
#include <unistd.h>

#include <algorithm>

using namespace Game;
using namespace std::chrono_literals;

namespace {

class MainMenu : public PlayedYard {
protected:
    using PlayedYard::PlayedYard;

    std::string Money() { return game.Read("Money/Face/Amount"); }
    // The time passes between Quit and Start, so the game meets the absence when it starts and not
    // while it runs. Waiting for the yard comes last, so that callers go on with a game that is
    // ready.
    void Leave(Harness::Seconds time) {
        game.Quit();
        game.LetPass(time);
        game.Start();
        WaitForYard();
    }
    // Reports a missing state as false after 10 seconds of waiting instead of failing here, so
    // callers wrap it in ASSERT_TRUE to stop at the right line.
    bool WaitFor(MenuState state) {
        return game.Until(10s, [&] { return manager->CurrentMenuState() == state; });
    }
};

}  // namespace

TEST_F(MainMenu, ThePlayerSeesHisMoneyGrow) {
    game.Run(1s);
    EXPECT_EQ(Money(), "$0");
    ASSERT_TRUE(WaitForCar());
    // ScrapCar takes no car as an argument, so one has to be selected first.
    ASSERT_TRUE(manager->SelectCar(*yard->carParkStation->GetNextCar()));
    manager->ScrapCar();
    ASSERT_TRUE(game.Until(1min, [&] { return manager->Currency() == 100.0; }));
    // The balance is already 100 here. The label is caught 200 ms later, somewhere between the two
    // values, and has arrived after one more second.
    game.Run(200ms);
    EXPECT_NE(Money(), "$0");
    EXPECT_NE(Money(), "$100");  // still counting
    game.Run(1s);
    EXPECT_EQ(Money(), "$100");
}

TEST_F(MainMenu, AnAbsenceIsPaidAndDoubledForFree) {
    game.Run(5s);
    Leave(3h);
    ASSERT_TRUE(WaitFor(MenuState::OfflineRewards1));
    game.Run(1s);
    // Both values are read before the reward is doubled. The reward waits in the deferred
    // currency, and the balance must stay the same until Collect is tapped. With 100 in hand and a
    // reward of 50, the balance is 100 in both dialogs and 200 after collecting.
    const double before = manager->Currency();
    const double reward = manager->DeferredCurrency();
    EXPECT_GT(reward, 0.0);
    const std::string plain = game.Read("OfflineDialog/Card/Amount");

    game.Tap("OfflineDialog/Card/Buttons/Double");
    ASSERT_TRUE(game.Until(2min, [&] { return manager->CurrentMenuState() == MenuState::OfflineRewards2; }));
    game.Run(1s);
    EXPECT_NE(game.Read("OfflineFinalDialog/Card/Amount"), plain);
    EXPECT_EQ(manager->Currency(), before);

    game.Tap("OfflineFinalDialog/Card/Buttons/Collect");
    game.Run(100ms);
    EXPECT_EQ(manager->Currency(), before + 2.0 * reward);
    // The label shortens large sums, so the expected text goes through the same ShortValue.
    const std::string sum = "$" + UiManager::ShortValue(before + 2.0 * reward);
    EXPECT_NE(Money(), sum);  // still counting
    ASSERT_TRUE(WaitFor(MenuState::None));
    game.Run(1s);
    EXPECT_EQ(Money(), sum);
}

// The process is killed while the dialog is open.
TEST_F(MainMenu, ARewardThatNobodyCollectedIsPaidOnce) {
    // The sum is taken before the game quits, as an absence of three hours is expected to earn the
    // maximum. A balance of 100 and a maximum of 800 would give 900. A second payment would make
    // it 1700, far outside the tolerance of 1 below.
    const double due = manager->Currency() + manager->MaximumOfflineReward();
    game.Quit();
    game.LetPass(3h);
    // The game is not quit in here, so the reward must already be stored when the dialog opens.
    // _exit(1) ends the process at once, without destructors or exit handlers, and tells of a
    // dialog that did not come.
    Harness::PlayAndDie([&] {
        game.Start();
        WaitForYard();
        if (!WaitFor(MenuState::OfflineRewards1))
            _exit(1);
    });
    // The first start shows that the reward arrives without a dialog, the second that it is not
    // paid again. Quit ends each round, so that the next one starts from a stopped game.
    for (int start = 0; start < 2; ++start) {
        game.Start();
        WaitForYard();
        game.Run(3s);
        EXPECT_EQ(manager->CurrentMenuState(), MenuState::None);
        EXPECT_EQ(manager->DeferredCurrency(), 0.0);
        EXPECT_NEAR(manager->Currency(), due, 1.0);  // includes the seconds between the two starts
        game.Quit();
    }
}

TEST_F(MainMenu, UpgradesAreBoughtInOnePlace) {
    // The first upgrade costs 95, which leaves exactly 100 after the purchase. The badge shows 2
    // with 195 in hand and is gone with 100.
    manager->SetCurrency(95.0 + 100.0);
    game.Run(1s);
    EXPECT_EQ(game.Read("UpgradesButton/Badge"), "2");
    game.Tap("UpgradesButton");
    ASSERT_TRUE(WaitFor(MenuState::UpgradeMenu1));
    game.Run(1s);
    // The front row gets a name of its own, so that the paths below lead to this row and to no
    // other.
    game.Find("UpgradesPage/Card/List/Content/Rows").Children().front()->SetName("First");
    EXPECT_EQ(game.Read("First/Title"), "Scrap value");
    EXPECT_EQ(game.Read("First/Buy"), "$95");
    game.Tap("First/Buy");
    game.Run(1s);
    // The manager counts levels from 0 and the row shows one more: level 1 reads "Lv 2".
    EXPECT_EQ(manager->GetUpgradeLevel(IdleUpgrade::Product, 0, 0), 1);
    EXPECT_EQ(game.Read("First/Level"), "Lv 2");
    EXPECT_EQ(Money(), "$100");
    EXPECT_FALSE(game.Shows("UpgradesButton/Badge"));
    game.Tap("UpgradesPage/Card/Close");
    ASSERT_TRUE(WaitFor(MenuState::None));
}

// It floats around until the player taps it.
TEST_F(MainMenu, ALuckyFindIsCaughtAndCollected) {
    ASSERT_TRUE(game.Until(1h, [&] { return game.Shows("LuckyFind"); }));
    game.Run(10s);
    game.Tap("LuckyFind");
    ASSERT_TRUE(WaitFor(MenuState::Reward));
    game.Run(1s);
    // Read when the dialog is already open, so that the rise can be put down to Collect.
    const double before = manager->Currency();
    game.Tap("RewardDialog/Card/Buttons/Collect");
    EXPECT_GT(manager->Currency(), before);
    ASSERT_TRUE(WaitFor(MenuState::None));
    EXPECT_TRUE(game.Until(1min, [&] { return !game.Shows("LuckyFind"); }));
}

// It comes in from the corner that is farthest from the last tap.
TEST_F(MainMenu, ALuckyFindLeavesTheUpgradesButtonFree) {
    using Find = Template::UiIdleRandomRewardAdvertPopulator;
    // Looks the object up anew at each call, as it moves and the screen changes size. The result
    // is in screen coordinates, worked out with the canvas above the object, so that rectangles of
    // different canvases can be compared.
    const auto placeOf = [this](const std::string& name) {
        const SceneObject& object = game.Find(name);
        return Corvane::RectTransformExtensions::GetScreenRectangle(
            dynamic_cast<const RectTransform&>(object.GetTransform()), object.GetAbove<Canvas>());
    };
    // Once upright and once wide. The pointer goes to the upper right corner, for example (540,
    // 960), so the farthest corner is the lower left one at (0, 0).
    for (const auto& [width, height] : {std::pair(540, 960), {1600, 900}}) {
        game.Runtime().GetScreen().Resize(width, height);
        game.Runtime().GetInput().Happen({InputEvent::Kind::PointerMoved, {width, height}});
        game.Run(100ms);
        game.Find("WanderArea/LuckyFind").Get<Find>()->Show();
        for (int step = 0; step < 200; ++step) {
            game.Step();
            // Checked at each step of the flight and not just where it ends. It is the centre of
            // the button that must stay free; its edges may be covered for a while.
            ASSERT_FALSE(placeOf("LuckyFind").Contains(placeOf("UpgradesButton").Centre()));
        }
        // Put away by hand, so that Show starts afresh with the next screen size.
        game.Find("WanderArea/LuckyFind").SetActive(false);
    }
}

TEST_F(MainMenu, SettingsAreKept) {
    game.Run(1s);
    game.Tap("SettingsButton");
    ASSERT_TRUE(WaitFor(MenuState::Settings));
    game.Run(1s);
    EXPECT_TRUE(game.Shows("Haptic/On"));
    game.Tap("Entries/Haptic");
    game.Run(100ms);
    EXPECT_TRUE(game.Shows("Haptic/Off"));
    Restart();
    // Read after the restart, so the value comes from what was stored and not from the memory of
    // the earlier run.
    EXPECT_FALSE(manager->HapticEnabled());
}

TEST_F(MainMenu, ThePrivacyPageIsReadInTheGame) {
    game.Run(1s);
    game.Tap("SettingsButton");
    ASSERT_TRUE(WaitFor(MenuState::Settings));
    game.Run(1s);
    game.Tap("Entries/Privacy");
    game.Run(1s);
    EXPECT_TRUE(game.Read("WebView/Privacy(Clone)/Card/Text").starts_with("Your yard stays on this device"));
    game.Tap("WebView/Privacy(Clone)/Card/Close");
    game.Run(1s);
    EXPECT_FALSE(game.Shows("WebView"));
    EXPECT_EQ(manager->CurrentMenuState(), MenuState::Settings);
}

// The key presses the cross of the page on top. A dialog with money has none.
TEST_F(MainMenu, EscapeClosesThePageOnTop) {
    // The second afterwards lets a page finish closing, so that the next stroke meets the page
    // below it.
    const auto strikeEscape = [this] {
        game.Runtime().GetInput().Strike(Engine::Key::Escape);
        game.Run(1s);
    };
    game.Run(1s);
    game.Tap("SettingsButton");
    ASSERT_TRUE(WaitFor(MenuState::Settings));
    game.Run(1s);
    game.Tap("Entries/Privacy");
    game.Run(1s);
    strikeEscape();
    EXPECT_FALSE(game.Shows("WebView"));
    EXPECT_EQ(manager->CurrentMenuState(), MenuState::Settings);
    strikeEscape();
    EXPECT_EQ(manager->CurrentMenuState(), MenuState::None);
    // With no page left, a further stroke must not open anything.
    strikeEscape();
    EXPECT_EQ(manager->CurrentMenuState(), MenuState::None);

    Leave(3h);
    ASSERT_TRUE(WaitFor(MenuState::OfflineRewards1));
    game.Run(1s);
    strikeEscape();
    EXPECT_EQ(manager->CurrentMenuState(), MenuState::OfflineRewards1);
}

// The coin starts where the money was earned, and reaches the counter after two seconds.
TEST_F(MainMenu, ACoinFliesFromTheSaleToTheCounter) {
    game.Run(1s);
    const std::string coin = "Money/Face/Flying(Clone)";
    EXPECT_FALSE(game.Shows(coin));
    manager->ProductHasProcessed(1, 100.0, yard->carParkStation.Get());
    // Both are functions, as the coin has to be looked up and measured again at each stage of its
    // flight.
    const auto place = [&] { return game.Find(coin).GetTransform().Position(); };
    const auto home = [&] { return game.Find("Money/Face/Icon").GetTransform().Position(); };
    game.Step();
    game.Step();
    // The length of the whole flight, taken at its start. If it is 400, the coin must be between
    // 150 and 250 away after one second, which is half the way give or take an eighth of the
    // whole.
    const float whole = glm::distance(place(), home());
    EXPECT_GT(whole, 100.0f);
    game.Run(1s);
    EXPECT_NEAR(glm::distance(place(), home()), whole / 2.0f, whole / 8.0f);
    // Together with the second above this makes 2.1 seconds, just past the arrival.
    game.Run(1100ms);
    EXPECT_LT(glm::distance(place(), home()), 1.0f);
    const auto& face = game.Find("Money/Face").GetTransform();
    // The counter swells for a moment when the coin arrives, so the scale is polled instead of
    // being read once.
    EXPECT_TRUE(game.Until(300ms, [&] { return face.LocalScale().x > 1.01f; }));

    manager->ProductHasProcessed(1, 100.0, nullptr);  // from nowhere
    manager->ProductHasProcessed(1, 100.0, yard->carParkStation.Get());
    game.Run(500ms);
    const auto& siblings = game.Find("Money/Face").Children();
    // Counts by name among the children of the counter. One coin after three sales means that the
    // sale from nowhere made none and that the last sale took the first coin again.
    EXPECT_EQ(std::ranges::count(siblings, "Flying(Clone)", &Engine::SceneObject::Name), 1);  // used again
}

// Input is blocked while the coins fly, so that no car is selected by accident.
TEST_F(MainMenu, NoTapReachesTheYardWhileInputIsBlocked) {
    ASSERT_TRUE(WaitForCar());
    const std::string car = yard->carParkStation->GetNextCar()->ObjectName();
    // The result is held until the test ends, so that the block covers the tap below.
    const auto blocker = Engine::FindComponent<UiManager>()->BlockInput();
    game.Step();
    // Tap throws when the tap cannot reach its object. The second check makes sure that the car
    // was not selected all the same.
    EXPECT_ANY_THROW(game.Tap(car));
    EXPECT_FALSE(manager->SelectedCar());
}
