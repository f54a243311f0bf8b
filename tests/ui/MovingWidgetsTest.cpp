/*
 * Drives nodes of an open panel by hand and checks where the widgets bound to them end up and how
 * they look. The two JSON texts below form one panel: each populator in the widgets names its node
 * as panels/moves#name, and the fixture opens that panel before each test. A test then writes to a
 * node, lets frames pass with Step, and reads the widget back through Find, PlaceOf or AreaOf.
 * Some checks come straight after a write with no Step between, and these demand that the effect
 * is immediate. Several widgets share one node, so a write to it moves or changes them all.
 */
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Label.h"
#include "engine/drawing/Screen.h"
#include "engine/drawing/ShapeRenderer.h"
#include "tests/ui/PanelGame.h"
#include "ui/model/animation/UiDataStorageNodeAnimate.h"
#include "ui/model/places/PlaceNodes.h"

#include <glm/geometric.hpp>

using namespace Corvane;

namespace {

// The keys are what the widgets and Node use to reach a node. Renaming one here means renaming it
// in MoveWidgets and in the tests, too.
constexpr const char* MoveNodes = R"({"type": "UiDataStorageAsset", "nodes": {
    "clock": {"type": "UiDataStorageNodeAnimate"},
    "way": {"type": "UiDataStorageNodeTransform"},
    "flight": {"type": "UiDataStorageNodeTransform"},
    "area": {"type": "UiDataStorageNodeTransform"},
    "car": {"type": "UiDataStorageNodeTransform"},
    "compass": {"type": "UiDataStorageNodeScreenPositionAndRotation"}}})";

// Gem, Old and Kite all listen to flight, so each test on flight moves the three together but
// looks only at its own. The curves are lists of time and value: most of those on clock run from 0
// to their end value in half a second, which is why a single share can be checked against all of
// them.
constexpr const char* MoveWidgets = R"(
    {"name": "Fading", "rect": {}, "components": [
      "Image", {"type": "UiAnimatePopulatorAlpha", "data": "panels/moves#clock", "curve": [[0, 0], [0.5, 1]]}]},
    {"name": "Group", "rect": {}, "components": [
      "CanvasGroup", {"type": "UiAnimatePopulatorAlpha", "data": "panels/moves#clock", "curve": [[0, 0], [0.5, 1]]}]},
    {"name": "Growing", "rect": {}, "scale": 2, "components": [
      {"type": "UiAnimatePopulatorScale", "data": "panels/moves#clock", "curve": [[0, 0], [0.5, 1.5]]}]},
    {"name": "Hidden", "rect": {}, "components": [
      {"type": "UiAnimatePopulatorScale", "data": "panels/moves#clock", "curve": [[0, 0], [0.5, 1]],
       "allowDisableGameObjectOnState": true, "disableGameObjectState": "Start"}]},
    {"name": "Outlined", "rect": {}, "components": [
      "Label", {"type": "UiAnimatePopulatorShaderFloatProperty", "data": "panels/moves#clock",
                "curve": [[0, 0], [0.5, 0.4]], "shaderPropertyName": "_Outline"}]},
    {"name": "Plain", "rect": {}, "components": ["Label"]},
    {"name": "Wrecked", "components": [
      "ShapeRenderer", {"type": "Ui3dAnimatePopulatorShaderFloatProperty", "data": "panels/moves#clock",
                        "curve": [[0, 0], [0.5, 0.4]], "shaderPropertyName": "_Rust"}]},
    {"name": "Coin", "rect": {"at": "BottomLeft", "position": [100, 100], "size": 20, "pivot": 0.5}, "components": [
      {"type": "UiTransformPopulator", "data": "panels/moves#way", "id": "coin"}]},
    {"name": "Purse", "rect": {"at": "BottomLeft", "size": 100}, "children": [
      {"name": "Gem", "rect": {"at": "Right", "position": [-30, 0], "size": 20, "pivot": 0.5}, "components": [
        {"type": "UiTransformPopulator", "data": "panels/moves#flight"}]}]},
    {"name": "Row", "rect": {"at": "Fill"}, "components": ["VerticalLayout"], "children": [
      {"name": "New", "active": false, "rect": {}, "components": [{"type": "LayoutElement", "minHeight": 50}]},
      {"name": "Old", "rect": {}, "components": [
        {"type": "LayoutElement", "minHeight": 50}, {"type": "UiTransformPopulator", "data": "panels/moves#flight"}]}]},
    {"name": "Kite", "rect": {"at": "Fill", "inset": 100, "pivot": [0, 0]}, "rotation": [0, 0, 30], "components": [
      {"type": "UiTransformPopulator", "data": "panels/moves#flight"}]},
    {"name": "Frame", "rect": {"at": "BottomLeft", "size": 20}, "components": [
      {"type": "UiTransformPopulator", "data": "panels/moves#area", "moveRectangle": true}]},
    {"name": "Eye", "position": [0, 0, -10], "components": ["Camera"]},
    {"name": "Car", "components": [
      {"type": "Ui3dTransformPopulator", "data": "panels/moves#car", "ui3dCamera": "#Eye", "id": "car"}]},
    {"name": "Needle", "rect": {"size": 20}, "components": [
      {"type": "UiScreenPositionAndRotationPopulator", "data": "panels/moves#compass"}]})";

