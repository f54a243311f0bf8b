#pragma once

namespace Game {

struct TextureFormatHelper {
    // For the number of a texture format; 0 when unknown.
    static int GetBitsPerPixel(int format);
};

}  // namespace Game
