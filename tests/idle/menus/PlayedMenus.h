#pragma once

#include "engine/canvas/Label.h"
#include "idle/menus/panels/UiDataPanelIdleMainMenu.h"
#include "tests/idle/LargeGame.h"
#include "ui/model/panels/UiManager.h"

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

    // What the game shows in its menus.
    static Template::UiDataPanelIdleMainMenu& Data() {
        const auto panel = Engine::FindComponent<Corvane::UiManager>()->FindPanel("uiscene_idle");
        return *panel->GetPanelData<Template::UiDataPanelIdleMainMenu>();
    }
    // Names the rows of a page after their titles, so that the test can tap them.
    void NameRows(const std::string& list) {
        for (Engine::SceneObject* row : game.Find(list).Children()) {
            if (row->IsActive())
                row->SetName(row->Find("Title")->Get<Engine::Label>()->Text());
        }
    }

    Harness::EconomyGame game;
};
