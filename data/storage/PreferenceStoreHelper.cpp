/*
 * Reads and writes the running application's store through static functions that keep no state of
 * their own. Types the store has no call for are converted on the way, so a value must be read
 * with the function that matches the one that wrote it.
 */
#include "data/storage/PreferenceStoreHelper.h"

#include "engine/running/Runtime.h"
#include "engine/system/Culture.h"
#include "engine/system/Store.h"

#include <cmath>
#include <optional>

namespace Corvane {
namespace {

Store& Preferences() {
    return Current().GetStore();
}

}  // namespace

bool PreferenceStoreHelper::GetBoolean(std::string_view key, bool defaultValue) {
    // The key is checked first, so a stored 0 gives false even when the default is true.
    return Preferences().HasKey(key) ? Preferences().GetInt(key) != 0 : defaultValue;
}

void PreferenceStoreHelper::SetBoolean(std::string_view key, bool value) {
    Preferences().SetInt(key, value ? 1 : 0);
}

double PreferenceStoreHelper::GetDouble(std::string_view key, double defaultValue) {
    const Culture& invariant = Culture::Invariant();
    // 17 significant digits restore a double exactly, and the invariant culture keeps the text
    // independent of the player's language.
    const std::string text = Preferences().GetString(key, invariant.Number(defaultValue, "G17"));
    const std::optional<double> value = invariant.ReadNumber(text);
    if (!value)
        return defaultValue;
    // Text that reads as an infinity or NaN gives 0.0, not the default.
    return std::isfinite(*value) ? *value : 0.0;
}

void PreferenceStoreHelper::SetDouble(std::string_view key, double value) {
    Preferences().SetString(key, Culture::Invariant().Number(value, "G17"));
}

std::int32_t PreferenceStoreHelper::GetIntLegacy(std::string_view key, std::string_view legacyKey,
                                                 std::int32_t defaultValue) {
    // With 5 under legacyKey and nothing under key, this returns 5; once key holds 7, it returns
    // 7. Nothing is copied to key.
    return Preferences().GetInt(key, Preferences().GetInt(legacyKey, defaultValue));
}

std::string PreferenceStoreHelper::GetStringLegacy(std::string_view key, std::string_view legacyKey,
                                                   std::string_view defaultValue) {
    return Preferences().GetString(key, Preferences().GetString(legacyKey, defaultValue));
}

bool PreferenceStoreHelper::HasKey(std::string_view key) {
    return Preferences().HasKey(key);
}

std::string PreferenceStoreHelper::GetString(std::string_view key) {
    return Preferences().GetString(key);
}

void PreferenceStoreHelper::SetString(std::string_view key, std::string value) {
    Preferences().SetString(key, std::move(value));
}

}  // namespace Corvane
