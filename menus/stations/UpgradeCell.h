#pragma once

#include "idle/balancing/IdleUpgrade.h"
#include "menus/stations/BuyCell.h"

namespace Game {

class GameMenu;

// Sells a level of an upgrade, or something else that its menu offers. The menu sets its texts.
class UpgradeCell : public BuyCell {
public:
    IdleUpgrade idleUpgrade = IdleUpgrade::Product;
    Ref<Label> titleText, desciptionText, levelText;

    void Setup(GameMenu& gameMenu, IdleUpgrade upgrade, bool holdToBuy);

private:
    FIELDS(BuyCell, titleText, desciptionText, levelText)
};

}  // namespace Game
