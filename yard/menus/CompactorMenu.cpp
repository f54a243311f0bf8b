/*
 * Points the shared upgrade menu at the compactor and adds the product value of the current zone.
 * The area's texts are set once, since this menu has a single station; the value is read on each
 * update.
 */
#include "yard/menus/CompactorMenu.h"

#include "engine/canvas/Label.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/Station.h"

namespace Game {

void CompactorMenu::Setup(IdleGameManager& gameManager) {
    YardUpgradeMenu::Setup(gameManager);
    ShowArea(AreaId::Area_Compactor);
}

Transform* CompactorMenu::FocusedStation() const {
    return &GameManager().dataManager->compactorsStation->GetTransform();
}

void CompactorMenu::UpdateMenu() {
    YardUpgradeMenu::UpdateMenu();
    ProductLvlStatText->SetText(currencyPrefix + Number(GameManager().GetProductValue(GameManager().Zone())));
}

}  // namespace Game
