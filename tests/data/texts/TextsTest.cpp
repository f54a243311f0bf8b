/*
 * Writes two small localisation tables into a test game and checks which text, language code and
 * number format a device gets. The fixture's constructor lays down the default sheets, and a test
 * that wants others overwrites them before the next load. Most tests then go through BeginAs,
 * which restarts the game with a given device language and country and hands back the text
 * manager. Texts are asked for by key, so a test compares a key and a device with one cell of the
 * CSV data.
 */
#include "core/maths/Angle.h"
#include "core/maths/FixedPoint.h"
#include "core/text/Locale.h"
#include "data/texts/LocalisationHelper.h"
#include "data/texts/LocalisationString.h"
#include "data/texts/TemplateDataManager.h"
#include "engine/system/Culture.h"
#include "engine/system/Device.h"
#include "tests/data/DataGame.h"

using namespace Corvane;

namespace {

class Texts : public DataGame {
protected:
    Texts() {
        WriteTable("template", "Languages\nIdle");
        WriteTable("game", "Idle");
        Write("tables/template/Languages.csv",
              "Code,Name,Currency Symbols\nen,English,£$\nfr,Français,€\nde,Deutsch,€\nes,Español,€\n");
        // The capitals in "Tab_Main" and "Only" matter: the tests ask for "loc_idle_tab_main" and
        // "IDLE_Only", so keys have to match whatever their case.
        Write("tables/template/Idle.csv",
              "Key,en-GB,en-US,fr,fr-CA,de\n"
              "Tab_Main,Colour,Color,Couleur,Teinte,Farbe\n"
              "Only,Only here,Only here,Seulement,Seulement,Nur hier\n");
        // The rows differ on purpose. In "new" the fr cell is empty and the es cell is absent,
        // "blank" has a text for en-GB alone, and "tab_main" holds its own key in each cell it
        // fills, so that the template's text has to win.
        Write("tables/game/Idle.csv",
              "Key,en-GB,en-US,fr,de,es\n"
              "own,Lorry,Truck,Camion,Laster,Camion\n"
              "new,a,Brand new,,Neu\n"
              "blank,a,,,,\n"
              "tab_main,loc_idle_tab_main,loc_idle_tab_main,loc_idle_tab_main,"
              "loc_idle_tab_main,loc_idle_tab_main\n");
    }
    // The sheet list names the CSV files of the table's folder, one on a line below the heading,
    // and the JSON ties a storage component to that folder. Both use the same name, so they have
    // to change together.
    void WriteTable(const std::string& name, const std::string& sheets) {
        Write("tables/" + name + "/sheets.txt", "LocalisationDataStorageAsset:\n" + sheets);
        Write(
            "data_" + name + "_localisation.json",
            R"({"object": {"name": "Texts", "components": [{"type": "LocalisationDataStorage", "asset": "tables/)" +
                name + R"("}]}})");
    }

    // The order counts: the device belongs to the restarted game, and its values have to be in
    // place before the manager is acquired and picks its language.
    TemplateDataManager& BeginAs(const std::string& language, const std::string& country) {
        StartAgain();
        game->GetDevice().language = language;
        game->GetDevice().country = country;
        return Acquire<TemplateDataManager>();
    }
};

TEST_F(Texts, EveryDeviceReadsALanguageThatItKnows) {
    struct Case {
        const char *language, *country;
        const char *code, *own, *tab, *only;
    };
    // The two tables fall back separately. For fr-CA the template has its own column, which gives
    // "Teinte", while the game's table has just fr, which gives "Camion". de-AT has no column in
    // either and reads de, and languages that are not supported end at en-US.
    const Case cases[] = {
        {"fr", "CA", "fr-CA", "Camion", "Teinte", "Seulement"},
        {"de", "AT", "de-AT", "Laster", "Farbe", "Nur hier"},
        {"en", "GB", "en-GB", "Lorry", "Colour", "Only here"},
        {"", "", "en-US", "Truck", "Color", "Only here"},
        {"ja", "JP", "en-US", "Truck", "Color", "Only here"},
        {"es", "ES", "en-US", "Truck", "Color", "Only here"},  // only in the game's table
    };
    for (const Case& one : cases) {
        TemplateDataManager& manager = BeginAs(one.language, one.country);
        EXPECT_EQ(manager.LanguageCode(), one.code);
        EXPECT_EQ(LocalisationString(&manager, "loc_idle_own").Value(), one.own);
        EXPECT_EQ(manager.ConvertLocalisationText("loc_idle_tab_main"), one.tab) << "the template has a text";
        EXPECT_EQ(LocalisationHelper::LocaliseKey(manager, "IDLE_Only"), one.only);
        // An unknown key comes back as it is, without an exception.
        EXPECT_EQ(manager.ConvertLocalisationText("loc_idle_none"), "loc_idle_none");
        // Spanish is in the list of languages and in the game's table, yet it is not supported,
        // because the template's Idle sheet has no es column.
        EXPECT_EQ(manager.SupportedLanguages(), (std::set<std::string>{"de", "en", "fr"}));
    }
}

TEST_F(Texts, ALanguageGrowsRowByRow) {
    TemplateDataManager& manager = BeginAs("fr", "FR");
    EXPECT_EQ(manager.ConvertLocalisationText("loc_idle_new"), "Brand new") << "an empty cell";
    // The key exists, so the result is an empty text and not the key, as it would be for an
    // unknown one.
    EXPECT_EQ(manager.ConvertLocalisationText("loc_idle_blank"), "") << "empty in American English too";
    EXPECT_EQ(BeginAs("de", "DE").ConvertLocalisationText("loc_idle_new"), "Neu") << "the row ends here";
}

