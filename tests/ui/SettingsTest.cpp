/*
 * Opens small panels written as JSON and checks that a change to a data node reaches the widget
 * bound to it. Each test writes its files, starts the game, shows the panel, then sets values on
 * nodes fetched by name and reads the components of the scene objects. The link between the two
 * sides is the data path in the widget JSON, such as "panels/looks#mover" for the node "mover" of
 * the panel "looks". The screen rectangle goes the other way: the widget fills the node.
 */
#include "engine/animation/Animator.h"
#include "engine/canvas/Label.h"
#include "engine/canvas/Outline.h"
#include "engine/canvas/layout/ContentFitter.h"
#include "tests/ui/PanelGame.h"
#include "ui/model/animation/UiDataStorageNodeAnimator.h"
#include "ui/model/canvas/CanvasNodes.h"
#include "ui/model/nodes/UiDataStorageNodeCell.h"
#include "ui/model/pictures/PictureNodes.h"
#include "ui/model/places/PlaceNodes.h"
#include "ui/model/states/Selectors.h"
#include "ui/widgets/lists/UiCellPopulator.h"

using namespace Corvane;

namespace {

// The single state has neither motion nor transitions, so the parameters serve just to be written
// and read back.
constexpr const char* Poses = R"({"type": "AnimatorStates",
    "parameters": [{"name": "wet", "kind": "Bool"}, {"name": "wind", "kind": "Float"},
                   {"name": "drops", "kind": "Int"}],
    "layers": [{"states": [{"name": "Rest"}]}]})";

// "edge" has no colour and "place" has no rectangle. The first must leave the authored colour of
// its widget alone, the second gets its value from the running panel.
constexpr const char* SettingNodes = R"({"type": "UiDataStorageAsset", "nodes": {
    "mover": {"type": "UiDataStorageNodeAnimator", "stringBoolValue": {"constantValue": ["wet", true]}},
    "weather": {"type": "UiDataStorageNodeSelectorGeneric", "state": "Rain"},
    "ratio": {"type": "UiDataStorageNodeAspectRatioFitter", "aspectRatio": 2},
    "edge": {"type": "UiDataStorageNodeOutline"},
    "material": {"type": "UiDataStorageNodeMaterial",
                 "floatShaderValue": [{"shaderName": "_Outline", "constantValue": 0.3}]},
    "inset": {"type": "UiDataStorageNodeTransformInset", "inset": {"constantValue": [10, 20, -30, -40]}},
    "group": {"type": "UiDataStorageNodeLayoutGroup", "childAlignment": "LowerRight"},
    "place": {"type": "UiDataStorageNodeScreenRectangle"}}})";

// A run of sibling objects separated by commas is no complete JSON document, so WritePanel has to
// put it inside one. Some values authored here differ from those in the nodes, such as ratio 1
// against 2, which shows which of them won.
constexpr const char* SettingWidgets = R"(
    {"name": "Mover", "components": [
      {"type": "Animator", "states": "poses"}, {"type": "UiAnimatorPopulator", "data": "panels/looks#mover"}]},
    {"name": "Weather", "components": [
      {"type": "Animator", "states": "poses"},
      {"type": "UiSelectorPopulatorBoolAnimator", "data": "panels/looks#weather",
       "stateList": [["Rain", [["wet", true]]], ["Sun", [["wet", false]]]]}]},
    {"name": "Box", "rect": {"size": 100}, "components": [
      {"type": "AspectFitter", "mode": "HeightFollows", "ratio": 1},
      {"type": "UiAspectRatioFitterPopulator", "data": "panels/looks#ratio"},
      "Image", {"type": "Outline", "colour": "#0000FF"},
      {"type": "UiOutlinePopulator", "data": "panels/looks#edge"}]},
    {"name": "Text", "rect": {"size": 100}, "components": [
      "Label", {"type": "UIMaterialPopulator", "data": "panels/looks#material"}]},
    {"name": "Inset", "rect": {"size": 100}, "components": [
      {"type": "UiTransformInsetPopulator", "data": "panels/looks#inset"}]},
    {"name": "Group", "rect": {"size": 100}, "components": [
      "HorizontalLayout", {"type": "UiLayoutGroupPopulator", "data": "panels/looks#group"},
      {"type": "UiScreenRectanglePopulator", "data": "panels/looks#place"}]})";

