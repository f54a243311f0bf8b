/*
 * Holds the balancing tables against the rules of BrokenRules in two ways. The first test expects
 * the tables as loaded to break none of them. The second one damages the tables in one way at a
 * time and expects the matching message among those returned, which shows that each listed rule is
 * really noticed and told in the right words. Both work on copies, so that no damage reaches the
 * loaded tables or the next case.
 */
#include "engine/content/Resources.h"
#include "engine/objects/Objects.h"
#include "idle/balancing/MetaDataStorageIdleGlobals.h"
#include "idle/balancing/ModifierRows.h"
#include "idle/balancing/OpportunityRows.h"
#include "idle/balancing/ProgressionRows.h"
#include "idle/balancing/YardRows.h"
#include "tests/content/BalanceRules.h"
#include "tests/harness/TestGame.h"

#include <gtest/gtest.h>

#include <algorithm>

using namespace Template;

namespace {

// A copy of the shipped tables that a test can modify.
struct Balancing : testing::Test {
    // Copies the loaded tables and then gives the copy its own clone of the asset. The cases add
    // and remove rows through the asset and write into fields of rows, and the clone keeps all of
    // that off the original, from which the next call copies again.
    Corvane::MetaDataStorage& Fresh() {
        const auto original = game.Runtime().GetResources().Load<Corvane::MetaDataStorage>("balancing");
        Corvane::MetaDataStorage& copy = Engine::Copy(*original);
        copy.SetAsset(original->GetAsset().Clone());
        return copy;
    }

    // Each test has its own game, but all copies made within one test come from this one.
    Harness::TestGame game;
};

// Gives a row to write to. The index counts from 0, and at() throws if the table is too short, so
// a case never writes past the end.
template <class Row>
Row& RowOf(Corvane::DataStorage& balancing, std::size_t index = 0) {
    return *balancing.GetDataStorage<Row>().at(index);
}

}  // namespace

// Every broken rule becomes a failure of its own, so one run lists them all.
TEST_F(Balancing, KeepsItsRules) {
    for (const std::string& broken : BrokenRules(Fresh()))
        ADD_FAILURE() << broken;
}

