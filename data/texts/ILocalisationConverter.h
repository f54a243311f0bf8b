#pragma once

#include <string>

namespace Corvane {

// Translates text keys to the player's language. Implementations are engine objects, so that references to
// them notice when they are destroyed.
class ILocalisationConverter {
public:
    virtual ~ILocalisationConverter() = default;
    virtual std::string Language() const = 0;      // "fr"
    virtual std::string LanguageCode() const = 0;  // "fr-CA"
    virtual std::string ConvertLocalisationText(const std::string& key) const = 0;
};

}  // namespace Corvane
