/*
 * Runs the game in French and switches data nodes to check that the busy message and the banner
 * come and go with them.
 */
#include "engine/objects/Objects.h"
#include "idle/menus/panels/PanelData.h"
#include "idle/menus/panels/TemplateUiManager.h"
#include "tests/harness/TestGame.h"

#include <gtest/gtest.h>

using namespace Template;
using namespace std::chrono_literals;

// The busy panel covers everything else.
TEST(SmallPanelsTest, ABusyGameTakesNoPress) {
    Harness::TestGame game({.language = "fr"});
    game.Run(3s);
    auto* ui = FindComponent<TemplateUiManager>();
    ASSERT_TRUE(ui);
    const auto busy = ui->FindPanel("uiscene_busy"), overlay = ui->FindPanel("uiscene_overlay");
    ASSERT_TRUE(busy && overlay);
    EXPECT_FALSE(game.Shows("BusyCanvas/Message"));
    const Ref<UiDataPanelBusy> data = busy->GetPanelData<UiDataPanelBusy>();
    // The flag is inverted: false shows the canvas. The message is read a frame later, whereas
    // hiding it must work without one.
    data->rootCanvas->disabled.SetValue(false);
    game.Step();
    EXPECT_EQ(game.Read("BusyCanvas/Message"), "Un instant…");
    data->rootCanvas->disabled.SetValue(true);
    EXPECT_FALSE(game.Shows("BusyCanvas/Message"));
    EXPECT_FALSE(game.Shows("OverlayCanvas/BannerArea"));
    // This flag is not inverted: true shows the banner.
    overlay->GetPanelData<UiDataPanelOverlay>()->bannerEnable->enabledSelf.SetValue(true);
    EXPECT_TRUE(game.Shows("OverlayCanvas/BannerArea"));
}
