/*
 * Loads a sprite for each name in two enumerations, so a new station or upgrade without an icon
 * fails here.
 */
#include "engine/base/Text.h"
#include "engine/content/Resources.h"
#include "engine/drawing/Sprite.h"
#include "idle/balancing/IdleUpgrade.h"
#include "idle/items/AreaId.h"
#include "tests/harness/TestGame.h"

#include <gtest/gtest.h>

TEST(Icons, EveryStationAndUpgradeHasOne) {
    Harness::TestGame game;
    // File names are in lower case: Area_CarLot is looked for at icons/area_carlot.
    const auto expectIcon = [&](std::string_view prefix, std::string_view name) {
        const std::string path = "icons/" + std::string(prefix) + Engine::LowerAscii(name);
        EXPECT_TRUE(game.Runtime().GetResources().Load<Engine::Sprite>(path)) << path;
    };
    for (const auto& [name, _] : Engine::NamesOf<Template::AreaId>().Entries())
        expectIcon("", name);
    for (const auto& [name, _] : Engine::NamesOf<Template::IdleUpgrade>().Entries())
        expectIcon("upgrade_", name);
}
