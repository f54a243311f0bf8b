/*
 * Lets the resources check themselves and expects an empty report.
 */
#include "engine/content/Resources.h"
#include "tests/harness/TestGame.h"

#include <gtest/gtest.h>

TEST(Content, HasNoMistakes) {
    Harness::TestGame game;
    EXPECT_EQ(game.Runtime().GetResources().Check(), "");
}
