/*
 * Writes and reads numbers, writes dates and changes letter case by the rules of a language, which
 * come from ICU. Of copies the number signs and group sizes out of ICU once, so that Number and
 * ReadNumber work on plain strings. Patterned numbers go through ReadPattern for the format and
 * Decimal for the rounding. Letter case and dates ask ICU at each call, with a fixed locale when
 * m_language is null, as in the invariant culture.
 */
#include "engine/system/Culture.h"

#include "engine/base/Error.h"
#include "engine/base/Text.h"

#include <fmt/format.h>
#include <unicode/dcfmtsym.h>
#include <unicode/decimfmt.h>
#include <unicode/locid.h>
#include <unicode/smpdtfmt.h>
#include <unicode/unistr.h>

#include <algorithm>
#include <array>
#include <charconv>
#include <cmath>
#include <limits>
#include <utility>

namespace Engine {
namespace {

std::string ToUtf8(const icu::UnicodeString& text) {
    std::string utf8;
    text.toUTF8String(utf8);
    return utf8;
}

icu::UnicodeString FromUtf8(std::string_view text) {
    return icu::UnicodeString::fromUTF8(icu::StringPiece(text.data(), static_cast<int32_t>(text.size())));
}

// A number as decimal digits, so that rounding matches the digits that people see.
struct Decimal {
    std::string digits;  // without leading zeros
    int point = 0;       // the number of digits before the decimal separator

    // One digit and 14 decimals make 15 significant digits, which hides the binary error: 1.005,
    // stored slightly below that, becomes 100500000000000 with point 1, and so rounds to 1.01. For
    // 0.05, the digits start with 5 and point is -1.
    explicit Decimal(double magnitude) {
        std::array<char, 32> text;
        const auto end = std::to_chars(text.data(), text.data() + text.size(), magnitude,
                                       std::chars_format::scientific, 14)
                             .ptr;
        const std::string_view all(text.data(), static_cast<std::size_t>(end - text.data()));
        const std::size_t e = all.find('e');
        digits = std::string(all.substr(0, 1)) + std::string(all.substr(2, e - 2));
        int exponent = 0;
        // from_chars takes no leading plus, so it is skipped.
        const std::string_view written = all.substr(all[e + 1] == '+' ? e + 2 : e + 1);
        std::from_chars(written.data(), written.data() + written.size(), exponent);
        point = exponent + 1;
        if (magnitude == 0.0)
            digits.clear();
    }

    // Cuts off the digits behind the wanted decimals and carries by hand. 9.99 with one decimal
    // keeps 99, which turns into 00, gets a 1 in front and raises point to 2: 10.0. When kept is
    // 0, the first digit decides, so 0.05 with one decimal gives 0.1; when it is negative, the
    // number is too small to round up.
    void Round(int decimals) {
        const int kept = point + decimals;
        if (kept >= static_cast<int>(digits.size()))
            return;
        const bool up = kept >= 0 && digits[static_cast<std::size_t>(kept)] >= '5';
        digits.resize(static_cast<std::size_t>(std::max(kept, 0)));
        if (!up)
            return;
        auto digit = digits.rbegin();
        for (; digit != digits.rend() && *digit == '9'; ++digit)
            *digit = '0';
        if (digit != digits.rend()) {
            ++*digit;
        } else {
            digits.insert(digits.begin(), '1');
            ++point;
        }
    }

    // Adds zeros on the right when the number is longer than its known digits, so 1e20 gets six,
    // and on the left up to the least count, so 5 becomes 05 when that is 2.
    std::string Whole(int least) const {
        std::string whole = point > 0 ? digits.substr(0, static_cast<std::size_t>(point)) : "";
        whole.resize(static_cast<std::size_t>(std::max(point, 0)), '0');
        return std::string(static_cast<std::size_t>(std::max(least - static_cast<int>(whole.size()), 0)),
                           '0') +
               whole;
    }

