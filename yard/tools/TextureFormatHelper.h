#pragma once

namespace Game {

struct TextureFormatHelper {
    // Of a texture format by its number; 0 for one that is not known.
    static int GetBitsPerPixel(int format);
};

}  // namespace Game
