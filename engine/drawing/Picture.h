#pragma once

#include "engine/base/Maths.h"

#include <cstdint>
#include <string>
#include <vector>

namespace Engine {

// Four bytes, as in vertices and pixels.
struct Colour8 {
    std::uint8_t r = 255, g = 255, b = 255, a = 255;

    constexpr Colour8() = default;
    constexpr Colour8(std::uint8_t r, std::uint8_t g, std::uint8_t b, std::uint8_t a = 255)
        : r(r), g(g), b(b), a(a) {}
    Colour8(const Colour& colour);  // rounded and clamped
    bool operator==(const Colour8&) const = default;
};

// Pixels, row by row from the lower left corner.
struct Picture {
    int width = 0, height = 0;
    std::vector<Colour8> pixels;

    Picture() = default;
    Picture(int width, int height, Colour8 fill = {0, 0, 0, 0})
        : width(width), height(height), pixels(static_cast<std::size_t>(width) * height, fill) {}

    Colour8& At(int x, int y) { return pixels[static_cast<std::size_t>(y) * width + x]; }
    const Colour8& At(int x, int y) const { return pixels[static_cast<std::size_t>(y) * width + x]; }

    Picture Flipped() const;                      // starts with the top row, as in image files
    std::string ToPng() const;                    // the contents of a PNG file
    void SavePng(const std::string& path) const;  // throws an Error with the path when it cannot be written
};

}  // namespace Engine
