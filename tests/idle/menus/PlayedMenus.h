#pragma once

#include "tests/idle/LargeGame.h"

// The menus of a game that uses every feature of the template, with helpers for the player's actions.
struct PlayedMenus : testing::Test {
    using MenuState = Template::MenuState;

    explicit PlayedMenus(const Harness::EconomyChoices& choices = {}) : game(Harness::LargeGame(), choices) {}

    bool WaitFor(MenuState state) {
        const bool isThere =
            game.Until(std::chrono::seconds(5), [&] { return game->CurrentMenuState() == state; });
        game.Run(1.0);  // until animations have finished
        return isThere;
    }
    void Press(const std::string& path) {
        game.Tap(path);
        game.Run(1.0);
    }
    // The player is away for this long, and finds the dialog with his earnings.
    void Return(Harness::Seconds after) {
        game.PauseFor(after.count());
        ASSERT_TRUE(WaitFor(MenuState::OfflineRewards1));
    }

    Harness::EconomyGame game;
};
