/*
 * Looks up the bits per pixel of a texture format in a constant table.
 */
#include "yard/tools/TextureFormatHelper.h"

#include <array>

namespace Game {

int TextureFormatHelper::GetBitsPerPixel(int format) {
    constexpr std::array<int, 71> bits{
        8, 16, 24, 32, 32, 0,  16, 0,  16, 4,      // 1 to 10
        0, 8,  16, 32, 16, 16, 16, 32, 32, 32,     // 11
        8, 9,  0,  8,  8,  4,  8,  4,  4,  2,      // 21
        2, 4,  4,  4,  0,  0,  0,  0,  0,  0,      // 31
        4, 4,  8,  8,  4,  4,  8,  4,  4,  4,      // 41
        4, 4,  4,  0,  0,  0,  0,  0,  0,  0,      // 51
        0, 4,  4,  4,  4,  4,  4,  4,  4,  4,  4,  // 61 to 71
    };
    // Formats count from 1, so format 3 reads entry 2, which holds 24. Numbers outside 1 to 71
    // give 0, like the table's own gaps.
    return format >= 1 && format <= 71 ? bits[static_cast<std::size_t>(format - 1)] : 0;
}

}  // namespace Game