class MovingWidgetsTest : public PanelGame {
protected:
    // Both files are written before Start, and Show comes last because it loads through the
    // manager that Start looks up.
    void SetUp() override {
        PanelGame::SetUp();
        WritePanel("moves", MoveNodes, MoveWidgets);
        Start();
        Show("moves");
    }
};

}  // namespace

TEST_F(MovingWidgetsTest, LooksFollowTheTimeOfAnAnimation) {
    using State = UiDataStorageNodeAnimate::State;
    const auto clock = Node<UiDataStorageNodeAnimate>("clock");
    // A label without a material counts as 0, so the check on Plain holds both for no material and
    // for one whose outline was left alone.
    const auto outline = [&](const char* label) {
        const Ref<Material> material = Find(label).Get<Label>()->GetMaterial();
        return material ? material->GetNumber("_Outline") : 0.0f;
    };
    // Takes one frame before it looks, so that the populators have carried the clock's value over.
    // The shader curves end at 0.4, not 1: for a share of 0.5 the outline and the rust have to be
    // near 0.2.
    const auto see = [&](float share) {
        Step();
        EXPECT_NEAR(Find("Fading").Get<Graphic>()->Tint().a, share, 0.05f);
        EXPECT_NEAR(Find("Group").Get<CanvasGroup>()->Alpha(), share, 0.05f);
        EXPECT_NEAR(outline("Outlined"), 0.4f * share, 0.05f);
        EXPECT_NEAR(Find("Wrecked").Get<ShapeRenderer>()->GetNumber("_Rust"), 0.4f * share, 0.05f);
        EXPECT_EQ(outline("Plain"), 0.0f) << "other texts keep their material";
    };
    see(0.0f);
    // The clock is in the state Start, the one named as disableGameObjectState for this widget.
    EXPECT_FALSE(Find("Hidden").IsActive());
    clock->SetAnimateState(State::Forward);
    // No frame has passed since the state was set, so the object has to be switched on by the
    // change of state itself and not by a later refresh.
    EXPECT_TRUE(Find("Hidden").IsActive());
    // These twelve frames and the one inside see bring the half-second curves to about their
    // middle.
    Step(12);
    see(0.5f);
    clock->SetAnimateState(State::End);
    see(1.0f);
    // The curve ends at 1.5 and the widget was made with a scale of 2. Multiplying them would give
    // 3, but the expected result is exactly 2.
    EXPECT_EQ(Find("Growing").GetTransform().LocalScale().x, 2.0f) << "never larger than it was made";
    // Going from End to Forward must not switch the object off, not even for a moment. Only the
    // return to Start below does that, again without a frame between.
    clock->SetAnimateState(State::Forward);
    EXPECT_TRUE(Find("Hidden").IsActive()) << "it is there already";
    clock->SetAnimateState(State::Start);
    EXPECT_FALSE(Find("Hidden").IsActive());
}

