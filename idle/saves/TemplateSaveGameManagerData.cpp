/*
 * Keeps a catalogue of stored keys with their value types, and reads stored values back by it.
 * Include, DeleteKey and ReplaceKey edit map, whose keys may be patterns; Expand turns it into
 * expandedMap, which holds the single keys. Keys and Recover work from expandedMap, so an edit
 * shows up there only after the next Expand. For serialisation the map travels as two parallel
 * lists, filled before storing and read back after loading.
 */
#include "idle/saves/TemplateSaveGameManagerData.h"

#include "core/logging/DebugLogging.h"
#include "data/storage/PreferenceStoreHelper.h"
#include "engine/base/Text.h"
#include "engine/classes/Value.h"
#include "engine/running/Runtime.h"
#include "engine/system/Culture.h"
#include "engine/system/Store.h"

#include <fmt/format.h>

#include <charconv>
#include <cstdint>

namespace Template {
namespace {

// More keys than this indicate a mistake in the pattern.
constexpr std::size_t MostKeys = 100'000;

// Succeeds only if the whole text is one int: "20" is read, while "", "2x", "+2" and a number too
// large for int fail.
bool ReadNumber(std::string_view text, int& number) {
    const auto read = std::from_chars(text.data(), text.data() + text.size(), number);
    return read.ec == std::errc() && read.ptr == text.data() + text.size();
}

bool HasDigit(std::string_view key) {
    return key.find_first_of("0123456789") != std::string_view::npos;
}

template <class Condition>
std::vector<std::string> KeysThat(const TemplateSaveGameManagerData::Types& types, Condition holds) {
    std::vector<std::string> keys;
    for (const auto& [key, _] : types) {
        if (holds(key))
            keys.push_back(key);
    }
    return keys;
}

}  // namespace

void TemplateSaveGameManagerData::Include(const std::string& key, const Value& value) {
    if (ignore)
        return;
    // Expand would read a square bracket in a stored key as the start of a range, so such keys are
    // refused before the map is touched.
    if (key.find_first_of("[]") != std::string::npos)
        throw ArgumentError(fmt::format("The key: {}: contains invalid characters ([, ])", key));
    const ValueType type = ObjectValueType(key, value);
    if (const auto known = map.find(key); known != map.end()) {
        if (known->second != type)
            Error(fmt::format(
                "The key: {}: has been used to store two different data types. First: {}: Second: {}", key,
                NameOf(known->second), NameOf(type)));
        return;
    }
    // A pattern covers this key already. With an entry of its own, the next Expand would produce
    // the key twice and throw.
    if (expandedMap.contains(key))
        return;
    // Error also clears complete, so just the first unknown key is reported. It and the later ones
    // are still added below.
    if (complete && !releasedComplete)
        Error(fmt::format("The data is marked as complete, but a new key has been found: {}", key));
    map.emplace(key, type);
}

TemplateSaveGameManagerData::ValueType TemplateSaveGameManagerData::ObjectValueType(std::string_view key,
                                                                                    const Value& value) {
    if (value.Is<std::int32_t>() || value.Is<std::int64_t>())
        return ValueType::Int;
    if (value.Is<bool>())
        return ValueType::Bool;
    if (value.Is<std::string>())
        return ValueType::String;
    if (value.Is<float>())
        return ValueType::Float;
    if (value.Is<double>())
        return ValueType::Double;
    if (value.Is<Value::Map>())
        return ValueType::Dictionary;
    throw ArgumentError(
        fmt::format("Value for key: {}: is not of a supported type ({})", key, value.KindName()));
}

// ---- Patterns

std::vector<std::string> TemplateSaveGameManagerData::Keys() const {
    return KeysThat(expandedMap, [](const std::string&) { return true; });
}

// Together with ExpandableKeys and OtherKeys this splits map without overlap: "Level_7" is listed
// here, "Level_[1-20]" is expandable and "Volume" is one of the others.
std::vector<std::string> TemplateSaveGameManagerData::NumericKeys() const {
    return KeysThat(
        map, [](const std::string& key) { return !IsRangeKey(key) && !IsSetKey(key) && HasDigit(key); });
}

std::vector<std::string> TemplateSaveGameManagerData::ExpandableKeys() const {
    return KeysThat(map, [](const std::string& key) { return IsRangeKey(key) || IsSetKey(key); });
}

std::vector<std::string> TemplateSaveGameManagerData::OtherKeys() const {
    return KeysThat(
        map, [](const std::string& key) { return !IsRangeKey(key) && !IsSetKey(key) && !HasDigit(key); });
}

bool TemplateSaveGameManagerData::IsRangeKey(std::string_view key) {
    Range range;
    return GetRange(key, range);
}

bool TemplateSaveGameManagerData::IsSetKey(std::string_view key) {
    std::size_t start, end;
    return GetSet(key, start, end);
}

// In Level_["00"1-20] the brackets are at 6 and 15 and the first dash is at 12, so the format is
// "00" and the numbers are 1 and 20. A false result leaves range at its defaults.
bool TemplateSaveGameManagerData::GetRange(std::string_view key, Range& range) {
    range = {};
    const std::size_t open = key.find('['), close = key.find(']', open), dash = key.find('-', open);
    if (open == std::string_view::npos || close == std::string_view::npos || dash > close)
        return false;
    std::size_t first = open + 1;
    std::string_view format;
    if (key[first] == '"') {
        const std::size_t quote = key.find('"', first + 1);
        // Also rejects a missing closing quote, as npos exceeds every position, and a format with
        // a dash in it, since dash is the first one after the bracket.
        if (quote > dash)
            return false;
        format = SubstringRange(key, first + 1, quote);
        first = quote + 1;
    }
    int start, end;
    // A negative start such as [-5-3] has an empty text before its first dash and is rejected.
    // [4-4] is valid and gives one number.
    if (!ReadNumber(SubstringRange(key, first, dash), start) ||
        !ReadNumber(SubstringRange(key, dash + 1, close), end) || end < start)
        return false;
    range = {open, close, start, end, std::string(format)};
    return true;
}

bool TemplateSaveGameManagerData::GetSet(std::string_view key, std::size_t& startIndex,
                                         std::size_t& endIndex) {
    startIndex = key.find('{');
    endIndex = key.find('}', startIndex);
    return startIndex != std::string_view::npos && endIndex != std::string_view::npos;
}

void TemplateSaveGameManagerData::Expand() {
    expandedMap.clear();
    for (const auto& [key, type] : map)
        ExpandKey(key, type, expandedMap);
}

// Resolves one pair of brackets per call, ranges first, and recurses until a plain key remains.
// A_[1-2]_{x,y} becomes A_1_{x,y} and A_2_{x,y}, then A_1_x, A_1_y, A_2_x and A_2_y. A malformed
// pattern adds nothing.
void TemplateSaveGameManagerData::ExpandKey(const std::string& key, ValueType valueType, Types& expandedMap) {
    if (key.find('[') != std::string::npos) {
        Range range;
        if (!GetRange(key, range))
            return;
        // Both ends are included. The counter has 64 bits so that it can pass an end of 2147483647
        // and finish the loop.
        for (std::int64_t number = range.start; number <= range.end; ++number) {
            const std::string text = Culture::Invariant().Number(static_cast<double>(number), range.format);
            ExpandKey(key.substr(0, range.startIndex) + text + key.substr(range.endIndex + 1), valueType,
                      expandedMap);
        }
        return;
    }
    if (key.find('{') != std::string::npos) {
        std::size_t start, end;
        if (!GetSet(key, start, end))
            return;
        for (const std::string_view item : Split(SubstringRange(key, start + 1, end), ','))
            ExpandKey(key.substr(0, start) + std::string(item) + key.substr(end + 1), valueType, expandedMap);
        return;
    }
    // The limit counts the whole target map, hence all patterns together when Expand is the
    // caller.
    if (expandedMap.size() >= MostKeys)
        throw OutOfRange(fmt::format("The pattern {} results in too many keys", key));
    if (!expandedMap.emplace(key, valueType).second)
        throw ArgumentError(fmt::format("The key {} appears twice", key));
}

// Expands the whole pattern for one comparison, and exceptions from ExpandKey pass through. The
// type Int is arbitrary, since only the keys are looked at.
bool TemplateSaveGameManagerData::MatchKey(const std::string& expandableKey, std::string_view key) {
    Types expanded;
    ExpandKey(expandableKey, ValueType::Int, expanded);
    return expanded.contains(key);
}

void TemplateSaveGameManagerData::DeleteKey(std::string_view key) {
    if (const auto known = map.find(key); known != map.end())
        map.erase(known);
}

// If replaceKey is listed already, nothing changes and key stays as well.
void TemplateSaveGameManagerData::ReplaceKey(const std::string& key, const std::string& replaceKey) {
    if (map.contains(replaceKey))
        return;
    const auto known = map.find(key);
    if (known == map.end())
        throw KeyNotFound(fmt::format("The key {} is not in the catalogue", key));
    // Copied before the erase, which invalidates known.
    const ValueType type = known->second;
    map.erase(known);
    map.emplace(replaceKey, type);
    if (replaceKey.find_first_of("[{") == std::string::npos)
        return;
    // Single entries that the new pattern covers are dropped, or Expand would find them twice.
    // Replacing Level_1 with Level_[1-3] also removes Level_2 and Level_3.
    Types covered;
    ExpandKey(replaceKey, type, covered);
    for (const auto& [one, _] : covered)
        map.erase(one);
}

// ---- Values

bool TemplateSaveGameManagerData::Recover(std::string_view key, Value& value) const {
    value = {};
    const Store& store = Current().GetStore();
    const auto known = expandedMap.find(key);
    if (known == expandedMap.end() || !store.HasKey(key))
        return false;
    switch (known->second) {
        case ValueType::Int:
            value = store.GetInt(key);
            break;
        case ValueType::Bool:
            value = PreferenceStoreHelper::GetBoolean(key);
            break;
        case ValueType::String:
            value = store.GetString(key);
            break;
        case ValueType::Float:
            value = store.GetFloat(key);
            break;
        case ValueType::Double:
            value = PreferenceStoreHelper::GetDouble(key);
            break;
        case ValueType::Dictionary:
            value = JsonHelper::DeserialiseObject<Value>(store.GetString(key));
            break;
    }
    return true;
}

void TemplateSaveGameManagerData::Error(const std::string& message) {
    complete = false;
    DebugLogging::LogError<TemplateSaveGameManagerData>(message);
}

void TemplateSaveGameManagerData::BeforeStoring() {
    keyList.clear();
    valueList.clear();
    for (const auto& [key, type] : map) {
        keyList.push_back(key);
        valueList.push_back(type);
    }
}

void TemplateSaveGameManagerData::AfterLoading() {
    map.clear();
    // Lists of different lengths cannot be paired, so the map then stays empty. Expand still runs
    // and clears what an earlier load left in expandedMap.
    if (keyList.size() == valueList.size()) {
        for (std::size_t index = 0; index < keyList.size(); ++index)
            map.emplace(keyList[index], valueList[index]);
    } else {
        DebugLogging::LogError<TemplateSaveGameManagerData>("Invalid data in the serialised fields");
    }
    Expand();
}

}  // namespace Template
