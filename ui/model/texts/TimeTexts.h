#pragma once

#include <string>
#include <string_view>

namespace Corvane {

// Formats a duration with "d", "h", "m" and "s", each repeated for the number of digits; "\" escapes the next
// character. Throws an ArgumentError for any other format.
std::string FormatTime(double seconds, std::string_view format = "hh\\:mm\\:ss");

// "2h 5m"; "45m" above this number of minutes; "3m 20s"; "20s".
std::string FormatTimeDynamic(float seconds, int minutesThreshold);

}  // namespace Corvane
