#pragma once

#include "ui/model/texts/UiDataStorageNodeNumberText.h"

namespace Corvane {

class UiDataStorageNodeAnimate;

// A number that counts from one value to another while its animation plays. Whoever sets the values starts
// the animation.
class UiDataStorageNodeNumberCountText : public UiDataStorageNodeNumberText {
public:
    double StartValue = 0.0, TargetValue = 0.0;

    void SetCountValues(double startValue, double targetValue);
    double RawCurrentValue() const;  // from which the next count goes on
    double CurrentValue() const;
    double Number() const override { return Rounded(CurrentValue(), RoundingOption()); }
    const Ref<UiDataStorageNodeAnimate>& AnimateCount() const { return animateCountDataStorage; }

    static double Lerp(double start, double target, double alpha) { return (target - start) * alpha + start; }

private:
    FIELDS(UiDataStorageNodeNumberText, animateCountDataStorage, linearDuration, perInterval)

    Ref<UiDataStorageNodeAnimate> animateCountDataStorage;
    float linearDuration = 1.0f;  // seconds
    bool perInterval = false;     // for each unit that it counts
};

}  // namespace Corvane
