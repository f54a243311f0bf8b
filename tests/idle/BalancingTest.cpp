/*
 * Checks that the game's balancing tables survive loading. Both tests start a game with its own
 * content and load the "balancing" storage: one compares the number of rows per sheet with the CSV
 * files, the other checks the values of a single recipe.
 */
#include "data/tables/Sheet.h"
#include "engine/content/Resources.h"
#include "idle/balancing/MetaDataStorageIdle.h"
#include "idle/balancing/YardRows.h"
#include "idle/items/RawMaterialObject.h"
#include "tests/harness/Places.h"
#include "tests/harness/TestGame.h"

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>

TEST(Balancing, EveryRowOfEverySheetArrives) {
    Harness::TestGame game;
    const auto balancing = game.Runtime().GetResources().Load<Corvane::DataStorage>("balancing");
    std::map<std::string, std::size_t> arrived;
    // Rows are counted under the sheet that their class is marked with, which must equal the
    // file's name without its ending.
    for (const auto& row : balancing->GetAsset().DataStorage())
        ++arrived[row->GetClass().GetMarks().sheet];
    for (const auto& entry :
         std::filesystem::directory_iterator(Harness::SourceFolder() / "content/tables/balancing")) {
        if (entry.path().extension() != ".csv")
            continue;
        std::ifstream stream(entry.path());
        const std::string text(std::istreambuf_iterator<char>(stream), {});
        const std::string name = entry.path().stem();
        // A sheet that no row arrived from counts as 0 here, so a file that has rows but no class
        // to read them fails.
        EXPECT_EQ(arrived[name], Corvane::Sheet::Read(name, text).rows.size()) << name;
    }
}

TEST(Balancing, ARecipeHasItsValues) {
    Harness::TestGame game;
    const auto balancing = game.Runtime().GetResources().Load<Corvane::DataStorage>("balancing");
    const auto recipes = balancing->GetDataStorage<Template::MetaDataStorageIdleWorkshopsController>();
    // Stops the test if the number differs, because index 8 below needs nine recipes.
    ASSERT_EQ(recipes.size(), 9u);
    Template::MetaDataStorageIdleWorkshopsController& engine = *recipes[8];
    EXPECT_EQ(engine.craftedItem, "item_engine");
    EXPECT_EQ(engine.workshop, Template::AreaId::Area_Workshop_Mechanics);
    EXPECT_EQ(engine.baseCraftingTime, 90);
    EXPECT_EQ(engine.unlockCost, 220'000.0);
    EXPECT_FALSE(engine.isDefaultUnlock);
    ASSERT_EQ(engine.GetIngrediants().size(), 3u);
    const Template::CraftingIngredient& metal = engine.GetIngrediants().front();
    EXPECT_EQ(metal.qty, 6);
    // The cast to a reference throws if the ingredient is not a raw material, which also fails the
    // test.
    EXPECT_EQ(dynamic_cast<Template::RawMaterialObject&>(*metal.item).materialType,
              Template::MaterialType::Metal);
}
