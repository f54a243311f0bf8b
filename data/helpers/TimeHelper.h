#pragma once

#include "core/timing/TimeSpan.h"

namespace Corvane {

class TimeHelper {
public:
    // The unscaled duration of this frame, limited to 1/15 s, so that nothing jumps after a stall.
    static float CappedUnscaledDeltaTime();
};

class TimeSpanExtensions {
public:
    // The elapsed fraction: 0.5 for half of maxDuration. A maxDuration of 0 is an error.
    static float CalculateParametric(TimeSpan duration, TimeSpan maxDuration);
};

}  // namespace Corvane
