/*
 * Paints small canvases into a framebuffer and compares single pixels afterwards. Add puts a
 * rectangle into the canvas and returns its batch for the test to adjust; Paint then clears, draws
 * the whole canvas and reads the result into picture. Batches stay in the canvas, so a second
 * Paint draws them again with whatever has changed in their textures.
 */
#include "engine/drawing/PictureFile.h"
#include "engine/drawing/painting/CanvasPainter.h"
#include "engine/drawing/painting/Context.h"
#include "engine/drawing/painting/TextureStore.h"
#include "engine/objects/Objects.h"
#include "tests/harness/BareEngine.h"

#include <glm/ext/matrix_clip_space.hpp>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

constexpr int Size = 64;

// A canvas of 64 x 64 pixels.
class CanvasPainterTest : public testing::Test {
protected:
    static constexpr Colour8 Red{255, 0, 0}, Green{0, 255, 0}, White{255, 255, 255}, Nothing{0, 0, 0, 0};

    CanvasPainterTest() : context(nullptr), canvases(textures) {
        glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
        glBindTexture(GL_TEXTURE_2D, texture);
        glTexStorage2D(GL_TEXTURE_2D, 1, GL_RGBA8, Size, Size);
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
        // Masks need the stencil part of this buffer; Paint clears it along with the colour.
        glBindRenderbuffer(GL_RENDERBUFFER, masks);
        glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, Size, Size);
        glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, masks);
        glViewport(0, 0, Size, Size);
    }

    CanvasBatch& Add(const Rect& rect, const Colour8& colour) {
        const auto first = static_cast<std::uint32_t>(canvas.vertices.size());
        canvas.vertices.push_back({{rect.x, rect.y, 0.0f}, {0.0f, 0.0f}, colour});
        canvas.vertices.push_back({{rect.x, rect.Top(), 0.0f}, {0.0f, 1.0f}, colour});
        canvas.vertices.push_back({{rect.Right(), rect.Top(), 0.0f}, {1.0f, 1.0f}, colour});
        canvas.vertices.push_back({{rect.Right(), rect.y, 0.0f}, {1.0f, 0.0f}, colour});
        const auto begin = static_cast<std::uint32_t>(canvas.indices.size());
        // Two triangles share the corners 0 and 2. For a second rectangle first is 4 and begin is
        // 6, which gives 4, 5, 6 and 6, 7, 4.
        for (const std::uint32_t corner : {0, 1, 2, 2, 3, 0})
            canvas.indices.push_back(first + corner);
        CanvasBatch& batch = canvas.batches.emplace_back();
        batch.firstIndex = begin;
        batch.indexCount = 6;
        return batch;
    }

    void Paint() {
        glClearColor(0.0f, 0.0f, 0.0f, 0.0f);
        glClear(GL_COLOR_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
        // One unit is one pixel, with 0, 0 at the bottom left. glReadPixels starts with the bottom
        // row too, so the tests can look up pixels by canvas coordinates.
        canvases.Paint(canvas, glm::ortho(0.0f, 1.0f * Size, 0.0f, 1.0f * Size, -1.0f, 1.0f), 1.0f);
        picture = Picture(Size, Size);
        glReadPixels(0, 0, Size, Size, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    }

    // Built in this order and destroyed in reverse: the GL objects come after the context and go
    // before it, and textures exists when canvases is given it.
    Harness::BareEngine game;
    Context context;
    TextureStore textures;
    CanvasPainter canvases;
    GlFramebuffer framebuffer;
    GlTexture texture;
    GlRenderbuffer masks;
    CanvasPicture canvas;
    Picture picture;
};

}  // namespace

TEST_F(CanvasPainterTest, LaterBatchesLieOverEarlierOnesAndAreClipped) {
    Add({0, 0, 64, 64}, Red);
    // Spans x 16 to 48, of which the clip leaves 16 to 32.
    Add({16, 16, 32, 32}, Green).clip = Rect{0, 0, 32, 64};
    Paint();
    EXPECT_EQ(picture.At(8, 8), Red);
    EXPECT_EQ(picture.At(24, 24), Green);
    EXPECT_EQ(picture.At(40, 24), Red);  // clipped
}