TEST_F(MovingWidgetsTest, AWidgetGoesToThePlaceOfItsNode) {
    const auto way = Node<UiDataStorageNodeTransform>("way");
    // The node knows the place of its instance before anything is assigned: the widget sits at
    // 100, 100 from the bottom left corner and has its pivot in the middle.
    EXPECT_EQ(way->GetInstancePosition("coin"), Vector3(100.0f, 100.0f, 0.0f));
    // The weight blends between home and target. Halfway from x = 100 to x = 300 is 200, and half
    // of the 90 degrees set below is 45.
    way->screenPositionWeight = 0.5f;
    way->screenPosition.SetValue({300.0f, 100.0f, 0.0f});
    way->rotation.SetValue(90.0f);
    Step();
    EXPECT_LT(glm::distance(PlaceOf("Coin"), {200.0f, 100.0f}), 0.01f);
    EXPECT_LT(glm::distance(way->GetInstancePosition("coin"), {200.0f, 100.0f, 0.0f}), 0.01f);
    EXPECT_NEAR(way->FirstInstanceRotation(), 45.0f, 0.01f);
    // The weight is still 0.5 here, so it is the missing value, not the weight, that sends the
    // coin all the way home.
    way->screenPosition.Unset();
    Step();
    EXPECT_LT(glm::distance(PlaceOf("Coin"), {100.0f, 100.0f}), 0.01f) << "back home";
    Find("Coin").SetActive(false);
    // Switching the object off is noticed at once, while the count of instances after its
    // destruction is read one frame later.
    EXPECT_FALSE(way->HasEnabledInstance());
    Destroy(&Find("Coin"));
    Step();
    EXPECT_EQ(way->InstanceCount(), 0);

    // With moveRectangle the widget takes over the size as well, replacing its authored 20. A
    // rectangle from 10, 20 with a size of 100 by 50 has its centre at 10 + 50 = 60 and 20 + 25 =
    // 45.
    Node<UiDataStorageNodeTransform>("area")->screenRectangle.SetValue({10.0f, 20.0f, 100.0f, 50.0f});
    Step();
    const Rect area = AreaOf(Find("Frame"));
    EXPECT_EQ(area.Centre(), Vector2(60.0f, 45.0f));
    EXPECT_EQ(area.Size(), Vector2(100.0f, 50.0f));
}

TEST_F(MovingWidgetsTest, TheWayHomeEndsWhereHomeIsNow) {
    const auto flight = Node<UiDataStorageNodeTransform>("flight");
    RectTransform& purse = RectOf(Find("Purse").GetTransform());
    // Home is kept as the anchored position, which is relative to the right edge of the purse. It
    // stays the same while the place on the screen changes with the purse.
    const Vector2 home = RectOf(Find("Purse/Gem").GetTransform()).AnchoredPosition();
    purse.SetLocalScale(Vector3(1.3f));  // it bounces
    // The flight begins while the purse is scaled to 1.3. A home remembered in screen pixels at
    // this moment would be wrong as soon as the scale is back at 1.
    flight->screenPosition.SetValue({300.0f, 300.0f, 0.0f});
    Step();
    EXPECT_LT(glm::distance(PlaceOf("Purse/Gem"), {300.0f, 300.0f}), 0.01f);
    purse.SetLocalScale(Vector3(1.0f));
    // Moving and widening the purse during the flight shifts the gem's anchor, so the gem has to
    // land somewhere other than where it took off.
    purse.SetAnchoredPosition({200.0f, 100.0f});
    purse.SetSizeDelta({160.0f, 100.0f});
    // A weight of 0 with a value still assigned must give the same place as no value at all.
    // Otherwise the gem would jump when the value is unset at the end of its flight.
    flight->screenPositionWeight = 0.0f;
    Step();
    const Vector2 landed = PlaceOf("Purse/Gem");
    flight->screenPosition.Unset();
    Step();
    EXPECT_EQ(RectOf(Find("Purse/Gem").GetTransform()).AnchoredPosition(), home);
    EXPECT_LT(glm::distance(PlaceOf("Purse/Gem"), landed), 0.01f);
}