    // Puts back the zeros that point implies, so 0.05 gives 0 and then 5. Trailing zeros are
    // dropped down to the least count: 2.5 gives 5 for "0.##" and 50 for "N2".
    std::string Fraction(int least) const {
        std::string fraction(static_cast<std::size_t>(std::max(-point, 0)), '0');
        fraction += digits.substr(std::min(digits.size(), static_cast<std::size_t>(std::max(point, 0))));
        while (static_cast<int>(fraction.size()) > least && fraction.back() == '0')
            fraction.pop_back();
        fraction.resize(std::max(fraction.size(), static_cast<std::size_t>(least)), '0');
        return fraction;
    }
};

struct Pattern {
    // Here whole and leastDecimals are minimums that are filled up with zeros, while mostDecimals
    // is where the number is rounded. Whole digits are not cut.
    int whole = 0, leastDecimals = 0, mostDecimals = 0;
    bool groups = false;
};

// "N2" gives 2, and a lone "N" gives the value of otherwise. The rest must be a number from 0 to
// 99 and nothing more, which refuses "N2x" and "N-1".
int DigitsBehind(std::string_view letterAndDigits, int otherwise) {
    int digits = otherwise;
    const std::string_view text = letterAndDigits.substr(1);
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), digits);
    if (text.empty())
        return otherwise;
    if (error != std::errc() || end != text.data() + text.size() || digits < 0 || digits > 99)
        throw ArgumentError(fmt::format("\"{}\" is not a number format", letterAndDigits));
    return digits;
}

// The format must not be empty; Number handles that case before. "#,##0" gives at least one whole
// digit with groups, and "0.##" gives up to two decimals. A comma only turns grouping on, and its
// place does not affect the group sizes.
Pattern ReadPattern(std::string_view format) {
    if (format[0] == 'N' || format[0] == 'F') {
        const int decimals = DigitsBehind(format, 2);
        return {1, decimals, decimals, format[0] == 'N'};
    }
    if (format.find_first_of("0#") == std::string_view::npos)
        throw ArgumentError(fmt::format("\"{}\" is not a number format", format));
    Pattern pattern;
    bool behindSign = false;
    for (const char c : format) {
        if (c == '.' && !behindSign) {
            behindSign = true;
        } else if (c == ',' && !behindSign) {
            pattern.groups = true;
        } else if (c == '0' || c == '#') {
            if (behindSign)
                ++pattern.mostDecimals;
            if (c == '0')
                ++(behindSign ? pattern.leastDecimals : pattern.whole);
        } else {
            throw ArgumentError(fmt::format("\"{}\" is not a number format", format));
        }
    }
    return pattern;
}

}  // namespace

// Keeps the ICU types out of the header.
struct Culture::Language {
    icu::Locale locale;
};

// Defined here because the unique_ptr can delete a Language only where that type is complete.
Culture::~Culture() = default;

std::shared_ptr<const Culture> Culture::Of(std::string_view code) {
    UErrorCode error = U_ZERO_ERROR;
    icu::Locale locale =
        icu::Locale::forLanguageTag(icu::StringPiece(code.data(), static_cast<int32_t>(code.size())), error);
    locale.setKeywordValue("numbers", "latn", error);  // Latin digits with their usual separators
    int32_t count = 0;
    const icu::Locale* known = icu::Locale::getAvailableLocales(count);
    // Only the language is compared, so a known one passes even with a region that ICU does not
    // list.
    const bool isKnown = U_SUCCESS(error) && std::any_of(known, known + count, [&](const icu::Locale& one) {
                             return std::string_view(one.getLanguage()) == locale.getLanguage();
                         });
    if (!isKnown || !*locale.getLanguage())
        throw ArgumentError(fmt::format("\"{}\" is not a language", code));

    const std::shared_ptr<Culture> culture(new Culture());
    culture->m_code = code;
    culture->m_language = std::make_unique<Language>(Language{locale});
    const icu::DecimalFormatSymbols symbols(locale, error);
    culture->m_decimalSign =
        ToUtf8(symbols.getConstSymbol(icu::DecimalFormatSymbols::kDecimalSeparatorSymbol));
    culture->m_groupSign =
        ToUtf8(symbols.getConstSymbol(icu::DecimalFormatSymbols::kGroupingSeparatorSymbol));
    const std::unique_ptr<icu::NumberFormat> format(icu::NumberFormat::createInstance(locale, error));
    if (const auto* decimal = dynamic_cast<const icu::DecimalFormat*>(format.get())) {
        // Groups can differ in size: Hindi has 3 digits in the first and 2 in the next ones. A
        // second size of 0 means the same as the first.
        const int first = decimal->getGroupingSize(), next = decimal->getSecondaryGroupingSize();
        culture->m_firstGroup = static_cast<std::size_t>(first > 0 ? first : 3);
        culture->m_nextGroups = next > 0 ? static_cast<std::size_t>(next) : culture->m_firstGroup;
    }
    return culture;
}

