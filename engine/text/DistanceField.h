#pragma once

#include <cstdint>
#include <span>
#include <vector>

namespace Engine {

// Converts a small greyscale drawing to a signed distance field: 128 on the edge, reaching 255 and 0 at this
// many pixels inside and outside of it. The result is larger than the drawing by the same number of pixels on
// each side. (FreeType can do this too, but needs a millisecond per glyph, which is too slow for text that
// appears during play.)
constexpr int DistanceFieldReach = 8;
std::vector<std::uint8_t> DistanceField(std::span<const std::uint8_t> drawing, int width, int height);

}  // namespace Engine
