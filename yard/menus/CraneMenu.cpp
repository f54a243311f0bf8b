/*
 * Adapts the shared upgrade menu to the crane and shows its speed as a percentage. The total and
 * the upgrade cell's level are computed differently, which is why LevelOf is overridden.
 */
#include "yard/menus/CraneMenu.h"

#include "engine/canvas/Label.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/Station.h"

#include <fmt/format.h>

namespace Game {

void CraneMenu::Setup(IdleGameManager& gameManager) {
    YardUpgradeMenu::Setup(gameManager);
    ShowArea(AreaId::Area_Crane);
}

Transform* CraneMenu::FocusedStation() const {
    return GameManager().dataManager->craneStation->menuFocusPoint.Get();
}

void CraneMenu::UpdateMenu() {
    YardUpgradeMenu::UpdateMenu();
    // The qualified call bypasses the override below, whose extra one must not enter the total.
    ProductLvlStatText->SetText(fmt::format("+{}%", YardUpgradeMenu::LevelOf(IdleUpgrade::CraneRate)));
}

// The value shown for a level is the speed that it adds.
std::string CraneMenu::LevelOf(IdleUpgrade upgrade) const {
    // A stored level of 4 gives "5".
    const IdleGameManager& game = GameManager();
    return std::to_string(game.GetUpgradeLevel(upgrade, game.World(), game.Zone()) + 1);
}

}  // namespace Game
