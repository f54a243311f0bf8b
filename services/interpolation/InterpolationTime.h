#pragma once

#include "core/timing/MonotonicTime.h"
#include "engine/base/Error.h"

#include <fmt/format.h>

#include <string>

namespace Corvane {

// A moment on the device's clock, between which samples are blended. Any other class that can be compared and
// has the same two operations will do in its place.
class MonotonicInterpolationTime {
public:
    explicit MonotonicInterpolationTime(MonotonicTime time) : monotonicTime(time) {}

    TimeSpan TimeSince(const MonotonicInterpolationTime& startTime) const {
        return monotonicTime - startTime.monotonicTime;
    }
    MonotonicInterpolationTime Add(TimeSpan duration) const {
        return MonotonicInterpolationTime(monotonicTime.Add(duration));
    }
    auto operator<=>(const MonotonicInterpolationTime&) const = default;

    // Where a moment lies between this one, which is 0, and a later one, which is 1; it may lie beyond them.
    // Between equal moments everything is at the end.
    float CreateNormalisedTime(const MonotonicInterpolationTime& endTime,
                               const MonotonicInterpolationTime& currentTime) const {
        if (*this == endTime)
            return 1.0f;
        if (*this > endTime)
            throw OutOfRange("Start and end-time are identical - cannot create a normalised time from this.");
        return static_cast<float>(TotalSeconds(currentTime.TimeSince(*this))) /
               static_cast<float>(TotalSeconds(endTime.TimeSince(*this)));
    }

    std::string ToString() const { return monotonicTime.ToString(); }

private:
    MonotonicTime monotonicTime;
};

}  // namespace Corvane
