/*
 * Checks the triangles that an Image builds when it is filled, sliced or tiled, the scale of its
 * pixels, and the places where a press passes through it. The tests put an Image on the canvas
 * with PutSprite, change a property and then measure the mesh with Area, Covers or single
 * vertices. No Step comes between a change and its check, so the mesh has to be current as soon as
 * it is read. Points have y pointing up and count from the pivot, which is the lower left corner
 * unless a test moves it.
 */
#include "engine/canvas/ImageMesh.h"
#include "tests/engine/canvas/CanvasGame.h"

#include <glm/geometric.hpp>

#include <cmath>

using namespace Engine;

namespace {

class ImageTest : public CanvasGame {
protected:
    // A sprite of this size with equal borders on all sides.
    static Ref<Sprite> MakeSprite(int width, int height, float border = 0.0f) {
        Ref<Texture> texture = CreateAsset<Texture>();
        texture->SetPicture(Picture(width, height, {255, 255, 255, 255}));
        Ref<Sprite> sprite = Sprite::Of(texture);
        sprite->SetBorder({border, border, border, border});
        return sprite;
    }
    // Adds another object to the canvas with each call, so images of earlier calls stay where they
    // are. The reference belongs to that object.
    Image& PutSprite(const Rect& rect, const Ref<Sprite>& sprite, ImageType type) {
        Image& image = *PutImage("Image", rect).Get<Image>();
        image.SetSprite(sprite);
        image.SetType(type);
        return image;
    }

    // The sign tells on which side of a the vector b lies, and the amount is twice the area of the
    // triangle between them.
    static float Cross(const Vector2& a, const Vector2& b) { return a.x * b.y - a.y * b.x; }
    // Calls back with the corners of each triangle in turn. Indices are taken in threes, so their
    // number has to be a multiple of three.
    template <class Call>
    static void EachTriangle(Graphic& graphic, Call call) {
        const MeshBuilder& mesh = graphic.Mesh();
        const auto corner = [&](std::size_t index) {
            return Vector2(mesh.Vertices()[mesh.Indices()[index]].position);
        };
        for (std::size_t index = 0; index < mesh.Indices().size(); index += 3)
            call(corner(index), corner(index + 1), corner(index + 2));
    }
    // Triangles that overlap are counted twice. A sum that equals the area of the rectangle
    // therefore speaks against overlaps as well as gaps.
    static float Area(Graphic& graphic) {
        float area = 0.0f;
        EachTriangle(graphic, [&](const Vector2& a, const Vector2& b, const Vector2& c) {
            area += std::abs(Cross(b - a, c - a)) / 2.0f;
        });
        return area;
    }
    // A point is inside a triangle if it lies on the same side of all three edges. Both signs are
    // accepted, so the winding does not matter, and a point on an edge counts as covered.
    static bool Covers(Graphic& graphic, const Vector2& point) {
        bool covers = false;
        EachTriangle(graphic, [&](const Vector2& a, const Vector2& b, const Vector2& c) {
            const float one = Cross(b - a, point - a), two = Cross(c - b, point - b),
                        three = Cross(a - c, point - c);
            covers = covers || (one <= 0 && two <= 0 && three <= 0) || (one >= 0 && two >= 0 && three >= 0);
        });
        return covers;
    }
};

}  // namespace

