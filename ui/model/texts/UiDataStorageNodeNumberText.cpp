/*
 * Turns numbers into text. SetNumber rounds and stores a value, AssignedText writes it in the
 * short or the cultural form and keeps the result, and FormatText passes it on for substitutions,
 * prefix and suffix. Reading goes through the virtual Number, so subclasses can supply a computed
 * value.
 */
#include "ui/model/texts/UiDataStorageNodeNumberText.h"

#include "core/text/Locale.h"
#include "engine/system/Culture.h"
#include "ui/model/panels/UiManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <limits>

namespace Corvane {

void UiDataStorageNodeNumberText::SetNumber(double value) {
    number = Rounded(value, valueRoundingOption);
}

double UiDataStorageNodeNumberText::Rounded(double value, ValueRoundingOption option) {
    switch (option) {
        case ValueRoundingOption::None:
            return value;
        case ValueRoundingOption::Floor:
            return std::floor(value);
        case ValueRoundingOption::Ceiling:
            return std::ceil(value);
        case ValueRoundingOption::Round:
            return std::nearbyint(value);  // halves are rounded to the even neighbour
        case ValueRoundingOption::RoundToNearest10:
            // Halves go to the even ten: 25 gives 2.5, then 2, then 20, while 35 gives 40.
            return std::nearbyint(value / 10.0) * 10.0;
    }
    throw InvalidOperation(fmt::format("Unsupported rounding option: {}", NameOf(option)));
}

std::string UiDataStorageNodeNumberText::AssignedText() const {
    if (BypassFormatting())
        return text.Value();
    const double value = Number();
    // An empty cache differs from every number, so the first call always writes the text.
    if (m_writtenNumber != value) {
        m_writtenNumber = value;
        m_written = displayShortText ? UiManager::ShortValue(value)
                                     : Locale::CultureInfo().Number(value, stringFormat);
    }
    return m_written;
}

std::string UiDataStorageNodeNumberText::FormatText(const std::string&) const {
    // The limit is the smallest positive float, so 0.001 is still displayed. A zero also drops the
    // prefix and suffix.
    if (emptyWhenZero && std::abs(Number()) < std::numeric_limits<float>::denorm_min())
        return "";
    return UiDataStorageNodeRawText::FormatText(AssignedText());
}

std::string UiDataStorageNodeOrdinalNumber::AssignedText() const {
    constexpr double Most = std::numeric_limits<int>::max();
    // The value is limited before the cast, because converting a double outside the range of int
    // is undefined. Infinity and NaN become 0.
    return ToOrdinalString(std::isfinite(Number()) ? static_cast<int>(std::clamp(Number(), -Most, Most)) : 0);
}

std::string UiDataStorageNodeOrdinalNumber::ToOrdinalString(int number) {
    const std::string digits = std::to_string(number);
    if (number <= 0)
        return digits;
    // For 111 the tens digit is 1, so last becomes 0 and the result is "111th"; 22 gives "22nd".
    const int last = number / 10 % 10 == 1 ? 0 : number % 10;  // exceptions: 11th, 12th, 13th
    return digits + (last == 1 ? "st" : last == 2 ? "nd" : last == 3 ? "rd" : "th");
}

}  // namespace Corvane
