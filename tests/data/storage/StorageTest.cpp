/*
 * Tests what the game stores and how objects become JSON. The small types at the top carry marks
 * that rename, hide or include their members, and the tests compare the resulting text with exact
 * strings and read it back. Other tests write through SaveGameManager and read the same keys
 * again. The last one starts two games in processes that are killed, then a third here, all on one
 * folder, so only what reached the disk is passed on.
 */
#include "core/EngineAssetObject.h"
#include "data/storage/IJsonHelperObject.h"
#include "data/storage/SaveGameManager.h"
#include "engine/objects/Objects.h"
#include "engine/system/Store.h"
#include "tests/data/DataGame.h"
#include "tests/harness/PlayAndDie.h"

#include <clocale>
#include <limits>

using namespace Corvane;
using Engine::Ref;

namespace {

enum class Colour { Red, DarkBlue };
ENUMERATION(Colour, Red, DarkBlue)

struct Window {  // all fields public, one renamed, one ignored
    int EpochHour = 0;
    std::vector<double> counts;
    std::optional<int> limit;
    Colour colour = Colour::Red, written = Colour::Red;
    int scratch = 5;
    // The order here is the order of the members in the JSON: EpochHour, c, limit, colour, w.
    RECORD(EpochHour, counts, limit, colour, written, scratch)
    static void marks(Engine::Marks& on) {
        on("counts").JsonName("c");
        // Written as w with the name in lower case, so DarkBlue becomes darkblue. Without this
        // mark an enum is written as its number, as colour is.
        on("written").AsText("w", true);
        on("scratch").Ignore();
    }
};

class Chosen {  // only marked fields are included
public:
    int shown = 1, hidden = 2;
    int Secret() const { return secret; }
    void SetSecret(int value) { secret = value; }

private:
    int secret = 3;
    RECORD(shown, hidden, secret)
    static void marks(Engine::Marks& on) {
        on.OptIn();
        // In a class that opts in, Include outweighs Ignore: shown still appears in the JSON,
        // while hidden, without a mark, does not.
        on("shown").Include().Ignore();
        on("secret").Private().Include();
    }
};

struct Misprint {  // a number cannot be written by its name
    int price = 0;
    RECORD(price)
    static void marks(Engine::Marks& on) { on("price").AsText(); }
};

class Sign : public EngineAssetObject {
public:
    std::string text;
    Ref<Sign> next;

private:
    FIELDS(EngineAssetObject, text, next)
};
// Its lamps are public in C++ but marked private, so they are written only when SerialiseObject
// gets true as its second argument.
class LitSign : public Sign {
public:
    int lamps = 0;

private:
    FIELDS(Sign, lamps)
    static void marks(Engine::Marks& on) { on("lamps").Private(); }
};

class Storage : public DataGame {
protected:
    Storage()
        : DataGame([](Engine::Classes& classes) {
              classes.Add<Sign>("Game.Sign");
              classes.Add<LitSign>("Game.LitSign");
          }) {}
};

TEST_F(Storage, DoublesKeepEveryDigitAndNeverBecomeNonsense) {
    auto& save = Engine::CreateObject("Save").Add<SaveGameManager>();
    const double values[] = {0.1, 1e16, 1e17, 1e-5, -2.0, 5e-324, std::numeric_limits<double>::max()};
    for (const double value : values) {
        save.SetDouble("value", value);
        EXPECT_EQ(save.GetDouble("value"), value);
    }
    save.SetDouble("value", 0.1);
    // 17 significant digits are enough to bring every finite double back exactly, even where they
    // look odd as here.
    EXPECT_EQ(save.GetString("value"), "0.10000000000000001");

    // Texts that are no number give the default 7, while NaN and infinity give 0. Commas are
    // dropped as group marks, so 1,5 is 15, and parentheses make a number negative.
    const struct {
        const char* text;
        double value;
    } cases[] = {{"none", 7.0},           {"", 7.0},      {"NaN", 0.0},
                 {"-Infinity", 0.0},      {" 1.5 ", 1.5}, {"1,5", 15.0},
                 {"(1,000.50)", -1000.5}, {"2e3", 2000.0}};
    for (const auto& one : cases) {
        save.SetString("value", one.text);
        EXPECT_EQ(save.GetDouble("value", 7.0), one.value) << one.text;
    }
    // The stored type has to match: a whole number is not converted, and the default comes back.
    save.SetInt("value", 3);
    EXPECT_EQ(save.GetDouble("value", 7.0), 7.0) << "stored as something else";
}

TEST_F(Storage, SavingBetweenFramesIsDoneWhenItReturns) {
    auto& save = Engine::CreateObject("Save").Add<SaveGameManager>();
    save.SetInt("cars", 7);
    save.Save();
    // A killed game leaves its file as it is at this moment.
    std::filesystem::create_directory(folder.Path() / "killed");
    // No frame runs between Save and this copy, so the file must be complete as soon as Save
    // returns. The second store opens the copy, not the file that the running game uses.
    std::filesystem::copy_file(folder.Path() / "data/progress", folder.Path() / "killed/progress");
    EXPECT_EQ(Engine::Store(folder.Path() / "killed/progress", game->GetLogger()).GetInt("cars"), 7);
}

TEST_F(Storage, SwitchesAndOlderKeys) {
    auto& save = Engine::CreateObject("Save").Add<SaveGameManager>();
    EXPECT_TRUE(save.GetBoolean("on", true));
    save.SetInt("on", 2);
    EXPECT_TRUE(save.GetBoolean("on"));
    // The key exists, so the default of true is not used, and a text counts as off.
    save.SetString("on", "true");
    EXPECT_FALSE(save.GetBoolean("on", true));

    EXPECT_EQ(save.GetIntLegacy("new", "old", 5), 5);
    save.SetInt("old", 6);
    EXPECT_EQ(save.GetIntLegacy("new", "old", 5), 6);
    // Reading by the old key does not move the value to the new one.
    EXPECT_FALSE(save.HasKey("new"));
    save.SetInt("new", 7);
    EXPECT_EQ(save.GetIntLegacy("new", "old", 5), 7);
}

TEST_F(Storage, DictionariesArePlainJson) {
    using Counts = std::map<std::string, int>;
    auto& save = Engine::CreateObject("Save").Add<SaveGameManager>();
    EXPECT_EQ(save.GetDictionary<Counts>("cars"), Counts());
    // Asking for a missing dictionary gives an empty one and stores nothing.
    EXPECT_FALSE(save.HasKey("cars"));
    const Counts cars{{"van", 2}, {"pickup", 1}};
    save.SetDictionary("cars", cars);
    EXPECT_EQ(save.GetString("cars"), R"({"pickup":1,"van":2})");
    EXPECT_EQ(save.GetDictionary<Counts>("cars"), cars);
    // An object cut short, an array, a text in place of a number and a byte that is not UTF-8 must
    // each throw rather than pass for an empty dictionary.
    for (const char* broken : {"{", "[1]", R"({"van":"two"})", "\xff"}) {
        save.SetString("cars", broken);
        EXPECT_THROW(save.GetDictionary<Counts>("cars"), JsonError) << broken;
    }
}

TEST_F(Storage, JsonHasTheMembersThatTheirMarksTell) {
    Window window{3, {0.5, 2}, {}, Colour::DarkBlue, Colour::DarkBlue, 6};
    const std::string json = R"({"EpochHour":3,"c":[0.5,2.0],"limit":null,"colour":1,"w":"darkblue"})";
    EXPECT_EQ(JsonHelper::SerialiseObject(window), json);
    EXPECT_EQ(JsonHelper::JsonHelperObject().SerialiseObject(window), json);
    // Unknown members are skipped, whatever they hold. The ignored scratch keeps its 5 although
    // the text says 9.
    const auto read =
        JsonHelper::DeserialiseObject<Window>(R"({"w":"DarkBlue","unknown":[{}],"scratch":9,"c":[1]})");
    EXPECT_EQ(read.written, Colour::DarkBlue);
    EXPECT_EQ(read.counts, std::vector<double>{1.0});
    EXPECT_EQ(read.scratch, 5);

    Chosen chosen;
    chosen.SetSecret(8);
    const std::string text = JsonHelper::SerialiseObject(chosen);
    EXPECT_EQ(text, R"({"shown":1,"secret":8})");
    EXPECT_EQ(JsonHelper::DeserialiseObject<Chosen>(text).Secret(), 8);

    // The wrong mark is reported in both directions, even for {}, where no price is given.
    EXPECT_THROW(JsonHelper::SerialiseObject(Misprint()), Engine::InvalidOperation);
    EXPECT_THROW(JsonHelper::DeserialiseObject<Misprint>("{}"), Engine::InvalidOperation);
}

TEST_F(Storage, JsonWithAllTypesReadsLikeJsonWithout) {
    using Windows = std::map<std::string, std::vector<Window>>;
    Windows windows;
    windows["front"].resize(2);
    windows["front"][1].counts = {7.0};
    const std::string typed = JsonHelper::SerialiseObject(windows, false, JsonTypeHandling::On);
    const std::string plain = JsonHelper::SerialiseObject(windows);
    const std::string start = R"({"$type":")";
    EXPECT_TRUE(typed.starts_with(start)) << typed;
    // With types on, even a list is wrapped in an object, since a JSON array has no place for a
    // $type.
    EXPECT_NE(typed.find(R"("c":)" + start), std::string::npos) << typed;
    EXPECT_NE(typed.find(start + "Window"), std::string::npos) << typed;
    for (const std::string& json : {typed, plain}) {
        const auto read = JsonHelper::DeserialiseObject<Windows>(json, false, JsonTypeHandling::On);
        EXPECT_EQ(JsonHelper::SerialiseObject(read), plain);
    }
}

