#pragma once

#include <chrono>
#include <cstdint>
#include <string>

namespace Corvane {

// A duration in units of 100 ns.
using TimeSpan = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;

// These throw an OutOfRange when the result does not fit.
TimeSpan SpanOfSeconds(double seconds);  // rounded to milliseconds
TimeSpan Sum(TimeSpan one, TimeSpan other);
TimeSpan Difference(TimeSpan one, TimeSpan other);

inline double TotalSeconds(TimeSpan span) {
    return std::chrono::duration<double>(span).count();
}
std::string TimeSpanText(TimeSpan span);  // "-1.02:03:04.5000000": days, hours, minutes, seconds

}  // namespace Corvane
