/*
 * Checks how layout elements, groups, canvas scalers and display adjusters turn a screen's size,
 * resolution and orientation into sizes and places. The tests pass JSON objects to Show, which
 * writes them as the start scene, runs the game and lets two steps pass. They then find objects by
 * path, change the screen or a field, and step again where only an update takes up the change.
 * Unless told otherwise the screen is 540 by 960 and so upright.
 */
#include "data/DataClasses.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Screen.h"
#include "engine/objects/Objects.h"
#include "tests/core/FrameworkGame.h"
#include "ui/UiClasses.h"
#include "ui/model/animation/UiDataStorageNodeAnimate.h"
#include "ui/widgets/UiPopulator.h"
#include "ui/widgets/places/CorvCanvasScaler.h"
#include "ui/widgets/places/CorvaneLayoutGroups.h"
#include "ui/widgets/places/EncapsulatingLayoutElement.h"
#include "ui/widgets/places/PhysicalLayoutElements.h"
#include "ui/widgets/places/ResizableLayoutElement.h"
#include "ui/widgets/places/UiAdjust.h"

#include <fmt/format.h>

using namespace Corvane;

namespace {

// Shows more of a canvas on small screens.
class TabletScaler : public CorvCanvasScaler {
protected:
    // Going by the sizes tried below, the canvas factor is multiplied by 0.8 at 4 inches, by 1 at
    // 6 and by 1.2 from 10 inches on, so that 12 inches gives no more than 1.2.
    ScaleValues DefaultScaleValues() const override { return {4.0f, 0.8f, 10.0f, 1.2f, 6.0f}; }
    // A screen 540 wide gives a factor of 540 / 1000 = 0.54 before its size in inches counts.
    Vector2 DefaultReferenceResolution() const override { return {1000.0f, 1000.0f}; }

private:
    FIELDS(CorvCanvasScaler)
};

class LayoutsTest : public FrameworkGame {
protected:
    // A scene with these objects on a canvas.
    void Show(const std::string& objects, int width = 540, int height = 960) {
        // The objects are pasted between the brackets of the canvas's children, so they must be a
        // list parted by commas without brackets of their own; an empty string leaves the canvas
        // bare.
        WriteScene("start",
                   R"({"name": "Canvas", "rect": {"at": "Fill"}, "components": ["Canvas"], "children": [)" +
                       objects + "]}");
        FrameworkGame::Start("start", [](Classes& classes) {
            RegisterDataClasses(classes);
            RegisterUiClasses(classes);
            classes.Add<TabletScaler>("Test.TabletScaler");
        });
        game->GetScreen().Resize(width, height);
        Step(2);
    }
    // An empty path stands for the canvas itself. An unknown path throws, so a misspelt name ends
    // the test with that name instead of a null reference.
    SceneObject& Find(const std::string& path) {
        SceneObject* canvas = game->GetScenes().Find("start")->Roots().front();
        SceneObject* found = path.empty() ? canvas : canvas->Find(path);
        if (!found)
            throw KeyNotFound(path);
        return *found;
    }
    RectTransform& RectAt(const std::string& path) { return RectOf(Find(path).GetTransform()); }
    template <class T>
    T& Get(const std::string& path) {
        return *Find(path).Get<T>();
    }
};

}  // namespace

TEST_F(LayoutsTest, PixelsAndPointsDoNotGrowWithTheCanvas) {
    Show(R"({"name": "Pixels", "rect": {}, "components": [
              {"type": "PixelLayoutElement", "canvas": "#Canvas", "preferredWidth": 160}]},
            {"name": "Points", "rect": {}, "components": [
              {"type": "PointLayoutElement", "canvas": "#Canvas", "preferredWidth": 160}]})");
    Find("").Get<Canvas>()->SetScaleFactor(2.0f);
    const auto& pixels = Get<PixelLayoutElement>("Pixels");
    const auto& points = Get<PointLayoutElement>("Points");
    // 160 pixels cover 160 / 2 = 80 units of a canvas drawn at twice its size.
    EXPECT_FLOAT_EQ(pixels.PreferredSize(Axis::Horizontal), 80.0f);
    game->GetScreen().SetDpi(320.0f);
    // A point is a 160th of an inch: at 320 dots per inch 160 points take 320 pixels, which are
    // 160 units at a factor of 2.
    EXPECT_FLOAT_EQ(points.PreferredSize(Axis::Horizontal), 160.0f);
    EXPECT_LT(points.PreferredSize(Axis::Vertical), 0.0f) << "not set";
    game->GetScreen().SetDpi(0.0f);
    // Without a resolution a point counts as one pixel, hence 160 / 2.
    EXPECT_FLOAT_EQ(points.PreferredSize(Axis::Horizontal), 80.0f) << "the resolution is unknown";
}

