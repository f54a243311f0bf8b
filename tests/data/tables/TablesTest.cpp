/*
 * Tests how a sheets.txt and one CSV file per sheet become typed rows. The row classes at the top
 * carry marks that tie them to sheets and columns; the fixture registers them, writes the files
 * and loads the table as a resource. The tests then query rows by class, compare the messages for
 * faulty sheets and change a copy. Two tests do without the fixture and check Sheet::Read alone.
 * The fixture's tables all lie in tables/yard, so the files have to be written before the load.
 */
#include "data/tables/MetaDataStorage.h"
#include "data/tables/Sheet.h"
#include "engine/objects/Objects.h"
#include "tests/data/DataGame.h"

using namespace Corvane;
using Engine::Ref;

namespace {

enum class Upgrade { None, CraneRate, Product };
ENUMERATION(Upgrade, None, CraneRate, Product)

class Row : public MetaDataStorageNode {
public:
    std::string GetDisplayName(int index, const DataStorageNodeList&) const override {
        return GetClass().Name() + " " + std::to_string(index);
    }

private:
    FIELDS(MetaDataStorageNode)
};

class Level : public Row {  // has no sheet of its own, only its derived classes do
public:
    // Starts at -1, so that a cell with 0 can be told from one that was not read.
    double cost = -1.0;
    std::string displayName = "none";
    bool isActive = false;

private:
    FIELDS(Row, cost, displayName, isActive)
    static void marks(Engine::Marks& on) {
        on("cost").Column("Cost");
        // KeepCase leaves Slow as written; without it a text is lowered, as the id of an ornament
        // shows.
        on("displayName").Column("Display Name").Optional().KeepCase();
        on("isActive").Column("IsActiveLevel").Optional();
    }
};
class CraneLevel : public Level {
public:
    float multiplier = 0.0f;

private:
    FIELDS(Level, multiplier)
    static void marks(Engine::Marks& on) {
        on.Sheet("Crane Rate");
        on("multiplier").Column("Multiplier");
    }
};
class LotLevel : public Level {
public:
    int amount = 0;

private:
    FIELDS(Level, amount)
    static void marks(Engine::Marks& on) {
        on.Sheet("Car Lot");
        on("amount").Column("Amount");
    }
};

class Globals : public Row {
public:
    int cycleTime = 0;

private:
    FIELDS(Row, cycleTime)
    static void marks(Engine::Marks& on) {
        on.Sheet("Globals").SingleRow();
        on("cycleTime").Column("Cycle Time");
    }
};

class Ornament : public Row {
public:
    struct Step {
        double cost = 0.0;
        RECORD(cost)
        static void marks(Engine::Marks& on) {
            // The braces are filled from the ornament's own row, and both conditions must hold.
            // Gnome in world 0 takes the steps costing 5 and 8 but not the 6 of world 1. The name
            // is matched without regard to case, so flag belongs to Flag.
            on.SheetRows("Ornament Steps", "where [>Ornament<] = '{ID}' and [>World<] = {World}");
            on("cost").Column("Cost");
        }
    };
    struct Message {
        std::string id, text;
        RECORD(id, text)
        static void marks(Engine::Marks& on) {
            // Starts at this column and goes on to Message 2, with one entry for each column, even
            // where the cell is empty.
            on.ColumnRange("Message 1");
            on("id").ColumnName();
            on("text").ColumnValue().KeepCase();
        }
    };

    std::string id;
    int world = 0;
    Upgrade modify = Upgrade::None;
    // Has no column: it tells whether Modify held a name of the enum. The cell cranerate does;
    // Somebody does not, and that is no error.
    bool modifyHasValue = false;
    Engine::Colour banner;
    Ref<Globals> settings;
    std::vector<Step> steps;
    std::vector<Message> messages;

private:
    FIELDS(Row, id, world, modify, modifyHasValue, banner, settings, steps, messages)
    static void marks(Engine::Marks& on) {
        on.Sheet("Ornaments");
        // The cell Gnome becomes ornaments_gnome. Uniqueness ignores case too, so Gnome and gnome
        // clash.
        on("id").UniqueColumn("ID").Prefix("{Sheet}_");
        on("world").Column("World");
        on("modify").Column("Modify");
        on("banner").Column("Banner");
        // The cell Other leads to tables/other.json, and an empty cell leaves the Ref empty.
        on("settings").Column("Settings").Prefix("tables/").Optional();
    }
};

class Tables : public DataGame {
protected:
    Tables()
        : DataGame([](Engine::Classes& classes) {
              classes.Add<Row>("Game.Row");
              classes.Add<Level>("Game.Level");
              classes.Add<CraneLevel>("Game.CraneLevel");
              classes.Add<LotLevel>("Game.LotLevel");
              classes.Add<Globals>("Game.Globals");
              classes.Add<Ornament>("Game.Ornament");
          }) {}

