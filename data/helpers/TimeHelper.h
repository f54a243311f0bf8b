#pragma once

#include "core/timing/TimeSpan.h"

namespace Corvane {

class TimeHelper {
public:
    // Of this frame, but never more than a fifteenth of a second: what moves does not jump after a stall.
    static float CappedUnscaledDeltaTime();
};

class TimeSpanExtensions {
public:
    // How much of the longest time has passed: 0.5 is half of it. Nothing can be a part of no time.
    static float CalculateParametric(TimeSpan duration, TimeSpan maxDuration);
};

}  // namespace Corvane
