#pragma once

#include "data/texts/ILocalisationConverter.h"

#include <set>
#include <string>
#include <string_view>

namespace Corvane {

// The form of the keys under which texts are found: "loc_idle_tab_main".
class LocalisationHelper {
public:
    static constexpr std::string_view Prefix = "loc_";

    // The languages, by code, that a game may be translated to.
    static const std::set<std::string, std::less<>>& SupportedLocalisationKeys();

    static std::string FormatLocalisationKey(std::string_view unformattedKey);
    // The sheet's name in lower case.
    static std::string FormatLocalisationKey(std::string_view sheet, std::string_view unformattedKey);
    static std::string LocaliseKey(const ILocalisationConverter& converter, std::string_view unformattedKey);
};

}  // namespace Corvane