    // The first line names the class of the table's asset, and the sheets follow, one on each
    // line.
    void WriteTable(const std::string& sheets) {
        // With the byte-order mark that some programs write.
        Write("tables/yard/sheets.txt", "\uFEFFMetaDataStorageAsset:\n" + sheets);
    }
    void WriteSheet(const std::string& name, const std::string& text) {
        Write("tables/yard/" + name + ".csv", text);
    }

    MetaDataStorage& Load() {
        auto& storage = Engine::CreateObject("Yard").Add<MetaDataStorage>();
        // The files lie in tables/yard but are asked for as Tables/Yard, so the search has to
        // ignore case.
        storage.SetAsset(game->GetResources().Load<DataStorageAsset>("Tables/Yard"));
        return storage;
    }
    // Gives the message of a failed load, or nothing when the load succeeds. Errors of other types
    // pass through and fail the test.
    std::string Mistakes() {
        try {
            game->GetResources().Load<DataStorageAsset>("tables/yard");
        } catch (const Engine::ContentError& error) {
            return error.what();
        }
        return "";
    }
};

TEST_F(Tables, AQueryForABaseClassFindsTheRowsSheetBySheet) {
    // The rows of a query come in this order: two from Crane Rate, then one from Car Lot.
    WriteTable("# the order counts\nCrane Rate\nGlobals\nCar Lot\n");
    // The quoted remark and the row that is nothing but a comma are both skipped, which leaves one
    // row.
    WriteSheet("Car Lot", "\"# What a \"\"lot\"\" costs\",\nCost,Amount\n5,1\n,\n");  // from a spreadsheet
    WriteSheet("Globals", "Cycle Time\n900\n");
    WriteSheet("Crane Rate",
               "# a remark\nMultiplier,Cost,Display Name,IsActiveLevel\n0.5,0,Slow,TRUE\n\n1.5,20,,false\n");
    MetaDataStorage& yard = Load();

    const auto levels = yard.GetDataStorage<Level>();
    ASSERT_EQ(levels.size(), 3u);
    EXPECT_EQ(levels[0]->cost, 0.0);
    EXPECT_EQ(levels[0]->displayName, "Slow");
    EXPECT_TRUE(levels[0]->isActive);
    EXPECT_EQ(levels[1]->cost, 20.0);
    EXPECT_EQ(levels[2]->cost, 5.0);
    EXPECT_EQ(levels[2]->displayName, "none") << "an optional column that the sheet lacks";
    EXPECT_EQ(levels[2]->StorageIdentifier(), "LotLevel");
    EXPECT_EQ(yard.GetSingleDataStorage<Globals>()->cycleTime, 900);

    EXPECT_EQ(yard.GetAsset().GetSpecificDataStorage<CraneLevel>().size(), 2u);
    // Counts only rows of exactly the named class, so Level has none here, whereas GetDataStorage
    // above finds the three rows of its derived classes.
    EXPECT_TRUE(yard.GetAsset().GetSpecificDataStorage<Level>().empty());
    EXPECT_THROW(yard.GetAsset().GetDataStorageList<Level>(), Engine::InvalidCast);
    EXPECT_TRUE(yard.GetDataStorage<Ornament>().empty());
    try {
        yard.GetSingleDataStorage<CraneLevel>();
        FAIL();
    } catch (const Engine::InvalidOperation& error) {
        EXPECT_STREQ(error.what(), "There must be exactly 1: CraneLevel data entry (currently 2)");
    }
}

TEST_F(Tables, RowsTakeListsFromOtherSheetsAndFromTheirColumns) {
    WriteTable("Ornaments\nGlobals");
    Write("tables/other.json", R"({"type": "Globals", "cycleTime": 7})");
    WriteSheet("Globals", "Cycle Time\n900\n");
    // The Gnome row spans two lines of the file: a quoted cell may hold a line break, and a
    // doubled quote inside it stands for one.
    WriteSheet("Ornaments",
               "Banner,ID,World,Modify,Settings,Message 1,Message 2\n"
               "#D64541,Gnome,0,cranerate,Other,\"Hello, \"\"you\"\"\n there\",\n"
               "\"[1, 0, 0]\",Flag,1,Somebody,,,Bye\n");
    WriteSheet("Ornament Steps", "World,Ornament,Cost\n0,Gnome,5\n1,Gnome,6\n1,flag,7\n0,Gnome,8\n");
    const auto ornaments = Load().GetDataStorage<Ornament>();

    const Ornament& gnome = *ornaments.at(0);
    EXPECT_EQ(gnome.id, "ornaments_gnome");
    EXPECT_EQ(gnome.modify, Upgrade::CraneRate);
    EXPECT_TRUE(gnome.modifyHasValue);
    EXPECT_NEAR(gnome.banner.r, 0xD6 / 255.0f, 1e-6f);
    EXPECT_EQ(gnome.settings->cycleTime, 7);
    ASSERT_EQ(gnome.steps.size(), 2u);
    EXPECT_EQ(gnome.steps[1].cost, 8.0);
    ASSERT_EQ(gnome.messages.size(), 2u);
    EXPECT_EQ(gnome.messages[0].id, "message 1");
    EXPECT_EQ(gnome.messages[0].text, "Hello, \"you\"\n there");
    EXPECT_EQ(gnome.messages[1].text, "");

    const Ornament& flag = *ornaments.at(1);
    EXPECT_FALSE(flag.modifyHasValue);
    EXPECT_FALSE(flag.settings);
    EXPECT_EQ(flag.banner.r, 1.0f);
    ASSERT_EQ(flag.steps.size(), 1u);
    EXPECT_EQ(flag.steps[0].cost, 7.0);
}

TEST(SheetTest, ARemarkIsNoNameAndAFailedFormulaNoText) {
    // A # alone, or before another #, a dash or white space, starts a remark, also in quotes or
    // with trailing commas. It is skipped above the headings, below them, and at the end without a
    // line break.
    for (const std::string remark :
         {"#", "##", "#---,", "#\t Prices", "# a, \"b\" c", "\"#\",", "\"# \"\"a\"\"\","}) {
        const Sheet sheet = Sheet::Read("Texts", remark + "\nID,Text\n" + remark + "\r\na,b\n" + remark);
        EXPECT_TRUE(sheet.ColumnOf("Text")) << remark;
        EXPECT_EQ(sheet.rows.size(), 1u) << remark;
    }
    // None of these is a remark or a failed formula: a letter or digit follows the # directly,
    // without forming an error's name, and Err: has one or four digits where the failing Err:502
    // has three.
    for (const std::string text : {"#FF8800", "#1 Dad", "#Überholt", "#1!", "Err:5", "Err:5023"}) {
        EXPECT_EQ(Sheet::Read("Texts", "ID,Text\n" + text + ",a\n").rows.size(), 1u) << text;
        EXPECT_EQ(Sheet::Read("Texts", "ID,Text\na," + text + "\n").rows.size(), 1u) << text;
    }
    EXPECT_NO_THROW(Sheet::Read("Texts", "ID,Text\na,#!\n"));
    for (const std::string error : {"#REF!", "#N/A", "#NAME?", "#¡VALOR!", "Err:502"})
        EXPECT_THROW(Sheet::Read("Texts", "ID,Text\na," + error + "\n"), Engine::ContentError) << error;
}

// Spreadsheets save them.
TEST(SheetTest, EmptyRowsAndColumnsMeanNothing) {
    const Sheet sheet = Sheet::Read("Prices", ",,,\nCost,Amount,,\n1,,,\n,,,\n3,4,,\n,,,\n");
    EXPECT_EQ(sheet.headings.cells, (std::vector<std::string>{"Cost", "Amount"}));
    ASSERT_EQ(sheet.rows.size(), 2u);
    EXPECT_EQ(sheet.rows[0].cells, (std::vector<std::string>{"1", ""}));
    EXPECT_EQ(sheet.rows[1].cells, (std::vector<std::string>{"3", "4"}));
    EXPECT_EQ(sheet.rows[1].line, 5);
    // The 3 stands below an empty heading. Dropping it with the column would lose data, so it is
    // an error.
    EXPECT_THROW(Sheet::Read("Prices", "Cost,Amount,,\n1,2,,3\n"), Engine::ContentError);
}

TEST_F(Tables, MistakesNameFileLineAndColumn) {
    struct Case {
        const char* sheet;
        const char* text;
        const char* mistake;
    };
    const Case cases[] = {
        {"Crane Rate", "Csot,Multiplier\n1,1\n",
         "Crane Rate.csv, line 1: there is no column \"Cost\" (did you mean \"Csot\"?)"},
        {"Crane Rate", "Cost,Multiplier,Colour\n1,1,red\n",
         "Crane Rate.csv, line 1: nothing reads a column \"Colour\""},
        {"Crane Rate", "Cost,Multiplier\n1,1\n1,\n",
         "Crane Rate.csv, line 3, column \"Multiplier\": is empty"},
        {"Car Lot", "Cost,Amount\n# remark\n1,two\n",
         "Car Lot.csv, line 3, column \"Amount\": expected a whole number, not \"two\""},
        {"Car Lot", "Cost,Amount\n1,1.5\n",
         "Car Lot.csv, line 2, column \"Amount\": expected a whole number, not 1.5"},
        {"Car Lot", "Cost,Amount\n1,2,3\n", "Car Lot.csv: line 2: 3 cells below 2 headings in line 1"},
        {"Car Lot", "#Prices\n\nCost,Amount\n", "Car Lot.csv: line 3: 2 cells below 1 headings in line 1"},
        {"Car Lot", "Cost,Amount,Cost\n1,2,3\n", "Car Lot.csv: line 1: two columns are headed \"Cost\""},
        {"Car Lot", "Cost,Amount\n1,\"2\n", "Car Lot.csv: line 2: a quote has no end"},
        {"Car Lot", "Cost,Amount\n1,1\n#REF!,2\n",
         "Car Lot.csv: line 3, column \"Cost\": \"#REF!\" is a formula that failed"},
        {"Globals", "Cycle Time\n900\n800\n", "Globals.csv, line 3: this sheet has exactly one row, not 2"},
        {"Globals", "Cycle Time\n", "Globals.csv, line 1: this sheet has exactly one row, not 0"},
        {"Roofs", "Colour\nred\n", "Roofs.csv, line 1: no class of the table's rows reads this sheet"},
        {"Ornaments",
         "ID,World,Modify,Banner,Message 1\nGnome,0,Product,#000000,\ngnome,1,Product,#000000,\n",
         "Ornaments.csv, line 3, column \"ID\": \"gnome\" appears twice"},
    };
    // Ornaments read their steps from this sheet, so it has to exist for the last case; without
    // rows it gives no steps.
    WriteSheet("Ornament Steps", "World,Ornament,Cost\n");
    for (const Case& one : cases) {
        WriteTable(one.sheet);
        WriteSheet(one.sheet, one.text);
        // Each pass loads the same table again, so a failed load must leave nothing behind that
        // would answer for the next.
        EXPECT_NE(Mistakes().find(one.mistake), std::string::npos) << Mistakes();
    }
    WriteTable("Nowhere");
    EXPECT_EQ(Mistakes(), "tables/yard: Nowhere.csv: cannot be read");
    WriteTable("Globals\nGlobals");
    EXPECT_NE(Mistakes().find("sheets.txt: \"Globals\" appears twice"), std::string::npos);
    // Written without WriteTable, which would put the class line in front.
    Write("tables/yard/sheets.txt", "Car Lot\n");
    EXPECT_NE(Mistakes().find("sheets.txt: it begins with the table's class"), std::string::npos);
}

TEST_F(Tables, ACopyHasRowsOfItsOwnAndGoesAlone) {
    WriteTable("Globals");
    WriteSheet("Globals", "Cycle Time\n900\n");
    MetaDataStorage& shipped = Load();
    MetaDataStorage& session = Load();
    // From here on session has rows of its own, and the change to 1 below must not reach shipped.
    session.SetAsset(shipped.GetAsset().Clone());
    const auto row = session.GetSingleDataStorage<Globals>();
    EXPECT_EQ(row->GetAsset(), &session.GetAsset());
    row->cycleTime = 1;
    EXPECT_EQ(shipped.GetSingleDataStorage<Globals>()->cycleTime, 900);

    session.Unload();
    // A second Unload must do no harm.
    session.Unload();
    Step();
    EXPECT_FALSE(row);
    EXPECT_THROW(session.GetDataStorage<Globals>(), Engine::InvalidOperation);
    EXPECT_EQ(shipped.GetSingleDataStorage<Globals>()->cycleTime, 900);
    shipped.Unload();
    EXPECT_EQ(Load().GetSingleDataStorage<Globals>()->cycleTime, 900) << "read anew";
}

}  // namespace
