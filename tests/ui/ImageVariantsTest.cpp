/*
 * Checks what sets several image widgets apart: the frame a sheet shows, the corners of a skewed
 * image, the materials of gradients and greys, and the presses an undrawn graphic takes. The tests
 * place a widget, write its fields where needed, and read its vertices, its material or the
 * raycast hits.
 */
#include "tests/ui/WidgetGame.h"
#include "ui/widgets/graphics/CorvaneImageSheet.h"
#include "ui/widgets/graphics/MaterialImages.h"
#include "ui/widgets/graphics/NonDrawingGraphic.h"
#include "ui/widgets/graphics/SkewImage.h"

using namespace Corvane;

namespace {

class ImageVariantsTest : public WidgetGame {
protected:
    static Ref<Sprite> MakeSprite(int width, int height) {
        const Ref<Texture> texture = CreateAsset<Texture>();
        texture->SetPicture(Picture(width, height, {255, 255, 255, 255}));
        return Sprite::Of(texture);
    }
};

}  // namespace

TEST_F(ImageVariantsTest, ASheetShowsItsFramesInTurn) {
    auto& sheet = PutWidget<CorvaneImageSheet>({0, 0, 50, 50}, [](CorvaneImageSheet& image) {
        image.SetSprite(MakeSprite(80, 40));
        Author<std::int32_t>(image, "gridWidth", 4);
        Author<std::int32_t>(image, "gridHeight", 2);
    });
    const auto lowerLeft = [&] { return sheet.Mesh().Vertices()[0].uv; };
    EXPECT_EQ(lowerLeft(), Vector2(0.0f, 0.5f));
    struct Case {
        float seconds;
        Vector2 place;
    };
    // The times add up to 0.35, 0.45 and 0.85 seconds, which at a tenth of a second a frame are
    // frames 3, 4 and 8. Frame 3 ends the upper row of four, frame 4 begins the lower one, and
    // frame 8 is past the last of the eight, so it is frame 0 again.
    for (const Case& one : {Case{0.35f, {0.75f, 0.5f}}, Case{0.1f, {0.0f, 0.0f}}, Case{0.4f, {0.0f, 0.5f}}}) {
        Step(one.seconds);
        EXPECT_EQ(lowerLeft(), one.place) << one.seconds;
    }
    Author<float>(sheet, "frameRate", 0.0f);
    Step(0.35f);
    // The mesh is marked so that it is built anew at a rate of 0, which cuts out no frame.
    sheet.MarkMesh();
    EXPECT_EQ(sheet.Mesh().Vertices()[2].uv, Vector2(1.0f, 1.0f)) << "the whole sprite";
}

TEST_F(ImageVariantsTest, ASkewedImageLeans) {
    using Side = SkewImage::UniformSide;
    struct Case {
        Side side;
        float lower, upper;  // how far these edges move to the right
    };
    for (const Case& one :
         {Case{Side::Center, -50, 50}, Case{Side::SideOne, 100, 0}, Case{Side::SideTwo, 0, 100}}) {
        // At 45 degrees the edges move apart by the height of 100. Center shares this as 50 to the
        // left below and 50 to the right above, so with the pivot in the middle the lower left
        // corner goes from -50 to -100.
        auto& image = PutWidget<SkewImage>({100, 100, 100, 100}, [&](SkewImage& skewed) {
            RectOf(skewed).SetPivot(Vector2(0.5f));
            Author<float>(skewed, "skewAngle", 45.0f);
            Author<Side>(skewed, "uniformSide", one.side);
        });
        EXPECT_EQ(image.Mesh().Vertices()[0].position, Vector3(one.lower - 50, -50, 0));
        EXPECT_EQ(image.Mesh().Vertices()[1].position, Vector3(one.upper - 50, 50, 0));
    }
    auto& broken = PutWidget<SkewImage>({0, 0, 100, 100}, [](SkewImage& skewed) {
        Author<Side>(skewed, "uniformSide", static_cast<Side>(3));
    });
    // An unknown side is accepted when written and refused only when the mesh is built.
    EXPECT_THROW(broken.Mesh(), NotImplemented);
}

TEST_F(ImageVariantsTest, GradientsHaveTheirOwnTintsAndGreysAreOne) {
    auto &first = PutWidget<GradientImage>({10, 20, 100, 50}),
         &second = PutWidget<GradientImage>({0, 0, 9, 9});
    const Ref<Material> material = first.MaterialForDrawing();
    ASSERT_TRUE(material);
    EXPECT_EQ(material->GetShading(), Shading::Gradient);
    EXPECT_NE(material, second.MaterialForDrawing());
    EXPECT_EQ(first.Rectangle().Size(), Vector2(100, 50));
    const Ref<Material> grey = PutWidget<GreyscaleImage>({0, 0, 9, 9}).MaterialForDrawing();
    ASSERT_TRUE(grey);
    EXPECT_EQ(grey, PutWidget<GreyscaleImage>({0, 0, 9, 9}).MaterialForDrawing());
    // A material that is set takes the place of the widget's own gradient.
    second.SetMaterial(grey);
    EXPECT_EQ(second.MaterialForDrawing(), grey);
}

TEST_F(ImageVariantsTest, AnInvisibleGraphicLetsPressesThroughItsHoles) {
    SceneObject& behind = PutImage("Behind", {0, 0, 200, 200});
    auto& cover = PutWidget<NonDrawingGraphic>({0, 0, 200, 200});
    const Ref<RectTransform> hole = &RectOf(Put("Hole", {50, 50, 40, 40}).GetTransform());
    const auto hit = [&](const Vector2& point) { return events->RaycastAll(point).front().object; };
    EXPECT_EQ(hit({60, 60}), &cover.GetSceneObject());
    cover.AddHole(hole);
    // The hole spans 50 to 90 both ways, so (60, 60) falls through it while (100, 60) is still on
    // the cover.
    EXPECT_EQ(hit({60, 60}), &behind);
    EXPECT_EQ(hit({100, 60}), &cover.GetSceneObject());
    cover.RemoveHole(hole);
    EXPECT_EQ(hit({60, 60}), &cover.GetSceneObject());
    EXPECT_EQ(cover.Mesh().VertexCount(), 0);
}