const Culture& Culture::Invariant() {
    // Keeps the defaults of the fields in the class, and is made once, at the first call.
    static const Culture invariant;
    return invariant;
}

std::string Culture::Number(double value, std::string_view format) const {
    if (std::isnan(value))
        return "NaN";
    if (std::isinf(value))
        return value > 0 ? "Infinity" : "-Infinity";

    if (format.empty() || format[0] == 'G') {
        const int digits = format.empty() ? 15 : DigitsBehind(format, 15);
        std::array<char, 64> text;
        // A negative zero is replaced by a plain one, so that no minus sign is written. 17 digits
        // are enough to tell any two doubles apart.
        const auto end = std::to_chars(text.data(), text.data() + text.size(), value == 0.0 ? 0.0 : value,
                                       std::chars_format::general, std::clamp(digits, 1, 17))
                             .ptr;
        return Replaced(UpperAscii({text.data(), static_cast<std::size_t>(end - text.data())}), ".",
                        m_decimalSign);
    }

    const Pattern pattern = ReadPattern(format);
    Decimal number(std::abs(value));
    number.Round(pattern.mostDecimals);
    std::string whole = number.Whole(pattern.whole);
    const std::string fraction = number.Fraction(pattern.leastDecimals);
    // Checked after rounding, so that -0.001 as "F2" gives 0.00 without a minus sign.
    const bool isZero = (whole + fraction).find_first_not_of('0') == std::string::npos;
    if (pattern.groups) {
        std::size_t group = m_firstGroup;
        // Goes from right to left, so that the signs put in do not move the places still to come.
        // With groups of 3 and then 2, 12345678 gets signs at 5, 3 and 1: 1,23,45,678. The strict
        // comparison keeps 123 from getting one in front.
        for (std::size_t at = whole.size(); at > group; group = m_nextGroups) {
            at -= group;
            whole.insert(at, m_groupSign);
        }
    }
    return (value < 0 && !isZero ? "-" : "") + whole + (fraction.empty() ? "" : m_decimalSign + fraction);
}

