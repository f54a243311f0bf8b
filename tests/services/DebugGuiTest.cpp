/*
 * Drives a debug GUI of labels, buttons and toggles through a canvas game and checks its layout,
 * its reaction to clicks and the pixels it leaves. The fixture owns one boxed vertical group;
 * tests fill it, then lay it out and render it, in that order, since rendering an element without
 * bounds throws. Elements have to be drawn anew after each step to stay on screen. GUI coordinates
 * count down from the upper left corner, while input and captured pictures count up from the
 * bottom, so the tests convert with 800 - y.
 */
#include "core/CoreClasses.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "services/ServicesClasses.h"
#include "services/gui/GuiElements.h"
#include "services/gui/GuiHelper.h"
#include "tests/engine/canvas/CanvasGame.h"

using namespace Corvane;

namespace {

class DebugGuiTest : public Engine::CanvasGame {
protected:
    DebugGuiTest()
        : CanvasGame([](Engine::Classes& classes) {
              RegisterCoreClasses(classes);
              RegisterServicesClasses(classes);
          }) {}

    void Show() {
        root.CalculateBounds(GuiPositioning({10.0f, 10.0f, 300.0f, 400.0f}));
        root.Render();
    }
    // The point is measured from the upper left corner.
    void Click(const Engine::Vector2& point) {
        // Input counts y from the bottom of the 800 high canvas: a point 20 below the top is
        // pressed at y = 780.
        const Engine::Vector2 place(point.x, 800.0f - point.y);
        game.GetInput().Press(place);
        Step();
        // The group is drawn again between press and release, because it disappears when a step
        // passes without drawing it.
        Show();
        game.GetInput().Release(place);
        Step();
        Show();
    }

    GuiElementVerticalGroup root{GuiFormat::box()};
};

}  // namespace

TEST_F(DebugGuiTest, ElementsStandWhereTheirGroupPutsThem) {
    GuiElementSpacing::Create(root, Engine::Vector2(50.0f, 20.0f));
    auto& row = GuiElementHorizontalGroup::Create(root);
    GuiElementSpacing::Create(row);
    GuiElementSpacing::Create(row);
    const GuiPositioning place({10.0f, 10.0f, 300.0f, 400.0f});
    // The height adds up to 28: 20 for the spacing, 6 for the row and 2 for the frame of the box.
    EXPECT_EQ(root.CalculateBounds(place), (Engine::Rect{10.0f, 10.0f, 300.0f, 28.0f}));
    EXPECT_EQ(row.CalculateBounds(place), (Engine::Rect{10.0f, 10.0f, 8.0f, 6.0f}));
    GuiElementLabel::Create(row, "Cars");
    // A label takes the width it is offered, so the row grows from 8 to at least the full 300.
    EXPECT_GE(row.CalculateBounds(place).width, 300.0f);
    // The new label came after the last CalculateBounds and has no place yet, so Render refuses
    // the group.
    EXPECT_THROW(
        {
            GuiElementLabel::Create(root, "Not laid out");
            root.Render();
        },
        Engine::InvalidOperation);

    GuiPositioning cursor({0.0f, 0.0f, 100.0f, 100.0f});
    cursor.SetIndentLevel(1);
    cursor.SetIndentLevel(2);
    // Indenting moves the left edge only: x grows by 30 and the width shrinks by 30, so the right
    // edge stays at 100.
    EXPECT_EQ(cursor.position(), (Engine::Rect{30.0f, 0.0f, 70.0f, 100.0f}));
    EXPECT_EQ(GuiAlignment::FixedWidth(100.0f).CalculateWidth(160.0f), 100.0f);
    EXPECT_EQ(GuiAlignment().CalculateWidth(160.0f), 160.0f);
}

