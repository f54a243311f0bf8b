/*
 * Tests how pictures are read, on two levels. Some tests put a file into the fixture's folder and
 * load it by name through the game's resources as a Sprite or Texture. The others give a path or
 * the bytes themselves to PictureFile, which knows the size before anything is drawn.
 */
#include "engine/base/Error.h"
#include "engine/drawing/PictureFile.h"
#include "engine/drawing/Sprite.h"
#include "tests/engine/content/ContentGame.h"

#include <SDL2/SDL_image.h>

using namespace Engine;

using PictureAssetsTest = ContentGame;

TEST_F(PictureAssetsTest, ADrawingIsASpriteWithItsBorders) {
    Write("panel.svg", R"(<svg xmlns="http://www.w3.org/2000/svg" width="40" height="20"
        data-border="4 5 6 7"><rect width="40" height="10" fill="#ff0000"/></svg>)");
    // The name is asked for with a capital although the file has none, and the sprite carries the
    // file's spelling.
    const Ref<Sprite> panel = game.GetResources().Load<Sprite>("Panel");
    ASSERT_TRUE(panel);
    EXPECT_EQ(panel->ObjectName(), "panel");
    EXPECT_EQ(panel->Border(), (Margins{4, 5, 6, 7}));
    EXPECT_EQ(panel->GetRect(), (Rect{0, 0, 40, 20}));
    EXPECT_EQ(panel->MinSize(), Vector2(10, 12));
    // The borders are left, bottom, right and top, and v counts upwards: 4/40 = 0.1, 5/20 = 0.25,
    // (40 - 6)/40 = 0.85 and (20 - 7)/20 = 0.65.
    EXPECT_EQ(panel->InnerUv(), (UvRect{0.1f, 0.25f, 0.85f, 0.65f}));
    EXPECT_EQ(panel->GetTexture(), game.GetResources().Load<Texture>("panel"));
    EXPECT_EQ(panel->GetTexture()->GetPicture().At(20, 15), Colour8(255, 0, 0));  // the upper half
    EXPECT_NEAR(panel->GetTexture()->AlphaAt({0.5f, 0.25f}), 0.0f, 1e-6f);
    EXPECT_EQ(panel->GetTexture()->DrawnAt(400).width, 400);
}

TEST_F(PictureAssetsTest, PixelsComeBackFromAPng) {
    Picture picture(3, 2, Colour8(10, 20, 30));
    picture.At(2, 1) = Colour8(200, 100, 50, 128);
    picture.SavePng(folder.Path() / "spot.png");
    // The file was saved past the resources, which have to look at the folder again to find it.
    game.GetResources().LookAgain();
    const Ref<Texture> texture = game.GetResources().Load<Texture>("spot");
    ASSERT_TRUE(texture);
    EXPECT_EQ(texture->GetPicture().pixels, picture.pixels);
}

TEST_F(PictureAssetsTest, AJpegIsRead) {
    const auto surface = SDL_CreateRGBSurfaceWithFormat(0, 3, 2, 32, SDL_PIXELFORMAT_RGBA32);
    // JPEG is lossy, but one flat white comes back exactly.
    SDL_FillRect(surface, nullptr, 0xFFFFFFFF);
    const std::string path = folder.Path() / "spot.jpg";
    ASSERT_EQ(IMG_SaveJPG(surface, path.c_str(), 90), 0);
    SDL_FreeSurface(surface);
    const PictureFile file = PictureFile::Read(path);
    EXPECT_EQ(file.Width(), 3);
    EXPECT_EQ(file.Draw(3, 2).At(2, 1), Colour8(255, 255, 255));
}

TEST_F(PictureAssetsTest, TheSizeIsFoundHoweverItIsWritten) {
    // The length is given because the bytes contain zeros, at which a plain C string would end.
    const std::string padded("\xFF\xD8\xFF\xFF\xFF\xE0\0\4ab\xFF\xFF\xC0\0\x11\x08\0\x09\0\x28", 20);
    // There is no width or height here, so the size has to come from the last two numbers of the
    // viewBox.
    const std::string boxed = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0,0, 40,9"/>)";
    for (const std::string& picture : {padded, boxed}) {
        const PictureFile file(picture);
        EXPECT_EQ(file.Width(), 40);
        EXPECT_EQ(file.Height(), 9);
    }
}

TEST_F(PictureAssetsTest, HugeOnesAreRefusedBeforeTheyAreDecoded) {
    std::string header = "\x89PNG\r\n\x1a\n";
    header += std::string("\0\0\0\rIHDR\0\1\0\0\0\1\0\0\x08\2\0\0\0", 21);  // 65536 x 65536
    const std::string jpeg("\xFF\xD8\xFF\xE0\0\4ab\xFF\xC0\0\x11\x08\xFF\xFF\xFF\xFF", 17);
    const std::string gif("GIF89a\xFF\xFF\xFF\xFF\0\0\0,\0\0\0\0\xFF\xFF\xFF\xFF\0\2\2D\1\0;", 29);
    const std::string wide = R"(<svg xmlns="http://www.w3.org/2000/svg" width="100000" height="9"/>)";
    const std::string boxed = R"(<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 9 1e99"/>)";
    for (const std::string& huge : {header, jpeg, gif, wide, boxed})
        EXPECT_THROW(PictureFile{huge}, Error);

    // The size stands behind a million characters and must still be found.
    const std::string longAttribute(1'000'000, 'x');
    const PictureFile drawing("<svg xmlns=\"http://www.w3.org/2000/svg\" data-note=\"" + longAttribute +
                              "\" width=\"40\" height=\"20\"></svg>");
    EXPECT_EQ(drawing.Width(), 40);
    EXPECT_EQ(drawing.Attribute("note"), "");  // partial names do not match
}

TEST_F(PictureAssetsTest, ABrokenPictureIsReportedAndReplaced) {
    Write("broken.png", "no picture");
    testing::internal::CaptureStderr();
    // Loading does not fail: it writes a message, which is why stderr is captured around it, and
    // returns a sprite with a substitute picture.
    const Ref<Sprite> sprite = game.GetResources().Load<Sprite>("broken");
    const std::string said = testing::internal::GetCapturedStderr();
    EXPECT_NE(said.find("broken.png: the picture is shown as stripes"), std::string::npos) << said;
    ASSERT_TRUE(sprite);
    EXPECT_EQ(sprite->GetTexture()->GetPicture().At(0, 0), Colour8(255, 0, 160));
}