// Rebuilds the number in the form that from_chars reads, whatever signs the culture uses, and
// converts it at the end. In the invariant culture, "(1,234.50)" becomes 1234.50 and then -1234.5.
std::optional<double> Culture::ReadNumber(std::string_view text) const {
    std::string_view rest = Trimmed(text);
    for (const auto& [name, value] : {std::pair("NaN", std::numeric_limits<double>::quiet_NaN()),
                                      std::pair("Infinity", std::numeric_limits<double>::infinity()),
                                      std::pair("-Infinity", -std::numeric_limits<double>::infinity())}) {
        if (rest == name)
            return value;
    }
    bool negative = rest.size() > 2 && rest.front() == '(' && rest.back() == ')';
    if (negative)
        rest = rest.substr(1, rest.size() - 2);

    std::string digits;
    // Parentheses count as the sign, so "(-5)" is refused. Once ended is true, no digit may
    // follow; a sign sets it only behind digits, so "-5" and "5-" are read, but "5-3" is not.
    bool hasSign = negative, hasPoint = false, hasCurrency = false, hasDigits = false, ended = false;
    while (!rest.empty()) {
        const std::string_view character = FirstCharacter(rest);
        const char c = character.size() == 1 ? character[0] : '\0';
        if (c >= '0' && c <= '9' && !ended) {
            digits += c;
            hasDigits = true;
        } else if (rest.starts_with(m_decimalSign) && !hasPoint && !ended) {
            digits += '.';
            hasPoint = true;
            rest.remove_prefix(m_decimalSign.size());
            continue;
        } else if (rest.starts_with(m_groupSign) && hasDigits && !hasPoint && !ended) {
            rest.remove_prefix(m_groupSign.size());
            continue;
        } else if ((c == 'e' || c == 'E') && hasDigits && !ended) {
            const std::size_t end = rest.find_first_not_of("+-0123456789", 1);
            const std::string_view exponent = rest.substr(1, end == std::string_view::npos ? end : end - 1);
            // Needs a digit, and allows a sign only in front: without one, npos + 1 wraps to 0. So
            // "1e5" and "1e-5" pass, but "1e5-" does not.
            if (exponent.find_first_of("0123456789") == std::string_view::npos ||
                exponent.find_last_of("+-") + 1 > 1)
                return std::nullopt;
            digits += "e" + std::string(exponent.substr(exponent[0] == '+' ? 1 : 0));
            rest.remove_prefix(exponent.size() + 1);
            ended = true;
            continue;
        } else if ((c == '-' || c == '+') && !hasSign) {
            hasSign = true;
            negative = c == '-';
            ended = hasDigits;
        } else if ((character == "¤" || character == "$" || character == "€" || character == "£") &&
                   !hasCurrency) {
            hasCurrency = true;
            ended = hasDigits;
        } else if (c == ' ') {
            ended = ended || hasDigits;
        } else {
            return std::nullopt;
        }
        rest.remove_prefix(character.size());
    }
    if (!hasDigits)
        return std::nullopt;
    double value = 0.0;
    const auto [end, error] = std::from_chars(digits.data(), digits.data() + digits.size(), value);
    // from_chars leaves the value unchanged here, so it is chosen by the exponent: 1e999 gives
    // infinity and 1e-999 gives 0.
    if (error == std::errc::result_out_of_range)
        value = digits.find("e-") == std::string::npos ? std::numeric_limits<double>::infinity() : 0.0;
    else if (error != std::errc() || end != digits.data() + digits.size())
        return std::nullopt;
    return negative ? -value : value;
}

// The language matters, as Turkish turns i into İ. The result can be longer than the text, since ß
// becomes SS.
std::string Culture::Upper(std::string_view text) const {
    return ToUtf8(FromUtf8(text).toUpper(m_language ? m_language->locale : icu::Locale::getRoot()));
}

std::string Culture::Lower(std::string_view text) const {
    return ToUtf8(FromUtf8(text).toLower(m_language ? m_language->locale : icu::Locale::getRoot()));
}

namespace {

// ICU counts in milliseconds, so 86400 becomes 86400000, the start of 2 January 1970. The caller
// still owns the format; null stands for one that could not be made.
std::string Write(icu::DateFormat* format, double localSeconds) {
    if (!format)
        throw ArgumentError("The date cannot be written");
    format->setTimeZone(*icu::TimeZone::getGMT());  // the seconds are already in local time
    icu::UnicodeString text;
    return ToUtf8(format->format(localSeconds * 1000.0, text));
}

}  // namespace

std::string Culture::LongDate(double localSeconds) const {
    const icu::Locale locale = m_language ? m_language->locale : icu::Locale::getUS();
    // The temporary unique_ptr lives until Write has returned, so the pointer stays valid for the
    // call.
    return Write(
        std::unique_ptr<icu::DateFormat>(icu::DateFormat::createDateInstance(icu::DateFormat::kLong, locale))
            .get(),
        localSeconds);
}

std::string Culture::ShortTime(double localSeconds) const {
    // The British locale gives the invariant culture a 24-hour time, such as 15:04.
    const icu::Locale locale = m_language ? m_language->locale : icu::Locale::getUK();
    return Write(
        std::unique_ptr<icu::DateFormat>(icu::DateFormat::createTimeInstance(icu::DateFormat::kShort, locale))
            .get(),
        localSeconds);
}

std::string Culture::Date(double localSeconds, std::string_view pattern) const {
    UErrorCode error = U_ZERO_ERROR;
    icu::SimpleDateFormat format(FromUtf8(pattern), m_language ? m_language->locale : icu::Locale::getUS(),
                                 error);
    // A pattern that ICU refuses is passed on as null, so that it ends in the ArgumentError of
    // Write.
    return Write(U_SUCCESS(error) ? &format : nullptr, localSeconds);
}

}  // namespace Engine
