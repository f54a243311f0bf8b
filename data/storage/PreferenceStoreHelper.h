#pragma once

#include "data/storage/JsonHelper.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Corvane {

// Adds value types that the store does not support: booleans are stored as 1 or 0, doubles as text with all
// digits, and dictionaries as JSON.
class PreferenceStoreHelper {
public:
    static bool GetBoolean(std::string_view key, bool defaultValue = false);
    static void SetBoolean(std::string_view key, bool value);
    static double GetDouble(std::string_view key, double defaultValue = 0.0);
    static void SetDouble(std::string_view key, double value);

    // For any map that can be written as JSON. Invalid text throws a JsonError.
    template <class TDictionary>
    static TDictionary GetDictionary(std::string_view key, const TDictionary& defaultValue = {}) {
        return HasKey(key) ? JsonHelper::DeserialiseObject<TDictionary>(GetString(key)) : defaultValue;
    }
    template <class TDictionary>
    static void SetDictionary(std::string_view key, const TDictionary& value) {
        SetString(key, JsonHelper::SerialiseObject(value));
    }

    // Uses the value under the older key while there is none under the current one.
    static std::int32_t GetIntLegacy(std::string_view key, std::string_view legacyKey,
                                     std::int32_t defaultValue = 0);
    static std::string GetStringLegacy(std::string_view key, std::string_view legacyKey,
                                       std::string_view defaultValue = "");

private:
    static bool HasKey(std::string_view key);
    static std::string GetString(std::string_view key);
    static void SetString(std::string_view key, std::string value);
};

}  // namespace Corvane
