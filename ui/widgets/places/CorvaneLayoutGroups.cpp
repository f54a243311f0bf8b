/*
 * Layout groups that follow the screen's orientation or a reference rectangle. In LateFrame the
 * first two compare their axis or scale with the last one seen and mark themselves when it
 * differs; Measure then applies the scaled values. The grid instead chooses its cells in TurnedOn.
 */
#include "ui/widgets/places/CorvaneLayoutGroups.h"

#include "engine/base/Error.h"
#include "engine/drawing/Screen.h"
#include "engine/running/Runtime.h"

#include <cmath>

namespace Corvane {

Axis CorvaneLayoutGroup::Along() const {
    const bool isLandscape = Current().GetScreen().IsLandscape();
    switch (mode) {
        case Mode::Vertical:
            return Axis::Vertical;
        case Mode::Horizontal:
            return Axis::Horizontal;
        case Mode::VerticalUnrotated:
            return isLandscape ? Axis::Horizontal : Axis::Vertical;
        case Mode::HorizontalUnrotated:
            return isLandscape ? Axis::Vertical : Axis::Horizontal;
    }
    throw NotImplemented("A layout group has an unknown mode");
}

void CorvaneLayoutGroup::LateFrame() {
    if (Change(m_alongBefore, Along()))
        Mark();
}

void ScaledCorvaneLayoutGroup::Measure(Axis axis) {
    // Set in the horizontal pass only, and from the unscaled values, so that repeated passes do
    // not compound the scale.
    if (axis == Axis::Horizontal) {
        const float scale = Scale();
        const auto scaled = [scale](std::int32_t edge) {
            // Padding is whole numbers. In the default rounding mode halves go to the even one: 5
            // at a scale of 0.5 is 2.5 and becomes 2.
            return static_cast<std::int32_t>(std::nearbyint(static_cast<float>(edge) * scale));
        };
        SetSpacing(unscaledSpacing * scale);
        SetPadding({scaled(unscaledPadding.left), scaled(unscaledPadding.right), scaled(unscaledPadding.top),
                    scaled(unscaledPadding.bottom)});
    }
    CorvaneLayoutGroup::Measure(axis);
}

void ScaledCorvaneLayoutGroup::LateFrame() {
    CorvaneLayoutGroup::LateFrame();
    if (Change(m_scaleBefore, Scale()))
        Mark();
}

void CorvaneGridLayoutGroup::TurnedOn() {
    if (mode == Mode::Orientation) {
        const bool isLandscape = Current().GetScreen().IsLandscape();
        SetCellSize(isLandscape ? landscapeCellSize : portraitCellSize);
        SetSpacing(isLandscape ? landscapeSpacing : portraitSpacing);
    }
    // Comes last, so that the base class is turned on with the chosen cells.
    GridLayout::TurnedOn();
}

}  // namespace Corvane
