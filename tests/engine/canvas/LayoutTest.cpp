/*
 * Checks where rectangles end up, both by their anchors and when a layout group, a fitter or a
 * canvas scaler places them. On turns the corners of an object into a rectangle on the screen,
 * with y pointing up, and the tests compare it with sizes worked out by hand. Changes of anchors,
 * sizes and the screen are read back at once. Groups arrange their children during a Step, so the
 * tests take one after each change to a group before they look.
 */
#include "engine/animation/ClipPlayer.h"
#include "engine/canvas/CanvasScaler.h"
#include "engine/canvas/layout/AxisLayout.h"
#include "engine/canvas/layout/ContentFitter.h"
#include "engine/canvas/layout/GridLayout.h"
#include "engine/canvas/layout/LayoutElement.h"
#include "tests/engine/canvas/CanvasGame.h"

using namespace Engine;

namespace {

class LayoutTest : public CanvasGame {
protected:
    // Both axes get the same three values, so a test may use the element in a row or a column.
    LayoutElement& PutElement(SceneObject& group, float least, float preferred, float flexible) {
        LayoutElement& element = CreateRectObject("Element", &group).Add<LayoutElement>();
        for (const Axis axis : {Axis::Horizontal, Axis::Vertical}) {
            element.SetMinSize(axis, least);
            element.SetPreferredSize(axis, preferred);
            element.SetFlexibleSize(axis, flexible);
        }
        return element;
    }
    // The position of an object on the screen.
    static Rect On(const SceneObject& object) {
        // Corner 0 is the lower left and corner 2 the upper right, which describes the rectangle
        // as long as it is not rotated. The object must have a RectTransform.
        const auto corners = static_cast<RectTransform&>(object.GetTransform()).WorldCorners();
        return {corners[0].x, corners[0].y, corners[2].x - corners[0].x, corners[2].y - corners[0].y};
    }
};

}  // namespace

TEST_F(LayoutTest, ARectFollowsItsAnchors) {
    SceneObject& panel = Put("Panel", {100, 100, 200, 100});
    SceneObject& child = CreateRectObject("Child", &panel);
    auto& rect = static_cast<RectTransform&>(child.GetTransform());
    // Both anchors lie on the upper edge and span the full width, so the size is a difference to
    // 200 across: 200 - 20 = 180. The pivot at the top hangs 5 below the edge at 200, which puts
    // the bottom at 195 - 30 = 165.
    rect.SetAnchors({0.0f, 1.0f}, {1.0f, 1.0f});
    rect.SetPivot({0.5f, 1.0f});
    rect.SetSizeDelta({-20.0f, 30.0f});
    rect.SetAnchoredPosition({0.0f, -5.0f});
    EXPECT_EQ(On(child), (Rect{110, 165, 180, 30}));

    // The panel now reaches to 400 and 300. The child follows by itself: 300 - 20 = 280 wide, with
    // its bottom at 300 - 5 - 30 = 265.
    static_cast<RectTransform&>(panel.GetTransform()).SetSizeDelta({300.0f, 200.0f});
    EXPECT_EQ(On(child), (Rect{110, 265, 280, 30}));
    // Changes the horizontal axis alone. The right edge is 400 - 10 = 390, so the left one is 340.
    rect.SetInsetAndSize(Edge::Right, 10.0f, 50.0f);
    EXPECT_EQ(On(child), (Rect{340, 265, 50, 30}));
    // A position places the pivot, here the middle of the upper edge: 200 - 25 = 175 and 200 - 30
    // = 170.
    rect.SetPosition({200.0f, 200.0f, 0.0f});
    EXPECT_EQ(On(child), (Rect{175, 170, 50, 30}));
}

TEST_F(LayoutTest, ACanvasGrowsWithTheScreen) {
    auto& scaler = canvas->Add<CanvasScaler>();
    scaler.SetReference({1000.0f, 2000.0f}, CanvasScaler::Match::Expand);
    const auto& rect = static_cast<RectTransform&>(canvas->GetTransform());
    EXPECT_EQ(rect.Size(), Vector2(1250.0f, 2000.0f));
    // The two axes ask for scales of 1000 / 1000 = 1 and 1000 / 2000 = 0.5. The smaller one wins,
    // so the whole reference fits and the canvas becomes 1000 / 0.5 = 2000 wide.
    game.GetScreen().Resize(1000, 1000);
    EXPECT_EQ(rect.Size(), Vector2(2000.0f, 2000.0f));
    // Measured on the screen, the enlarged canvas still covers just the 1000 x 1000 pixels.
    EXPECT_EQ(On(*canvas), (Rect{0, 0, 1000, 1000}));
}

