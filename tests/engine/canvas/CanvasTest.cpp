/*
 * Tests what canvases put on the screen: order, fading, masks, shadows and movement, and when
 * their content is built anew. Most tests place plain coloured rectangles, step the game and
 * compare single pixels, chosen where just the rule in question decides the colour. Others read
 * the version or the vertices of a canvas's content, because needless redrawing and rounding are
 * easier to see there than in a picture.
 */
#include "engine/canvas/CanvasContent.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Masks.h"
#include "engine/canvas/Outline.h"
#include "engine/canvas/RawImage.h"
#include "engine/drawing/Drawing.h"
#include "engine/objects/Objects.h"
#include "tests/engine/canvas/CanvasGame.h"

using namespace Engine;

namespace {

class CanvasTest : public CanvasGame {
protected:
    Image& PutColour(const Rect& rect, const Colour& colour, SceneObject* parent = nullptr) {
        Image& image = *PutImage("Colour", rect, parent).Get<Image>();
        image.SetColour(colour);
        return image;
    }
    // The displayed colour at a point, from the lower left corner.
    Colour8 At(int x, int y) {
        // Draws a frame first, so that the pixel shows the changes made since the last one.
        Step();
        return game.GetDrawing().Capture().At(x, y);
    }

    static constexpr Colour Red{1.0f, 0.0f, 0.0f, 1.0f}, Green{0.0f, 1.0f, 0.0f, 1.0f},
        White{1.0f, 1.0f, 1.0f, 1.0f};
};

}  // namespace

TEST_F(CanvasTest, LaterAndHigherOnesLieOnTop) {
    // Red fills the square, green its left half and white its lower half. So (75, 75) has red
    // alone, (25, 75) red and green, and (25, 25) all three.
    PutColour({0, 0, 100, 100}, Red);
    SceneObject& above = Put("Above", {0, 0, 100, 100});
    auto& upper = above.Add<Canvas>();
    PutColour({0, 0, 50, 100}, Green, &above);
    PutColour({0, 0, 100, 50}, White);
    EXPECT_EQ(At(75, 75), Colour8(Red));
    EXPECT_EQ(At(25, 75), Colour8(Green));
    EXPECT_EQ(At(25, 25), Colour8(White));
    // Until now the inner canvas took its place among its siblings, below the later white. An
    // order of its own lifts it above them.
    upper.SetOwnOrder(true);
    upper.SetOrder(1);
    EXPECT_EQ(At(25, 25), Colour8(Green));
    upper.Turn(false);
    EXPECT_EQ(At(25, 25), Colour8(White));
    EXPECT_EQ(At(25, 75), Colour8(Red));
}

TEST_F(CanvasTest, GroupsFadeWhatIsBelowThem) {
    // A backdrop over the whole screen, so that a fully faded group can be told by its pure red.
    PutColour({0, 0, 500, 800}, Red);
    SceneObject& outer = Put("Outer", {0, 0, 100, 100});
    SceneObject& inner = Put("Inner", {0, 0, 100, 100}, &outer);
    PutColour({0, 0, 100, 100}, Green, &inner);
    outer.Add<CanvasGroup>().SetAlpha(0.5f);
    // Half of 255 is about 128. With the inner group the factors multiply, 0.5 * 0.5, which gives
    // 64, until it ignores its parents. The tolerance allows for rounding.
    EXPECT_NEAR(At(50, 50).g, 128, 3);
    auto& group = inner.Add<CanvasGroup>();
    group.SetAlpha(0.5f);
    EXPECT_NEAR(At(50, 50).g, 64, 3);
    group.SetIgnoresParents(true);
    EXPECT_NEAR(At(50, 50).g, 128, 3);
    group.SetAlpha(0.0f);
    EXPECT_EQ(At(50, 50), Colour8(Red));
}

