#include "data/storage/SaveGameManager.h"

#include "core/logging/DebugLogging.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"

#include <utility>

namespace Corvane {
namespace {

Store& Preferences() {
    return Current().GetStore();
}

}  // namespace

bool SaveGameManager::HasKey(std::string_view key) const {
    return Preferences().HasKey(key);
}

void SaveGameManager::DeleteAll() {
    Preferences().DeleteAll();
}

void SaveGameManager::DeleteKey(std::string_view key) {
    Preferences().DeleteKey(key);
}

void SaveGameManager::Save() {
    DebugLogging::Log<SaveGameManager>("Save");
    Preferences().SaveFrame();
}

void SaveGameManager::SetBoolean(std::string_view key, bool value) {
    PreferenceStoreHelper::SetBoolean(key, value);
}

bool SaveGameManager::GetBoolean(std::string_view key, bool defaultValue) const {
    return PreferenceStoreHelper::GetBoolean(key, defaultValue);
}

void SaveGameManager::SetString(std::string_view key, std::string value) {
    Preferences().SetString(key, std::move(value));
}

std::string SaveGameManager::GetString(std::string_view key, std::string_view defaultValue) const {
    return Preferences().GetString(key, defaultValue);
}

void SaveGameManager::SetInt(std::string_view key, std::int32_t value) {
    Preferences().SetInt(key, value);
}

std::int32_t SaveGameManager::GetInt(std::string_view key, std::int32_t defaultValue) const {
    return Preferences().GetInt(key, defaultValue);
}

void SaveGameManager::SetFloat(std::string_view key, float value) {
    Preferences().SetFloat(key, value);
}

float SaveGameManager::GetFloat(std::string_view key, float defaultValue) const {
    return Preferences().GetFloat(key, defaultValue);
}

void SaveGameManager::SetDouble(std::string_view key, double value) {
    PreferenceStoreHelper::SetDouble(key, value);
}

double SaveGameManager::GetDouble(std::string_view key, double defaultValue) const {
    return PreferenceStoreHelper::GetDouble(key, defaultValue);
}

std::int32_t SaveGameManager::GetIntLegacy(std::string_view key, std::string_view legacyKey,
                                           std::int32_t defaultValue) const {
    return GetInt(key, GetInt(legacyKey, defaultValue));
}

std::string SaveGameManager::GetStringLegacy(std::string_view key, std::string_view legacyKey,
                                             std::string_view defaultValue) const {
    return GetString(key, GetString(legacyKey, defaultValue));
}

}  // namespace Corvane
