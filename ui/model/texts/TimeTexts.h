#pragma once

#include <string>
#include <string_view>

namespace Corvane {

// A length of time in a format of "d", "h", "m" and "s", each in as many digits as it has letters; a
// character behind "\" stands for itself. An ArgumentError for any other format.
std::string FormatTime(double seconds, std::string_view format = "hh\\:mm\\:ss");

// "2h 5m", "45m" for more minutes than these, "3m 20s", "20s".
std::string FormatTimeDynamic(float seconds, int minutesThreshold);

}  // namespace Corvane
