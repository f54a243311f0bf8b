/*
 * Builds one panel, "shop", from JSON and checks the binding between its data nodes and the
 * objects on screen in both directions. Values written to nodes must reach labels, images,
 * selectors and list rows, and taps on the screen must reach the actions of button nodes. The
 * fixture writes the panel, starts the game and shows it. Each test then drives the widgets
 * through the typed panel data and steps the game before it reads a text.
 */
#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/drawing/Screen.h"
#include "engine/objects/Life.h"
#include "tests/ui/PanelGame.h"
#include "ui/model/animation/UiDataStorageNodeAnimate.h"
#include "ui/model/controls/UiDataStorageNodeButton.h"
#include "ui/model/nodes/UiDataStorageNodeCell.h"
#include "ui/model/pictures/PictureNodes.h"
#include "ui/model/states/Selectors.h"
#include "ui/model/states/UiDataStorageNodeEnable.h"
#include "ui/model/texts/UiDataStorageNodeNumberCountText.h"
#include "ui/model/texts/UiDataStorageNodeText.h"

using namespace Corvane;

namespace {

// The widgets find these nodes by field name, as in "panels/shop#title", so a renamed field needs
// the same change in both JSON texts below. The two goods fields belong to the template row. A
// cloned row has its own copies, which FindNode looks up by the template's node.
class ShopData : public UiDataStorageNodePanel {
public:
    Ref<UiDataStorageNodeText> title;
    Ref<UiDataStorageNodeNumberText> price;
    Ref<UiDataStorageNodeNumberCountText> money;
    Ref<UiDataStorageNodeImage> picture;
    Ref<UiDataStorageNodeEnable> ribbon;
    Ref<UiDataStorageNodeSelectorToggle> stock;
    Ref<UiDataStorageNodeButton> buy;
    Ref<UiDataStorageNodeList> goods;
    Ref<UiDataStorageNodeNumberText> goodsPrice;
    Ref<UiDataStorageNodeButton> goodsButton;

private:
    FIELDS(UiDataStorageNodePanel, title, price, money, picture, ribbon, stock, buy, goods, goodsPrice,
           goodsButton)
};

// Only nodes with settings of their own are listed; title or picture need no entry to be bound.
// The node goodsRow is no field of ShopData: it exists only here, as the cell that is cloned for
// each element of goods.
constexpr const char* ShopNodes = R"({"type": "UiDataStorageAsset", "panel": "ShopData", "nodes": {
    "price": {"prefix": "$", "displayShortText": true},
    "money": {"animateCountDataStorage": {}},
    "goods": {"element": "#goodsRow"},
    "goodsRow": {"type": "UiDataStorageNodeCell", "components": ["#goodsPrice", "#goodsButton"]}}})";

// Picture and Faint share one colour node, but differ in what their author set. Row is the
// template that List clones inside Goods. A row is 40 high with a spacing of 2, so rows lie 42
// apart, and the shelf with its height of 300 shows about seven of them. The drag in the list test
// relies on that 42.
constexpr const char* ShopWidgets = R"(
    {"name": "Title", "rect": {"at": "Top", "size": [300, 60]}, "components": [
      {"type": "Label", "text": "loc_shop"}, {"type": "UiRichTextPopulator", "data": "panels/shop#title"}]},
    {"name": "Price", "rect": {"size": [200, 60]}, "components": [
      {"type": "Label", "text": "0"}, {"type": "UiRawRichTextPopulator", "data": "panels/shop#price"}]},
    {"name": "Money", "rect": {"size": [200, 60]}, "components": [
      "Label", {"type": "UiRawRichTextPopulator", "data": "panels/shop#money"}]},
    {"name": "Picture", "rect": {"size": 80}, "components": [
      {"type": "Image", "colour": "#102030"}, {"type": "UiImagePopulator", "data": "panels/shop#picture"}]},
    {"name": "Faint", "rect": {"size": 80}, "components": [
      {"type": "CorvaneImage", "alpha": 0.5}, {"type": "UiImagePopulator", "data": "panels/shop#picture"}]},
    {"name": "Ribbon", "rect": {"size": 10}, "components": [
      {"type": "UiEnablePopulator", "data": "panels/shop#ribbon"}]},
    {"name": "Stock", "rect": {"size": 10}, "components": [
      {"type": "UiSelectorPopulatorEnable", "data": "panels/shop#stock",
       "stateList": [{"state": "On", "enableList": ["#Full"]}, {"state": "Off", "enableList": ["#Empty"]}]}],
     "children": [{"name": "Full"}, {"name": "Empty"}]},
    {"name": "Buy", "rect": {"at": "Bottom", "position": [0, 40], "size": [200, 80]}, "components": [
      "Image", "Button", {"type": "UiButtonPopulator", "data": "panels/shop#buy"}]},
    {"name": "Shelf", "rect": {"at": "FillTop", "position": [0, -100], "size": [0, 300]},
     "components": ["Image", "RectMask", {"type": "ScrollView", "content": "#Goods"}], "children": [
    {"name": "Goods", "rect": {"at": "FillTop", "size": [0, 0]},
     "components": [{"type": "VerticalLayout", "spacing": 2}, {"type": "ContentFitter", "height": "Preferred"}],
     "children": [
      {"name": "Row", "rect": {"size": [300, 40]},
       "components": [{"type": "LayoutElement", "minWidth": 300, "minHeight": 40},
                      {"type": "UiCellPopulator", "data": "panels/shop#goodsRow"}],
       "children": [
         {"name": "Price", "rect": {"size": [100, 40]}, "components": [
           "Label", {"type": "UiRawRichTextPopulator", "data": "panels/shop#goodsPrice"}]},
         {"name": "Button", "rect": {"at": "Right", "size": [80, 40]}, "components": [
           "Image", "Button", {"type": "UiButtonPopulator", "data": "panels/shop#goodsButton"}]}]}]}]},
    {"name": "List", "components": [
      {"type": "UiListPopulator", "data": "panels/shop#goods", "element": "#Row:UiCellPopulator"}]})";

