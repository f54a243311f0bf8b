/*
 * Manages the zones of the current world: their cost and level, whether they are unlocked or were
 * ever selected, and buying and selecting them. The two flags are stored per world, so the same
 * zone number can be open in one world and closed in another. Zone 0 counts as unlocked and
 * activated without a stored flag.
 */
#include "data/storage/PreferenceStoreHelper.h"
#include "idle/balancing/ModifierRows.h"
#include "idle/economy/IdleTemplateGameManager.h"

#include <fmt/format.h>

#include <utility>

namespace Template {

int IdleTemplateGameManager::ZoneCount() const {
    return static_cast<int>(ZoneList().size());
}

const MetaDataStorageIdleZone& IdleTemplateGameManager::GetZone(int zone) const {
    if (zone < 0 || zone >= ZoneCount())
        throw OutOfRange(fmt::format("There is no zone {}", zone));
    return *ZoneList()[static_cast<std::size_t>(zone)];
}

double IdleTemplateGameManager::GetZoneUnlockCost(int zone) const {
    return GetZone(zone).cost;
}

int IdleTemplateGameManager::GetZoneUnlockLevel(int zone) const {
    return GetZone(zone).unlockLevel;
}

bool IdleTemplateGameManager::GetZoneUnlocked(int zone) const {
    return zone == 0 || PreferenceStoreHelper::GetBoolean(GetZoneUnlockedKey(zone, World()));
}

bool IdleTemplateGameManager::GetZoneActivated(int zone) const {
    return zone == 0 || PreferenceStoreHelper::GetBoolean(GetZoneActivatedKey(zone, World()));
}

int IdleTemplateGameManager::UnusedZoneCount() const {
    int count = 0;
    // Starts at 1, since zone 0 cannot be unused.
    for (int zone = 1; zone < ZoneCount(); ++zone)
        count += GetZoneUnlocked(zone) && !GetZoneActivated(zone);
    return count;
}

// Zones open in order: zone 3 needs zone 2, unless ignoreOrder is set. The player's level is
// required whatever the flags say. An already unlocked zone is not ruled out here.
bool IdleTemplateGameManager::CanUnlockZone(int zone, bool ignoreCost, bool ignoreOrder) const {
    return zone != 0 && Level() >= GetZoneUnlockLevel(zone) &&
           (ignoreCost || Currency() >= GetZoneUnlockCost(zone)) &&
           (ignoreOrder || GetZoneUnlocked(zone - 1));
}

// Checks only that the zone is still locked and can be paid for, and throws before anything is
// stored. Level and order are the business of CanUnlockZone, so ask that first where they matter.
void IdleTemplateGameManager::UnlockZone(int zone) {
    if (GetZoneUnlocked(zone))
        throw InvalidOperation(fmt::format("Zone {} is already unlocked", zone));
    const double price = GetZoneUnlockCost(zone);
    RequireCurrency(fmt::format("unlock zone: {}", zone), price);
    PreferenceStoreHelper::SetBoolean(GetZoneUnlockedKey(zone, World()), true);
    SetCurrency(Currency() - price);
    LogCurrencySink("ZoneUnlocked", std::to_string(zone), price);
    ShowInterstitial(AdvertServedReason::Upgrade);
    ZoneHasUnlocked(zone);
}

// A locked zone is ignored without an error or event. Selecting the current zone again does raise
// the event, with the same old and new number.
void IdleTemplateGameManager::SelectZone(int zone) {
    if (!GetZoneUnlocked(zone))
        return;
    const int old = std::exchange(m_zone, zone);
    PreferenceStoreHelper::SetBoolean(GetZoneActivatedKey(zone, World()), true);
    ZoneHasChanged(old, zone);
}

}  // namespace Template
