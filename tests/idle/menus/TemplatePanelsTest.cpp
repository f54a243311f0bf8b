/*
 * Checks how the UI manager loads panels, keeps them and hands them their data. A small panel and
 * its scene are written into the test, so that a title can be followed from the call of Load to
 * the label on the screen. The last test goes through the data classes of the template's panels
 * and makes sure that no reference in them is left empty.
 */
#include "engine/content/Resources.h"
#include "engine/objects/Objects.h"
#include "idle/menus/panels/OtherPanelData.h"
#include "idle/menus/panels/TemplateUiManager.h"
#include "tests/idle/EconomyGame.h"

#include <fmt/format.h>

using namespace Harness;
using namespace Template;
using namespace std::chrono_literals;

namespace {

struct Tip : TemplateUiManager::IPanelData {
    std::string title;
};

// Notes how it was set up and closed, for the tests to read. The override would hide the base
// class's other Setup, so that one is brought back by name; a test calls it without any data.
class TipsPanel : public TemplateUiManager::PanelOf<Tip> {
public:
    using PanelOf::PanelOf;
    using PanelOf::Setup;
    // The title goes into the panel's data and not to the label. The label in the scene reads it
    // from there.
    void Setup(bool recycled, BaseTemplateGameManager&, Tip tip) override {
        wasRecycled = recycled;
        GetPanelData<UiDataPanelTips>()->titleText->text.SetValue(tip.title);
    }
    void OnClose(bool recycle) override { isKept = recycle; }

    bool wasRecycled = false, isKept = false;
};

// Differs from its base by its type alone, to ask for a scene that already belongs to another
// class.
class BonusPanel : public TipsPanel {
public:
    using TipsPanel::TipsPanel;
};

// The economy's game with a panel of its own.
class TemplatePanels : public testing::Test {
protected:
    // Load hands over the panel through a callback, so the game runs until that has come. The
    // result is null if it takes more than 5 seconds, which is why the callers assert it first.
    template <class TPanel = TipsPanel>
    std::shared_ptr<TPanel> Open(const std::string& title) {
        std::shared_ptr<TPanel> opened;
        Tip tip;
        tip.title = title;
        auto* ui = Engine::FindComponent<TemplateUiManager>();
        ui->Load<TPanel>("uiscene_tips", *game.Manager(), tip,
                         {[&](std::shared_ptr<TPanel> panel) { opened = panel; }});
        game.Until(5s, [&] { return opened != nullptr; });
        game.Run(200ms);
        return opened;
    }

    // The asset names the class of the data, the scene gives the panel its storage, and the
    // populator on the label points to the field by "panels/tips#titleText".
    EconomyGame game{{},
                     {},
                     {{"panels/tips.json", R"({"type": "UiDataStorageAsset", "panel": "UiDataPanelTips"})"},
                      {"scenes/uiscene_tips.json", R"({"objects": [{"name": "Panel", "components": [
            {"type": "UiDataStorage", "asset": "panels/tips"},
            {"type": "UiPanel", "dataStorage": "#self", "eventSystem": "#Events"}],
          "children": [
            {"name": "Events", "components": ["EventSystem"]},
            {"name": "Tips", "rect": {"at": "Fill"}, "components": ["Canvas"], "children": [
              {"name": "Title", "rect": {"at": "Fill"}, "components": [
                {"type": "Label", "text": ""}, {"type": "UiRichTextPopulator", "data": "panels/tips#titleText"}]}]}
          ]}]})"}}};
};

}  // namespace

TEST_F(TemplatePanels, AClosedPanelIsKeptForTheNextTime) {
    const auto tips = Open("Strip before you crush");
    ASSERT_TRUE(tips);
    EXPECT_FALSE(tips->wasRecycled);
    EXPECT_EQ(game.Read("Tips/Title"), "Strip before you crush");
    Engine::FindComponent<TemplateUiManager>()->Close(*tips);
    game.Run(200ms);
    EXPECT_TRUE(tips->isKept);
    EXPECT_FALSE(game.Shows("Tips/Title"));

    // Compares the pointers: the very same object comes back, set up again as recycled and with
    // the new title.
    EXPECT_EQ(Open("Orders pay more"), tips);
    EXPECT_TRUE(tips->wasRecycled);
    EXPECT_EQ(game.Read("Tips/Title"), "Orders pay more");
    EXPECT_TRUE(game.Shows("Tips/Title"));
}

TEST_F(TemplatePanels, APanelHasOneClassAndGetsItsData) {
    const auto tips = Open("One");
    ASSERT_TRUE(tips);
    // The scene was loaded with TipsPanel, and a class derived from it is refused as well. Setup
    // without a Tip is refused in the next line, as the panel cannot do without its data.
    EXPECT_THROW(Open<BonusPanel>("Two"), Engine::InvalidOperation);
    EXPECT_THROW(tips->Setup(true, *game.Manager()), Engine::InvalidOperation);
}

// The loader creates a node for each of their fields.
TEST(TemplatePanelData, IsComplete) {
    const std::string_view panels[] = {"Bonus",      "CrossPromotion", "DebugMenu", "Gdpr",
                                       "GdprBanner", "InGame",         "Streak",    "Tips"};
    EconomyGame::Files files;
    for (const std::string_view panel : panels) {
        // Doubled braces stand for single ones in a format string. "Tips" gives the file
        // panels/Tips.json with the class UiDataPanelTips.
        files[fmt::format("panels/{}.json", panel)] =
            fmt::format(R"({{"type": "UiDataStorageAsset", "panel": "UiDataPanel{}"}})", panel);
    }
    EconomyGame game({}, {}, files);
    for (const std::string_view name : panels) {
        const auto panel = game.Runtime().GetResources().Load<Corvane::UiDataStorageNodePanel>(
            fmt::format("panels/{}#panel", name));
        ASSERT_TRUE(panel) << name;
        int nodes = 0;
        // Goes through the fields by reflection, so a field that is added later is checked without
        // a change here.
        for (const auto& field : panel->GetClass().GetFields()) {
            field.type->EachReference(field.In(*panel), [&](const auto&, void* reference) {
                EXPECT_TRUE(Engine::TargetOf(reference)) << name << ": " << field.PlainName();
                ++nodes;
            });
        }
        // Without this, a panel in which no reference was found would pass unchecked.
        EXPECT_GT(nodes, 0) << name;
    }
}
