/*
 * Supplies the crew menu with the data manager's breakers; an index has to be at least 0 and below
 * StationCount.
 */
#include "yard/menus/BreakerMenu.h"

#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/BreakerStation.h"

namespace Game {

Station& BreakerMenu::GetStation(int index) const {
    return *GameManager().dataManager->breakers[static_cast<std::size_t>(index)];
}

int BreakerMenu::StationCount() const {
    return static_cast<int>(GameManager().dataManager->breakers.size());
}

}  // namespace Game
