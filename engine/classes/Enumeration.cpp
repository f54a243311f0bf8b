/*
 * Keeps a table of an enumeration's names and numbers and translates between them in both
 * directions. The constructor fills the table once, and Text and Value then search it from the
 * front. Where two names share a number, Text therefore gives the one that was declared first.
 */
#include "engine/classes/Enumeration.h"

#include "engine/base/Text.h"

#include <charconv>

namespace Engine {

Enumeration::Enumeration(std::string_view name, bool areFlags, std::string_view names,
                         std::initializer_list<long long> values)
    : m_name(name), m_areFlags(areFlags) {
    for (const long long value : values) {
        // Names and values are paired by position. The names remain views, so the text passed in
        // must outlive this object.
        const std::size_t comma = names.find(',');
        m_entries.push_back({Trimmed(names.substr(0, comma)), value});
        names.remove_prefix(comma == std::string_view::npos ? names.size() : comma + 1);
    }
}

std::string Enumeration::Text(long long value) const {
    for (const Entry& entry : m_entries) {
        if (entry.value == value)
            return std::string(entry.name);
    }
    if (!m_areFlags)
        return std::to_string(value);
    std::string flags;
    long long rest = value;
    for (const Entry& entry : m_entries) {
        if (entry.value <= 0 || (rest & entry.value) != entry.value)
            continue;
        // Named bits are taken out, and whatever remains has no name. With A = 1 and B = 2, the
        // value 3 gives "A|B", but 5 leaves 4 over and gives "5".
        rest &= ~entry.value;
        flags += (flags.empty() ? "" : "|") + std::string(entry.name);
    }
    return rest == 0 && !flags.empty() ? flags : std::to_string(value);
}

std::optional<long long> Enumeration::Value(std::string_view text, bool ignoreCase) const {
    text = Trimmed(text);
    if (const std::size_t bar = text.find('|'); bar != std::string_view::npos) {
        // The part behind the first bar may contain further bars. One unknown part makes the whole
        // text fail.
        const std::optional<long long> first = Value(text.substr(0, bar), ignoreCase);
        const std::optional<long long> rest = Value(text.substr(bar + 1), ignoreCase);
        return first && rest ? std::optional(*first | *rest) : std::nullopt;
    }
    for (const Entry& entry : m_entries) {
        if (ignoreCase ? EqualIgnoringCase(entry.name, text) : entry.name == text)
            return entry.value;
    }
    long long digits = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), digits);
    // Parsing stops at the first character that is no digit, so "12x" is only refused because the
    // end was not reached.
    const bool isNumber = error == std::errc() && end == text.data() + text.size() && !text.empty();
    return isNumber ? std::optional(digits) : std::nullopt;
}

}  // namespace Engine
