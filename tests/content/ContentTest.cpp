#include "engine/base/Text.h"
#include "engine/classes/Classes.h"
#include "engine/content/Resources.h"
#include "tests/harness/TestGame.h"

#include <gtest/gtest.h>

TEST(Content, HasNoMistakes) {
    Harness::TestGame game;
    const std::string mistakes = game.Runtime().GetResources().Check();
    for (const std::string_view line : Engine::Split(mistakes, '\n')) {
        // Balancing waits for the classes of its rows; from then on it counts.
        const bool isWaiting = (line.starts_with("tables/balancing:") &&
                                !game.Runtime().GetClasses().Find("MetaDataStorageIdleAsset")) ||
                               (line.starts_with("tables/segments:") &&
                                !game.Runtime().GetClasses().Find("MetaDataStorageTemplateAsset"));
        EXPECT_TRUE(line.empty() || isWaiting) << line;
    }
}
