#pragma once

#include "data/tables/DataStorageNode.h"

#include <fmt/format.h>

#include <map>
#include <string>
#include <string_view>
#include <vector>

namespace Corvane {

class LocalisationDataStorageBaseNode : public DataStorageNode {
private:
    FIELDS(DataStorageNode)
};

// A text in all languages. Each sheet of texts has its own row class, which names the sheet.
class LocalisationDataStorageNode : public LocalisationDataStorageBaseNode {
public:
    struct Localisation {
        std::string language, translation;
        RECORD(language, translation)
        static void marks(Marks& on) {
            on.ColumnRange("en-GB");
            on("language").ColumnName();
            on("translation").ColumnValue().KeepCase();
        }
    };
    using Texts = std::map<std::string, std::string, std::less<>>;  // by language code

    static constexpr std::string_view DefaultLanguage = "en-us";

    // The languages that have a text. Only the default one may have an empty text, which is shown as such.
    virtual Texts Map() const;
    std::string GetDisplayName(int, const DataStorageNodeList&) const override { return key; }

    std::string key;
    std::vector<Localisation> localisationList;

private:
    FIELDS(LocalisationDataStorageBaseNode, key, localisationList)
    static void marks(Marks& on) { on("key").UniqueColumn("Key").Prefix("loc_{Sheet}_"); }
};

// A language that the player can choose.
class LocalisationDataStorageLanguage : public LocalisationDataStorageBaseNode {
public:
    std::string GetDisplayName(int, const DataStorageNodeList&) const override {
        return fmt::format("{} ({})", code, languageName);
    }

    std::string code, languageName, currencySymbols;

private:
    FIELDS(LocalisationDataStorageBaseNode, code, languageName, currencySymbols)
    static void marks(Marks& on) {
        on.Sheet("Languages");
        on("code").UniqueColumn("Code");
        on("languageName").Column("Name").KeepCase();
        on("currencySymbols").Column("Currency Symbols").KeepCase();
    }
};

}  // namespace Corvane
