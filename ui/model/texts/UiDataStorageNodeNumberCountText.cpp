/*
 * Computes the number shown during a count from the playback position of an animation, so no
 * current value is stored.
 */
#include "ui/model/texts/UiDataStorageNodeNumberCountText.h"

#include "ui/model/animation/UiDataStorageNodeAnimate.h"

#include <cmath>

namespace Corvane {

void UiDataStorageNodeNumberCountText::SetCountValues(double startValue, double targetValue) {
    StartValue = startValue;
    TargetValue = targetValue;
    const auto distance = static_cast<float>(std::abs(targetValue - startValue));
    // With a duration of 0.5 per unit, counting from 10 to 30 takes 10 seconds.
    animateCountDataStorage->SetAnimationTimeValues(perInterval ? linearDuration * distance : linearDuration);
}

double UiDataStorageNodeNumberCountText::RawCurrentValue() const {
    return Lerp(StartValue, TargetValue, animateCountDataStorage->NormalizedPlaybackTime());
}

double UiDataStorageNodeNumberCountText::CurrentValue() const {
    const ValueRoundingOption option = RoundingOption();
    // Other options keep the fraction here and are applied in Number: 16.6 with Round stays 16.6,
    // then becomes 17.
    const bool rounds = option == ValueRoundingOption::Ceiling || option == ValueRoundingOption::Floor;
    return Rounded(RawCurrentValue(), rounds ? option : ValueRoundingOption::None);
}

}  // namespace Corvane
