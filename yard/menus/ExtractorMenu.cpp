/*
 * Supplies the crew menu with the extraction stations from the data manager; indices must be below
 * StationCount.
 */
#include "yard/menus/ExtractorMenu.h"

#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/ExtractionStation.h"

namespace Game {

Station& ExtractorMenu::GetStation(int index) const {
    return *GameManager().dataManager->m_ExtractionStations[static_cast<std::size_t>(index)];
}

int ExtractorMenu::StationCount() const {
    return static_cast<int>(GameManager().dataManager->m_ExtractionStations.size());
}

}  // namespace Game
