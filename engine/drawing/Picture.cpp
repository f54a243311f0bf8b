/*
 * Converts colours to bytes and pictures to PNG files. A Picture starts with its lowest row, while
 * SDL and PNG start with the highest, so ToPng encodes a flipped copy, and SavePng writes the
 * bytes it returns.
 */
#include "engine/drawing/Picture.h"

#include "engine/base/Error.h"

#include <SDL2/SDL_image.h>
#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <memory>

namespace Engine {
namespace {

std::uint8_t Byte(float share) {
    // Clamping comes first, since a larger number would wrap around in a byte. A share of 0.5
    // gives 127.5, rounded to 128.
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

std::string Picture::ToPng() const {
    Picture rows = Flipped();
    // The surface borrows the pixels of "rows" without copying them, so "rows" has to outlive it.
    const std::unique_ptr<SDL_Surface, void (*)(SDL_Surface*)> surface(
        SDL_CreateRGBSurfaceWithFormatFrom(rows.pixels.data(), width, height, 32, width * 4,
                                           SDL_PIXELFORMAT_RGBA32),
        SDL_FreeSurface);
    // The result of incompressible data is only slightly larger than the input.
    std::string bytes(rows.pixels.size() * sizeof(Colour8) * 11 / 10 + 4096, '\0');
    // This stream cannot enlarge its memory, so the buffer must be big enough beforehand.
    const std::unique_ptr<SDL_RWops, int (*)(SDL_RWops*)> file(
        SDL_RWFromMem(bytes.data(), static_cast<int>(bytes.size())), SDL_RWclose);
    if (!surface || !file || IMG_SavePNG_RW(surface.get(), file.get(), 0) != 0)
        throw Error(fmt::format("The picture cannot be written: {}", SDL_GetError()));
    // The position after writing is the length of the PNG; the unused rest is cut off. The 0
    // passed above keeps the stream open for this question.
    bytes.resize(static_cast<std::size_t>(SDL_RWtell(file.get())));
    return bytes;
}

void Picture::SavePng(const std::string& path) const {
    const std::string bytes = ToPng();
    std::ofstream file(path, std::ios::binary);
    file.write(bytes.data(), static_cast<std::streamsize>(bytes.size()));
    // Closing writes out what is still buffered, so the check has to come afterwards to notice a
    // full disk.
    file.close();
    if (!file)
        throw Error(fmt::format("{}: the picture cannot be written", path));
}

}  // namespace Engine
