/*
 * Adapts the crew menu to breakers by overriding its station list, station count and crew upgrade.
 */
#pragma once

#include "yard/menus/CrewMenu.h"

namespace Game {

class BreakerMenu : public CrewMenu {
protected:
    Station& GetStation(int index) const override;
    int StationCount() const override;
    IdleUpgrade CrewUpgrade() const override { return IdleUpgrade::BreakerCapacity; }

private:
    FIELDS(CrewMenu)
};

}  // namespace Game