class SettingsTest : public PanelGame {
protected:
    // The files are written before the game starts and the panel is shown after it. The name
    // "poses" in the widgets means poses.json.
    void Open() {
        Write("poses.json", Poses);
        WritePanel("looks", SettingNodes, SettingWidgets);
        Start();
        Show("looks");
    }
};

}  // namespace

TEST_F(SettingsTest, AnimatorsTakeTheParametersOfTheirNodes) {
    Open();
    const auto& mover = *Find("Mover").Get<Animator>();
    EXPECT_TRUE(mover.GetBool("wet"));
    const auto node = Node<UiDataStorageNodeAnimator>("mover");
    // No frame runs between setting a value and reading the animator, so the populator has to pass
    // it on at once.
    node->stringFloatValue.SetValue({"wind", 2.0f});
    EXPECT_EQ(mover.GetFloat("wind"), 2.0f);
    node->stringIntValue.SetValue({"drops", 3});
    EXPECT_EQ(mover.GetInt("drops"), 3);
    node->animatorSpeedValue.SetValue(4.0f);
    EXPECT_EQ(mover.Speed(), 4.0f);
    // An unset speed goes back to 1 and does not stay at the last value, 4.
    node->animatorSpeedValue.Unset();
    EXPECT_EQ(mover.Speed(), 1.0f);

    const auto& weather = *Find("Weather").Get<Animator>();
    EXPECT_TRUE(weather.GetBool("wet"));
    // The name of the state picks the entry of the stateList, and "Sun" sets wet to false. This
    // way gets two frames to take effect, unlike the direct values above.
    Node<UiDataStorageNodeSelectorGeneric>("weather")->SetCurrentStateString("Sun");
    Step(2);
    EXPECT_FALSE(weather.GetBool("wet"));
}

TEST_F(SettingsTest, WidgetsTakeTheLookAndPlaceOfTheirNodes) {
    Open();
    // The node's ratio of 2 replaces the authored 1 and the height follows the width: 100 / 2 =
    // 50.
    EXPECT_EQ(RectOf(Find("Box").GetTransform()).Size(), Vector2(100, 50));
    const auto& outline = *Find("Box").Get<Outline>();
    const auto edge = Node<UiDataStorageNodeOutline>("edge");
    EXPECT_EQ(outline.GetColour(), Colour(0, 0, 1, 1));
    edge->colour.SetValue({1, 0, 0, 1});
    Step();
    EXPECT_EQ(outline.GetColour(), Colour(1, 0, 0, 1));
    // Unsetting has to bring back the authored blue, so that colour must not be lost while the
    // node overrides it.
    edge->colour.Unset();
    Step();
    EXPECT_EQ(outline.GetColour(), Colour(0, 0, 1, 1));

    EXPECT_FLOAT_EQ(Find("Text").Get<Label>()->GetMaterial()->GetNumber("_Outline"), 0.3f);
    // The four numbers of the inset are two corners: 10 and 20 become the lower offset, -30 and
    // -40 the upper one.
    EXPECT_EQ(RectOf(Find("Inset").GetTransform()).OffsetMin(), Vector2(10, 20));
    EXPECT_EQ(RectOf(Find("Inset").GetTransform()).OffsetMax(), Vector2(-30, -40));
    EXPECT_EQ(Find("Group").Get<LayoutGroup>()->Alignment(), TextAnchor::LowerRight);
    // Here the node is read, not the widget: the populator on "Group" has written the size of its
    // 100 x 100 rectangle into it.
    EXPECT_EQ(Node<UiDataStorageNodeScreenRectangle>("place")->screenRectangle.Value().Size(),
              Vector2(100, 100));
}