TEST_F(LayoutsTest, SpacesScaleWithAnotherRectangle) {
    Show(R"({"name": "Half", "rect": {"size": [540, 100]}},
            {"name": "Group", "rect": {"size": [500, 100]}, "components": [
              {"type": "ScaledCorvaneLayoutGroup", "mode": "Horizontal", "scaleMode": "Width", "targetSize": 1080,
               "referenceTransform": "#Half", "unscaledSpacing": 30,
               "unscaledPadding": {"left": 5, "right": 7, "top": 0, "bottom": 0}}],
             "children": [{"name": "1", "rect": {}, "components": [{"type": "LayoutElement", "minWidth": 10}]},
                          {"name": "2", "rect": {}, "components": [{"type": "ScaledLayoutElement", "minWidth": 10,
                            "mode": "Width", "targetSize": 1080, "referenceTransform": "#Half"}]}]})");
    const auto& group = Get<LayoutGroup>("Group");
    // Half is 540 wide of the targeted 1080, so the scale is 0.5: 5 becomes 2.5 and then 2, and 7
    // becomes 3.5 and then 4.
    EXPECT_EQ(group.Padding(), (GroupPadding{2, 4, 0, 0})) << "halves go to the even number";
    // Left padding, first child, spacing, second child, right padding. Of the children only the
    // second shrinks, from 10 to 5, because the first is a plain LayoutElement.
    EXPECT_FLOAT_EQ(group.MinSize(Axis::Horizontal), 2 + 10 + 15 + 5 + 4);
    RectAt("Half").SetSizeDelta({1080.0f, 100.0f});
    Step();
    EXPECT_FLOAT_EQ(group.MinSize(Axis::Horizontal), 5 + 10 + 30 + 10 + 7);
}

TEST_F(LayoutsTest, AGroupTurnsWithTheScreen) {
    // The flags are the direction expected either way up: the unrotated modes swap theirs when the
    // screen turns, the plain ones keep it.
    const struct {
        const char* mode;
        bool isVerticalUpright, isVerticalOnItsSide;
    } cases[] = {{"Vertical", true, true},
                 {"Horizontal", false, false},
                 {"VerticalUnrotated", true, false},
                 {"HorizontalUnrotated", false, true}};
    std::string groups = R"({"name": "Grid", "rect": {}, "components": [{"type": "CorvaneGridLayoutGroup",
        "mode": "Orientation", "portraitCellSize": [10, 10], "landscapeCellSize": [20, 20]}],
        "children": [{"name": "1", "rect": {}}]})";
    // Each group is named after its mode, by which the loop below finds it again.
    for (const auto& [mode, upright, onItsSide] : cases)
        groups += fmt::format(R"(,{{"name": "{}", "rect": {{"size": 200}}, "components": [
            {{"type": "CorvaneLayoutGroup", "mode": "{}"}}], "children": [
            {{"name": "1", "rect": {{}}, "components": [{{"type": "LayoutElement", "minWidth": 50, "minHeight": 50}}]}},
            {{"name": "2", "rect": {{}}, "components": [{{"type": "LayoutElement", "minWidth": 50, "minHeight": 50}}]}}
            ]}})",
                              mode, mode);
    Show(groups);
    // Upright has to come first, since Show leaves the screen at 540 by 960 and only the second
    // round turns it.
    for (const bool isUpright : {true, false}) {
        if (!isUpright)
            game->GetScreen().Resize(960, 540);
        Step(2);
        for (const auto& [mode, upright, onItsSide] : cases) {
            const Vector3 step = Find(std::string(mode) + "/2").GetTransform().Position() -
                                 Find(std::string(mode) + "/1").GetTransform().Position();
            const bool isVertical = isUpright ? upright : onItsSide;
            // The second child lies one element of 50 further on; y grows upwards, so further down
            // is -50.
            EXPECT_EQ(step, isVertical ? Vector3(0, -50, 0) : Vector3(50, 0, 0)) << mode << isUpright;
        }
    }
    EXPECT_EQ(RectAt("Grid/1").Size(), Vector2(10.0f)) << "it chooses its cells when it is turned on";
    // Turning the grid off and on makes it read the orientation again; the resize and the steps
    // alone left its cells at 10.
    Find("Grid").SetActive(false);
    Find("Grid").SetActive(true);
    Step();
    EXPECT_EQ(RectAt("Grid/1").Size(), Vector2(20.0f));
}

