/*
 * Plays the whole yard with altered copies of its JSON files, made by replacing pieces of their
 * text. Two fixtures change the content in ways that are allowed, and their yards must still earn
 * money. The other tests put in one mistake at a time and compare what the game tells about it:
 * some are found by a check before the yard opens, others are told while the yard can still be
 * played. The pieces are matched as text, so they have to be kept in step with the content files.
 */
#include "tests/yard/PlayedYard.h"
#include "yard/crafting/CraftingStation.h"
#include "yard/menus/GameMenuController.h"

#include <fmt/format.h>

using namespace Game;
using namespace std::chrono_literals;

namespace {

// Machines and workers without anything that only decorates them.
struct PlainYard : PlayedYard {
    // A removed piece takes its trailing comma along, so that the rest stays valid JSON. For the
    // workers, the references are replaced by counts of 0 for their idle motions.
    PlainYard()
        : PlayedYard(
              {.content = {
                   {"scenes/yard.json", TextWith("scenes/yard.json", {{R"("arrow": "#Arrow",)", ""}})},
                   {"machines/crane.json",
                    TextWith("machines/crane.json", {{R"("CablePivot": "#CablePivot", )", ""}})},
                   {"cars/car.json", TextWith("cars/car.json", {{R"("Animator": "#self", )", ""}})},
                   {"workers/extraction.json",
                    TextWith(
                        "workers/extraction.json",
                        {{R"("Wrench": "#Wrench", "AlertSpriteTweener": "#Alert", "UICallout": "#Callout")",
                          R"("IdleStandingMotions": 0, "IdleSittingMotions": 0)"}})},
                   {"workers/crafter.json",
                    TextWith("workers/crafter.json",
                             {{R"("UICallout": "#Callout")", R"("IdleStandingMotions": 0)"}})},
               }}) {}
};

// With one kind of car, a press that mixes its clips, and machines, people and buildings that only stand
// there.
struct UnusualYard : PlayedYard {
    UnusualYard()
        : PlayedYard({.content = {{"scenes/yard.json", Scene()}, {"animators/compactor.json", Press()}}}) {}

    // Puts the new objects in front of the yard's own. Each piece ends in a comma, because the
    // first original object follows directly after it.
    static std::string Scene() {
        std::string objects = R"({"objects": [)";
        for (const char* type : {"Forklift", "PickupTruck", "Compactor", "CraftWorker", "ForkliftWorker",
                                 "ExtractionWorker", "CraftingStation", "ExtractionStation"})
            objects += fmt::format(R"({{"components": [{{"type": "{}", "turnedOn": false}}]}}, )", type);
        // Unlike the bare components, the ruin is built from the workshop's template and has a
        // name and a place, so a test can tap it. This text does not pass through fmt, hence the
        // single braces.
        objects += R"({"name": "Ruin", "template": "stations/workshop", "position": [6, 0, 6],
            "components": [{"type": "CraftingStation", "turnedOn": false}]}, )";
        // The second replacement cuts every car after the first out of the list. Its text spans a
        // line break, so even the indentation has to match the file.
        return TextWith(
            "scenes/yard.json",
            {{R"({"objects": [)", objects},
             {R"(, "cars/saloon", "cars/pickup", "cars/van", "cars/estate", "cars/sports", "cars/taxi",
                  "cars/lorry")",
              ""}});
    }
    // Declares a number "Hard" behind the trigger and lets it mix the press's clip with itself, at
    // 0 and at 1. The movement stays the same for any value, but the animator has to play it, and
    // the calls in it, through a mix.
    static std::string Press() {
        const std::string clip = R"("animators/clips/compactor_crush")";
        return TextWith(
            "animators/compactor.json",
            {{R"("kind": "Trigger"})", R"("kind": "Trigger"}, {"name": "Hard", "kind": "Float"})"},
             {R"("clip": )" + clip, fmt::format(R"("mixBy": "Hard", "mix": [[{0}, 0], [{0}, 1]])", clip)}});
    }
};

}  // namespace

TEST_F(UnusualYard, WorksLikeAnyOther) {
    const Ref<Car> car = yard->carParkStation->GetNextCar();
    ASSERT_TRUE(car);
    // ScrapCar takes no argument and works on the selected car, so the selection has to come
    // first.
    manager->SelectCar(*car);
    manager->ScrapCar();
    EXPECT_TRUE(game.Until(1min, [&] { return manager->Currency() > 0.0; }));
}

TEST_F(UnusualYard, HasNoMenuForWhatOnlyStandsThere) {
    game.Tap("Ruin");
    game.Run(1s);
    EXPECT_FALSE(manager->GetGameMenuController()->MenuOpen());
}

TEST_F(PlainYard, WorksLikeAnyOther) {
    ASSERT_TRUE(WaitForCar());
    const double before = manager->Currency();
    // The two waits below follow the yard's order: raw material reaches the store, then money
    // comes in.
    Strip();
    EXPECT_TRUE(game.Until(3min, [&] { return yard->rawWarehouse->CountItems() > 0; }));
    EXPECT_TRUE(game.Until(3min, [&] { return manager->Currency() > before; }));

    manager->SetCurrency(1e6);
    yard->UnlockExtension();
    game.Run(5s);
    // Three units of rubber are what one tyre takes, so the workshop can make exactly one.
    Store(*yard->rawWarehouse, "item_rubber", 3);
    CraftingStation& workshop = *yard->craftingStations.front();
    workshop.AddItemToCraftQueue(workshop.UnlockedRecipeList().front());
    EXPECT_TRUE(game.Until(1min, [&] { return yard->partWarehouse->CountItems("item_tyre") == 1; }));
}

// Each of them would stop a part of the yard for good, some only after a purchase.
TEST(AuthorsMistakes, InTheYardAreToldBeforeItOpens) {
    // Each row replaces one piece of one file, and "told" is only a part of the expected message.
    // Without "#Home 3", for example, the three extraction workers have too few home points. The
    // metal extractor is spoiled once by its own RawMaterialType and once by its worker's item,
    // and both give the same message. A pickup truck that is turned off counts as a mistake here
    // because the DataManager refers to it, and the message names that field.
    const struct {
        const char *file, *right, *wrong;
        const char* told;
    } mistakes[] = {
        {"stations/extractor.json", R"(, "#Home 3")", "",
         "3 extractionWorkers need as many workerHomePoints"},
        {"stations/lot.json", R"("#Here", "#After"])", R"("#Here"])", "its path needs two points"},
        {"scenes/yard.json", R"("breakers": [)", R"("breakers": [null, )",
         "field breakers: has nothing at place 1"},
        {"scenes/yard.json", R"("storagePoints": ["#PartPoint"])", R"("storagePoints": [])",
         "both warehouses need storagePoints"},
        {"animators/clips/compactor_crush.json", R"("FinishMovingCube")", R"("SwapCube")",
         "no clip that calls FinishMovingCube"},
        {"animators/compactor.json", R"(, "atEnd": true)", "", "no clip that calls SwapCube"},
        {"machines/pickuptruck.json", R"("speed": 12)", R"("speed": 0)",
         "its speed and acceleration must be above 0"},
        {"scenes/yard.json", "Area_Breaker02", "Area_Breaker01",
         "two of its stations have the areaID Area_Breaker01"},
        {"cars/car.json", R"("Joint": "#self", )", "", "component Car, field Joint: is empty"},
        {"scenes/yard.json", R"("RawMaterialType": "Metal")", R"("RawMaterialType": "Rubber")",
         "Stations/Extractor_Metal, component ExtractionStation: its part, its RawMaterialType"},
        {"workers/metal.json", "items/item_metal", "items/item_rubber",
         "Stations/Extractor_Metal, component ExtractionStation: its part, its RawMaterialType"},
        {"machines/pickuptruck.json", R"("HookRB": "#Hook", )", R"("turnedOn": false, )",
         "component DataManager, field pickupTruck: PickupTruck is turned off and lacks its HookRB"},
        {"signs/ordersbutton.json", R"("button": "#self", )", "",
         "component OrdersHUD, field button: is empty"},
    };
    for (const auto& mistake : mistakes) {
        // A new game for each row, so that no mistake can hide behind the message of an earlier
        // one.
        Harness::TestGame game(
            {.content = {{mistake.file, TextWith(mistake.file, {{mistake.right, mistake.wrong}})}}});
        // Nothing is run before this: the check has to find the mistake from the content alone.
        const std::string told = game.Runtime().GetResources().Check();
        EXPECT_NE(told.find(mistake.told), std::string::npos) << mistake.file << " tells only: " << told;
    }
}

TEST(AuthorsMistakes, ARegistryThatIsTurnedOffIsToldWhateverItLacks) {
    const std::string right = R"({"type": "DataManager", )";
    // The first text turns the registry off where it stands. The second puts an empty one that is
    // turned off in front of the complete one, which stays on. The empty one lacks all its fields,
    // yet the first message has to be that it is turned off.
    for (const char* wrong : {R"({"type": "DataManager", "turnedOn": false, )",
                              R"({"type": "DataManager", "turnedOn": false}, {"type": "DataManager", )"}) {
        Harness::TestGame game(
            {.content = {{"scenes/yard.json", TextWith("scenes/yard.json", {{right, wrong}})}}});
        game.Run(10s);
        const std::vector<std::string> told = game.TakeFaults();
        ASSERT_FALSE(told.empty());
        EXPECT_NE(told.front().find("Registry, component DataManager: is turned off"), std::string::npos)
            << told.front();
    }
}

// They may be meant.
TEST(AuthorsMistakes, ThatLeaveAYardToPlayInAreOnlyTold) {
    // The last row closes the menu's selector right after its duration, so it loses its states.
    // They go to a second selector, bound to the banner, and only the first is told to have an
    // empty list.
    const struct {
        const char *file, *right, *wrong;
        const char* told;
    } mistakes[] = {
        {"scenes/yard.json", R"("#Extractor_Metal", )", "",
         ": no station of this yard extracts \"item_metal\""},
        {"scenes/uiscene_idle.json", R"("UiSelectorPopulatorSlide", "data": "panels/idle#menuStateSelector")",
         R"("UiSelectorPopulatorSlide")", "scenes/uiscene_idle: no UiSelectorPopulatorSlide"},
        {"scenes/uiscene_idle.json", R"("duration": 0.3,
      "stateList")",
         R"("duration": 0.3}, {"type": "UiSelectorPopulatorSlide", "data": "panels/idle#bannerSelector",
      "stateList")",
         "Panel/MainMenu, component UiSelectorPopulatorSlide, field stateList: is an empty list"},
    };
    for (const auto& mistake : mistakes) {
        Harness::TestGame game(
            {.content = {{mistake.file, TextWith(mistake.file, {{mistake.right, mistake.wrong}})}}});
        game.Run(10s);
        // The tap shows that the yard has opened in spite of the mistake.
        EXPECT_NO_THROW(game.Tap("CraneArea/Crane"));
        const std::vector<std::string> told = game.TakeFaults();
        // Exactly one message: neither a repetition nor a fault that follows from the first is
        // accepted. The test stops here otherwise, because front() needs an element.
        ASSERT_EQ(told.size(), 1u) << mistake.told;
        EXPECT_NE(told.front().find(mistake.told), std::string::npos) << told.front();
    }
}

// Only the cars stay away.
TEST(AuthorsMistakes, InACarDoNotCloseTheYard) {
    // The same mistake is in the table of the check above. Here the game is run with it, and the
    // crane must still be there to tap. Only the first message is compared, since the number of
    // messages is left open.
    Harness::TestGame game(
        {.content = {{"cars/car.json", TextWith("cars/car.json", {{R"("Joint": "#self", )", ""}})}}});
    game.Run(20s);
    EXPECT_NO_THROW(game.Tap("CraneArea/Crane"));
    const std::vector<std::string> told = game.TakeFaults();
    ASSERT_FALSE(told.empty());
    EXPECT_NE(told.front().find("field Joint: is empty"), std::string::npos) << told.front();
}
