#pragma once

#include "core/Namespaces.h"
#include "core/timing/MonotonicTime.h"
#include "engine/base/Error.h"

#include <fmt/format.h>

#include <string>

namespace Corvane {

class NormalisedMonotonicTime;

// A time on the device's clock, used to interpolate between samples. Any other comparable class with the same
// operations can be used instead.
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

    // The position of a time between this one and a later or equal one.
    NormalisedMonotonicTime CreateNormalisedTime(const MonotonicInterpolationTime& endTime,
                                                 const MonotonicInterpolationTime& currentTime) const;

    std::string ToString() const { return monotonicTime.ToString(); }

private:
    MonotonicTime monotonicTime;
};

class NormalisedMonotonicTime {
public:
    NormalisedMonotonicTime(const MonotonicInterpolationTime& start,
                            const MonotonicInterpolationTime& current, const MonotonicInterpolationTime& end)
        : startTime(start), currentTime(current), endTime(end) {
        if (start >= end)
            throw OutOfRange("Start and end-time are identical - cannot create a normalised time from this.");
    }

    // 0 at the start and 1 at the end, but not limited to that range. Always 1 if start and end are equal.
    float normalisedValue() const {
        if (startTime == endTime)
            return 1.0f;
        return static_cast<float>(TotalSeconds(currentTime.TimeSince(startTime))) /
               static_cast<float>(TotalSeconds(endTime.TimeSince(startTime)));
    }
    std::string ToString() const {
        return fmt::format("{{startTime={}, currentTime={}, endTime={}, normalisedValue={}}}",
                           startTime.ToString(), currentTime.ToString(), endTime.ToString(),
                           normalisedValue());
    }

private:
    friend class MonotonicInterpolationTime;
    NormalisedMonotonicTime(const MonotonicInterpolationTime& startAndEnd,
                            const MonotonicInterpolationTime& current)
        : startTime(startAndEnd), currentTime(current), endTime(startAndEnd) {}

    MonotonicInterpolationTime startTime, currentTime, endTime;
};

inline NormalisedMonotonicTime MonotonicInterpolationTime::CreateNormalisedTime(
    const MonotonicInterpolationTime& endTime, const MonotonicInterpolationTime& currentTime) const {
    if (*this == endTime)
        return {*this, currentTime};
    return {*this, currentTime, endTime};
}

}  // namespace Corvane