TEST_F(LayoutsTest, AnElementIsAsLargeAsItsLargestChild) {
    Show(R"({"name": "Box", "rect": {}, "components": [
              {"type": "EncapsulatingLayoutElement", "maximumWidth": 300, "preferredHeight": 20}],
             "children": [
              {"name": "Small", "rect": {}, "components": [{"type": "LayoutElement", "preferredWidth": 100}]},
              {"name": "Wide", "rect": {}, "components": [{"type": "LayoutElement", "preferredWidth": 500,
                                                           "preferredHeight": 40}]},
              {"name": "Apart", "rect": {}, "components": [{"type": "LayoutElement", "preferredHeight": 900,
                                                            "ignoresLayout": true}]}]})");
    const auto& box = Get<EncapsulatingLayoutElement>("Box");
    const auto size = [&] {
        return Vector2(box.PreferredSize(Axis::Horizontal), box.PreferredSize(Axis::Vertical));
    };
    // Wide asks for 500 and is cut to the maximum of 300. Its height of 40 beats the 20 of the box
    // itself, and the 900 of Apart is left out because it ignores the layout.
    EXPECT_EQ(size(), Vector2(300, 40));
    Find("Box/Wide").SetActive(false);
    Step();
    // Small sets no height, so the box falls back on its own 20.
    EXPECT_EQ(size(), Vector2(100, 20));
    Get<LayoutElement>("Box/Small").SetPreferredSize(Axis::Horizontal, 150);
    // The box keeps the size it worked out until the next step, so the child's new width is not
    // seen yet.
    EXPECT_EQ(size(), Vector2(100, 20));
    Step();
    EXPECT_EQ(size(), Vector2(150, 20));
    Find("Box/Small").SetActive(false);
    // Works the size out at once, without a step. No child is left to count, so only the box's own
    // height remains.
    Get<EncapsulatingLayoutElement>("Box").ForceRefresh();
    EXPECT_EQ(size(), Vector2(0, 20));
}

TEST_F(LayoutsTest, AnElementUnfolds) {
    Show(R"({"name": "Drawer", "rect": {}, "components": [
              {"type": "ResizableLayoutElement", "minWidth": 100, "moveSpeed": 9}]})");
    auto& drawer = Get<ResizableLayoutElement>("Drawer");
    std::string told;
    drawer.ElementIsResizing.Add([&](float) { told += "."; });
    drawer.ElementHasResized.Add([&](float size) { told += size > 0.0f ? "open" : "shut"; });
    EXPECT_EQ(drawer.MinSize(Axis::Horizontal), 0.0f);
    drawer.Expand();
    Step(3);
    // Each step unfolds 18 of the 100 units, so three steps give 54.
    EXPECT_NEAR(drawer.MinSize(Axis::Horizontal), 54.0f, 0.01f);
    drawer.Contract();
    Step();
    EXPECT_NEAR(drawer.MinSize(Axis::Horizontal), 36.0f, 0.01f) << "from where it was";
    // Contract went on from the 54 reached, down to 36, whereas Expand begins at 0 again, even
    // before the next step.
    drawer.Expand();
    EXPECT_EQ(drawer.MinSize(Axis::Horizontal), 0.0f) << "from the beginning";
    told.clear();
    Step(10);
    // Five steps reach 90 and tell of resizing; the sixth would pass 100 and tells of the end
    // instead. The other four tell nothing, as the drawer has turned itself off.
    EXPECT_EQ(told, ".....open");
    EXPECT_FALSE(drawer.Active());
}

