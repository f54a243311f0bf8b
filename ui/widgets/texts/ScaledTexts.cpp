/*
 * Multiplies the font sizes of labels by Scale() and calls TextChanged() when the wanted size or
 * the scale has changed.
 */
#include "ui/widgets/texts/ScaledTexts.h"

#include "engine/base/Change.h"

#include <cmath>

namespace Corvane {

template <class TLabel>
void ScaledLabel<TLabel>::SetFontSize(float size) {
    if (Change(targetFontSize, size))
        this->TextChanged();
}

template <class TLabel>
void ScaledLabel<TLabel>::LateFrame() {
    // Scale() depends on another rectangle, so it is compared with the last value in every late
    // frame.
    if (Change(m_scaleBefore, Scale()))
        this->TextChanged();
}

template class ScaledLabel<Label>;
template class ScaledLabel<CorvaneRichText>;

Label::SizeRange ScaledText::FontSizes() const {
    if (IsAutoSized())
        return Label::FontSizes();
    // Cut to a whole size: 30 at a scale of 1.25 is 37.5, so both limits become 37.
    const float size = std::trunc(Scale() * FontSize());
    return {size, size};
}

Label::SizeRange ScaledRichText::FontSizes() const {
    const auto [least, most] = Label::FontSizes();
    if (!IsAutoSized())
        return {least * Scale(), most * Scale()};
    // std::nearbyint rounds halves to the even number.
    return {std::nearbyint((targetFontMinimumSize != 0.0f ? targetFontMinimumSize : least) * Scale()),
            std::nearbyint((targetFontMaximumSize != 0.0f ? targetFontMaximumSize : most) * Scale())};
}

}  // namespace Corvane
