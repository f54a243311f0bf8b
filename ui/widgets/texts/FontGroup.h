#pragma once

#include "core/EngineAssetObject.h"
#include "engine/text/Font.h"

#include <vector>

namespace Corvane {

// Fonts of one look, each drawn for a size of its own, from the smallest to the largest.
class FontGroup : public EngineAssetObject {
public:
    const std::vector<Ref<Font>>& fonts() const { return fontsBySize; }
    Ref<Font> smallestFont() const { return fontsBySize.empty() ? nullptr : fontsBySize.front(); }
    Ref<Font> largestFont() const { return fontsBySize.empty() ? nullptr : fontsBySize.back(); }
    // The smallest font that is drawn for at least this size.
    Ref<Font> GetBestFontForSize(float fontSize) const;

private:
    FIELDS(EngineAssetObject, fontsBySize)

    std::vector<Ref<Font>> fontsBySize;
};

}  // namespace Corvane
