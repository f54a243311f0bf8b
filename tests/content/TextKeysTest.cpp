/*
 * Gathers the text keys that the game can ask for and expects each to have a text in each language
 * in use. The keys come from rows of the balancing tables, from names of an enumeration and from a
 * search through content and code, which needs the source folder at hand. The languages are not
 * listed here: a single text in a supported language is enough to demand that language for every
 * key.
 */
#include "data/texts/LocalisationDataStorage.h"
#include "data/texts/LocalisationHelper.h"
#include "engine/base/Text.h"
#include "engine/content/Resources.h"
#include "idle/balancing/ModifierRows.h"
#include "idle/balancing/YardRows.h"
#include "tests/harness/Places.h"
#include "tests/harness/TestGame.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <regex>
#include <set>

namespace {

using Corvane::LocalisationHelper;

// Collects all text keys that can be displayed: those derived from tables and enumerations, and those that
// content and code name.
class TextKeys {
public:
    // Moves the set out at the end, so one object serves for one call. Keys found in several ways
    // are held once.
    std::set<std::string> Of(Engine::Runtime& game) {
        Rows(*game.GetResources().Load<Corvane::DataStorage>("balancing"));
        Areas();
        for (const char* upgrade : {"BreakerCapacity", "ExtractorCapacity", "WarehouseCapacity2"})
            Upgrade(upgrade);
        // Only these folders are searched, so keys that the tests name are not demanded.
        for (const char* folder : {"content", "idle", "yard"})
            Files(folder);
        return std::move(m_keys);
    }

private:
    void Add(const char* sheet, const std::string& key) {
        m_keys.insert(LocalisationHelper::FormatLocalisationKey(sheet, key));
    }

    void Rows(const Corvane::DataStorage& balancing) {
        for (const auto& item : balancing.GetDataStorage<Template::MetaDataStorageIdleItemData>())
            Add("items", item->itemName);
        // Worlds and zones have keys by number instead of by a name in their row. Two rows each
        // give world_1 and world_2, but zone1 and zone2 without an underscore.
        for (std::size_t world = 1;
             world <= balancing.GetDataStorage<Template::MetaDataStorageIdleWorld>().size(); ++world)
            Add("worlds", "world_" + std::to_string(world));
        for (std::size_t zone = 1;
             zone <= balancing.GetDataStorage<Template::MetaDataStorageIdleZone>().size(); ++zone)
            Add("zones", "zone" + std::to_string(zone));
    }

    void Upgrade(const std::string& name) {
        Add("idle", name);
        Add("idle", name + "_description");
    }

    void Areas() {
        using Template::AreaId;
        for (const auto& [name, value] : Engine::NamesOf<AreaId>().Entries()) {
            const auto area = static_cast<AreaId>(value);
            if (area == AreaId::Area_CarLot)
                continue;  // its menu has other keys
            Add("stations", std::string(name));
            Add("stations", std::string(name) + "_description");
            // Goes by the order of the enumeration: Area_Extractor_Rubber and the values before it
            // have no locked description. A value that is inserted or moved across this border
            // gains or loses the demand for that text.
            if (area > AreaId::Area_Extractor_Rubber && area != AreaId::Area_Storage_Crafted)
                Add("stations", std::string(name) + "_locked_description");
        }
    }

    void Files(const char* folder) {
        // A key must end in a letter or digit, so "loc_zones_", the beginning of a key that code
        // completes later, is passed over. The upgrade pattern expects exactly one space after the
        // colon. The last pattern sees only calls with two literal texts, so keys put together
        // from variables must be added by the methods above.
        const std::regex key("\"(loc_[a-z0-9_]*[a-z0-9])\""), upgrade("\"idleUpgrade\": \"([A-Za-z0-9]+)\""),
            localised("Localise\\(\"([a-z0-9_]+)\", \"([a-z]+)\"\\)");
        for (const auto& file :
             std::filesystem::recursive_directory_iterator(Harness::SourceFolder() / folder)) {
            // Headers are not read, so a key named only in a header goes unnoticed.
            if (file.path().extension() != ".json" && file.path().extension() != ".cpp")
                continue;
            std::ifstream stream(file.path());
            const std::string text(std::istreambuf_iterator<char>(stream), {});
            for (std::sregex_iterator found(text.begin(), text.end(), key), end; found != end; ++found)
                m_keys.insert((*found)[1]);
            for (std::sregex_iterator found(text.begin(), text.end(), upgrade), end; found != end; ++found)
                Upgrade((*found)[1]);
            // Localise has the key first and the sheet second, while FormatLocalisationKey takes
            // the sheet first, so the groups are swapped.
            for (std::sregex_iterator found(text.begin(), text.end(), localised), end; found != end; ++found)
                m_keys.insert(
                    LocalisationHelper::FormatLocalisationKey((*found)[2].str(), (*found)[1].str()));
        }
    }

    std::set<std::string> m_keys;
};

}  // namespace

TEST(Texts, EveryKeyHasATextInEveryLanguage) {
    Harness::TestGame game;
    // Both tables fill the same map, so the translations of a key may be spread over them.
    std::map<std::string, std::set<std::string>> languages;  // for each key
    std::set<std::string> all;
    for (const char* table : {"data_template_localisation", "data_game_localisation"}) {
        const auto texts = game.Runtime().GetResources().Load<Corvane::LocalisationDataStorage>(table);
        for (const auto& [key, translations] : texts->Map()) {
            // Support is decided by the part before the hyphen, de for de-DE, or by the whole name
            // if there is no hyphen. The full name is what gets stored, so two regions of one
            // language are demanded separately.
            for (const auto& [language, text] : translations) {
                // Other columns hold notes.
                if (text.empty() || !LocalisationHelper::SupportedLocalisationKeys().contains(
                                        language.substr(0, language.find('-'))))
                    continue;
                languages[key].insert(language);
                all.insert(language);
            }
        }
    }
    // A key that is in neither table gets an empty set from the map here and so fails once for
    // each language.
    for (const std::string& key : TextKeys().Of(game.Runtime())) {
        for (const std::string& language : all)
            EXPECT_TRUE(languages[key].contains(language)) << key << " has no text in " << language;
    }
}