TEST_F(ImageTest, IsFilledFromItsOriginOn) {
    using Method = ImageFill::Method;
    struct Case {
        Method method;
        int origin;
        bool clockwise;
        Vector2 first, last;  // a point that is covered at 10 %, and one that is only covered at the end
    };
    Image& image = PutSprite({0, 0, 100, 100}, MakeSprite(10, 10), ImageType::Filled);
    // The pairs of points lie close to the start and the end of the fill. Radial360 from 0, for
    // example, starts at the middle of the lower edge and runs clockwise to the left, so (48, 5)
    // comes first and (52, 5) last.
    for (const Case& one : {
             Case{Method::Horizontal, 0, true, {5, 50}, {95, 50}},
             Case{Method::Horizontal, 1, true, {95, 50}, {5, 50}},
             Case{Method::Vertical, 1, true, {50, 95}, {50, 5}},
             Case{Method::Radial90, 0, true, {2, 90}, {90, 2}},
             Case{Method::Radial90, 2, true, {98, 10}, {10, 98}},
             Case{Method::Radial90, 0, false, {90, 2}, {2, 90}},
             Case{Method::Radial180, 0, true, {5, 2}, {95, 2}},
             Case{Method::Radial180, 2, true, {95, 98}, {5, 98}},
             Case{Method::Radial360, 0, true, {48, 5}, {52, 5}},
             Case{Method::Radial360, 1, true, {95, 48}, {95, 52}},
             Case{Method::Radial360, 2, false, {48, 95}, {52, 95}},
         }) {
        const std::string name = std::string(NameOf(one.method)) + " from " + std::to_string(one.origin);
        image.SetFillMethod(one.method);
        image.SetFillOrigin(one.origin);
        image.SetFillClockwise(one.clockwise);
        for (const float amount : {0.1f, 0.5f, 0.9f, 1.0f}) {
            image.SetFillAmount(amount);
            EXPECT_TRUE(Covers(image, one.first)) << name << " by " << amount;
            // At 0.9 the last point must still be free: a horizontal fill has then reached x = 90,
            // and the point is at 95.
            EXPECT_EQ(Covers(image, one.last), amount == 1.0f) << name << " by " << amount;
            // Each method has to cover half of 100 x 100 here, radial ones included.
            if (amount == 0.5f) {
                EXPECT_NEAR(Area(image), 5000.0f, 1.0f) << name;
            }
        }
        // An amount this close to zero yields no vertices at all instead of a sliver.
        image.SetFillAmount(0.0005f);
        EXPECT_EQ(image.Mesh().VertexCount(), 0) << name;
    }
    // The origin is still 2 from the last case, so the halves are 50 x 100 each. A quarter fills
    // half of the first one up to its diagonal, which is 2500. A true angle of 45 degrees would
    // give just 1250.
    image.SetFillMethod(Method::Radial180);  // by half of each half, whatever its shape
    image.SetFillAmount(0.25f);
    EXPECT_NEAR(Area(image), 2500.0f, 1.0f);
    image.SetFillMethod(Method::Vertical);
    // An origin that the method does not have falls back to 0.
    image.SetFillOrigin(2);  // has only two
    EXPECT_EQ(image.Fill().origin, 0);
}

TEST_F(ImageTest, PixelsShrinkWithASmallImageIfAsked) {
    struct Case {
        int width, height;
        float pixels;
    };
    // The larger ratio of sprite to rectangle counts, but never less than 1: 200 / 100 gives 2,
    // 300 / 100 gives 3, and 50 / 100 stays at 1.
    for (const Case& one : {Case{200, 100, 2.0f}, Case{50, 50, 1.0f}, Case{100, 300, 3.0f}}) {
        Image& image = PutSprite({0, 0, 100, 100}, MakeSprite(one.width, one.height), ImageType::Simple);
        Author<bool>(image, "autoPixelsPerUnit", true);
        EXPECT_FLOAT_EQ(image.PixelsPerUnit(), one.pixels) << one.width << " x " << one.height;
    }
}

TEST_F(ImageTest, BordersStayAsTheyAreWhileThereIsRoom) {
    Image& image = PutSprite({0, 0, 200, 100}, MakeSprite(60, 60, 20), ImageType::Sliced);
    // Reads the mesh anew with each call, since a change of the rectangle moves the vertices. The
    // first four belong to the lower left corner piece.
    const auto cutAfter = [&] { return image.Mesh().Vertices()[2].position; };  // upper right of the corner
    EXPECT_EQ(image.Mesh().VertexCount(), 9 * 4);
    EXPECT_EQ(cutAfter(), Vector3(20, 20, 0));
    auto& rect = RectOf(image);
    // Two borders of 20 do not fit into a width of 30, so they shrink to 15 each. The height of
    // 100 has room for both, and the vertical cut stays at 20.
    rect.SetSizeDelta({30, 100});
    EXPECT_EQ(cutAfter(), Vector3(15, 20, 0));
    // Vertices count from the pivot. With the pivot in the middle of 30, the cut at 15 becomes 0.
    rect.SetPivot({0.5f, 0.0f});
    EXPECT_EQ(cutAfter(), Vector3(0, 20, 0));
    // Without its centre the image is a frame: 20000 less the inner 160 x 60 leaves 10400.
    image.SetFillCenter(false);
    rect.SetSizeDelta({200, 100});
    EXPECT_NEAR(Area(image), 200 * 100 - 160 * 60, 0.1f);
}

