/*
 * Finds a font by binary search, so fontsBySize must be in ascending order of NativeSize.
 */
#include "ui/widgets/texts/FontGroup.h"

#include <algorithm>

namespace Corvane {

Ref<Font> FontGroup::GetBestFontForSize(float fontSize) const {
    const auto found = std::ranges::lower_bound(fontsBySize, fontSize, {}, &Font::NativeSize);
    return found == fontsBySize.end() ? largestFont() : *found;
}

}  // namespace Corvane
