/*
 * Links an added page to the game: OnInitialise takes the game manager from the UI manager's
 * initialiser, and Close hands the request to it, so the link must be set before Close is called.
 */
#include "yard/menus/IdleTemplateGenericMenu.h"

#include "idle/start/IdleTemplateInitialiser.h"
#include "ui/model/panels/UiManager.h"
#include "yard/game/IdleGameManager.h"

namespace Game {

IdleGameManager* IdleTemplateGenericMenu::GameManager() const {
    return m_gameManager.Get();
}

void IdleTemplateGenericMenu::SetGameManager(IdleGameManager* manager) {
    m_gameManager = manager;
}

void IdleTemplateGenericMenu::OnInitialise() {
    UiPrefabInstance::OnInitialise();
    const auto* initialiser = GetManager()->GetInitialiserAs<IdleTemplateInitialiser>();
    SetGameManager(dynamic_cast<IdleGameManager*>(initialiser->GetGameManager()));
}

void IdleTemplateGenericMenu::Close() {
    m_gameManager->CloseGenericMenu();
}

}  // namespace Game
