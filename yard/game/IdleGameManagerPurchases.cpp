/*
 * Spends the player's money on upgrades and on unlocking stations. Whether OwnLevelKey returns a
 * key decides the path of an upgrade: with a key, the level is read, priced and stored here for
 * that one station; without one, the template handles it for the yard. The level, cost and upgrade
 * methods all ask the same function, so they agree on the path. Purchases made here go through Pay
 * first and write to the store only if it succeeds.
 */
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"
#include "idle/balancing/YardRows.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/BreakerStation.h"
#include "yard/stations/ExtractionStation.h"

#include <fmt/format.h>

#include <algorithm>
#include <optional>

// Purchases for the yard. The balance may be spent completely.
namespace Game {

namespace {

// Breakers and extractors have individual levels, stored under the names of their areas. All other levels
// apply to the whole yard and are managed by the template.
std::optional<std::string> OwnLevelKey(const Station& station, IdleUpgrade upgrade) {
    // Upgrade and station type must both match. A breaker asked about ExtractorCapacity gets no
    // key and so the level of the yard.
    if (upgrade == IdleUpgrade::BreakerCapacity && dynamic_cast<const BreakerStation*>(&station))
        return fmt::format("BreakerCapacity_{}", NameOf(station.areaID));
    if (upgrade == IdleUpgrade::ExtractorCapacity && dynamic_cast<const ExtractionStation*>(&station))
        return fmt::format("ExtractorCapacity_{}", NameOf(station.areaID));
    return std::nullopt;
}

// Built from the number of the area, not its name, so renumbering the areas would assign stored
// purchases to other stations.
std::string UnlockedKey(AreaId area) {
    return fmt::format("UnlockedStations_{}", static_cast<int>(area));
}

}  // namespace

// A refusal leaves the balance untouched: 100 pays a price of 100, but not one of 101.
bool IdleGameManager::Pay(double price) {
    if (price > Currency())
        return false;
    SetCurrency(Currency() - price);
    return true;
}

int IdleGameManager::GetStationUpgradeLevel(const Station& station, IdleUpgrade upgrade) const {
    const auto key = OwnLevelKey(station, upgrade);
    // A missing or lower stored level counts as 1, so the first purchase stores 2.
    return key ? std::max(Current().GetStore().GetInt(*key, 1), 1)
               : GetUpgradeLevel(upgrade, World(), Zone());
}

double IdleGameManager::GetStationUpgradeCost(const Station& station, IdleUpgrade upgrade) const {
    const int level = GetStationUpgradeLevel(station, upgrade);
    if (level >= GetMaximumUpgradeLevel(upgrade))
        return 0.0;
    return GetUpgradeCost(upgrade, World(), Zone(), OwnLevelKey(station, upgrade) ? level : -1);
}

void IdleGameManager::Upgrade(Station& station, IdleUpgrade upgrade) {
    const auto key = OwnLevelKey(station, upgrade);
    if (!key) {
        Upgrade(upgrade);
        return;
    }
    const double price = GetStationUpgradeCost(station, upgrade);
    // A cost of 0 means that the highest level is reached. It has to be refused before Pay, which
    // would accept it.
    if (price == 0.0 || !Pay(price))
        return;
    Current().GetStore().SetInt(*key, GetStationUpgradeLevel(station, upgrade) + 1);
    if (auto* extractor = dynamic_cast<ExtractionStation*>(&station))
        extractor->UnlockNextWorker();
}

void IdleGameManager::Upgrade(IdleUpgrade upgrade) {
    if (CanUpgrade(upgrade, World(), Zone()))
        IdleTemplateGameManager::Upgrade(upgrade, World(), Zone());
}

double IdleGameManager::GetStationUnlockCost(AreaId areaID) const {
    // Generic, because the three tables have different row types that share only the areaId. Gives
    // null if no row fits.
    const auto find = [&](const auto& rows) {
        const auto found = std::ranges::find_if(rows, [&](const auto& row) { return row->areaId == areaID; });
        return found == rows.end() ? nullptr : found->Get();
    };
    if (const auto* breaker = find(BreakerModifiers()))
        return breaker->breakerUnlockCost;
    if (const auto* workshop = find(WorkshopModifiers()))
        return workshop->unlockCost;
    if (const auto* extractor = find(ExtractorModifiers()))
        return extractor->extractorUnlockCost;
    return 0.0;
}

void IdleGameManager::UnlockStation(Station& station) {
    // Locked() is tested first, so an open station is not paid for twice.
    if (!station.Locked() || !Pay(GetStationUnlockCost(station.areaID)))
        return;
    Current().GetStore().SetInt(UnlockedKey(station.areaID), 1);
    station.Unlock();
    dataManager->UpdateExtension();
}

bool IdleGameManager::IsBought(AreaId area) const {
    return Current().GetStore().GetInt(UnlockedKey(area)) != 0;
}

}  // namespace Game
