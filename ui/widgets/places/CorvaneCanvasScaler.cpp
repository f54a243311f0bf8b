/*
 * Derives the scale from the shorter and longer side of the screen, so that turning the device
 * does not change it.
 */
#include "ui/widgets/places/CorvaneCanvasScaler.h"

#include "engine/drawing/Screen.h"
#include "engine/running/Runtime.h"

#include <algorithm>

namespace Corvane {

float CorvaneCanvasScaler::Factor() const {
    if (mode == Mode::Default)
        return CanvasScaler::Factor();
    const float shorter = mode == Mode::Auto1080p ? 1080.0f : 1440.0f, longer = shorter * 16.0f / 9.0f;
    const Screen& screen = Current().GetScreen();
    const auto [least, most] = std::minmax({screen.Width(), screen.Height()});
    // The smaller ratio makes both sides fit: 1080 by 2400 pixels in Auto1080p give min(1, 1.25) =
    // 1.
    return std::min(static_cast<float>(least) / shorter, static_cast<float>(most) / longer);
}

}  // namespace Corvane
