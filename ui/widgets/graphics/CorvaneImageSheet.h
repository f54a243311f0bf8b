#pragma once

#include "ui/widgets/graphics/CorvaneImage.h"

namespace Corvane {

// A flip-book: shows the frames of a sprite one after the other. They are laid out as a grid, which is read
// from the upper left corner.
class CorvaneImageSheet : public CorvaneImage {
protected:
    UvRect GetUv() const override;

    void TurnedOn() override;
    void Frame() override;

private:
    FIELDS(CorvaneImage, gridWidth, gridHeight, frameRate, unscaledTime)
    bool IsMoving() const;

    std::int32_t gridWidth = 1;
    std::int32_t gridHeight = 1;
    float frameRate = 10.0f;  // 0: the whole sprite is shown
    bool unscaledTime = true;
    float timer = 0.0f;
    int currentFrame = 0;
};

}  // namespace Corvane
