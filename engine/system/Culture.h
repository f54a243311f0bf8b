#pragma once

#include <memory>
#include <optional>
#include <string>
#include <string_view>

namespace Engine {

// The conventions of a language and region for numbers, dates and letter case. Use the invariant culture for
// everything that is stored or sent, since it is the same everywhere.
class Culture {
public:
    // From a code such as "fr-CA"; throws an ArgumentError for an unknown language.
    static std::shared_ptr<const Culture> Of(std::string_view code);
    static const Culture& Invariant();
    ~Culture();

    const std::string& Code() const { return m_code; }  // empty for the invariant culture
    const std::string& DecimalSign() const { return m_decimalSign; }

    // Formats: "" for the shortest form with up to 15 digits, "G17" for all digits, "N2" with group
    // separators, "F1" without, and patterns such as "0", "00", "0.##" and "#,##0". Halves are rounded away
    // from zero. Throws an ArgumentError for any other format.
    std::string Number(double value, std::string_view format = "") const;

    // Accepts white space, a sign on either side, parentheses for negative numbers, group separators, an
    // exponent and a currency sign; nullopt for anything else.
    std::optional<double> ReadNumber(std::string_view text) const;

    std::string Upper(std::string_view text) const;
    std::string Lower(std::string_view text) const;

    // For a time in local seconds since 1970-01-01 00:00.
    std::string LongDate(double localSeconds) const;
    std::string ShortTime(double localSeconds) const;
    std::string Date(double localSeconds, std::string_view pattern) const;  // "d MMMM yyyy"

private:
    Culture() = default;
    struct Language;

    std::string m_code;
    std::string m_decimalSign = ".";
    std::string m_groupSign = ",";
    // Number of digits per group, starting at the decimal separator.
    std::size_t m_firstGroup = 3, m_nextGroups = 3;
    std::unique_ptr<Language> m_language;
};

}  // namespace Engine
