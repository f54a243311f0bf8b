#pragma once

#include "core/Namespaces.h"
#include "engine/base/Change.h"
#include "engine/canvas/layout/AxisLayout.h"
#include "engine/canvas/layout/GridLayout.h"
#include "ui/widgets/places/ScaledLayoutElement.h"

// Layout groups that depend on the orientation of the screen, or on the size of another rectangle.
namespace Corvane {

class CorvaneLayoutGroup : public AxisLayout {
public:
    // The unrotated ones are named after a portrait screen; on a landscape screen they turn.
    enum class Mode { Vertical, Horizontal, VerticalUnrotated, HorizontalUnrotated };
    NESTED_ENUMERATION(Mode, Vertical, Horizontal, VerticalUnrotated, HorizontalUnrotated)

protected:
    Axis Along() const override;
    void LateFrame() override;

private:
    FIELDS(AxisLayout, mode)

    Mode mode = Mode::Vertical;
    Axis m_alongBefore = Axis::Vertical;
};

class ScaledCorvaneLayoutGroup : public CorvaneLayoutGroup {
public:
    using ScaleMode = ReferenceSide;

    void Measure(Axis axis) override;

protected:
    void LateFrame() override;

private:
    FIELDS(CorvaneLayoutGroup, unscaledSpacing, unscaledPadding, scaleMode, referenceTransform, targetSize)
    float Scale() const { return ReferenceScale(referenceTransform, scaleMode, targetSize); }

    float unscaledSpacing = 0.0f;
    GroupPadding unscaledPadding;
    ScaleMode scaleMode = ScaleMode::Unscaled;
    Ref<RectTransform> referenceTransform;
    float targetSize = 1.0f;
    float m_scaleBefore = 1.0f;
};

// Scales its spacing, but not its padding.
template <class TLayout>
class ScaledLayoutGroup : public TLayout {
public:
    using Mode = ReferenceSide;

    void Measure(Axis axis) override {
        if (axis == Axis::Horizontal)
            this->SetSpacing(unscaledSpacing * Scale());
        TLayout::Measure(axis);
    }

protected:
    void LateFrame() override {
        if (Change(m_scaleBefore, Scale()))
            this->Mark();
    }

private:
    FIELDS(TLayout, referenceTransform, mode, targetSize, unscaledSpacing)
    float Scale() const { return ReferenceScale(referenceTransform, mode, targetSize); }

    Ref<RectTransform> referenceTransform;
    Mode mode = Mode::Unscaled;
    float targetSize = 1.0f;
    float unscaledSpacing = 0.0f;
    float m_scaleBefore = 1.0f;
};
using ScaledHorizontalLayoutGroup = ScaledLayoutGroup<HorizontalLayout>;
using ScaledVerticalLayoutGroup = ScaledLayoutGroup<VerticalLayout>;

// Can have other cells on a landscape screen. It chooses them when it is turned on.
class CorvaneGridLayoutGroup : public GridLayout {
public:
    enum class Mode { Default, Orientation };
    NESTED_ENUMERATION(Mode, Default, Orientation)

protected:
    void TurnedOn() override;

private:
    FIELDS(GridLayout, mode, portraitCellSize, landscapeCellSize, portraitSpacing, landscapeSpacing)

    Mode mode = Mode::Default;
    Vector2 portraitCellSize{100.0f}, landscapeCellSize{100.0f};
    Vector2 portraitSpacing{0.0f}, landscapeSpacing{0.0f};
};

}  // namespace Corvane
