/*
 * Tests a manager that answers queries across several loaded tables. The fixture registers the row
 * classes and writes three small tables with a prefab for each. The test loads them through the
 * manager, waits for the last one to finish, queries by row class and lastly has the manager shut
 * down. The sheet and column names in the marks have to match what the fixture writes.
 */
#include "data/tables/BaseDataManager.h"
#include "tests/data/DataGame.h"

using namespace Corvane;
using Engine::Ref;

namespace {

class Price : public MetaDataStorageNode {
public:
    double value = 0.0;
    std::string GetDisplayName(int, const DataStorageNodeList&) const override { return "Price"; }

private:
    FIELDS(MetaDataStorageNode, value)
    static void marks(Engine::Marks& on) {
        on.Sheet("Prices");
        on("value").Column("Value");
    }
};
class Rule : public ApplicationDataStorageNode {
public:
    std::string text;
    std::string GetDisplayName(int, const DataStorageNodeList&) const override { return text; }

private:
    FIELDS(ApplicationDataStorageNode, text)
    static void marks(Engine::Marks& on) {
        on.Sheet("Rules");
        on("text").Column("Text");
    }
};

class YardTables : public BaseDataManager {
public:
    // Does nothing and never calls the function it gets, so the tables here come only from
    // LoadMetaDataStorage and LoadApplicationDataStorage.
    void LoadRemoteData(std::function<void()>) override {}

private:
    FIELDS(BaseDataManager)
};

class DataManager : public DataGame {
protected:
    DataManager()
        : DataGame([](Engine::Classes& classes) {
              classes.Add<Price>("Game.Price");
              classes.Add<Rule>("Game.Rule");
              classes.Add<YardTables>("Game.YardTables");
          }) {
        WriteTable("spring", "Meta", "Prices", "Value\n5\n");
        WriteTable("empty", "Meta", "Prices", "Value\n");
        WriteTable("rules", "Application", "Rules", "Text\nNo smoking\nNo dogs\n");
    }
    // The kind is Meta or Application and goes into two class names. With spring and Meta,
    // sheets.txt begins with MetaDataStorageAsset, and the prefab spring has a MetaDataStorage
    // component that points to tables/spring.
    void WriteTable(const std::string& name, const std::string& kind, const std::string& sheet,
                    const std::string& rows) {
        Write("tables/" + name + "/sheets.txt", kind + "DataStorageAsset:\n" + sheet);
        Write("tables/" + name + "/" + sheet + ".csv", rows);
        Write(name + ".json", R"({"object": {"name": ")" + name + R"(", "components": [{"type": ")" + kind +
                                  R"(DataStorage", "asset": "tables/)" + name + R"("}]}})");
    }
};

TEST_F(DataManager, AnswersAcrossItsTables) {
    auto& manager = Acquire<YardTables>();
    // With no table loaded, a query is an error and not an empty list.
    EXPECT_THROW(manager.GetMetaDataStorage<Price>(), Engine::ArgumentError);
    manager.LoadMetaDataStorage(nullptr, "empty");
    manager.LoadMetaDataStorage(nullptr, "spring");
    const auto last = manager.LoadApplicationDataStorage(nullptr, "rules");
    StepUntil([&] { return last->Finalised(); });

    EXPECT_EQ(manager.GetMetaDataStorage<Price>().at(0)->value, 5.0) << "the first table has none";
    EXPECT_EQ(manager.GetApplicationDataStorage<Rule>().size(), 2u);
    EXPECT_THROW(manager.GetSingleApplicationDataStorage<Rule>(), Engine::InvalidOperation);
    EXPECT_THROW(manager.GetApplicationDataStorage<Price>(), Engine::ArgumentError);
    // One child for each loaded table.
    EXPECT_EQ(manager.GetSceneObject().Children().size(), 3u);

    const Ref<Price> price = manager.GetMetaDataStorage<Price>().at(0);
    Acquire<AssetManager>();  // the manager of the tables is not acquired, so it is shut down
    // Holding a Ref does not keep a row alive: the row goes with its table, and the Ref turns
    // false.
    EXPECT_FALSE(price);
}

}  // namespace
