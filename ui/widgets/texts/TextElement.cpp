#include "ui/widgets/texts/TextElement.h"

#include "ui/widgets/texts/FontGroup.h"

namespace Corvane {

void TextElement::Fit(const SizeRange& sizes) const {
    if (!bestFitFontGroup)
        return Label::Fit(sizes);
    const Vector2 room = PixelRect().Size();
    if (room.x > 0.0f && room.y > 0.0f) {
        const Ref<Font> font = FindBestFont();
        const int size = FindLargestFontSizeFittingBounds(font, static_cast<int>(LeastFontSize()),
                                                          static_cast<int>(sizes.most));
        if (size >= 1) {
            FitsAt(font, static_cast<float>(size));
            return;
        }
    }
    FitsAt(bestFitFontGroup->GetBestFontForSize(sizes.most), sizes.most);
}

// The first font that is drawn for a size that is too large, since the text only has to shrink then.
Ref<Font> TextElement::FindBestFont() const {
    for (const Ref<Font>& font : bestFitFontGroup->fonts()) {
        if (!FitsAt(font, font->NativeSize()))
            return font;
    }
    return bestFitFontGroup->largestFont();
}

// One less than the minimum if even that is too large.
int TextElement::FindLargestFontSizeFittingBounds(const Ref<Font>& font, int minFontSize,
                                                  int maxFontSize) const {
    int fitting = minFontSize - 1;
    while (fitting < maxFontSize) {
        const int middle = fitting + (maxFontSize - fitting + 1) / 2;
        if (FitsAt(font, static_cast<float>(middle)))
            fitting = middle;
        else
            maxFontSize = middle - 1;
    }
    return fitting;
}

}  // namespace Corvane
