#include "engine/classes/CountOf.h"
#include "engine/content/Resources.h"
#include "idle/balancing/IdleUpgrade.h"
#include "tests/harness/TestGame.h"
#include "yard/items/AreaId.h"
#include "yard/items/MaterialType.h"

#include <gtest/gtest.h>

TEST(Content, HasNoMistakes) {
    Harness::TestGame game;
    EXPECT_EQ(game.Runtime().GetResources().Check(), "");
}

// A value that is missing in its list of names would be stored as a number.
TEST(Content, CanNameEachUpgradeMaterialAndArea) {
    const auto nameless = []<class E>(E) {
        return Engine::CountOf<E>() - Engine::NamesOf<E>().Entries().size();
    };
    EXPECT_EQ(nameless(Template::IdleUpgrade{}), 0u);
    EXPECT_EQ(nameless(Game::MaterialType{}), 0u);
    EXPECT_EQ(nameless(Game::AreaId{}), 0u);
}
