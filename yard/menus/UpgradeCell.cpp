#include "yard/menus/UpgradeCell.h"

#include "yard/menus/GameMenu.h"

namespace Game {

void UpgradeCell::Setup(GameMenu& gameMenu, bool holdToBuy) {
    SetUpButton(holdToBuy,
                [this, &gameMenu](const Vector2& position) { gameMenu.BuyPressed(*this, position); });
}

}  // namespace Game