TEST_F(ImageTest, TilesCoverEverythingOnce) {
    // Neither 95 nor 45 is a multiple of 30, so the last column and row have to be cut off to
    // match the area exactly.
    for (const float border : {0.0f, 5.0f}) {
        Image& image = PutSprite({0, 0, 95, 45}, MakeSprite(30, 30, border), ImageType::Tiled);
        EXPECT_NEAR(Area(image), 95 * 45, 0.1f) << border;
        // More than four quads prove that the sprite was repeated and not just stretched or
        // sliced.
        EXPECT_GT(image.Mesh().VertexCount(), 4 * 4) << border;
    }
    // Tiles of 10 x 10 would need 400 x 100 quads, or 160000 vertices. The mesh has to stay within
    // its limit and still cover the whole area.
    Image& image = PutSprite({0, 0, 4000, 1000}, MakeSprite(10, 10), ImageType::Tiled);
    EXPECT_LE(image.Mesh().VertexCount(), 65000);
    EXPECT_NEAR(Area(image), 4000 * 1000, 500.0f);
    image.ActiveSprite()->GetTexture()->SetWrap(TextureWrap::Repeat);
    // The wrap was changed on the texture and not through a setter of the image, so the mesh is
    // marked by hand.
    image.MarkMesh();
    // A repeating texture needs a single quad whose coordinates run past 1: 4000 / 10 gives 400
    // repetitions across.
    EXPECT_EQ(image.Mesh().VertexCount(), 4);
    EXPECT_FLOAT_EQ(image.Mesh().Vertices()[2].uv.x, 400.0f);
}

TEST_F(ImageTest, TransparentPixelsCanLetPressesThrough) {
    // The left half is opaque and the right half transparent. Enlarged to 100 x 100, x = 80 falls
    // on column 8 and x = 20 on column 2.
    Picture picture(10, 10, {255, 255, 255, 0});
    for (int y = 0; y < 10; ++y) {
        for (int x = 0; x < 5; ++x)
            picture.At(x, y).a = 255;
    }
    Ref<Texture> texture = CreateAsset<Texture>();
    texture->SetPicture(picture);
    Image& image = PutSprite({0, 0, 100, 100}, Sprite::Of(texture), ImageType::Simple);
    // With the threshold untouched, a transparent pixel still takes the press.
    EXPECT_FALSE(events->RaycastAll({80, 50}).empty());
    image.SetAlphaHitTestMinimumThreshold(0.5f);
    EXPECT_TRUE(events->RaycastAll({80, 50}).empty());
    EXPECT_FALSE(events->RaycastAll({20, 50}).empty());

    const Ref<Sprite> allBorder = Sprite::Of(texture);
    // Borders of 5 on each side use up the whole picture of 10 x 10. The centre is 0 pixels wide,
    // and finding the pixel below a press must cope with a tile of no size.
    allBorder->SetBorder({5, 5, 5, 5});
    Image& frame = PutSprite({200, 0, 100, 100}, allBorder, ImageType::Tiled);
    frame.SetAlphaHitTestMinimumThreshold(0.5f);
    // One unit from the left edge lies in the opaque left border, one unit from the right edge in
    // the transparent right border.
    EXPECT_FALSE(events->RaycastAll({201, 50}).empty());
    EXPECT_TRUE(events->RaycastAll({299, 50}).empty());
}
