#include "engine/drawing/Picture.h"

#include "engine/base/Error.h"

#include <SDL2/SDL_image.h>

#include <algorithm>
#include <cmath>
#include <memory>

namespace Engine {
namespace {

std::uint8_t Byte(float share) {
    return static_cast<std::uint8_t>(std::lround(std::clamp(share, 0.0f, 1.0f) * 255.0f));
}

}  // namespace

Colour8::Colour8(const Colour& colour)
    : r(Byte(colour.r)), g(Byte(colour.g)), b(Byte(colour.b)), a(Byte(colour.a)) {}

Picture Picture::Flipped() const {
    Picture flipped(width, height);
    for (int y = 0; y < height; ++y)
        std::copy_n(&At(0, height - 1 - y), width, &flipped.At(0, y));
    return flipped;
}

void Picture::SavePng(const std::string& path) const {
    Picture rows = Flipped();
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(rows.pixels.data(), width, height, 32, width * 4,
                                           SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    if (!surface || IMG_SavePNG(surface.get(), path.c_str()) != 0)
        throw Error(path + ": the picture cannot be written: " + SDL_GetError());
}

}  // namespace Engine
