/*
 * Registers one reader for both kinds of picture, which gives each file a sprite and a texture. An
 * exception while reading is caught and reported on the file, so both objects exist in either
 * case.
 */
#include "engine/drawing/PictureAssets.h"

#include "engine/content/AssetFile.h"
#include "engine/content/Resources.h"
#include "engine/drawing/PictureFile.h"
#include "engine/drawing/Sprite.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

#include <sstream>

namespace Engine {
namespace {

Picture StandIn() {
    Picture picture(64, 64, Colour8(255, 0, 160));
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x) {
            // Diagonal stripes: x + y from 0 to 7 is pink, 8 to 15 white, and so on.
            if ((x + y) / 8 % 2)
                picture.At(x, y) = Colour8(255, 255, 255);
        }
    }
    return picture;
}

Margins BorderOf(const PictureFile& file) {
    Margins border;
    // Without the attribute there is nothing to extract, and the margins keep their initial
    // values.
    std::istringstream numbers(file.Attribute("data-border"));
    numbers >> border.left >> border.bottom >> border.right >> border.top;
    return border;
}

void ReadPicture(AssetFile& file) {
    auto& sprite = file.Add<Sprite>();
    auto& texture = file.Add<Texture>();
    try {
        const auto picture = std::make_shared<PictureFile>(PictureFile::Read(file.Source()));
        texture.SetFile(picture);
        sprite.SetBorder(BorderOf(*picture));
    } catch (const std::exception& error) {
        file.Blemish(fmt::format("the picture is shown as stripes: {}", error.what()));
        texture.SetPicture(StandIn());
    }
    // Also reached after a failure, so that the sprite shows the stripes.
    sprite.SetTexture(&texture);
}

}  // namespace

void AddPictureReaders(Runtime& runtime) {
    for (const char* ending : {".png", ".svg"})
        runtime.GetResources().AddReader(ending, ReadPicture);
}

}  // namespace Engine