TEST_F(Storage, AssetsKeepTheirClassAndNoTextChoosesAnother) {
    const Ref<LitSign> lit = Engine::CreateAsset<LitSign>();
    lit->text = "OPEN";
    lit->lamps = 3;
    lit->SetObjectName("Lit");
    const Ref<Sign> sign = Engine::CreateAsset<Sign>();
    sign->next = lit;

    // Only next gets a $type, because it holds a LitSign where Sign is declared. Own members come
    // first and the name from the base class last.
    const std::string json = JsonHelper::SerialiseObject(*sign);
    EXPECT_EQ(json, R"({"text":"","next":{"$type":"Game.LitSign","text":"OPEN","next":null,"name":"Lit"},)"
                    R"("name":""})");
    const auto read = JsonHelper::DeserialiseObject<Ref<Sign>>(json);
    EXPECT_EQ(read->next->text, "OPEN");
    EXPECT_EQ(read->next->ObjectName(), "Lit");
    EXPECT_NE(dynamic_cast<LitSign*>(read->next.Get()), nullptr);
    EXPECT_EQ(JsonHelper::SerialiseObject<JsonHelper::AssetObjectContractResolver>(*lit),
              R"({"text":"OPEN","next":null})");
    EXPECT_NE(JsonHelper::SerialiseObject(*sign, true).find("\"lamps\":3"), std::string::npos);
    EXPECT_EQ(JsonHelper::SerialiseObject(*sign, false, JsonTypeHandling::Off).find("$type"),
              std::string::npos);

    // None of these names belongs to a Sign, so the text must not bring the reader to create them.
    for (const char* type : {"Corvane.DataStorage", "Corvane.MetaDataStorageAsset", "System.Process"}) {
        const std::string foreign = std::string(R"({"next":{"$type":")") + type + "\"}}";
        EXPECT_THROW(JsonHelper::DeserialiseObject<Ref<Sign>>(foreign), JsonError) << type;
    }
    // From sign the way leads to lit and back to sign, and following it would never end.
    lit->next = sign;
    EXPECT_THROW(JsonHelper::SerialiseObject(*sign), JsonError) << "contains itself";
    lit->next = nullptr;

    // A reader that calls itself for each bracket would run out of stack here, so the depth has to
    // be limited.
    const std::string deep(100000, '[');
    EXPECT_THROW(JsonHelper::DeserialiseObject<Engine::Value>(deep), JsonError);
    // The text begins with a quote, which is escaped in the JSON. A depth check that took it for
    // the end of the string would count the brackets after it.
    const std::string text = "\"" + deep;  // only looks like it
    EXPECT_EQ(JsonHelper::DeserialiseObject<std::string>(JsonHelper::SerialiseObject(text)), text);
}

