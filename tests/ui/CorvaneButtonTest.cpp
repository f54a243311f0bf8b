/*
 * Presses a button with simulated input and checks its start, repeat and end reports as well as
 * which of its child images is active. Reports are gathered as words, with a question mark when a
 * press does not count, so one string shows order and validity together. Time passes in steps
 * chosen by each test, which makes the moments of repetition exact enough to compare.
 */
#include "core/CoreClasses.h"
#include "tests/engine/canvas/CanvasGame.h"
#include "ui/UiClasses.h"
#include "ui/widgets/input/CorvaneButton.h"

#include <fmt/format.h>

#include <iterator>

using namespace Corvane;

namespace {

class CorvaneButtonTest : public CanvasGame {
protected:
    CorvaneButtonTest()
        : CanvasGame([](Classes& classes) {
              RegisterCoreClasses(classes);
              RegisterUiClasses(classes);
          }) {
        SceneObject& object = PutImage("Buy", {100, 100, 100, 50});
        // The part after "Face_" names the state in which the child is shown, and Looks cuts off
        // those five characters.
        for (const char* name : {"Face_on", "Face_off", "Face_down"})
            Put(name, {0, 0, 100, 50}, &object);
        button = &object.Add<CorvaneButton>();
        button->PressHasStarted.Add([this](bool valid) { Tell("start", valid); });
        button->PressHasRepeated.Add([this](bool valid) { Tell("repeat", valid); });
        button->PressHasEnded.Add([this](bool valid) { Tell("end", valid); });
        Step();
    }

    void Tell(std::string_view what, bool valid) { told += fmt::format("{}{} ", what, valid ? "" : "?"); }
    std::string Told() { return std::exchange(told, ""); }
    std::string Looks() const {
        std::string shown;
        for (const SceneObject* face : button->GetSceneObject().Children())
            shown += face->IsActive() ? face->Name().substr(5) + " " : "";
        return shown;
    }

    // On lies inside the button, which covers 100 to 200 across and 100 to 150 in height, and
    // Beside lies well outside.
    static constexpr Vector2 On{150, 120}, Beside{300, 300};
    CorvaneButton* button;
    std::string told;
};

}  // namespace

TEST_F(CorvaneButtonTest, AHeldPressRepeatsFasterAndFaster) {
    Tap(On);
    EXPECT_EQ(Told(), "start end ");

    std::vector<double> times;
    double now = 0.0;
    button->PressHasRepeated.Add([&](bool) { times.push_back(now); });
    // If repetition followed scaled time, the moments measured below would come out at half their
    // values.
    game.GetClock().SetTimeScale(2.0f);  // repetition uses unscaled time
    game.GetInput().Press(On);
    for (; now < 4.0; now += 0.01)
        Step(0.01);
    game.GetInput().Release(On);
    Step();
    // The gaps shrink: 0.5, then 0.25, 0.2, 0.175 and 0.155 seconds.
    const double first[] = {0.5, 0.75, 0.95, 1.125, 1.28};
    ASSERT_GT(times.size(), 40u);
    for (std::size_t repeat = 0; repeat < std::size(first); ++repeat)
        EXPECT_NEAR(times[repeat], first[repeat], 0.025);
    // The last eleven moments span ten gaps, so 0.5 in all means one repeat every 0.05 seconds.
    // The check for more than 40 entries keeps the index in range.
    EXPECT_NEAR(times.back() - times[times.size() - 11], 0.5, 0.02);
    EXPECT_TRUE(Told().ends_with("repeat end "));
}

TEST_F(CorvaneButtonTest, AFingerThatSlidesOffIsNoPress) {
    Input& input = game.GetInput();
    input.Press(On);
    // Long enough for the first repeat at 0.5 but not for the second at 0.75.
    Run(0.6);
    input.Move(Beside);
    // Off the button the press goes on but stays silent, and it resumes when the finger comes
    // back.
    Run(1.0);
    EXPECT_EQ(Told(), "start repeat ");
    input.Move(On);
    Run(0.3);
    EXPECT_EQ(Told(), "repeat ");
    input.Release(Beside);
    Step();
    EXPECT_EQ(Told(), "end? ");
}

TEST_F(CorvaneButtonTest, SwitchedOffItSaysThatPressesDoNotCount) {
    button->SetInteractable(false);
    game.GetInput().Press(On);
    Run(0.6);
    game.GetInput().Release(On);
    Step();
    EXPECT_EQ(Told(), "start? repeat? end? ");

    button->SetInteractable(true);
    game.GetInput().Press(On);
    Step();
    // Validity is judged anew for each report, so the start counted while the repeat and the end
    // do not.
    button->SetInteractable(false);
    Run(0.6);
    game.GetInput().Release(On);
    Step();
    EXPECT_EQ(Told(), "start repeat? end? ");
}

TEST_F(CorvaneButtonTest, APressEndsWithItsMenu) {
    game.GetInput().Press(On);
    Step();
    button->GetSceneObject().SetActive(false);
    // Checked without a step: deactivating the object ends the press at once, as one that does not
    // count.
    EXPECT_EQ(Told(), "start end? ");
    game.GetInput().Release(On);
    Step();
    button->GetSceneObject().SetActive(true);
    Step();
    Tap(On);
    EXPECT_EQ(Told(), "start end ");

    // A listener may close the menu immediately.
    const Subscription closes =
        button->PressHasStarted.Add([&](bool) { button->GetSceneObject().SetActive(false); });
    game.GetInput().Press(On);
    // Long enough for several repeats, so a press that outlived its closed menu would be noticed.
    Run(1.0);
    EXPECT_EQ(Told(), "start end? ");
    button->PressHasStarted.Remove(closes);
}

TEST_F(CorvaneButtonTest, ItsChildrenShowHowItIs) {
    EXPECT_EQ(Looks(), "on ");
    game.GetInput().Press(On);
    Step();
    EXPECT_EQ(Looks(), "down ");
    game.GetInput().Release(On);
    Step();
    EXPECT_EQ(Looks(), "on ");
    button->SetInteractable(false);
    // No step is needed, since the look changes together with the setting.
    EXPECT_EQ(Looks(), "off ");
    game.GetInput().Move(On);
    Step();
    button->SetInteractable(true);  // while the pointer rests on it
    // A pointer that rests on the button without pressing must not give it the "down" look.
    EXPECT_EQ(Looks(), "on ");
}
