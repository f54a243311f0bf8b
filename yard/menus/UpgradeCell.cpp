/*
 * Passes each press to the menu together with the cell itself, so that a menu can tell its cells
 * apart; the menu is captured by reference and must outlive the callback.
 */
#include "yard/menus/UpgradeCell.h"

#include "yard/menus/GameMenu.h"

namespace Game {

void UpgradeCell::Setup(GameMenu& gameMenu, bool holdToBuy) {
    SetUpButton(holdToBuy,
                [this, &gameMenu](const Vector2& position) { gameMenu.BuyPressed(*this, position); });
}

void UpgradeCell::Describe(std::string title, std::string description) {
    Show(titleText, std::move(title));
    Show(desciptionText, std::move(description));
}

}  // namespace Game