class WidgetsTest : public PanelGame {
protected:
    void SetUp() override {
        PanelGame::SetUp();
        // The panel is written before the game starts, and the class that its "panel" entry names
        // is registered during the start, because Show needs both.
        WritePanel("shop", ShopNodes, ShopWidgets);
        Start([](Classes& classes) { classes.Add<ShopData>("Test.ShopData"); });
        Show("shop");
        data = panel->GetPanelData<ShopData>();
    }

    std::string TextOf(const std::string& path) { return Find(path).Get<Label>()->Text(); }

    Ref<ShopData> data;
};

}  // namespace

TEST_F(WidgetsTest, ShowWhatCodeWrites) {
    // Nothing has been written yet. The title shows its author's key with a star in front, while
    // the raw populator of the price shows the number's text as it is, with the prefix from
    // ShopNodes.
    EXPECT_EQ(TextOf("Title"), "*loc_shop");
    EXPECT_EQ(TextOf("Price"), "$0");
    // A colour node without a value must leave the author's alpha alone.
    EXPECT_EQ(Find("Faint").Get<Image>()->GetColour().a, 0.5f);
    // Becomes "$12.3K": the prefix, then 12345.6 / 1000 with one decimal, because displayShortText
    // is on.
    data->price->SetNumber(12345.6);
    data->title->text.SetValue("loc_sale");
    data->picture->colour.SetValue({1.0f, 0.0f, 0.0f, 1.0f});
    EXPECT_EQ(Find("Picture").Get<Image>()->GetColour().r, 1.0f) << "at once";
    // False selects the state "Off", whose enableList holds Empty. Full is listed only under "On"
    // and so goes off.
    data->stock->SetCurrentBooleanState(false);
    Step();
    EXPECT_EQ(TextOf("Title"), "*loc_sale");
    EXPECT_EQ(TextOf("Price"), "$12.3K");
    EXPECT_FALSE(Find("Stock/Full").IsActive());
    EXPECT_TRUE(Find("Stock/Empty").IsActive());

    // Unset withdraws the value instead of writing another, so the widget returns to what its JSON
    // says and not to the red it had last.
    data->picture->colour.Unset();
    EXPECT_EQ(Find("Picture").Get<Image>()->GetColour(), *ColourOf("#102030")) << "as its author made it";
    data->ribbon->enabledSelf.SetValue(false);
    EXPECT_FALSE(Find("Ribbon").IsActive());
    data->ribbon->enabledSelf.Unset();
    EXPECT_TRUE(Find("Ribbon").IsActive());
}

// The shown number follows the clock that AnimateCount returns. The two ends are set before the
// clock starts, and after 26 steps about half of the way is done: 100 + 0.5 * (200 - 100) = 150.
TEST_F(WidgetsTest, ANumberCountsWhileItsAnimationPlays) {
    using State = UiDataStorageNodeAnimate::State;
    const Ref<UiDataStorageNodeAnimate> clock = data->money->AnimateCount();
    data->money->SetCountValues(100, 200);
    clock->SetAnimateState(State::Start);
    clock->SetAnimateState(State::Forward);
    Step(26);
    EXPECT_NEAR(std::stod(TextOf("Money")), 150, 4);
    // Equal ends hold the number where it is, while the clock still has to run on to its End
    // state.
    data->money->SetCountValues(data->money->RawCurrentValue(), data->money->RawCurrentValue());
    Step(60);
    EXPECT_EQ(clock->AnimateState(), State::End);
    // With the clock at its end, a new value counts at once, without playing the animation again.
    data->money->SetCountValues(5, 5);
    EXPECT_EQ(data->money->RawCurrentValue(), 5);
}

