#pragma once

#include "core/timing/TimeSpan.h"
#include "core/timing/UnixTime.h"

#include <string>

namespace Corvane {

// The device's monotonic clock: seconds since boot, including sleep. The user cannot change it. Like every
// clock, it is read once per frame.
struct SteadyTime {
    static double Now();

    // The same value in the type of other clocks; it still counts from boot, not from 1970.
    static UnixTime UnixNow() { return ToUnixTime(Now()); }
    static UnixTime ToUnixTime(double steadyTime) { return UnixTime::FromSeconds(steadyTime); }
    static double FromUnixTime(UnixTime unixTime) { return unixTime.TotalSeconds(); }
};

// A point in time on that clock, in milliseconds.
class MonotonicTime {
public:
    static MonotonicTime now() { return MonotonicTime(SpanOfSeconds(SteadyTime::Now())); }
    static MonotonicTime FromUnix(UnixTime time) { return MonotonicTime(SpanOfSeconds(time.TotalSeconds())); }
    static MonotonicTime FromTicks(std::int64_t ticks) { return MonotonicTime(TimeSpan(ticks)); }

    UnixTime ToUnix() const { return UnixTime::FromSeconds(TotalSeconds(timespan)); }
    std::int64_t GetTicks() const { return timespan.count(); }

    MonotonicTime Add(TimeSpan duration) const { return MonotonicTime(Sum(timespan, duration)); }
    MonotonicTime Subtract(TimeSpan duration) const { return MonotonicTime(Difference(timespan, duration)); }
    TimeSpan TimeSince(MonotonicTime sinceTime) const { return Difference(timespan, sinceTime.timespan); }
    static TimeSpan TimeUntilNow(MonotonicTime sinceTime) { return now().TimeSince(sinceTime); }
    TimeSpan operator-(MonotonicTime other) const { return TimeSince(other); }
    auto operator<=>(const MonotonicTime&) const = default;

    std::string ToString() const { return TimeSpanText(timespan); }

private:
    explicit MonotonicTime(TimeSpan sinceBoot) : timespan(sinceBoot) {}
    TimeSpan timespan;
};

}  // namespace Corvane