TEST_F(SettingsTest, RowsStandInTheOrderOfTheirList) {
    // The list has two templates: the node "row" for the data of an element and the object "Row"
    // for its looks.
    WritePanel("list", R"({"type": "UiDataStorageAsset", "nodes": {
                   "list": {"type": "UiDataStorageNodeList", "element": "#row", "order": "#order"},
                   "order": {"type": "UiDataStorageNodeListOrder"}, "row": {"type": "UiDataStorageNodeCell"}}})",
               R"({"name": "Rows", "rect": {}, "components": [
                     {"type": "UiListOrderPopulator", "data": "panels/list#order"},
                     {"type": "UiListPopulator", "data": "panels/list#list", "element": "#Row", "order": "#self"}],
                   "children": [{"name": "Row", "rect": {}, "components": [
                     {"type": "UiCellPopulator", "data": "panels/list#row"}]}]})");
    Start();
    Show("list");
    const auto list = Node<UiDataStorageNodeList>("list");
    for (const char* id : {"b", "c", "a"})
        ui->CloneListElement(*panel, *list, id);
    // Runs a frame so that new or moved rows can settle, then joins the identifiers of the active
    // children in child order. The order of the scene objects is thus what gets compared.
    const auto look = [&] {
        Step();
        std::string seen;
        for (const SceneObject* row : Find("Rows").Children())
            if (row->IsActive())
                seen += row->Get<UiCellPopulator>()->Id();
        return seen;
    };
    EXPECT_EQ(look(), "bca");
    // The comparison has three outcomes, as string compare gives them: negative, zero or positive.
    // A plain "less than" would not tell equal from greater.
    Node<UiDataStorageNodeListOrder>("order")->Sort(
        [](const UiDataStorageNode& left, const UiDataStorageNode& right) {
            return left.CustomIdentifier().compare(right.CustomIdentifier());
        });
    EXPECT_EQ(look(), "abc");
    // A later element must not undo the sorting: "bcad" would mean that the rows fell back to the
    // order in which they were made.
    ui->CloneListElement(*panel, *list, "d");
    EXPECT_EQ(look(), "abcd");
}

TEST_F(SettingsTest, ASolidPictureHidesTheGameBehindIt) {
    Write("panels/cover.json",
          R"({"type": "UiDataStorageAsset", "nodes": {"cover": {"type": "UiDataStorageNodeCanvasGroup"}}})");
    // "Cover" fills the canvas, and the panel names it in its occluders. Its Occluder refers to
    // the Image on the same object, whose CanvasGroup takes its alpha from the node.
    WriteScene("cover", R"({"name": "Panel", "components": [
          {"type": "UiDataStorage", "asset": "panels/cover"},
          {"type": "UiPanel", "dataStorage": "#self", "eventSystem": "#Events", "occluders": ["#Cover"]}],
        "children": [
          {"name": "Events", "components": ["EventSystem"]},
          {"name": "Canvas", "rect": {"at": "Fill"}, "components": ["Canvas"], "children": [
            {"name": "Cover", "rect": {"at": "Fill"}, "components": [
              "Image", "CanvasGroup", {"type": "Occluder", "image": "#self"},
              {"type": "UiCanvasGroupPopulator", "data": "panels/cover#cover"}]}]}]})");
    Start();
    Show("cover");
    EXPECT_TRUE(ui->IsScreenOccluded());
    const auto cover = Node<UiDataStorageNodeCanvasGroup>("cover");
    // At 0.9 the game still shines through, so even a slightly transparent picture does not count
    // as a cover.
    cover->alpha.SetValue(0.9f);
    Step();
    EXPECT_FALSE(ui->IsScreenOccluded());
    cover->alpha.Unset();
    Step();
    EXPECT_TRUE(ui->IsScreenOccluded());
    // The alpha is back to solid here, so it is the inactive object alone that uncovers the
    // screen.
    Find("Cover").SetActive(false);
    Step();
    EXPECT_FALSE(ui->IsScreenOccluded());
}