TEST_F(DebugGuiTest, AnswersThePlayer) {
    std::vector<std::string> told;
    GuiElementLabel::Create(root, "The yard");
    auto& button = GuiElementButton::Create(root, "Fill the store", [&] { told.push_back("filled"); });
    auto& toggle =
        GuiElementToggle::Create(root, "Rain", false, [&](bool on) { told.push_back(on ? "rain" : "dry"); });
    root.onElementsChanged.Add([&] { told.push_back("changed"); });
    // The three elements are equally high, so one line is a third of the height without the 2
    // units of the box frame.
    const float line =
        (root.CalculateBounds(GuiPositioning({10.0f, 10.0f, 300.0f, 400.0f})).height - 2.0f) / 3.0f;
    const auto at = [&](int row) {
        // Gives the middle of a row: 10 for the place of the group, 1 for its upper frame, then
        // half a line further than the rows above. With lines of 20, row 1 would be hit at 11 + 20
        // * 1.5 = 41.
        return Engine::Vector2(100.0f, 11.0f + line * (static_cast<float>(row) + 0.5f));
    };

    Click(at(0));
    Click(at(1));
    Click(at(2));
    Step();
    Show();
    // The label answers nothing, the button runs its own action only, and the toggle reports its
    // new value before the group reports the change.
    EXPECT_EQ(told, (std::vector<std::string>{"filled", "rain", "changed"}));
    EXPECT_TRUE(toggle.value());
    button.enabled = false;
    Click(at(1));
    EXPECT_EQ(told.size(), 3u);

    const Engine::Picture seen = game.GetDrawing().Capture();
    const auto look = [&](const Engine::Vector2& point) {
        // Pictures have their origin at the bottom, so y is turned round again.
        return seen.At(static_cast<int>(point.x), 800 - static_cast<int>(point.y));
    };
    EXPECT_NE(look({305.0f, at(1).y}), look({305.0f, at(0).y}));  // buttons have a different colour
    EXPECT_NE(look({305.0f, at(0).y}), look({400.0f, at(0).y}));  // the group has a background

    // Elements disappear when they are no longer drawn.
    Step();
    Step();
    // Row 790 is 10 below the top, where the group began. After two steps without drawing, that
    // pixel equals one that lay outside the group before.
    EXPECT_EQ(game.GetDrawing().Capture().At(305, 790), seen.At(450, 790));
}

TEST_F(DebugGuiTest, APressMayReplaceAllElements) {
    GuiElementToggle::Create(root, "Next page", false, [&](bool) {
        // The toggle is removed while its own action is running, and the action still goes on to
        // fill the group.
        root.Reset();
        for (const char* line : {"Cars", "Parts", "Orders"})
            GuiElementLabel::Create(root, line);
    });
    GuiElementLabel::Create(root, "Workers");
    Show();
    Click({20.0f, 20.0f});
    const GuiPositioning place({10.0f, 10.0f, 300.0f, 400.0f});
    const float oneLine = GuiElementLabel("Cars").CalculateBounds(place).height;
    // Only the three new lines may count; the toggle and the label "Workers" must be gone.
    EXPECT_FLOAT_EQ(root.CalculateBounds(place).height, 3.0f * oneLine + 2.0f);
}

TEST_F(DebugGuiTest, PicturesStandBeforeTheirText) {
    const auto texture = Engine::CreateAsset<Engine::Texture>();
    texture->SetPicture(Engine::Picture(8, 4, {255, 0, 0}));
    const GuiContent scrap("Scrap", Engine::Sprite::Of(texture));
    GuiElementLabel::Create(root, scrap);
    GuiElementButton::Create(root, scrap, nullptr);
    Show();
    const Engine::Picture seen = game.GetDrawing().Capture();
    const auto isRed = [&](int x, int y) { return seen.At(x, 800 - y).r > 250; };
    EXPECT_TRUE(isRed(20, 25));   // at the left edge of the label
    EXPECT_FALSE(isRed(20, 55));  // centred in the button, together with the text
    // The middle of the button is at x = 10 + 300 / 2 = 160. Picture and text are centred as one,
    // which puts the picture left of that.
    EXPECT_TRUE(isRed(135, 55));
}

TEST_F(DebugGuiTest, MessagesLieOverWhatTheySpeakOf) {
    // Without a main camera there is nothing to project the place with.
    EXPECT_THROW(GuiHelper::RenderGuiMessageAboveObject("Here", {}), Engine::InvalidOperation);
    Engine::SceneObject& eye = Engine::CreateObject("Camera");
    eye.SetTag("MainCamera");
    eye.Add<Engine::Camera>().SetBackdrop(Engine::Backdrop::Colour, {0.0f, 1.0f, 0.0f, 1.0f});
    Step();
    const Engine::Colour8 nothing = game.GetDrawing().Capture().At(250, 405);
    GuiHelper::RenderGuiMessageAboveObject("Here", {0.0f, 0.0f, 10.0f});
    Engine::Picture seen = game.GetDrawing().Capture();
    // The object lies straight ahead of the camera, in the middle of the 500 by 800 screen at
    // (250, 400). The message covers the pixel 5 above it and leaves the one 5 below untouched.
    EXPECT_NE(seen.At(250, 405), nothing);
    EXPECT_EQ(seen.At(250, 395), nothing);
    // A step without drawing takes the first message away before the next is checked.
    Step();
    GuiHelper::RenderGuiFullscreenMessage("The store is full");
    seen = game.GetDrawing().Capture();
    EXPECT_NE(seen.At(5, 5), nothing);
    EXPECT_NE(seen.At(495, 795), nothing);
}
