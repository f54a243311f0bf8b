#pragma once

#include "ui/widgets/templates/UiPrefabController.h"

namespace Game {
class IdleGameManager;
}

namespace Game {

// The base of additional pages that a game adds to its main menu.
class IdleTemplateGenericMenu : public UiPrefabInstance {
public:
    Game::IdleGameManager* GameManager() const;  // null until its template is displayed
    void SetGameManager(Game::IdleGameManager* manager);
    void OnInitialise() override;
    void Close();

private:
    FIELDS(UiPrefabInstance)

    BackRef<Game::IdleGameManager> m_gameManager;
};

}  // namespace Game
