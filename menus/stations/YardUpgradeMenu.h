#pragma once

#include "idle/balancing/IdleUpgrade.h"
#include "menus/stations/GameMenu.h"

namespace Game {

// A menu that sells upgrades for the whole yard. Holding the button buys repeatedly.
class YardUpgradeMenu : public GameMenu {
public:
    bool BuyPressed(UpgradeCell& cell, const Vector2& position) override;

protected:
    void SetUpCell(UpgradeCell& cell, IdleUpgrade upgrade);  // sets the texts of the upgrade
    void UpdateCell(UpgradeCell& cell) const;
    void UpdatePrice(UpgradeCell& cell) const;
    virtual std::string LevelOf(IdleUpgrade upgrade) const;  // as displayed

private:
    FIELDS(GameMenu)
};

}  // namespace Game