// As spreadsheets save it.
TEST_F(Texts, ANoteStandsInAColumnWithoutAHeading) {
    // Nine columns, of which the fourth, sixth, eighth and ninth have no heading. The row is left
    // open after its eighth comma, so what a test appends becomes the ninth cell.
    const std::string texts = "Key,en-GB,en-US,,fr,,de,,\nown,Lorry,Truck,long,Camion,,Laster,,";
    Write("tables/game/Idle.csv", texts + "\"short, please\"\n");
    TemplateDataManager& manager = BeginAs("de", "DE");
    EXPECT_EQ(manager.ConvertLocalisationText("loc_idle_own"), "Laster");
    // The extra comma leaves the ninth cell empty and puts the note into a tenth, for which there
    // is no column at all, so loading fails.
    Write("tables/game/Idle.csv", texts + ",beyond the headings\n");
    StartAgain();
    EXPECT_THROW(game->GetResources().Load<DataStorageAsset>("tables/game"), Engine::ContentError);
}

TEST_F(Texts, TheChosenLanguageHoldsForTheNextStart) {
    TemplateDataManager& manager = BeginAs("fr", "CH");
    LocalisationString label(&manager, "loc_idle_own");
    EXPECT_EQ(label.Value(), "Camion");
    Locale::SetLanguage("de");
    manager.LanguageChanged();
    EXPECT_EQ(label.Value(), "Camion") << "kept until the refresh";
    label.Refresh();
    EXPECT_EQ(label.Value(), "Laster");
    // The chosen "de" outlives the restart and beats the device's "fr", while the country still
    // comes from the device.
    EXPECT_EQ(BeginAs("fr", "CH").LanguageCode(), "de-CH");

    // The label was made with the manager from before the restart. A key assigned now comes back
    // with a star in front instead of a text.
    label = "loc_idle_own";
    EXPECT_EQ(label.Value(), "*loc_idle_own");
}

TEST_F(Texts, ATableWithoutAmericanTextsSaysSo) {
    Write("tables/game/Idle.csv", "Key,en-GB\nown,Lorry\n");
    auto& texts = Engine::CreateObject("Texts").Add<LocalisationDataStorage>();
    texts.SetAsset(game->GetResources().Load<DataStorageAsset>("tables/game"));
    // No language has been set yet, and that alone makes Translate throw. After SetLanguage the
    // same key gives a "Missing" text with the code in lower case.
    EXPECT_THROW(texts.Translate("loc_idle_own"), Engine::InvalidOperation);
    texts.SetLanguage("ja-JP");
    EXPECT_EQ(texts.Translate("loc_idle_own"), "Missing: ja-jp: loc_idle_own");
    EXPECT_EQ(texts.Translate("loc_idle_none"), "loc_idle_none");
}

TEST_F(Texts, CodesBelongToTheLongestSupportedLanguage) {
    for (const auto& [id, expected] : std::vector<std::pair<std::string, std::string>>{
             {"zh-Hant-TW", "zh-hant"}, {"en-gb", "en"}, {"pt-BR", "pt"}, {"xx", ""}}) {
        // Starts filled to show that a failed search empties the code. A successful one writes it
        // in lower case.
        std::string code = "left over";
        EXPECT_EQ(LocalisationDataStorage::GetValidLocalisationCode(id, code), !expected.empty());
        EXPECT_EQ(code, expected);
    }
}

TEST_F(Texts, RegionsDecideWhoIsAskedForConsent) {
    // The groups overlap without being equal: GB is outside the EU group but inside the GDPR one.
    // The lower-case "gr" shows that case does not matter.
    EXPECT_TRUE(Locale::IsEuRegion("gr"));
    EXPECT_FALSE(Locale::IsEuRegion("GB"));
    EXPECT_TRUE(Locale::IsGdprRegion("GB"));
    EXPECT_TRUE(Locale::IsEeaRegion("NO"));
    EXPECT_FALSE(Locale::IsGdprRegion("US"));
    EXPECT_FALSE(Locale::IsCcpaRegion("US"));
}

TEST_F(Texts, AnUnknownLanguageIsWrittenLikeEnglish) {
    game->GetDevice().language = "xx";
    EXPECT_EQ(Locale::CultureInfo().Code(), "en-US");
    // The culture is settled when it is first read and then kept, so "de" needs a new run to show.
    StartAgain();
    game->GetDevice().language = "de";
    game->GetDevice().country = "AT";
    EXPECT_EQ(Locale::CultureInfo().DecimalSign(), ",");
    Locale::SetLanguage("en");
    EXPECT_EQ(Locale::CultureInfo().DecimalSign(), ",") << "kept for the run";
}

TEST_F(Texts, NumbersAreWrittenAsThePlayerWritesThem) {
    BeginAs("de", "DE");
    EXPECT_EQ(Angle::FromDegrees(22.5f).ToString(), "22,5°");
    // The fixed-point number is written with three decimals, the angle above with one, and both
    // take the decimal sign from the culture.
    EXPECT_EQ(FixedPoint16<8>(1.5f).ToString(), "1,500");
    BeginAs("en", "GB");
    EXPECT_EQ(Angle::FromDegrees(22.5f).ToString(), "22.5°");
}

}  // namespace
