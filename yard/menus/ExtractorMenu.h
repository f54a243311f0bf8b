/*
 * Binds the crew menu to extraction stations, with extractor capacity as the upgrade for sale.
 */
#pragma once

#include "yard/menus/CrewMenu.h"

namespace Game {

class ExtractorMenu : public CrewMenu {
protected:
    Station& GetStation(int index) const override;
    int StationCount() const override;
    IdleUpgrade CrewUpgrade() const override { return IdleUpgrade::ExtractorCapacity; }

private:
    FIELDS(CrewMenu)
};

}  // namespace Game