TEST_F(CanvasPainterTest, MasksLieInMasks) {
    const auto mask = [&](const Rect& form, CanvasMask kind) {
        CanvasBatch& batch = Add(form, White);
        batch.mask = kind;
        // The form shapes the mask without leaving white on the canvas.
        batch.visible = false;
    };
    // Left half, then lower half: the red shows where both overlap, at x and y below 32. The inner
    // mask ends first, with the form it began with, so the green strip is held by the left half
    // alone.
    mask({0, 0, 32, 64}, CanvasMask::Begin);
    mask({0, 0, 64, 32}, CanvasMask::Begin);
    Add({0, 0, 64, 64}, Red);
    mask({0, 0, 64, 32}, CanvasMask::End);
    Add({0, 48, 64, 16}, Green);
    mask({0, 0, 32, 64}, CanvasMask::End);
    Add({60, 60, 4, 4}, Red);
    Paint();
    EXPECT_EQ(picture.At(8, 8), Red);       // in both
    EXPECT_EQ(picture.At(8, 40), Nothing);  // in the outer one only
    EXPECT_EQ(picture.At(40, 8), Nothing);
    EXPECT_EQ(picture.At(8, 56), Green);
    EXPECT_EQ(picture.At(40, 56), Nothing);
    EXPECT_EQ(picture.At(62, 62), Red);  // after the masks
}

TEST_F(CanvasPainterTest, ADrawingIsAsSharpAsItIsShown) {
    // Two pixels wide at its nominal size: white on the left, red on the right.
    const Ref<Texture> halves = CreateAsset<Texture>();
    halves->SetFile(
        std::make_shared<PictureFile>(R"(<svg xmlns="http://www.w3.org/2000/svg" width="2" height="2">
        <rect width="1" height="2" fill="#ffffff"/><rect x="1" width="1" height="2" fill="#ff0000"/></svg>)"));
    EXPECT_EQ(halves->Width(), 2);
    Add({0, 0, 64, 64}, White).texture = halves;
    Paint();
    // Two pixels stretched to 64 with smoothing would blend between x 16 and 48, and 28 would be
    // about 40% red. Pure colours this close to the edge at 32 need the SVG drawn at the size
    // shown.
    EXPECT_EQ(picture.At(28, 32), White);
    EXPECT_EQ(picture.At(35, 32), Red);
}

TEST_F(CanvasPainterTest, MaterialsColourAndGreyOut) {
    const Ref<Material> gradient = CreateAsset<Material>();
    gradient->SetShading(Shading::Gradient);
    gradient->SetColour({1.0f, 0.0f, 0.0f});
    gradient->SetColour("_SecondaryColor", {0.0f, 1.0f, 0.0f});
    gradient->SetVector("_Rectangle", {0.0f, 0.0f, 32.0f, 64.0f});
    const Ref<Material> grey = CreateAsset<Material>();
    grey->SetShading(Shading::Greyscale);
    Add({0, 0, 32, 64}, White).material = gradient;
    Add({32, 0, 32, 64}, Red).material = grey;
    Paint();
    // The gradient runs upwards over 64 units. Row 2 is about 4% of the way, which leaves red near
    // 245; row 61 mirrors that for green.
    EXPECT_GT(picture.At(8, 2).r, 230);
    EXPECT_GT(picture.At(8, 61).g, 230);
    const Colour8 seen = picture.At(48, 32);
    EXPECT_EQ(seen.r, seen.g);
    EXPECT_EQ(seen.g, seen.b);
    // About 0.3 of 255, the usual share of red in brightness.
    EXPECT_NEAR(seen.r, 77, 2);
}

TEST_F(CanvasPainterTest, ATextureWithoutPixelsIsTransparent) {
    const Ref<Texture> drawn = CreateAsset<Texture>();
    drawn->SetPicture(Picture(8, 8, Red));
    Add({0, 0, 64, 64}, White).texture = Copy(*drawn);  // a copy has the fields only
    Paint();
    EXPECT_EQ(picture.At(32, 32), Nothing);
}

TEST_F(CanvasPainterTest, ChangedPixelsAppearAtEverySize) {
    const Ref<Texture> sheet = CreateAsset<Texture>();
    sheet->SetPicture(Picture(256, 256, Red));
    Add({0, 0, 64, 64}, White).texture = sheet;  // a quarter of its size
    Paint();
    EXPECT_EQ(picture.At(32, 32), Red);

    const std::uint32_t before = sheet->Version();
    // Rows 100 to 140 and 150 to 158 are told as one range, 100 to 158, whose end is not included.
    // Shown at a quarter, the first patch covers x 16 to 48 and, with row 0 at the bottom, y 25 to
    // 35; the points around it must stay red.
    sheet->Change(64, 100, Picture(128, 40, Green));
    sheet->Change(0, 150, Picture(8, 8, Green));
    EXPECT_EQ(sheet->ChangedSince(before).first, 100);
    EXPECT_EQ(sheet->ChangedSince(before).end, 158);
    Paint();
    EXPECT_EQ(picture.At(32, 30), Green);
    EXPECT_EQ(picture.At(32, 20), Red);
    EXPECT_EQ(picture.At(32, 40), Red);
    EXPECT_EQ(picture.At(4, 30), Red);

    // Replaces the whole sheet, so the parts the patches left red must be renewed as well.
    sheet->SetPicture(Picture(256, 256, Green));
    Paint();
    EXPECT_EQ(picture.At(32, 20), Green);
}
