#include "idle/saves/SavedGame.h"

#include "core/logging/DebugLogging.h"
#include "core/text/Locale.h"
#include "data/storage/JsonHelper.h"
#include "engine/running/Runtime.h"
#include "engine/system/Culture.h"

#include <fmt/format.h>

#include <limits>

namespace Template {

SavedGame::SavedGame() : m_name(DateName(Current().GetClock().LocalSeconds())) {}

SavedGame::SavedGame(std::string_view contents)
    : SavedGame(contents, DateName(Current().GetClock().LocalSeconds())) {}

SavedGame::SavedGame(std::string_view contents, double epochSeconds)
    : SavedGame(contents, DateName(epochSeconds + Current().GetClock().LocalSeconds() -
                                   Current().GetClock().UtcSeconds())) {}

SavedGame::SavedGame(std::string_view contents, std::string name) : m_name(std::move(name)) {
    try {
        m_database = JsonHelper::DeserialiseObject<Values>(contents, true);
    } catch (const JsonError&) {
        DebugLogging::LogException(std::current_exception());
    }
}

std::string SavedGame::DateName(double localSeconds) {
    const Culture& culture = Locale::CultureInfo();
    return fmt::format("{} {}", culture.LongDate(localSeconds), culture.ShortTime(localSeconds));
}

std::string SavedGame::Contents() const {
    return JsonHelper::SerialiseObject(m_database, true);
}

void SavedGame::Set(std::string_view key, Value value) {
    m_database.insert_or_assign(std::string(key), std::move(value));
}

void SavedGame::Remove(std::string_view key) {
    if (const auto entry = m_database.find(key); entry != m_database.end())
        m_database.erase(entry);
}

const Value* SavedGame::Find(std::string_view key) const {
    const auto entry = m_database.find(key);
    return entry == m_database.end() || entry->second.IsNone() ? nullptr : &entry->second;
}

int SavedGame::Get(std::string_view key, int defaultValue) const {
    const Value* value = Find(key);
    if (!value)
        return defaultValue;
    if (!value->Is<std::int32_t>() && !value->Is<std::int64_t>()) {
        Warn(key, "integer ", *value);
        return defaultValue;
    }
    const auto number = value->To<std::int64_t>();
    if (number < std::numeric_limits<int>::min() || number > std::numeric_limits<int>::max())
        throw OutOfRange(fmt::format("The value of {} is too large for an integer", key));
    return static_cast<int>(number);
}

float SavedGame::Get(std::string_view key, float defaultValue) const {
    const Value* value = Find(key);
    if (!value)
        return defaultValue;
    if (value->Is<float>() || value->Is<double>())
        return value->To<float>();
    Warn(key, "float ", *value);
    return defaultValue;
}

void SavedGame::Warn(std::string_view key, const std::string& wanted, const Value& found) {
    DebugLogging::LogWarning<SavedGame>(
        fmt::format("Get: {}: Reading {}from a key of type: {}", key, wanted, found.KindName()));
}

}  // namespace Template
