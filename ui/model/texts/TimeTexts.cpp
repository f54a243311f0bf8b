/*
 * Writes durations as text, either by a pattern or in a short form that leaves out small units as
 * the time grows. Both cut off fractions of a second.
 */
#include "ui/model/panels/UiManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

namespace Corvane {

std::string UiManager::FormatTime(double seconds, std::string_view format) {
    // The sign is dropped, and infinity or NaN counts as 0.
    const auto whole = std::isfinite(seconds) ? static_cast<long long>(std::abs(seconds)) : 0;
    std::string text;
    for (std::size_t at = 0; at < format.size();) {
        const char unit = format[at];
        // A backslash copies the next character, which separators need: an unescaped ':' or a
        // backslash at the very end throws.
        if (unit == '\\' && at + 1 < format.size()) {
            text += format[at + 1];
            at += 2;
            continue;
        }
        // The length of a run of one letter is the minimum width, filled with zeros: 3725 seconds
        // give "01" for hh, "02" for mm and "05" for ss.
        const std::size_t end = std::min(format.find_first_not_of(unit, at), format.size());
        long long value = 0;
        switch (unit) {
            case 'd':
                value = whole / 86400;
                break;
            case 'h':
                // Whole days are taken off even if the format shows none: 90000 seconds give 1.
                value = whole / 3600 % 24;
                break;
            case 'm':
                value = whole / 60 % 60;
                break;
            case 's':
                value = whole % 60;
                break;
            default:
                throw ArgumentError(fmt::format("\"{}\" is not a time format", format));
        }
        text += fmt::format("{:0{}}", value, end - at);
        at = end;
    }
    return text;
}

std::string UiManager::FormatTimeDynamic(float seconds, int minutesThreshold) {
    const int whole = static_cast<int>(std::max(seconds, 0.0f));
    const int hours = whole / 3600, minutes = whole / 60 % 60;
    if (hours > 0)
        return fmt::format("{}h", hours) + (minutes > 0 ? fmt::format(" {}m", minutes) : "");
    // With a threshold of 5, 400 seconds give "6m", but 300 give "5m 0s".
    if (minutes > minutesThreshold)
        return fmt::format("{}m", minutes);
    return (minutes > 0 ? fmt::format("{}m ", minutes) : "") + fmt::format("{}s", whole % 60);
}

}  // namespace Corvane
