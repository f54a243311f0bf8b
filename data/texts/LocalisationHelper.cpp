/*
 * Builds the keys under which texts are looked up, and can hand such a key straight to a converter
 * for translation.
 */
#include "data/texts/LocalisationHelper.h"

#include "core/Namespaces.h"
#include "engine/base/Text.h"

#include <functional>

namespace Corvane {

const std::set<std::string, std::less<>>& LocalisationHelper::SupportedLocalisationKeys() {
    // Built once, on the first call, and shared by later callers, who get a reference to it.
    static const std::set<std::string, std::less<>> keys{
        "en", "fr", "es", "pt", "it", "de", "zh", "zh-hans", "zh-hant", "nl", "ja", "ko",
        "vi", "ru", "sv", "da", "fi", "nb", "tr", "el",      "id",      "ms", "th", "hi",
        "hu", "pl", "cs", "sk", "uk", "hr", "ca", "ro",      "he",      "ar"};
    return keys;
}

std::string LocalisationHelper::FormatLocalisationKey(std::string_view unformattedKey) {
    return std::string(Prefix) + LowerAscii(unformattedKey);
}

std::string LocalisationHelper::FormatLocalisationKey(std::string_view sheet,
                                                      std::string_view unformattedKey) {
    // Only the last part is lowered, the sheet keeps its case: "Idle" with "Tab_Main" gives
    // "loc_Idle_tab_main".
    return std::string(Prefix) + std::string(sheet) + "_" + LowerAscii(unformattedKey);
}

std::string LocalisationHelper::LocaliseKey(const ILocalisationConverter& converter,
                                            std::string_view unformattedKey) {
    return converter.ConvertLocalisationText(FormatLocalisationKey(unformattedKey));
}

}  // namespace Corvane
