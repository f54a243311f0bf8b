/*
 * Fills the car park's upgrade menu with its texts and the current delivery and capacity levels.
 * The texts are set once in Setup, while the levels are read again on each UpdateMenu, after the
 * base class has done its part.
 */
#include "yard/menus/CarLotMenu.h"

#include "engine/canvas/Label.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/CarParkStation.h"

#include <fmt/format.h>

namespace Game {

void CarLotMenu::Setup(IdleGameManager& gameManager) {
    YardUpgradeMenu::Setup(gameManager);
    titleText->SetText(Localise("carlot_title", "stations"));
    descriptionText->SetText(Localise("carlot_description", "stations"));
}

Transform* CarLotMenu::FocusedStation() const {
    return &GameManager().dataManager->carParkStation->GetTransform();
}

void CarLotMenu::UpdateMenu() {
    YardUpgradeMenu::UpdateMenu();
    const IdleGameManager& game = GameManager();
    SpeedLvlStatText->SetText(
        game.GetUpgradeLevelDisplayName(IdleUpgrade::DeliveryRate, game.World(), game.Zone()));
    // The maximum is raised by one for display, so a highest level of 9 appears as 10 after the
    // slash.
    capacityLvlStatText->SetText(fmt::format("{}/{}", LevelOf(IdleUpgrade::CarParkCapacity),
                                             game.GetMaximumUpgradeLevel(IdleUpgrade::CarParkCapacity) + 1));
}

}  // namespace Game
