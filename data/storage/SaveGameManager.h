#pragma once

#include "core/managers/Manager.h"
#include "data/storage/PreferenceStoreHelper.h"

#include <cstdint>
#include <string>
#include <string_view>

namespace Corvane {

// Stores values that must survive the game. Read a key with the same type with which it was written.
class SaveGameManager : public Manager {
public:
    virtual bool HasKey(std::string_view key) const;
    virtual void DeleteAll();
    virtual void DeleteKey(std::string_view key);
    // Within a frame, saves at its end, so that a payment is never stored without what was bought. Without
    // this call, changes are saved within a second.
    virtual void Save();

    virtual void SetBoolean(std::string_view key, bool value);
    virtual bool GetBoolean(std::string_view key, bool defaultValue = false) const;
    virtual void SetString(std::string_view key, std::string value);
    virtual std::string GetString(std::string_view key, std::string_view defaultValue = "") const;
    virtual void SetInt(std::string_view key, std::int32_t value);
    virtual std::int32_t GetInt(std::string_view key, std::int32_t defaultValue = 0) const;
    virtual void SetFloat(std::string_view key, float value);
    virtual float GetFloat(std::string_view key, float defaultValue = 0.0f) const;
    virtual void SetDouble(std::string_view key, double value);
    virtual double GetDouble(std::string_view key, double defaultValue = 0.0) const;

    template <class TDictionary>
    void SetDictionary(std::string_view key, const TDictionary& value) {
        PreferenceStoreHelper::SetDictionary(key, value);
    }
    template <class TDictionary>
    TDictionary GetDictionary(std::string_view key, const TDictionary& defaultValue = {}) const {
        return PreferenceStoreHelper::GetDictionary(key, defaultValue);
    }

    // Uses the value under the older key while there is none under the current one.
    std::int32_t GetIntLegacy(std::string_view key, std::string_view legacyKey,
                              std::int32_t defaultValue = 0) const;
    std::string GetStringLegacy(std::string_view key, std::string_view legacyKey,
                                std::string_view defaultValue = "") const;

private:
    FIELDS(Manager)
};

}  // namespace Corvane