TEST_F(Balancing, ABrokenRuleIsToldWithItsRow) {
    struct Case {
        const char* told;
        std::function<void(Corvane::DataStorage&)> spoil;
    };
    // Indexes count from 0 and messages from 1, so index 8 of Storage 1 is told as row 9. A
    // message names the row where the rule is noticed, which can be another than the changed one:
    // switching off index 2 of Product, the third row, is told for row 4 behind it.
    const std::vector<Case> cases{
        {"Globals 1: a cycle must take time",
         [](auto& data) { RowOf<MetaDataStorageIdleGlobals>(data).cycleTime = 0.0f; }},
        {"Zones: must have exactly one row",
         [](auto& data) { data.GetAsset().Add(*Engine::CreateAsset<MetaDataStorageIdleZone>()); }},
        {"Worlds 1: Product Cost must not be negative",
         [](auto& data) { RowOf<MetaDataStorageIdleWorld>(data).productCostMultiplier = -1.0; }},
        {"Product 4: inactive rows must stand at the end",
         [](auto& data) { RowOf<MetaDataStorageIdleProduct>(data, 2).isActive = false; }},
        {"Crane Rate 3: prices must rise from level to level",
         [](auto& data) { RowOf<MetaDataStorageIdleCraneRate>(data, 2).cost = 12.0; }},
        {"Storage 1 9: a price must have at most three figures",
         [](auto& data) { RowOf<MetaDataStorageIdleStorage1>(data, 8).cost = 24010.0; }},
        {"Breaker Capacity 2: a price below 2000 must not be a multiple of 100",
         [](auto& data) { RowOf<MetaDataStorageIdleBreakerCapacity>(data, 1).cost = 700.0; }},
        {"Delivery Rate 10: the display name must be a time above 10s",
         [](auto& data) { RowOf<MetaDataStorageIdleDeliveryRate>(data, 9).displayName = "9s"; }},
        {"Car Lot Capacity 4: level, amount and display must count the lots",
         [](auto& data) { RowOf<MetaDataStorageIdleCarLotCapacity>(data, 3).amount = 5; }},
        {"Area_Workshop_Body: must have a row that sells it",
         [](auto& data) {
             // Moves the row of one area to another. The first area is then left without a row, so
             // the message can only name the area and not a row number.
             RowOf<MetaDataStorageIdleWorkshopModifiers>(data, 1).areaId =
                 Template::AreaId::Area_Workshop_Wheel;
         }},
        {"Storage 1: must be named in sheets.txt and have a row",
         [](auto& data) {
             // The type of data is deduced, so the compiler needs the word template to read the
             // angle brackets as a template call.
             const auto rows = data.template GetDataStorage<MetaDataStorageIdleStorage1>();
             // Walks a copy, so that removing rows cannot disturb the loop.
             for (const auto& row : std::vector(rows))
                 data.GetAsset().Remove(*row);
         }},
        {"Extractor Modifiers 2: a station that is sold must be active",
         [](auto& data) { RowOf<MetaDataStorageIdleExtractorModifiers>(data, 1).isActive = false; }},
        {"Breaker Capacity: must have a row for each crew of a breaker",
         [](auto& data) { data.GetAsset().Add(*Engine::CreateAsset<MetaDataStorageIdleBreakerCapacity>()); }},
        {"Area_Workshop_Body: must have a recipe",
         [](auto& data) {
             // All rows are changed, so no recipe is left for Area_Workshop_Body, however many it
             // had.
             for (const auto& row : data.template GetDataStorage<MetaDataStorageIdleWorkshopsController>())
                 row->workshop = Template::AreaId::Area_Workshop_Wheel;
         }},
        {"All Items 1: an item's template must have its name",
         [](auto& data) { RowOf<MetaDataStorageIdleItemData>(data).itemName = "item_wheel"; }},
        {"item_rubber: must have a row in All Items",
         [](auto& data) { data.GetAsset().Remove(RowOf<MetaDataStorageIdleItemData>(data)); }},
        {"Cars Controller 2: a car must hold two different raw materials",
         [](auto& data) {
             auto& car = RowOf<MetaDataStorageIdleCar>(data, 1);
             // Copying one component into the other makes them equal whatever material the row
             // holds.
             car.component2 = car.component1;
         }},
        {"item_glass: some recipe must take nothing else",
         [](auto& data) {
             // Gives the recipe a second component, so that it no longer takes item_glass alone.
             // The component and its amount are set together. No other recipe may take glass
             // alone, or the rule would still hold and the case would fail.
             auto& windscreen = RowOf<MetaDataStorageIdleWorkshopsController>(data, 4);
             windscreen.component2Prefab = windscreen.craftedItemPrefab;
             windscreen.c2Amount = 1;
         }},
        {"Workshops Controller 2: what is made must have a row in All Items",
         [](auto& data) {
             // The name is read from the recipe, so the case still fits when the product is
             // renamed. All item rows with this name are removed, as one that stayed behind would
             // satisfy the rule.
             const std::string made = RowOf<MetaDataStorageIdleWorkshopsController>(data, 1).craftedItem;
             const auto items = data.template GetDataStorage<MetaDataStorageIdleItemData>();
             for (const auto& row : std::vector(items)) {
                 if (row->itemName == made)
                     data.GetAsset().Remove(*row);
             }
         }},
        {"Orders Controller 3: the order levels must count up from 1",
         [](auto& data) { RowOf<MetaDataStorageIdleOrdersController>(data, 2).orderLevel = 2; }},
        {"Orders Controller 3: each level must ask for more orders than the one before",
         [](auto& data) { RowOf<MetaDataStorageIdleOrdersController>(data, 2).progress = 2; }},
        {"Orders Globals 1: two items of an order must fit into the first stores",
         [](auto& data) { RowOf<MetaDataStorageIdleOrdersGlobals>(data).maxT0InOrder = 11; }},
        {"Multiplier Opportunities 2: the links of the chain must count up by one",
         [](auto& data) { RowOf<MetaDataStorageIdleMultiplierOpportunity>(data, 1).id = 2; }},
        {"IAPs: must have no packs or three",
         [](auto& data) { data.GetAsset().Add(*Engine::CreateAsset<MetaDataStorageIdleIap>()); }},
    };
    for (const Case& one : cases) {
        // A fresh copy for each case keeps the damage from adding up.
        Corvane::MetaDataStorage& spoilt = Fresh();
        one.spoil(spoilt);
        const std::vector<std::string> broken = BrokenRules(spoilt);
        // One change can break several rules, so the message only has to be among those returned.
        // A miss prints them all, and the remaining cases still run.
        EXPECT_TRUE(std::ranges::count(broken, one.told))
            << one.told << "\n  instead of " << testing::PrintToString(broken);
    }
}
