#pragma once

#include <string>

namespace Corvane {

// Turns the key of a text into the text, in the player's language. Implemented by an object of the engine, so
// that those who hold it see its end.
class ILocalisationConverter {
public:
    virtual ~ILocalisationConverter() = default;
    virtual std::string Language() const = 0;      // "fr"
    virtual std::string LanguageCode() const = 0;  // "fr-CA"
    virtual std::string ConvertLocalisationText(const std::string& key) const = 0;
};

}  // namespace Corvane
