/*
 * Passes saved values on to the running application's store and keeps none itself. Strings,
 * integers and floats go straight to the store, while booleans and doubles go through
 * PreferenceStoreHelper, which turns them into types the store has. Both routes end in the same
 * store, so they share one set of keys.
 */
#include "data/storage/SaveGameManager.h"

#include "core/logging/DebugLogging.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"

#include <utility>

namespace Corvane {

bool SaveGameManager::HasKey(std::string_view key) const {
    return Current().GetStore().HasKey(key);
}

void SaveGameManager::DeleteAll() {
    // This also removes what was written directly through PreferenceStoreHelper.
    Current().GetStore().DeleteAll();
}

void SaveGameManager::DeleteKey(std::string_view key) {
    Current().GetStore().DeleteKey(key);
}

void SaveGameManager::Save() {
    DebugLogging::Log<SaveGameManager>("Save");
    // The request goes to the runtime and not to the store, because the runtime decides when the
    // changes are written.
    Current().Save();
}

void SaveGameManager::SetBoolean(std::string_view key, bool value) {
    // The value becomes the integer 1 or 0, so a later SetInt on the same key changes what
    // GetBoolean returns.
    PreferenceStoreHelper::SetBoolean(key, value);
}

bool SaveGameManager::GetBoolean(std::string_view key, bool defaultValue) const {
    return PreferenceStoreHelper::GetBoolean(key, defaultValue);
}

void SaveGameManager::SetString(std::string_view key, std::string value) {
    Current().GetStore().SetString(key, std::move(value));
}

std::string SaveGameManager::GetString(std::string_view key, std::string_view defaultValue) const {
    return Current().GetStore().GetString(key, defaultValue);
}

void SaveGameManager::SetInt(std::string_view key, std::int32_t value) {
    Current().GetStore().SetInt(key, value);
}

std::int32_t SaveGameManager::GetInt(std::string_view key, std::int32_t defaultValue) const {
    return Current().GetStore().GetInt(key, defaultValue);
}

void SaveGameManager::SetFloat(std::string_view key, float value) {
    Current().GetStore().SetFloat(key, value);
}

float SaveGameManager::GetFloat(std::string_view key, float defaultValue) const {
    return Current().GetStore().GetFloat(key, defaultValue);
}

void SaveGameManager::SetDouble(std::string_view key, double value) {
    // The value is kept as text, which spares it the loss of digits that SetFloat would bring.
    PreferenceStoreHelper::SetDouble(key, value);
}

double SaveGameManager::GetDouble(std::string_view key, double defaultValue) const {
    return PreferenceStoreHelper::GetDouble(key, defaultValue);
}

std::int32_t SaveGameManager::GetIntLegacy(std::string_view key, std::string_view legacyKey,
                                           std::int32_t defaultValue) const {
    // Both reads use the virtual GetInt, so an override in a derived class applies here too. The
    // older key is read even when the current one exists.
    return GetInt(key, GetInt(legacyKey, defaultValue));
}

std::string SaveGameManager::GetStringLegacy(std::string_view key, std::string_view legacyKey,
                                             std::string_view defaultValue) const {
    return GetString(key, GetString(legacyKey, defaultValue));
}

}  // namespace Corvane
