#pragma once

#include "idle/balancing/IdleUpgrade.h"
#include "menus/stations/GameMenu.h"

namespace Game {

// The menu of a station of which there is one, and whose upgrades hold for the whole yard. They are bought as
// long as the button is held.
class YardUpgradeMenu : public GameMenu {
public:
    bool BuyPressed(UpgradeCell& cell, const Vector2& position) override;

protected:
    void SetUpCell(UpgradeCell& cell, IdleUpgrade upgrade);  // with the texts of the upgrade
    void UpdateCell(UpgradeCell& cell) const;
    void UpdatePrice(UpgradeCell& cell) const;
    virtual std::string LevelOf(IdleUpgrade upgrade) const;  // as the player counts it

private:
    FIELDS(GameMenu)
};

}  // namespace Game
