#pragma once

#include <string>
#include <string_view>

namespace Corvane {

// An amount as the player reads it: "950", "12.3K", "1.23M", "100AA". Below 10,000 it is written in the
// format, with the signs of the player's language; above, three digits are left of it, cut and not rounded.
std::string ShortValue(double value, std::string_view shortFormat = "0");

}  // namespace Corvane