TEST_F(CanvasTest, AFadeDrawsNoOtherCanvasAnew) {
    SceneObject& panel = Put("Panel", {0, 0, 100, 100});
    PutColour({0, 0, 100, 100}, Green, &panel);
    auto& group = panel.Add<CanvasGroup>();
    SceneObject& list = Put("List", {0, 0, 100, 100});
    auto& other = list.Add<Canvas>();
    other.SetOwnOrder(true);
    PutColour({0, 0, 50, 50}, Red, &list);
    // The point lies beside the red square of the list. Reading it also draws both canvases once,
    // so the version taken next is that of finished content.
    EXPECT_EQ(At(75, 75), Colour8(Green));
    const std::uint32_t version = other.Content().Draw().version;
    group.SetAlpha(0.5f);
    EXPECT_NEAR(At(75, 75).g, 128, 3);
    EXPECT_EQ(other.Content().Draw().version, version);
}

TEST_F(CanvasTest, WhatStaysTheSameIsNotDrawnAnew) {
    const Ref<Texture> texture = CreateAsset<Texture>();
    texture->SetPicture(Picture(4, 4, Green));
    auto& picture = Put("Picture", {0, 0, 100, 100}).Add<RawImage>();
    const auto version = [&] { return canvas->Get<Canvas>()->Content().Draw().version; };
    const auto show = [&](const Rect& part) {
        picture.SetTexture(texture);
        picture.SetPart(part);
        return version();
    };
    // Setting the same texture and part again must leave the version alone; another part of the
    // texture must change it.
    const std::uint32_t before = show({0.0f, 0.0f, 0.5f, 1.0f});
    EXPECT_EQ(show({0.0f, 0.0f, 0.5f, 1.0f}), before);
    EXPECT_NE(show({0.5f, 0.0f, 0.5f, 1.0f}), before);
}

TEST_F(CanvasTest, MasksHideWhatLiesOutside) {
    SceneObject& window = Put("Window", {100, 100, 100, 100});
    auto& mask = window.Add<RectMask>();
    // Measured from the window at (100, 100), the image covers x from 150 to 350 and y from 150 to
    // 170, and so sticks out of the window, which ends at 200.
    Image& image = PutColour({50, 50, 200, 20}, Green, &window);
    EXPECT_EQ(At(175, 160), Colour8(Green));
    EXPECT_NE(At(225, 160), Colour8(Green));
    SceneObject& form = PutImage("Form", {0, 0, 60, 100}, &window);
    form.Get<Image>()->SetColour(Red);
    form.Add<FormMask>();
    // The form has the same lower left corner as the window, so the image stays where it was. It
    // is now cut at 160, the form's right edge.
    image.GetSceneObject().SetParent(&form);
    EXPECT_EQ(At(155, 160), Colour8(Green));
    EXPECT_NE(At(175, 160), Colour8(Green));
    mask.Turn(false);
    form.Get<FormMask>()->Turn(false);
    EXPECT_EQ(At(225, 160), Colour8(Green));
}

TEST_F(CanvasTest, AMaskKeepsItsShapeWhileItFades) {
    SceneObject& panel = Put("Panel", {0, 0, 200, 100});
    SceneObject& form = PutImage("Form", {0, 0, 60, 100}, &panel);
    form.Get<Image>()->SetColour(Red);
    form.Add<FormMask>();
    PutColour({30, 0, 100, 100}, Green, &form);
    panel.Add<CanvasGroup>().SetAlpha(0.4f);
    // The group leaves 0.4 * 255 = 102 of both the form and its child. The child must not be
    // dimmed again by the faded form that masks it.
    EXPECT_NEAR(At(15, 50).r, 102, 3);
    EXPECT_NEAR(At(45, 50).g, 102, 3);
    EXPECT_EQ(At(75, 50).g, 0);
    form.Get<Image>()->SetSprite(Sprite::Of(CreateAsset<Texture>()));
    form.Get<Image>()->SetType(ImageType::Filled);
    // A form filled to 0 has no area left, so nothing below it may show.
    form.Get<Image>()->SetFillAmount(0.0f);
    EXPECT_EQ(At(45, 50).g, 0);
}

