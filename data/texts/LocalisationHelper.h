#pragma once

#include "data/texts/ILocalisationConverter.h"

#include <functional>
#include <set>
#include <string>
#include <string_view>

namespace Corvane {

// Formats the keys of texts: "loc_idle_tab_main".
class LocalisationHelper {
public:
    static constexpr std::string_view Prefix = "loc_";

    // The codes of all languages to which a game can be translated.
    static const std::set<std::string, std::less<>>& SupportedLocalisationKeys();

    static std::string FormatLocalisationKey(std::string_view unformattedKey);
    static std::string FormatLocalisationKey(std::string_view sheet, std::string_view unformattedKey);
    static std::string LocaliseKey(const ILocalisationConverter& converter, std::string_view unformattedKey);
};

}  // namespace Corvane
