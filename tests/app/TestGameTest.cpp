/*
 * Plays scenes through TestGame as a player would, with presses, slides and taps on objects that
 * are found by the end of their path, and then reads texts and states. Each test first waits with
 * Until, because a scene needs some steps before its objects show.
 */
#include "engine/controls/Toggle.h"
#include "engine/objects/SceneObject.h"
#include "tests/harness/TestGame.h"

#include <gtest/gtest.h>

using namespace Harness;
using namespace std::chrono_literals;

namespace {

// The message of the exception that this action throws.
std::string Refusal(const std::function<void()>& act) {
    // An exception of another type is not caught here and fails the test that called.
    try {
        act();
    } catch (const std::runtime_error& error) {
        return error.what();
    }
    return "";
}

bool IsOn(TestGame& game, const std::string& toggle) {
    return game.Find(toggle).Get<Engine::Toggle>()->IsOn();
}

}  // namespace

TEST(TestGame, APlayerTapsSlidesAndReads) {
    TestGame game({.scene = "sample"});
    ASSERT_TRUE(game.Until(1s, [&] { return game.Shows("Tabs/Cars"); }));
    EXPECT_EQ(game.Read("Subtitle"), "Texts with colour, weight, slant, lines: Größe, façade, œuvre");

    game.Tap("Tabs/Cars");
    EXPECT_TRUE(IsOn(game, "Tabs/Cars"));
    // The finger leaves the toggle before it is released, so this must not count as a tap, and the
    // toggle stays off.
    game.Press("Tabs/Orders/Text");
    game.SlideTo("Panel/Title");
    game.Release();
    EXPECT_FALSE(IsOn(game, "Tabs/Orders"));

    // Taken before the press, as the slide moves the whole content. Of the 60 that the finger
    // travels, more than 40 must arrive at another entry of the list.
    const float before = game.Find("List/View/Content/Tyre").GetTransform().Position().y;
    game.Press("Content/Door");
    game.SlideBy({0.0f, 60.0f});
    game.Release();
    EXPECT_GT(game.Find("List/View/Content/Tyre").GetTransform().Position().y, before + 40.0f);
}

TEST(TestGame, WhatAPlayerCannotPressIsNamed) {
    TestGame game({.scene = "sample"});
    ASSERT_TRUE(game.Until(1s, [&] { return game.Shows("Red car") && game.Shows("Tabs"); }));
    // Three refusals follow: a name that is misspelt, one that fits two objects, and an object
    // that is off.
    EXPECT_EQ(Refusal([&] { game.Tap("Red carr"); }), "There is no Red carr (did you mean \"Red car\"?)");
    EXPECT_EQ(
        Refusal([&] { game.Tap("Text"); }),
        "Text may be Office/Sign/Board/Text or Panel/Interface/Panel/Gallery/Pages/Widgets/Buttons/Buy/Text");
    // Only the parent is switched off, yet the message names the child, since it is off along with
    // its parent.
    game.Find("Tabs").SetActive(false);
    EXPECT_EQ(Refusal([&] { game.Tap("Tabs/Cars"); }),
              "Panel/Interface/Panel/Gallery/Pages/Widgets/Tabs/Cars is switched off");
}

TEST(TestGame, APlayerTurnsPagesAndChooses) {
    TestGame game({.scene = "sample"});
    ASSERT_TRUE(game.Until(1s, [&] { return game.Shows("Widgets/Title"); }));
    // Slides to the left from an object on the present page and returns the title of the page that
    // should now be seen.
    const auto turnTo = [&](const std::string& page, const std::string& from) {
        game.Press(from);
        game.SlideBy({-200.0f, 0.0f});
        game.Release();
        // Gives the page time to come to rest before its title is read.
        game.Run(1s);
        return game.Read(page + "/Title");
    };
    EXPECT_EQ(turnTo("Controls", "Widgets/Dial"), "Yours to press");
    game.Tap("Switching/Demo/Lights");
    game.Run(500ms);
    const auto& knob = RectOf(game.Find("Lights/Knob").GetTransform());
    EXPECT_NEAR(knob.AnchoredPosition().x, 8.0f, 0.1f);

    EXPECT_EQ(turnTo("States", "Controls/Cards/Pressing"), "One choice, six views");
    EXPECT_EQ(game.Read("Words/Demo/Text"), "Brings cars");
    // A single choice must change the text, the slide and the price together.
    game.Tap("Machines/Car");
    game.Run(500ms);
    EXPECT_EQ(game.Read("Words/Demo/Text"), "Scrap it!");
    EXPECT_TRUE(game.Shows("Slides/Demo/Car"));
    EXPECT_FALSE(game.Shows("Slides/Demo/Truck"));
    EXPECT_EQ(game.Read("Template/Demo/Price(Clone)/Amount"), "$450");
}

TEST(TestGame, TheYardIsTappedWhereItIsSeen) {
    TestGame game({.stepsPerSecond = 60.0});
    // Waits until the splash has gone too, not just until the yard is there.
    ASSERT_TRUE(
        game.Until(5s, [&] { return game.Shows("CarPark/Lot0") && !game.Shows("LogoSplash(Clone)"); }));
    for (const char* station : {"CompactorArea/Compactor", "CraneArea/Crane", "Stations/Orders"}) {
        SCOPED_TRACE(station);
        game.Press(station);  // off the screen at first, so the yard is dragged
        // Makes the press a drag and not a tap, so that the station is reached but not chosen.
        game.SlideBy({60.0f, 0.0f});
        game.Release();
    }
    // Nothing is expected after this because Tap throws when it cannot reach its object, and that
    // fails the test.
    game.Tap("CarPark/Lot0");  // opens a menu
}

TEST(TestGame, ATestBringsItsOwnContentAndDate) {
    using namespace std::chrono;
    // One minute before the new year.
    const auto eve = sys_days(December / 31 / 2026) + 23h + 59min;
    // The scene "note" comes from the file given here, so the test does not depend on the game's
    // own scenes.
    TestGame game({.scene = "note",
                   .date = eve,
                   .content = {{"scenes/note.json", R"({"objects": [{"name": "Note"}]})"}}});
    EXPECT_TRUE(game.Until(1s, [&] { return game.Shows("Note"); }));
    // The wait above may take up to one second of game time, hence the tolerance.
    EXPECT_NEAR(game.Runtime().GetClock().UtcSeconds(), duration<double>(eve.time_since_epoch()).count(),
                1.0);
}
