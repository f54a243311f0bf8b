#include "core/text/Locale.h"
#include "engine/system/Culture.h"
#include "ui/model/panels/UiManager.h"

#include <fmt/format.h>

#include <array>
#include <cmath>

namespace Corvane {
namespace {

constexpr std::array<std::string_view, 30> StringSuffixes = {
    "K",  "M",  "B",  "T",  "AA", "BB", "CC", "DD", "EE", "FF", "GG", "HH", "II", "JJ", "KK",
    "LL", "MM", "NN", "OO", "PP", "QQ", "RR", "SS", "TT", "UU", "VV", "WW", "XX", "YY", "ZZ"};

}  // namespace

std::string UiManager::ShortValue(double value, std::string_view shortFormat) {
    if (!std::isfinite(value))
        return "??";
    const double amount = std::round(std::abs(value));
    if (amount < 10000.0)
        return Locale::CultureInfo().Number(value, shortFormat);

    // "1.23456789012345e+07". With more digits than a double can hold, 100 would become 99.9.
    const std::string text = fmt::format("{:.14e}", amount);
    const std::size_t exponent = std::stoul(text.substr(text.find('e') + 2));
    std::string shown = {text[0], text[2], text[3]};
    if (exponent % 3 < 2)
        shown.insert(exponent % 3 + 1, ".");
    const std::size_t suffix = exponent / 3 - 1;
    return (value < 0 ? "-" : "") + shown +
           std::string(suffix < StringSuffixes.size() ? StringSuffixes[suffix] : "??");
}

}  // namespace Corvane
