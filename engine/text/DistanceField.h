#pragma once

#include <cstdint>
#include <span>
#include <vector>

namespace Engine {

// A small grey drawing as distances to its edge: 128 on the edge, 255 and 0 so many pixels inside and outside
// of it. The field is larger than the drawing by as many pixels on each side. (FreeType makes such fields
// too, but takes a millisecond for each glyph, which a text on its way to the screen does not have.)
constexpr int DistanceFieldReach = 8;
std::vector<std::uint8_t> DistanceField(std::span<const std::uint8_t> drawing, int width, int height);

}  // namespace Engine