TEST_F(WidgetsTest, AButtonIsPressedByItsPlaceOnTheScreen) {
    int presses = 0;
    data->buy->pressedAction.Add([&] { ++presses; });
    Tap("Buy");
    EXPECT_EQ(presses, 1);

    data->buy->pressEnabled.SetValue(false);
    Step();
    Tap("Buy");
    EXPECT_EQ(presses, 1) << "it is switched off";

    data->buy->pressEnabled.Unset();
    {
        // Input is blocked while this pointer lives. It goes at the closing brace, which is why
        // the same tap counts again below.
        const std::shared_ptr<InputBlocker> blocker = ui->BlockInput();
        Tap("Buy");
        EXPECT_EQ(presses, 1) << "nothing can be pressed";
        // Blocking takes away the press, yet the ui must go on reporting that it handles input.
        EXPECT_TRUE(ui->IsHandlingInput());
    }
    Tap("Buy");
    EXPECT_EQ(presses, 2);
}

TEST_F(WidgetsTest, AListHasARowForEachOfItsNodes) {
    std::vector<Ref<UiDataStorageNodeCell>> rows;
    for (int index = 0; index < 200; ++index) {
        rows.push_back(
            ui->CloneListElement<UiDataStorageNodeCell>(*panel, *data->goods, std::to_string(index)));
        // Writes to this row's own copy of the price. The template's node only serves as the key
        // to find it.
        rows.back()->FindNode(data->goodsPrice)->SetNumber(index);
    }
    Step(2);
    SceneObject& goods = Find("Shelf/Goods");
    // 200 clones and the template, which stays behind them as the last child.
    ASSERT_EQ(goods.Children().size(), 201u);
    EXPECT_EQ(goods.Children()[7]->Find("Price")->Get<Label>()->Text(), "7");
    EXPECT_FALSE(goods.Children()[200]->IsActive()) << "the template";

    // Kept only to compare addresses. The object may be gone after the tap, so it must not be used
    // through this pointer.
    SceneObject* third = goods.Children()[2];
    std::string pressed;
    // The handler of row 3 removes row 2 from inside the press, so the list has to stand being
    // changed while an event of one of its rows is running.
    rows[3]->FindNode(data->goodsButton)->pressedActionShared.Add([&](UiDataStorageNodeButton& button) {
        pressed = button.CustomIdentifier();
        ui->RemoveListElement(*panel, *data->goods, *rows[2]);
    });
    Tap(*goods.Children()[3]->Find("Button"));
    EXPECT_EQ(pressed, "3");
    EXPECT_EQ(goods.Children().size(), 200u);
    EXPECT_NE(goods.Children()[2], third);

    // After dragging up by 20 rows, another row is at the position of the fourth.
    const Vector2 finger = PlaceOf("Shelf");
    Input& input = game->GetInput();
    input.Press(finger);
    for (int step = 1; step <= 20; ++step) {
        Step();
        // One row per step, 40 + 2 = 42, which makes 840 after 20 steps.
        input.Move(finger + Vector2(0.0f, 42.0f * static_cast<float>(step)));
    }
    // The finger rests and is lifted where it already is, so the release adds no movement of its
    // own.
    Step(10);
    input.Release(finger + Vector2(0.0f, 840.0f));
    Step();
    const auto place = [&](int row) { return AreaOf(*goods.Children()[static_cast<std::size_t>(row)]); };
    const Rect shelf = AreaOf(Find("Shelf"));
    // Row 23 began 23 * 42 = 966 below the top of the list and is now at 966 - 840 = 126, where
    // row 3 was. Row 3 has moved to 126 - 840 = -714, far above the shelf.
    EXPECT_GT(place(3).y, shelf.Top()) << "out of sight";
    EXPECT_TRUE(shelf.Contains(place(23).Centre()));

    data->goods->RemoveAll();
    Step(2);
    // RemoveAll takes the clones and spares the template.
    EXPECT_EQ(goods.Children().size(), 1u);
}

// Shows and closes the panel again and again with a row left in its list. The test's own
// references are dropped each time, so that they keep nothing alive.
TEST_F(WidgetsTest, APanelLeavesNothingBehind) {
    const auto count = [&] { return game->GetLife().LooseAssets().size(); };
    std::size_t before = 0;
    for (int round = 0; round < 100; ++round) {
        ui->CloneListElement(*panel, *data->goods);
        Step();
        data = nullptr;
        ui->Close(*panel);
        panel.reset();
        Step(2);
        // The measure is taken after the second closing, so what the first uses load and keep is
        // part of it. The 99 closings that follow must not add a single asset.
        if (round == 1)
            before = count();
        Show("shop");
        data = panel->GetPanelData<ShopData>();
        // The row cloned into the last panel was never removed, so a count of 0 shows that each
        // showing gets fresh data.
        EXPECT_EQ(data->goods->Count(), 0);
    }
    data = nullptr;
    ui->Close(*panel);
    panel.reset();
    Step(2);
    EXPECT_EQ(count(), before);
    EXPECT_EQ(ui->ManagedCount(), 0);
}