// Runs a game with the given language in a separate process, which is killed right after saving.
void PlayAndDie(const std::string& folder, const char* language, const std::function<void()>& play) {
    Harness::PlayAndDie([&] {
        // Has to come before setlocale, which takes the locale from these variables.
        setenv("LANG", language, 1);
        setenv("LC_ALL", language, 1);
        std::setlocale(LC_ALL, "");
        Engine::Surroundings given;
        given.headless = true;
        given.dataFolder = folder;
        // Never deleted, so its destructor cannot write anything out at the end.
        new Engine::Runtime(std::move(given));  // dies with the process
        play();
    });
}

TEST(Killed, TheNextGameReadsExactlyWhatWasStoredInAnyLanguage) {
    const Harness::TemporaryFolder folder;
    PlayAndDie(folder.Path(), "de_DE.UTF-8", [] {
        PreferenceStoreHelper::SetDouble("INITIAL", 1234.5678901234567);
        PreferenceStoreHelper::SetBoolean("Is", true);
        PreferenceStoreHelper::SetDictionary("I", std::map<std::string, double>{{"I", 0.1}});
        Engine::Current().GetStore().SetFloat("f", 0.1f);
    });
    PlayAndDie(folder.Path(), "tr_TR.UTF-8", [] {
        const bool isExact =
            PreferenceStoreHelper::GetDouble("INITIAL") == 1234.5678901234567 &&
            PreferenceStoreHelper::GetBoolean("Is") && Engine::Current().GetStore().GetFloat("f") == 0.1f &&
            PreferenceStoreHelper::GetDictionary<std::map<std::string, double>>("I").at("I") == 0.1;
        // A failed check in this process would not count in the test's own, so the result travels
        // through the store to the third game.
        PreferenceStoreHelper::SetBoolean("exact", isExact);
    });
    Engine::Surroundings given;
    given.headless = true;
    given.dataFolder = folder.Path();
    Engine::Runtime game(std::move(given));
    EXPECT_TRUE(PreferenceStoreHelper::GetBoolean("exact"));
}

}  // namespace