TEST_F(LayoutsTest, ASmallScreenShowsMore) {
    Show("");
    Find("").Add<TabletScaler>();
    const auto factor = [&] { return Find("").Get<Canvas>()->ScaleFactor(); };
    const float diagonal = std::hypot(540.0f, 960.0f);
    // At 4 inches the factor is 0.54 * 0.8 = 0.432; a smaller factor lets more canvas units fit on
    // the same pixels.
    const struct {
        float inches, factor;
    } cases[] = {{6.0f, 0.54f}, {4.0f, 0.54f * 0.8f}, {12.0f, 0.54f * 1.2f}};
    for (const auto& [inches, expected] : cases) {
        // The diagonal in pixels divided by the wished inches is the resolution at which the
        // screen has that size.
        game->GetScreen().SetDpi(diagonal / inches);
        Find("").Get<TabletScaler>()->Scale();
        EXPECT_NEAR(factor(), expected, 0.001f) << inches;
    }
}

TEST_F(LayoutsTest, ACanvasIsMadeForTheShorterSideOfTheScreen) {
    // The first three screens have the sides their mode is made for, either way up. A square of
    // 1000 is measured against 2560 and not 1440, which gives about 0.39.
    const struct {
        const char* mode;
        int width, height;
        float factor;
    } cases[] = {{"Auto1080p", 1080, 2340, 1.0f},
                 {"Auto1080p", 1920, 1080, 1.0f},
                 {"Auto1440p", 2560, 1440, 1.0f},
                 {"Auto1440p", 1000, 1000, 1000.0f / 2560.0f}};
    for (const auto& [mode, width, height, factor] : cases) {
        // This text closes the children of Show's canvas early and opens a second object, whose
        // children are then closed by the brackets Show adds. Scaled thus becomes a root of its
        // own, the last one, and not a canvas inside another.
        Show(fmt::format(R"({{"name": "Other", "rect": {{}}}}]}},
                {{"name": "Scaled", "rect": {{}}, "components": ["Canvas",
                  {{"type": "CorvaneCanvasScaler", "mode": "{}"}}], "children": [)",
                         mode),
             width, height);
        const SceneObject* scaled = game->GetScenes().Find("start")->Roots().back();
        EXPECT_FLOAT_EQ(scaled->Get<Canvas>()->ScaleFactor(), factor) << mode << width;
    }
}

TEST_F(LayoutsTest, ACameraFillsARectangle) {
    Show(R"({"name": "Right half", "rect": {"anchorMin": [0.5, 0], "anchorMax": [1, 1], "sizeDelta": [0, 0]}},
            {"name": "Camera", "components": ["Camera", {"type": "CameraViewportFitter", "canvas": "#Canvas",
              "rectTransform": "#Right half", "targetCamera": "#self"}]},
            {"name": "Picture", "rect": {"at": "Centre"}, "components": [{"type": "CorvaneAspectRatioFitter",
              "m_mode": "FitInParent", "mode": "Orientation", "portraitAspectRatio": 2, "landscapeAspectRatio": 1}]})");
    // The rectangle runs from half the width to its end, which the camera takes as shares of the
    // screen: x 0.5, width 0.5, full height.
    EXPECT_EQ(Get<Camera>("Camera").Viewport(), (Rect{0.5f, 0.0f, 0.5f, 1.0f}));
    EXPECT_EQ(RectAt("Picture").Size(), Vector2(540, 270));
    game->GetScreen().Resize(960, 540);
    Step(2);
    // Still the upright ratio of 2: 960 / 2 = 480 fits into 540. The ratio for a screen on its
    // side would give 540 by 540.
    EXPECT_EQ(RectAt("Picture").Size(), Vector2(960, 480)) << "it chooses its shape when it is turned on";
}

TEST_F(LayoutsTest, WidgetsMakeRoomForANotch) {
    // The bar has two height entries for the same orientation to show that the first match wins:
    // 100 - 20 = 80, and the 500 is not added.
    const auto scene = [](const char* display) {
        return fmt::format(R"({{"name": "Controller", "components": [
              {{"type": "UiAdjustSceneController", "forceAdjustType": "{}"}}]}},
            {{"name": "Bar", "rect": {{"at": "FillTop", "position": [0, 0], "size": [0, 100]}}, "components": [
              {{"type": "UiAdjustRectHeight", "adjustInfos": [{{"screenOrientation": "Portrait", "adjustDelta": -20}},
                                                            {{"screenOrientation": "Portrait", "adjustDelta": 500}}]}},
              {{"type": "UiAdjustAnchoredPosition",
                "adjustInfos": [{{"screenOrientation": "Portrait", "adjustDelta": [0, -44, 0]}}]}}]}},
            {{"name": "Page", "rect": {{"at": "Fill"}}, "components": [
              {{"type": "UiAdjustUiAnchor",
                "adjustInfos": [{{"screenOrientation": "Landscape", "adjustDelta": {{"top": -44}}}}]}}]}})",
                           display);
    };
    Show(scene("iPhoneX"));
    // Finds both rectangles anew on each call, because the second Show replaces the scene.
    const auto look = [&] {
        const RectTransform &bar = RectAt("Bar"), &page = RectAt("Page");
        return fmt::format("{} {} {} {}", bar.Size().y, bar.AnchoredPosition().y, page.OffsetMax().y,
                           page.OffsetMin().y);
    };
    // Goes round twice to show that an adjustment is taken back when the screen turns and does not
    // pile up: a second -20 on top would give 60.
    for (int turn = 0; turn < 2; ++turn) {
        EXPECT_EQ(look(), "80 -44 0 0");
        game->GetScreen().Resize(960, 540);
        Step();
        EXPECT_EQ(look(), "100 0 -44 0");
        game->GetScreen().Resize(540, 960);
        Step();
    }
    Show(scene("None"));
    // The bar's entries still match the orientation, but the display type None applies none of
    // them.
    EXPECT_EQ(look(), "100 0 0 0") << "no screen has a notch";
}

