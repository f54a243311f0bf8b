/*
 * Gives a remote setting its typed value. Read parses the text for each type, and Write turns the
 * value back into text for StringValue. The constructor starts from the default and replaces it
 * with the stored text if that can be parsed. Set parses before it stores anything or raises the
 * event, so invalid text changes nothing. WildcardVariable replaces the equality test of Compare
 * with a pattern match.
 */
#include "idle/experiments/ExperimentVariable.h"

#include "core/logging/DebugLogging.h"
#include "core/text/Locale.h"
#include "data/storage/SaveGameManager.h"
#include "engine/base/Text.h"
#include "engine/classes/Value.h"
#include "engine/system/Culture.h"

#include <fmt/format.h>
#include <fnmatch.h>

#include <charconv>
#include <clocale>
#include <cmath>
#include <optional>

namespace Template {
namespace {

// ---- Reading and writing each type; numbers use the player's regional format

template <class T>
std::optional<T> Read(const std::string& text);

template <>
std::optional<bool> Read(const std::string& text) {
    const std::string word = LowerAscii(text);
    if (word == "true" || word == "1" || word == "yes" || word == "on")
        return true;
    if (word == "false" || word == "0" || word == "no" || word == "off")
        return false;
    return std::nullopt;
}

template <>
std::optional<int> Read(const std::string& text) {
    std::string_view digits = Trimmed(text);
    // from_chars accepts a minus but no plus, so "+5" loses its sign here. "+-5" keeps it and is
    // refused instead of being read as -5.
    if (digits.starts_with('+') && !digits.starts_with("+-"))
        digits.remove_prefix(1);
    int value = 0;
    const char* const end = digits.data() + digits.size();
    const auto [stop, error] = std::from_chars(digits.data(), end, value);
    // The whole text must be a number within the range of int; "12a" stops early and is refused.
    return error == std::errc() && stop == end ? std::optional(value) : std::nullopt;
}

template <>
std::optional<double> Read(const std::string& text) {
    return Locale::CultureInfo().ReadNumber(text);
}

template <>
std::optional<std::string> Read(const std::string& text) {
    return text;
}

template <>
std::optional<glm::vec2> Read(const std::string& text) {
    const std::string plain = Replaced(Replaced(text, "(", ""), ")", "");
    const auto parts = Split(plain, ',');
    if (parts.size() != 2)
        return std::nullopt;
    const auto x = Locale::CultureInfo().ReadNumber(parts[0]);
    const auto y = Locale::CultureInfo().ReadNumber(parts[1]);
    return x && y ? std::optional(glm::vec2(*x, *y)) : std::nullopt;
}

std::string Write(const std::string& value) {
    return value;
}

std::string Write(double value) {
    return Locale::CultureInfo().Number(value);
}

// Rounds to one decimal. Set stores the text it received, not this one, so the stored value keeps
// its precision.
std::string Write(const glm::vec2& value) {
    return fmt::format("({:.1f}, {:.1f})", value.x, value.y);
}

std::string Write(bool value) {
    return value ? "True" : "False";
}

std::string Write(int value) {
    return std::to_string(value);
}

}  // namespace

IVariable::IVariable(SaveGameManager& saveGameManager, std::string id)
    : m_saveGameManager(saveGameManager), m_id(std::move(id)) {
    // Checks m_id because id has been moved from. An id of exactly 12 characters still passes.
    if (m_id.size() > MaximumIdLength) {
        throw InvalidOperation(
            fmt::format("Experiment ID: {}: is too long. Maximum id length is {}", m_id, MaximumIdLength));
    }
}

std::string IVariable::StoredValueString() const {
    return m_saveGameManager->GetString(PlayerPreferencesKey());
}

template <class T>
Variable<T>::Variable(SaveGameManager& saveGameManager, std::string id, T defaultValue)
    : IVariable(saveGameManager, std::move(id)), m_default(std::move(defaultValue)), m_value(m_default) {
    // Uses SetValue rather than Set, so that loading neither writes to the storage nor raises the
    // event.
    if (HasStoredValue())
        SetValue(StoredValueString());
}

template <class T>
bool Variable<T>::SetValue(const std::string& text) {
    const std::optional<T> value = Read<T>(text);
    if (value)
        m_value = *value;
    return value.has_value();
}

template <class T>
bool Variable<T>::SameValue(const T& value) const {
    if constexpr (std::is_same_v<T, double>) {
        // NaN is unequal to itself, so without this a setting that stays NaN would raise the event
        // at each Set.
        if (std::isnan(value) && std::isnan(m_value))
            return true;
    }
    return value == m_value;
}

template <class T>
bool Variable<T>::Set(const std::string& text) {
    const T previous = m_value;
    if (!SetValue(text))
        return false;
    // Stored even if the value stays the same, and before the event, so that handlers find the new
    // text in the storage.
    GetSaveGameManager().SetString(PlayerPreferencesKey(), text);
    if (!SameValue(previous))
        ValueHasChanged();
    return true;
}

template <class T>
void Variable<T>::Clear() {
    GetSaveGameManager().DeleteKey(PlayerPreferencesKey());
    m_value = m_default;
}

template <class T>
std::string Variable<T>::StringValue() const {
    return Write(m_value);
}

// The members are defined in this source file, so only the types listed here can be linked.
// Another type also needs its own Read and Write.
template class Variable<bool>;
template class Variable<int>;
template class Variable<double>;
template class Variable<std::string>;
template class Variable<glm::vec2>;

bool WildcardVariable::Compare(const std::string& value) const {
    // Without this, fnmatch would let an empty pattern match an empty text.
    if (Value().empty())
        return false;
    // For example, "a[1]*" becomes "a[[]1]*", which matches "a[1]b". FNM_NOESCAPE makes the
    // backslash an ordinary character too.
    const std::string pattern = Replaced(Value(), "[", "[[]");  // escapes the bracket
    static const locale_t utf8 = newlocale(LC_CTYPE_MASK, "C.UTF-8", nullptr);
    // uselocale affects only the calling thread, whose previous locale is put back after the
    // match.
    const locale_t before = uselocale(utf8);  // so that "?" stands for a whole character
    const bool isMatch = fnmatch(pattern.c_str(), value.c_str(), FNM_NOESCAPE) == 0;
    uselocale(before);
    DebugLogging::Log<WildcardVariable>(
        fmt::format("Compare: {}: Value: {}: Match: {}", value, Value(), isMatch ? "True" : "False"));
    return isMatch;
}

}  // namespace Template
