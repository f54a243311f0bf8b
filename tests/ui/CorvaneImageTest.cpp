/*
 * Checks which look a CorvaneImage draws while overrides lie over its own sprite and colour, and
 * which setters make it build its mesh again. Both tests share a fixture with a 100 by 50 widget
 * and a 200 by 100 sprite, so a preferred width of 200 can only come from the sprite.
 */
#include "tests/ui/WidgetGame.h"
#include "ui/widgets/graphics/CorvaneImage.h"

using namespace Corvane;

namespace {

class CorvaneImageTest : public WidgetGame {
protected:
    CorvaneImageTest() : image(&PutWidget<CorvaneImage>({0, 0, 100, 50})) {
        sprite = CreateAsset<Sprite>();
        sprite->SetRect({0, 0, 200, 100});
    }
    CorvaneImage* image;
    Ref<Sprite> sprite;
};

}  // namespace

TEST_F(CorvaneImageTest, WhatOverridesItsLooksCanBeTakenBack) {
    image->SetSprite(sprite);
    image->SetColour({0, 1, 0, 1});
    EXPECT_EQ(image->PreferredSize(Axis::Horizontal), 200.0f);

    image->SetOverrideEmptySprite(true);
    image->SetOverrideColour(Colour{1, 0, 0, 0.5f});
    // The empty sprite has no width to prefer, yet four vertices still carry the override colour.
    EXPECT_EQ(image->PreferredSize(Axis::Horizontal), 0.0f);
    ASSERT_EQ(image->Mesh().VertexCount(), 4);
    EXPECT_EQ(image->Mesh().Vertices()[0].colour, Colour8(Colour{1, 0, 0, 0.5f}));

    image->SetOverrideEmptySprite(false);
    image->SetOverrideColour({});
    EXPECT_EQ(image->ActiveSprite(), sprite);
    EXPECT_EQ(image->GetColour(), (Colour{0, 1, 0, 1}));
}

TEST_F(CorvaneImageTest, OnlyWhatChangesIsBuiltAnew) {
    image->SetSprite(sprite);
    image->SetType(ImageType::Filled);
    image->SetFillMethod(ImageFill::Method::Vertical);
    image->SetFillOrigin(ImageFill::OriginVertical::Top);
    image->Mesh();
    image->SetFillAmount(1.5f);  // clamped to 1
    image->SetFillMethod(ImageFill::Method::Vertical);
    EXPECT_TRUE(image->IsMeshBuilt());
    EXPECT_EQ(image->Fill().origin, 1);
    // A new method puts the origin back to 0; the 1 meant Top only among the vertical origins.
    image->SetFillMethod(ImageFill::Method::Radial90);
    EXPECT_FALSE(image->IsMeshBuilt());
    EXPECT_EQ(image->Fill().origin, 0);
}
