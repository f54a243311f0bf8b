#pragma once

#include "core/Namespaces.h"

#include <string>
#include <string_view>

namespace Engine {
class Culture;
}

namespace Corvane {

// The player's region and language: the device's, or a language that the player has chosen.
class Locale {
public:
    static constexpr std::string_view LanguageKey = "Locale_Language";
    static constexpr std::string_view DefaultLanguage = "en";
    static constexpr std::string_view DefaultRegion = "US";
    static constexpr std::string_view DefaultLanguageCode = "en-US";

    static std::string DeviceLanguage();  // "fr"
    static std::string Region();          // "CA"
    static std::string Language();        // the chosen one, otherwise the device's
    static void SetLanguage(std::string language);
    static std::string LanguageCode() { return Language() + "-" + Region(); }
    static std::string Identifier() { return Language() + "_" + Region(); }

    static bool IsEuRegion(std::string_view region);
    static bool IsEeaRegion(std::string_view region);
    static bool IsDpa18Region(std::string_view region);
    static bool IsGdprRegion(std::string_view region);
    static bool IsCcpaRegion(std::string_view region);
    static bool EuRegion() { return IsEuRegion(Region()); }
    static bool GdprRegion() { return IsGdprRegion(Region()); }
    static bool CcpaRegion() { return IsCcpaRegion(Region()); }

    // The conventions for numbers and dates. They stay the same for the whole run, even if the language
    // changes. Where no game runs, they are the invariant ones.
    static const Culture& CultureInfo();
};

}  // namespace Corvane
