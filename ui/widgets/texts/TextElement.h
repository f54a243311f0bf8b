#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/Label.h"

namespace Corvane {

class FontGroup;

// A label that chooses the font of a group, and the largest whole size, with which the text fits. Without a
// group it is a plain label.
class TextElement : public Label {
protected:
    void Fit(const SizeRange& sizes) const override;

private:
    FIELDS(Label, bestFitFontGroup)
    Ref<Font> FindBestFont() const;
    int FindLargestFontSizeFittingBounds(const Ref<Font>& font, int minFontSize, int maxFontSize) const;

    Ref<FontGroup> bestFitFontGroup;
};

}  // namespace Corvane
