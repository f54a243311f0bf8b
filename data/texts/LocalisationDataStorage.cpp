/*
 * Looks up texts by key and language. Translate goes from the set language to ever more general
 * ones until it finds a text or has tried the default language. The map behind it is built from
 * the rows on first use and then kept.
 */
#include "data/texts/LocalisationDataStorage.h"

#include "data/texts/LocalisationHelper.h"
#include "engine/base/Text.h"

#include <fmt/format.h>

namespace Corvane {

void LocalisationDataStorage::SetLanguage(std::string_view languageCode) {
    language = LowerAscii(languageCode);
}

std::string LocalisationDataStorage::Translate(const std::string& key) const {
    if (language.empty())
        throw InvalidOperation("The language has not been set");
    const auto texts = Map().find(key);
    if (texts == Map().end())
        return key;
    std::string current = language;
    // For "fr-ca" this tries "fr-ca", "fr" and the default language. Each step drops a part or
    // moves to the default, so the loop ends.
    for (auto text = texts->second.find(current);; text = texts->second.find(current)) {
        if (text != texts->second.end())
            return text->second;
        if (current == DefaultLanguage)
            return fmt::format("Missing: {}: {}", language, key);
        // current is both input and output, which works because the function builds the new string
        // before assigning it.
        TryGetFallbackLanguageCode(current, current);
    }
}

const std::map<std::string, LocalisationDataStorage::Texts, std::less<>>& LocalisationDataStorage::Map()
    const {
    if (cachedMap.empty()) {
        // If two rows have the same key, emplace keeps the first.
        for (const auto& node : GetDataStorage<LocalisationDataStorageNode>())
            cachedMap.emplace(node->key, node->Map());
    }
    return cachedMap;
}

std::set<std::string> LocalisationDataStorage::Localisations() const {
    std::set<std::string> codes;
    for (const auto& [_, texts] : Map()) {
        for (const auto& [languageId, text] : texts) {
            if (std::string code; GetValidLocalisationCode(languageId, code))
                codes.insert(code);
        }
    }
    return codes;
}

bool LocalisationDataStorage::TryGetFallbackLanguageCode(std::string_view languageCode,
                                                         std::string& fallbackLanguageCode) {
    if (languageCode == DefaultLanguage) {
        throw InvalidOperation("Trying to get the fallback language for the default language");
    }
    const std::size_t dash = languageCode.rfind('-');
    fallbackLanguageCode =
        std::string(dash == std::string_view::npos ? DefaultLanguage : languageCode.substr(0, dash));
    return true;
}

bool LocalisationDataStorage::GetValidLocalisationCode(std::string_view languageId, std::string& code) {
    const std::string lower = LowerAscii(languageId);
    code.clear();
    // The longest match wins, whatever the order: "zh-hant-tw" gives "zh-hant" even if "zh" is
    // supported too.
    for (const std::string& supported : LocalisationHelper::SupportedLocalisationKeys()) {
        if (lower.starts_with(supported) && supported.size() > code.size())
            code = supported;
    }
    return !code.empty();
}

}  // namespace Corvane
