#include "engine/drawing/PictureAssets.h"

#include "engine/classes/Classes.h"
#include "engine/content/Resources.h"
#include "engine/drawing/PictureFile.h"
#include "engine/drawing/Sprite.h"
#include "engine/objects/Life.h"
#include "engine/running/Runtime.h"

#include <filesystem>
#include <sstream>

namespace Engine {
namespace {

Picture StandIn() {
    Picture picture(64, 64, Colour8(255, 0, 160));
    for (int y = 0; y < 64; ++y) {
        for (int x = 0; x < 64; ++x) {
            if ((x + y) / 8 % 2)
                picture.At(x, y) = Colour8(255, 255, 255);
        }
    }
    return picture;
}

Margins BorderOf(const PictureFile& file) {
    Margins border;
    std::istringstream numbers(file.Attribute("data-border"));
    numbers >> border.left >> border.bottom >> border.right >> border.top;
    return border;
}

std::vector<AssetObject*> Read(Runtime& runtime, const std::string& path) {
    const auto make = [&](const std::type_info& type) {
        AssetObject& asset = runtime.GetLife().NewAsset(runtime.GetClasses().Of(type));
        asset.SetObjectName(std::filesystem::path(path).stem());
        return &asset;
    };
    auto* texture = static_cast<Texture*>(make(typeid(Texture)));
    auto* sprite = static_cast<Sprite*>(make(typeid(Sprite)));
    try {
        const auto file = std::make_shared<PictureFile>(PictureFile::Read(path));
        texture->SetFile(file);
        sprite->SetBorder(BorderOf(*file));
    } catch (const std::exception& error) {
        runtime.Warn(path + ": the picture is shown as stripes: " + error.what());
        texture->SetPicture(StandIn());
    }
    sprite->SetTexture(texture);
    return {sprite, texture};
}

}  // namespace

void AddPictureReaders(Runtime& runtime) {
    for (const char* ending : {".png", ".svg"})
        runtime.GetResources().AddReader(ending,
                                         [&runtime](const std::string& path) { return Read(runtime, path); });
}

}  // namespace Engine
