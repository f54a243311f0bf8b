#pragma once

#include "core/Namespaces.h"
#include "data/texts/ILocalisationConverter.h"
#include "engine/classes/Fields.h"
#include "engine/objects/Object.h"

#include <optional>
#include <string>

namespace Corvane {

// A text identified by its key. It is translated when first read, and again after Refresh, so a change of
// language only becomes visible then. In content it is written as its key.
class LocalisationString {
public:
    LocalisationString() = default;
    LocalisationString(std::string initialKey) : localisationKey(std::move(initialKey)) {}
    LocalisationString(const char* initialKey) : localisationKey(initialKey) {}
    LocalisationString(ILocalisationConverter* localisationConverter, std::string initialKey)
        : localisationKey(std::move(initialKey)), converter(localisationConverter) {}

    const std::string& Key() const { return localisationKey; }
    void SetKey(std::string key);

    std::string Value() const;  // without a converter, "*" followed by the key
    operator std::string() const { return Value(); }

    void Initialise(ILocalisationConverter* localisationConverter) { converter = localisationConverter; }
    void Initialise(const LocalisationString& other) { converter = other.converter; }
    void Copy(const LocalisationString& other) { SetKey(other.localisationKey); }
    void Refresh() { localisationValue.reset(); }

private:
    RECORD(localisationKey)

    std::string localisationKey;
    mutable std::optional<std::string> localisationValue;
    BackRef<ILocalisationConverter> converter;
};

}  // namespace Corvane