TEST_F(MovingWidgetsTest, WhatFliesKeepsItsSizeAndItsPlaceInARow) {
    const auto flight = Node<UiDataStorageNodeTransform>("flight");
    // The kite fills its parent with an inset of 100, so its size follows from its anchors and a
    // careless move could stretch it. It is also turned by 30 degrees about a corner, hence the
    // comparison of pivot positions instead of centres.
    const RectTransform& kite = RectOf(Find("Kite").GetTransform());
    const Vector2 size = kite.Size();
    const Vector3 place = kite.Position();
    flight->screenPosition.SetValue({300.0f, 400.0f, 0.0f});
    Step();
    EXPECT_EQ(kite.Size(), size);
    EXPECT_LT(glm::distance(kite.Position(), {300.0f, 400.0f, 0.0f}), 0.01f);
    flight->screenPositionWeight = 0.0f;
    Step();
    EXPECT_LT(glm::distance(kite.Position(), place), 0.01f);

    flight->screenPositionWeight = 1.0f;
    // Switching on New makes the layout arrange the column again. While the target is assigned,
    // this must not pull Old back into the row.
    Find("Row/New").SetActive(true);
    Step(2);
    EXPECT_LT(glm::distance(Find("Row/Old").GetTransform().Position(), {300.0f, 400.0f, 0.0f}), 0.01f);
    flight->screenPosition.Unset();
    Step();
    // After landing, Old takes the place that the row has for it now, directly below New, and not
    // the one it had before New appeared.
    EXPECT_EQ(AreaOf(Find("Row/Old")).Top(), AreaOf(Find("Row/New")).y);
}

TEST_F(MovingWidgetsTest, AThingInTheWorldGoesToAPlaceOnTheScreen) {
    const auto car = Node<UiDataStorageNodeTransform>("car");
    const Vector3 home = car->GetInstancePosition("car");
    // The camera stands at z = -10 and the car at 0, so the z of a screen position is the distance
    // of 10 from the camera. The target below keeps this depth and moves only sideways, by 50
    // pixels.
    EXPECT_NEAR(home.z, 10.0f, 0.01f);
    car->screenPosition.SetValue(home + Vector3(50.0f, 0.0f, 0.0f));
    Step();
    EXPECT_GT(Find("Car").GetTransform().Position().x, 0.1f);
    EXPECT_NEAR(car->GetInstancePosition("car").x, home.x + 50.0f, 0.1f);
}

TEST_F(MovingWidgetsTest, ANodeAndItsWidgetAgreeAboutTheirPlace) {
    const auto compass = Node<UiDataStorageNodeScreenPositionAndRotation>("compass");
    const Transform& needle = Find("Needle").GetTransform();
    // The node can be read before the test has written to it, and it answers with the widget's own
    // place.
    EXPECT_EQ(compass->screenPosition.Value(), needle.Position());
    compass->rotation.SetValue(30.0f);
    compass->screenPosition.SetValue({40.0f, 50.0f, 0.0f});
    EXPECT_EQ(needle.Position(), Vector3(40.0f, 50.0f, 0.0f)) << "at once";
    EXPECT_NEAR(ToEuler(needle.Rotation()).z, 30.0f, 0.01f);

    // The new window size moves the needle without any write to the node. From here on the node's
    // 40, 50 is out of date unless it follows its widget.
    game->GetScreen().Resize(960, 540);
    const Vector3 place = needle.Position();
    EXPECT_NE(place, Vector3(40.0f, 50.0f, 0.0f)) << "it has moved with the window";
    // A write to the rotation alone must not bring the old position back with it.
    compass->rotation.SetValue(60.0f);
    Step();
    EXPECT_EQ(needle.Position(), place);
    EXPECT_EQ(compass->screenPosition.Value(), place);

    // Each round moves the parent, and the needle with it, and then assigns the same position as
    // before. A node that skipped equal values would leave the needle off by the parent's height.
    for (const float height : {10.0f, 20.0f, 30.0f}) {
        Find("Needle").Parent()->GetTransform().SetPosition({0.0f, height, 0.0f});
        compass->screenPosition.SetValue({40.0f, 50.0f, 0.0f});
        Step();
        EXPECT_NEAR(needle.Position().y, 50.0f, 0.01f) << "it is held there";
    }
}
