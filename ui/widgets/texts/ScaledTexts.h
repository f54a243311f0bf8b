#pragma once

#include "ui/widgets/places/ScaledLayoutElement.h"
#include "ui/widgets/texts/CorvaneRichText.h"

namespace Corvane {

// A label whose font grows and shrinks with another rectangle, such as the whole screen. Its font sizes apply
// while that rectangle is as long as `targetSize`.
template <class TLabel>
class ScaledLabel : public TLabel {
public:
    using Mode = ReferenceSide;

    float FontSize() const override { return targetFontSize != 0.0f ? targetFontSize : TLabel::FontSize(); }
    void SetFontSize(float size) override;

protected:
    float Scale() const { return ReferenceScale(referenceTransform, mode, targetSize); }
    void LateFrame() override;

private:
    FIELDS(TLabel, referenceTransform, mode, targetSize, targetFontSize)

    Ref<RectTransform> referenceTransform;
    Mode mode = Mode::Unscaled;
    float targetSize = 0.0f;
    float targetFontSize = 0.0f;  // 0: the label's own
    float m_scaleBefore = 1.0f;
};

class ScaledText : public ScaledLabel<Label> {
protected:
    SizeRange FontSizes() const override;

private:
    FIELDS(ScaledLabel<Label>)
};

// Also scales the limits of a size that is fitted automatically.
class ScaledRichText : public ScaledLabel<CorvaneRichText> {
protected:
    SizeRange FontSizes() const override;

private:
    FIELDS(ScaledLabel<CorvaneRichText>, targetFontMinimumSize, targetFontMaximumSize)

    float targetFontMinimumSize = 0.0f, targetFontMaximumSize = 0.0f;  // 0: the label's own
};

}  // namespace Corvane
