#pragma once

#include "data/tables/DataStorage.h"
#include "data/texts/LocalisationDataStorageNode.h"

#include <map>
#include <set>
#include <string>
#include <string_view>

namespace Corvane {

class LocalisationDataStorageAsset : public DataStorageAsset {
public:
    TypeKey BaseNodeType() const override { return KeyOf<LocalisationDataStorageBaseNode>(); }
    std::vector<std::string> NamePrefixList() const override {
        return {"DataStorage", "LocalisationDataStorage"};
    }
    bool MayHaveNotes() const override { return true; }

private:
    FIELDS(DataStorageAsset)
};

// A table of texts. If a text is missing in a language, the more general language is used, and finally
// American English, which every table must have. Set the language before translating anything.
class LocalisationDataStorage : public DataStorage {
public:
    using Texts = LocalisationDataStorageNode::Texts;

    static constexpr std::string_view DefaultLanguage = LocalisationDataStorageNode::DefaultLanguage;

    TypeKey AssetType() const override { return KeyOf<LocalisationDataStorageAsset>(); }

    void SetLanguage(std::string_view languageCode);
    std::string Translate(const std::string& key) const;  // returns the key when there is no such text

    const std::map<std::string, Texts, std::less<>>& Map() const;  // by key
    std::set<std::string> Localisations() const;  // the supported languages that have texts here

    // "fr-ca" falls back to "fr", and "fr" to the default language, which has no fallback.
    static bool TryGetFallbackLanguageCode(std::string_view languageCode, std::string& fallbackLanguageCode);
    // The supported language for a code: "zh-hant" for "zh-Hant-TW".
    static bool GetValidLocalisationCode(std::string_view languageId, std::string& code);

private:
    FIELDS(DataStorage, assetHash)

    std::string assetHash;  // of the table as authored
    mutable std::map<std::string, Texts, std::less<>> cachedMap;
    std::string language;
};

}  // namespace Corvane
