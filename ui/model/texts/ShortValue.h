#pragma once

#include <string>
#include <string_view>

namespace Corvane {

// Formats an amount for display: "950", "12.3K", "1.23M", "100AA". Values below 10,000 use the given format
// and the player's number format. Larger ones are truncated to three digits, not rounded.
std::string ShortValue(double value, std::string_view shortFormat = "0");

}  // namespace Corvane
