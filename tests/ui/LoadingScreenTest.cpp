/*
 * Takes a loading screen through two rounds of showing and hiding and checks that its canvas is
 * there only in between. Create loads the panel, Display brings up the canvas, and Hide takes it
 * away after the fade and then tells its callback. In the second round that callback disposes of
 * the screen, which must leave no panel managed and no fault in the log.
 */
#include "engine/canvas/Canvas.h"
#include "tests/harness/FaultsLog.h"
#include "tests/ui/PanelGame.h"
#include "ui/model/loading/LoadingScreen.h"

using namespace Corvane;

namespace {

// Adds nothing to its base; it is here to have a derived screen created by its type.
class Curtain : public LoadingScreen {
private:
    FIELDS(LoadingScreen)
};

}  // namespace

// The panel is loaded once and can be shown repeatedly.
TEST_F(PanelGame, ALoadingScreenCoversTheGameUntilItIsHidden) {
    WritePanel("loading", R"({"type": "UiDataStorageAsset", "panel": "UiDataPanelLoadingScreen"})", R"(
        {"name": "Cover", "rect": {"at": "Fill"}, "components": [
          "Canvas", {"type": "UiCanvasPopulator", "data": "panels/loading#canvas"}]},
        {"name": "Fade", "components": ["CanvasGroup",
          {"type": "UiAnimatePopulatorAlpha", "data": "panels/loading#mainLoadingTransition",
           "curve": [[0, 0], [0.5, 1]]}]})");
    Start([](Classes& classes) { classes.Add<Curtain>("Test.Curtain"); });
    Heard heard;
    const auto tell = [&](const char* what) {
        return [&heard, what](LoadingScreen&) { heard.push_back(what); };
    };
    const Ref<Curtain> screen = LoadingScreen::Create<Curtain>(*ui->GetInitialiser(), *ui, "loading", {});
    Step(5);
    ASSERT_TRUE(screen->Ready());
    // In addition to that of the panel.
    const auto cover = [&] { return FindComponents<Canvas>().size() == 2; };
    EXPECT_FALSE(cover());
    screen->Display(LoadingScreen::DisplayFlags::None, tell("visible"));
    // The canvas is there at once, before any step; the 35 steps after it give the half-second
    // fade time to run.
    EXPECT_TRUE(cover());
    Step(35);
    screen->Hide(tell("hidden"));
    Step(35);
    EXPECT_EQ(heard, (Heard{"visible", "hidden"}));
    EXPECT_FALSE(cover());

    const auto faults = std::make_shared<Harness::FaultsLog>(game->GetLogger().Handler());
    game->GetLogger().SetHandler(faults);
    screen->Display();
    Step(35);
    screen->Hide([](LoadingScreen& hidden) { hidden.Dispose(); });
    Step(35);
    EXPECT_EQ(ui->ManagedCount(), 0);
    EXPECT_EQ(faults->Take(), Heard());
}
