#pragma once

#include "ui/widgets/templates/UiPrefabController.h"

namespace Game {

class IdleGameManager;

// The base of additional pages that a game adds to its main menu.
class IdleTemplateGenericMenu : public UiPrefabInstance {
public:
    IdleGameManager* GameManager() const;  // null until its template is displayed
    void SetGameManager(IdleGameManager* manager);
    void OnInitialise() override;
    void Close();

private:
    FIELDS(UiPrefabInstance)

    BackRef<IdleGameManager> m_gameManager;
};

}  // namespace Game
