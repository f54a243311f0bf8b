#pragma once

#include "core/timing/TimeSpan.h"
#include "core/timing/UnixTime.h"

#include <string>

namespace Corvane {

// The device's clock that only moves forward: it counts the seconds since the device was switched on, also
// while that sleeps, and nobody can set it. Like every clock it is read once a frame.
struct SteadyTime {
    static double Now();

    // The same seconds as the value that other clocks give; they still count from the device's start.
    static UnixTime UnixNow() { return ToUnixTime(Now()); }
    static UnixTime ToUnixTime(double steadyTime) { return UnixTime::FromSeconds(steadyTime); }
    static double FromUnixTime(UnixTime unixTime) { return unixTime.TotalSeconds(); }
};

// A moment on that clock, to the millisecond.
class MonotonicTime {
public:
    static MonotonicTime now() { return MonotonicTime(SpanOfSeconds(SteadyTime::Now())); }
    static MonotonicTime FromUnix(UnixTime time) { return MonotonicTime(SpanOfSeconds(time.TotalSeconds())); }
    static MonotonicTime FromTicks(std::int64_t ticks) { return MonotonicTime(TimeSpan(ticks)); }

    UnixTime ToUnix() const { return UnixTime::FromSeconds(TotalSeconds(timespan)); }
    std::int64_t GetTicks() const { return timespan.count(); }

    MonotonicTime Add(TimeSpan duration) const { return MonotonicTime(timespan + duration); }
    MonotonicTime Subtract(TimeSpan duration) const { return MonotonicTime(timespan - duration); }
    TimeSpan TimeSince(MonotonicTime sinceTime) const { return timespan - sinceTime.timespan; }
    static TimeSpan TimeUntilNow(MonotonicTime sinceTime) { return now().TimeSince(sinceTime); }
    TimeSpan operator-(MonotonicTime other) const { return TimeSince(other); }
    auto operator<=>(const MonotonicTime&) const = default;

    std::string ToString() const { return TextOf(timespan); }

private:
    explicit MonotonicTime(TimeSpan sinceBoot) : timespan(sinceBoot) {}
    TimeSpan timespan;
};

}  // namespace Corvane
