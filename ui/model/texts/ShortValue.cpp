/*
 * Shortens an amount by cutting its string of digits instead of dividing it, so the shortening
 * itself never rounds.
 */
#include "core/text/Locale.h"
#include "engine/system/Culture.h"
#include "ui/model/panels/UiManager.h"

#include <array>
#include <cmath>

namespace Corvane {
namespace {

// Entry i stands for 1000 to the power of i + 1.
constexpr std::array<std::string_view, 30> StringSuffixes = {
    "K",  "M",  "B",  "T",  "AA", "BB", "CC", "DD", "EE", "FF", "GG", "HH", "II", "JJ", "KK",
    "LL", "MM", "NN", "OO", "PP", "QQ", "RR", "SS", "TT", "UU", "VV", "WW", "XX", "YY", "ZZ"};

}  // namespace

std::string UiManager::ShortValue(double value, std::string_view shortFormat) {
    if (!std::isfinite(value))
        return "??";
    // Rounded as it would be displayed.
    const std::string whole = Culture::Invariant().Number(std::abs(value), "0");
    if (whole.size() < 5)
        return Locale::CultureInfo().Number(value, shortFormat);

    const std::size_t exponent = whole.size() - 1;
    std::string shown = whole.substr(0, 3);
    if (exponent % 3 < 2)
        shown.insert(exponent % 3 + 1, ".");
    const std::size_t suffix = exponent / 3 - 1;
    return (value < 0 ? "-" : "") + shown +
           std::string(suffix < StringSuffixes.size() ? StringSuffixes[suffix] : "??");
}

}  // namespace Corvane
