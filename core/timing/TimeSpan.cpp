/*
 * Makes, adds, subtracts and prints time spans, throwing where a 64-bit count of steps would
 * overflow.
 */
#include "core/timing/TimeSpan.h"

#include "core/Namespaces.h"
#include "engine/base/Error.h"

#include <fmt/format.h>

#include <cmath>

namespace Corvane {

TimeSpan SpanOfSeconds(double seconds) {
    // The negated comparison also refuses NaN. The limit gives 9.2e18 steps, just under the 64-bit
    // maximum of about 9.22e18.
    if (!(std::fabs(seconds) < 9.2e11))
        throw OutOfRange(fmt::format("A time span cannot hold {} seconds", seconds));
    // Returning milliseconds as a TimeSpan multiplies the count by 10,000.
    return std::chrono::milliseconds(std::llround(seconds * 1000.0));
}

TimeSpan Sum(TimeSpan one, TimeSpan other) {
    std::int64_t steps = 0;
    // The builtin reports an overflow, where a plain signed addition would be undefined.
    if (__builtin_add_overflow(one.count(), other.count(), &steps))
        throw OutOfRange("The sum of two time spans is too long");
    return TimeSpan(steps);
}

TimeSpan Difference(TimeSpan one, TimeSpan other) {
    std::int64_t steps = 0;
    if (__builtin_sub_overflow(one.count(), other.count(), &steps))
        throw OutOfRange("The difference of two time spans is too long");
    return TimeSpan(steps);
}

std::string TimeSpanText(TimeSpan span) {
    const auto steps = static_cast<std::uint64_t>(span.count());
    const std::uint64_t length =
        span < TimeSpan::zero() ? ~steps + 1 : steps;  // the minimum value has no positive counterpart
    // For 1.5 seconds, 15,000,000 steps give 1 second and a fraction of 5,000,000, printed as
    // "00:00:01.5000000".
    const std::uint64_t seconds = length / 10'000'000, fraction = length % 10'000'000;
    std::string text = span < TimeSpan::zero() ? "-" : "";
    if (const std::uint64_t days = seconds / 86400)
        text += fmt::format("{}.", days);
    text += fmt::format("{:02}:{:02}:{:02}", seconds / 3600 % 24, seconds / 60 % 60, seconds % 60);
    if (fraction)
        text += fmt::format(".{:07}", fraction);
    return text;
}

}  // namespace Corvane