TEST_F(CanvasTest, AShadowComesAndGoes) {
    Image& image = PutColour({0, 0, 50, 50}, Green);
    EXPECT_NE(At(75, 25), Colour8(Red));
    auto& shadow = image.GetSceneObject().Add<DropShadow>();
    Author<Colour>(shadow, "m_colour", Red);
    // Shifted by its own width, the shadow covers x from 50 to 100, clear of the image.
    Author<Vector2>(shadow, "m_offset", {50.0f, 0.0f});
    EXPECT_EQ(At(75, 25), Colour8(Red));
    shadow.Turn(false);
    EXPECT_NE(At(75, 25), Colour8(Red));
}

TEST_F(CanvasTest, APixelPerfectCanvasStaysSoWhenThingsMove) {
    Author<bool>(*canvas->Get<Canvas>(), "m_isPixelPerfect", true);
    const Image& image = PutColour({10, 10, 50, 50}, Green);
    // Draws once at the first position, so that the move below has to be rounded on its own.
    At(0, 0);
    static_cast<RectTransform&>(image.GetTransform()).SetAnchoredPosition({20.3f, 10.0f});
    // Vertices are measured from the middle of the canvas, 250 from its left edge, and 20.3 is
    // rounded to 20.
    EXPECT_FLOAT_EQ(canvas->Get<Canvas>()->Content().Draw().vertices.front().position.x, 20.0f - 250.0f);
}

TEST_F(CanvasTest, AGroupThatIgnoresItsParentsDoesSoForCanvasesWithAnOrderOfTheirOwn) {
    PutColour({0, 0, 500, 800}, Red);
    SceneObject& outer = Put("Outer", {0, 0, 100, 100});
    SceneObject& inner = Put("Inner", {0, 0, 100, 100}, &outer);
    SceneObject& list = Put("List", {0, 0, 100, 100}, &inner);
    // A canvas with its own order still takes the alpha of the groups above it, and a group that
    // ignores its parents must cut that off here too.
    list.Add<Canvas>().SetOwnOrder(true);
    PutColour({0, 0, 100, 100}, Green, &list);
    outer.Add<CanvasGroup>().SetAlpha(0.5f);
    auto& group = inner.Add<CanvasGroup>();
    group.SetAlpha(0.5f);
    EXPECT_NEAR(At(50, 50).g, 64, 3);
    group.SetIgnoresParents(true);
    EXPECT_NEAR(At(50, 50).g, 128, 3);
}

TEST_F(CanvasTest, AListThatOpensOverAMaskMayHaveOneToo) {
    SceneObject& window = Put("Window", {0, 0, 50, 50});
    window.Add<RectMask>();
    SceneObject& list = Put("List", {0, 0, 100, 100}, &window);
    list.Add<Canvas>().SetOwnOrder(true);
    SceneObject& lines = Put("Lines", {0, 0, 100, 80}, &list);
    PutColour({0, 0, 100, 100}, Green, &lines);
    // The list's own order frees it from the window's mask, which ends at 50. The mask added below
    // is inside the list and does count: it cuts at a height of 80.
    EXPECT_EQ(At(75, 70), Colour8(Green));
    lines.Add<RectMask>();
    EXPECT_EQ(At(75, 70), Colour8(Green));
    EXPECT_NE(At(75, 90), Colour8(Green));
}

TEST_F(CanvasTest, WhatMovesIsSeenElsewhere) {
    SceneObject& panel = Put("Panel", {0, 0, 100, 100});
    PutColour({0, 0, 50, 50}, Green, &panel);
    EXPECT_EQ(At(25, 25), Colour8(Green));
    static_cast<RectTransform&>(panel.GetTransform()).SetAnchoredPosition({200, 0});
    EXPECT_NE(At(25, 25), Colour8(Green));
    EXPECT_EQ(At(225, 25), Colour8(Green));
    // The anchored position now places the right edge, so the panel covers 100 to 200 and its
    // child 100 to 150.
    static_cast<RectTransform&>(panel.GetTransform()).SetPivot({1.0f, 0.0f});
    EXPECT_EQ(At(125, 25), Colour8(Green));
    panel.SetActive(false);
    EXPECT_NE(At(125, 25), Colour8(Green));
}
