/*
 * Plays a sprite sheet by showing one cell of it at a time. Frame advances the timer and turns it
 * into currentFrame; a change marks the mesh, and GetUv picks out the cell.
 */
#include "ui/widgets/graphics/CorvaneImageSheet.h"

#include "engine/base/Change.h"
#include "engine/running/Runtime.h"

#include <glm/common.hpp>

#include <algorithm>
#include <cmath>
#include <limits>

namespace Corvane {

bool CorvaneImageSheet::IsMoving() const {
    return gridWidth > 0 && gridHeight > 0 && frameRate > std::numeric_limits<float>::epsilon();
}

UvRect CorvaneImageSheet::GetUv() const {
    if (!IsMoving())
        return CorvaneImage::GetUv();
    const UvRect all = GetInnerUv();
    const auto along = [](float from, float to, int place, int count) {
        return glm::mix(from, to, static_cast<float>(place) / static_cast<float>(count));
    };
    // Row 0 is at the bottom in UV space, but frames count from the top. In a grid of 4 by 2,
    // frame 5 is in column 1 and row 2 - 1 - 1 = 0.
    const int column = currentFrame % gridWidth, row = gridHeight - 1 - currentFrame / gridWidth;
    return {along(all.left, all.right, column, gridWidth), along(all.bottom, all.top, row, gridHeight),
            along(all.left, all.right, column + 1, gridWidth),
            along(all.bottom, all.top, row + 1, gridHeight)};
}

void CorvaneImageSheet::TurnedOn() {
    CorvaneImage::TurnedOn();
    SetType(ImageType::Simple);  // the only type that can show a part of the sprite
}

void CorvaneImageSheet::Frame() {
    int frame = 0;
    if (IsMoving()) {
        const Clock& clock = Current().GetClock();
        const int count = gridWidth * gridHeight;
        timer += unscaledTime ? clock.UnscaledDeltaTime() : clock.DeltaTime();
        // Wraps after a full cycle: 8 frames at 10 per second give 0.8 s.
        timer = std::fmod(timer, static_cast<float>(count) / frameRate);
        // Rounding could yield count itself, a cell outside the grid.
        frame = std::min(static_cast<int>(timer * frameRate), count - 1);
    }
    if (Change(currentFrame, frame))
        MarkMesh();
}

}  // namespace Corvane
