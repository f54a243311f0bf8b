/*
 * Answers what an upgrade's level is, what the next one costs and whether it can be paid, and
 * carries out the purchase. Levels come from the stored progress and are limited by the upgrade
 * table, whose costs are scaled by world, zone and game multipliers. The purchase works out the
 * price, checks the balance, stores the level, takes the money and then notifies.
 */
#include "data/texts/LocalisationHelper.h"
#include "data/texts/TemplateDataManager.h"
#include "engine/base/Text.h"
#include "engine/classes/Value.h"
#include "idle/balancing/UpgradeTable.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/economy/StoredProgress.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"

#include <fmt/format.h>

#include <algorithm>

namespace Template {

int IdleTemplateGameManager::GetUpgradeLevel(IdleUpgrade upgrade, int world, int zone) const {
    return std::min(std::max(m_progress->UpgradeLevel(upgrade, world, zone).Get(0), 0),
                    GetMaximumUpgradeLevel(upgrade));
}

// Crews are numbered from 1 across all stations, so their last level is one beyond the table.
int IdleTemplateGameManager::GetMaximumUpgradeLevel(IdleUpgrade upgrade) const {
    // With 10 rows the last level is 9, but 10 for the two crew upgrades.
    const bool isCrew = upgrade == IdleUpgrade::BreakerCapacity || upgrade == IdleUpgrade::ExtractorCapacity;
    return m_upgrades->CountLevels(upgrade) - (isCrew ? 0 : 1);
}

double IdleTemplateGameManager::GetUpgradeCost(IdleUpgrade upgrade, int world, int zone, int level) const {
    // -1 stands for the next level: at level 3 the cost of level 4 is returned. A base cost of 100
    // with multipliers 2, 1.5 and 1 gives 300.
    if (level == -1)
        level = GetUpgradeLevel(upgrade, world, zone) + 1;
    return m_upgrades->Get(upgrade, level).cost * GetWorldCostMuliplier(upgrade, world) *
           GetZoneCostMuliplier(upgrade, zone) * GetGameCostMuliplier(upgrade, world, zone);
}

bool IdleTemplateGameManager::CanUpgrade(IdleUpgrade upgrade, int world, int zone) const {
    // The row is looked up first, so that no cost is asked for when there is no next level.
    return m_upgrades->Find(upgrade, GetUpgradeLevel(upgrade, world, zone) + 1) &&
           GetUpgradeCost(upgrade, world, zone) <= Currency();
}

bool IdleTemplateGameManager::CanUpgrade(const std::vector<IdleUpgrade>& upgrades, int world,
                                         int zone) const {
    return std::ranges::any_of(upgrades,
                               [&](IdleUpgrade upgrade) { return CanUpgrade(upgrade, world, zone); });
}

// Each upgrade is compared with the whole balance, not with what the others would leave: with 100
// in hand, two upgrades at 80 count as 2.
int IdleTemplateGameManager::GetUpgradeCount(const std::vector<IdleUpgrade>& upgrades, int world,
                                             int zone) const {
    return static_cast<int>(std::ranges::count_if(
        upgrades, [&](IdleUpgrade upgrade) { return CanUpgrade(upgrade, world, zone); }));
}

double IdleTemplateGameManager::GetUpgradeLevelDisplay(IdleUpgrade upgrade, int world, int zone) const {
    return m_upgrades->Get(upgrade, GetUpgradeLevel(upgrade, world, zone)).display;
}

std::string IdleTemplateGameManager::GetUpgradeLevelDisplayName(IdleUpgrade upgrade, int world,
                                                                int zone) const {
    const UpgradeTable::Level* row = m_upgrades->Find(upgrade, GetUpgradeLevel(upgrade, world, zone));
    return row ? row->displayName : "";
}

bool IdleTemplateGameManager::GetUpgradeSubtitle(IdleUpgrade upgrade, std::string& subtitle) const {
    const std::string key =
        LocalisationHelper::FormatLocalisationKey("idle", "level_prefix_" + LowerAscii(NameOf(upgrade)));
    // A text equal to its key counts as missing. The subtitle then holds the bare key, so show it
    // only if the result is true.
    subtitle = GetDataManager()->ConvertLocalisationText(key);
    return subtitle != key;
}

void IdleTemplateGameManager::Upgrade(IdleUpgrade upgrade, int world, int zone) {
    const std::string name = NameOf(upgrade);
    // The price must be taken before the new level is stored, since it is that of the next level
    // and would otherwise be one level too high. RequireCurrency throws before anything has
    // changed.
    const double price = GetUpgradeCost(upgrade, world, zone);
    RequireCurrency(fmt::format("upgrade: {}", name), price);
    const int level = GetUpgradeLevel(upgrade, world, zone) + 1;
    m_progress->UpgradeLevel(upgrade, world, zone).Set(level);
    SetCurrency(Currency() - price);
    LogCurrencySink("Upgrade", name, price);
    GetAnalyticsManager()->LogIdleUpgrade("Upgrade", name, level, price);
    ShowInterstitial(AdvertServedReason::Upgrade);
    // Raised last, so that listeners see the new level and the reduced balance.
    UpgradeHasChangedLevel(upgrade, level, zone);
}

// Throws if the price is above the balance; an exact match is enough.
void IdleTemplateGameManager::RequireCurrency(const std::string& purchase, double price) const {
    if (price > Currency()) {
        throw InvalidOperation(fmt::format("Insufficient currency to {}: have: {}: require: {}", purchase,
                                           Value(Currency()).Text(), Value(price).Text()));
    }
}

}  // namespace Template
