/*
 * Supplies a frame duration with an upper limit and the ratio of two time spans.
 */
#include "data/helpers/TimeHelper.h"

#include "core/Namespaces.h"
#include "engine/base/Error.h"
#include "engine/running/Runtime.h"

#include <algorithm>

namespace Corvane {

float TimeHelper::CappedUnscaledDeltaTime() {
    return std::min(Current().GetClock().UnscaledDeltaTime(), 0.06666667f);
}

// The result is not clamped: 3 s of 2 s gives 1.5, and a negative duration a negative fraction.
float TimeSpanExtensions::CalculateParametric(TimeSpan duration, TimeSpan maxDuration) {
    if (maxDuration == TimeSpan::zero())
        throw ArgumentError("maxDurationInSeconds is zero");
    return static_cast<float>(TotalSeconds(duration)) / static_cast<float>(TotalSeconds(maxDuration));
}

}  // namespace Corvane
