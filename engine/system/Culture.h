#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// How people of one language and region write numbers, dates and letters. Whatever is stored or sent uses the
// invariant culture instead, which is the same everywhere.
class Culture {
public:
    // From a code such as "fr-CA"; an ArgumentError for one that no language has.
    static std::shared_ptr<const Culture> Of(std::string_view code);
    static const Culture& Invariant();
    ~Culture();

    const std::string& Code() const { return m_code; }  // empty: invariant
    const std::string& DecimalSign() const { return m_decimalSign; }
    const std::string& GroupSign() const { return m_groupSign; }

    // Formats: "" the shortest of at most 15 digits, "G17" every digit, "N2" with groups, "F1" without, and
    // patterns such as "0", "00", "0.##" and "#,##0". Halves are rounded away from zero. An ArgumentError for
    // any other.
    std::string Number(double value, std::string_view format = "") const;

    // Takes white space, a sign on either side, parentheses for a negative number, groups, an exponent and a
    // currency sign; none for anything else.
    std::optional<double> ReadNumber(std::string_view text) const;

    std::string Upper(std::string_view text) const;
    std::string Lower(std::string_view text) const;

    // Of a moment in local seconds since 1970-01-01 00:00.
    std::string LongDate(double localSeconds) const;
    std::string ShortTime(double localSeconds) const;
    std::string Date(double localSeconds, std::string_view pattern) const;  // "d MMMM yyyy"

private:
    Culture() = default;
    struct Language;

    std::string m_code;
    std::string m_decimalSign = ".";
    std::string m_groupSign = ",";
    std::size_t m_firstGroup = 3, m_nextGroups = 3;  // digits, from the decimal sign on
    std::unique_ptr<Language> m_language;
};

}  // namespace Engine
