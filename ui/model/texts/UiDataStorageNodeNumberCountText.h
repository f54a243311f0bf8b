#pragma once

#include "ui/model/texts/UiDataStorageNodeNumberText.h"

namespace Corvane {

class UiDataStorageNodeAnimate;

// A number that counts from one value to another during its animation. Start the animation after setting the
// values.
class UiDataStorageNodeNumberCountText : public UiDataStorageNodeNumberText {
public:
    double StartValue = 0.0, TargetValue = 0.0;

    void SetCountValues(double startValue, double targetValue);
    double RawCurrentValue() const;  // the starting point of the next count
    double CurrentValue() const;
    double Number() const override { return Rounded(CurrentValue(), RoundingOption()); }
    const Ref<UiDataStorageNodeAnimate>& AnimateCount() const { return animateCountDataStorage; }

    static double Lerp(double start, double target, double alpha) { return (target - start) * alpha + start; }

private:
    FIELDS(UiDataStorageNodeNumberText, animateCountDataStorage, linearDuration, perInterval)
    NEEDS(animateCountDataStorage)

    Ref<UiDataStorageNodeAnimate> animateCountDataStorage;
    float linearDuration = 1.0f;  // in seconds
    bool perInterval = false;     // the duration applies to each unit counted
};

}  // namespace Corvane