TEST_F(LayoutTest, ARowSharesItsRoom) {
    SceneObject& row = Put("Row", {0, 0, 320, 50});
    row.Add<HorizontalLayout>().SetSpacing(10.0f);
    const LayoutElement& small = PutElement(row, 20, 40, 0);
    const LayoutElement& wide = PutElement(row, 20, 60, 1);
    struct Case {
        float width, small, wide;
    };
    // The preferred sizes and the gap need 110. At 320 the 210 left over go to the flexible
    // element. At 80 there are 70 to share between minimums of 40 and preferences of 100, so each
    // gets half of its difference: 30 and 40. At 20 both keep their minimum and stick out of the
    // row.
    for (const Case& one : {Case{320, 40, 270}, Case{110, 40, 60}, Case{80, 30, 40}, Case{20, 20, 20}}) {
        static_cast<RectTransform&>(row.GetTransform()).SetSize(Axis::Horizontal, one.width);
        Step();
        EXPECT_FLOAT_EQ(On(small.GetSceneObject()).width, one.small) << one.width;
        EXPECT_FLOAT_EQ(On(wide.GetSceneObject()).width, one.wide) << one.width;
        EXPECT_FLOAT_EQ(On(wide.GetSceneObject()).x, one.small + 10.0f) << one.width;
    }
    // An inactive element takes neither room nor a gap, even though it comes first among the
    // siblings now.
    wide.GetSceneObject().SetActive(false);
    small.GetSceneObject().SetSiblingIndex(1);
    Step();
    EXPECT_FLOAT_EQ(On(small.GetSceneObject()).x, 0.0f);
}

TEST_F(LayoutTest, AListIsAsHighAsItsRows) {
    SceneObject& list = Put("List", {0, 0, 100, 10});
    auto& layout = list.Add<VerticalLayout>();
    layout.SetSpacing(5.0f);
    layout.SetPadding({0, 0, 10, 10});
    list.Add<ContentFitter>().SetFit(ContentFitter::Fit::Free, ContentFitter::Fit::Preferred);
    for (int row = 0; row < 3; ++row)
        PutElement(list, 0, 30, 0);
    Step();
    // Three rows of 30, two gaps of 5 and a padding of 20 make 120.
    EXPECT_FLOAT_EQ(On(list).height, 120.0f);
    Destroy(list.Children().front());
    Step();
    Step();
    // Without one row it is 60 + 5 + 20. The gap goes along with the row.
    EXPECT_FLOAT_EQ(On(list).height, 85.0f);
}

TEST_F(LayoutTest, AGroupLeavesAloneWhatAClipMoves) {
    SceneObject& row = Put("Row", {0, 0, 300, 100});
    row.Add<HorizontalLayout>();
    SceneObject& button = PutElement(row, 50, 50, 0).GetSceneObject();
    Step();
    const float before = On(button).y;
    const Ref<Clip> jump = CreateAsset<Clip>();
    // Moves the y position, which the row would otherwise set for its child as well.
    jump->Add(Clip::Track{"", "position.y", {{0.0f, 0.0f}, {1.0f, 40.0f}}, Clip::Between::Straight});
    auto& player = button.Add<ClipPlayer>();
    player.Add(jump, "Jump");
    player.Play("Jump");
    Run(0.5);
    // Halfway through the clip the track is between 0 and 40. A group that placed the child again
    // in each frame would put it back to the old height.
    EXPECT_NE(On(button).y, before);
}

TEST_F(LayoutTest, AGridBreaksItsRows) {
    SceneObject& grid = Put("Grid", {0, 0, 100, 100});
    grid.Add<GridLayout>().SetCellSize({40.0f, 30.0f});
    for (int cell = 0; cell < 3; ++cell)
        CreateRectObject("Cell", &grid);
    Step();
    // Two cells of 40 fit into 100 and a third would need 120. Cells fill from the upper left, so
    // the second is at 100 - 30 = 70 and the third starts a new row at 40.
    EXPECT_EQ(On(*grid.Children()[1]), (Rect{40, 70, 40, 30}));
    EXPECT_EQ(On(*grid.Children()[2]), (Rect{0, 40, 40, 30}));
    // The others move up, and the third cell takes the place that the second had.
    grid.Children()[0]->SetActive(false);
    Step();
    EXPECT_EQ(On(*grid.Children()[2]), (Rect{40, 70, 40, 30}));
    // Activation alone has to bring back the old arrangement.
    grid.Children()[0]->SetActive(true);
    Step();
    EXPECT_EQ(On(*grid.Children()[2]), (Rect{0, 40, 40, 30}));
}