TEST_F(LayoutsTest, AnAnimationAndACanvasAdjustToTheDisplay) {
    Write("far.json", R"({"type": "Clip", "length": 2,
        "tracks": [{"field": "position.x", "keys": [[0, 100], [2, 300]], "between": "Straight"}]})");
    Write("near.json", R"({"type": "Clip", "length": 2,
        "tracks": [{"field": "position.x", "keys": [[0, 10], [2, 30]], "between": "Straight"}]})");
    Write("clock.json", R"({"type": "UiDataStorageNodeAnimate"})");
    // The clip does not play by itself: the clock node sets the time shown, and the adjuster swaps
    // the clip under it.
    Show(R"({"name": "Controller", "components": [
              {"type": "UiAdjustSceneController", "forceAdjustType": "iPhoneX"}]},
            {"name": "Door", "components": [
              {"type": "ClipPlayer", "clip": "far", "playsAtOnce": false, "clips": [["open", "far"]]},
              {"type": "UiAnimatePopulatorScale", "data": "clock"},
              {"type": "UiAdjustAnimation", "adjustInfos": [{"screenOrientation": "Landscape", "adjustDelta": "near"}]}]},
            {"name": "Board", "rect": {}, "components": ["Canvas",
              {"type": "CanvasScaler", "match": "WidthOrHeight", "matchShare": 0.5},
              {"type": "UiAdjustCanvasScalerWidthHeightMatch",
               "adjustInfos": [{"screenOrientation": "Landscape", "adjustDelta": 1}]}]})");
    // The cast holds because clock.json, the data of the door's only populator, is of this type.
    auto& clock = static_cast<UiDataStorageNodeAnimate&>(*Find("Door").Get<UiPopulator>()->Node());
    // At the end of a clip its last key shows, 300 for far and 30 for near, so x tells which clip
    // is in use.
    clock.SetNormalizedPlaybackTime(1.0f);
    clock.SetAnimateState(UiDataStorageNodeAnimate::State::End);
    const auto x = [&] { return Find("Door").GetTransform().LocalPosition().x; };
    EXPECT_EQ(Get<CanvasScaler>("Board").MatchShare(), 0.5f);
    game->GetScreen().Resize(960, 540);
    Step();
    EXPECT_FLOAT_EQ(x(), 30.0f);
    EXPECT_EQ(Get<CanvasScaler>("Board").MatchShare(), 1.0f);
    // Upright again, both values must return: the door to the far clip at the same time, the board
    // to the 0.5 it was written with.
    game->GetScreen().Resize(540, 960);
    Step();
    EXPECT_FLOAT_EQ(x(), 300.0f);
    EXPECT_EQ(Get<CanvasScaler>("Board").MatchShare(), 0.5f);
}
