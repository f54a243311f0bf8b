/*
 * Manages the ornaments, whose levels are bought with soft currency and multiply the effect of an
 * upgrade. An ornament is identified by its id together with its world, and its row holds one
 * entry per level with a cost and a multiplier. The stored level is limited to that list on every
 * read, so the other methods can use it as an index.
 */
#include "idle/balancing/ProgressionRows.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/economy/StoredProgress.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"

#include <fmt/format.h>

#include <algorithm>

namespace Template {

std::vector<IdleTemplateGameManager::OrnamentTuple> IdleTemplateGameManager::OrnamentList() const {
    std::vector<OrnamentTuple> list;
    for (const Ref<MetaDataStorageIdleOrnament>& row : Rows<MetaDataStorageIdleOrnament>())
        list.push_back({row->id, row->world});
    return list;
}

// The same id may occur in several worlds, so both parts must match. An unknown pair throws, and
// among duplicates the first row wins.
const MetaDataStorageIdleOrnament& IdleTemplateGameManager::GetOrnament(const std::string& id,
                                                                        int world) const {
    for (const Ref<MetaDataStorageIdleOrnament>& row : Rows<MetaDataStorageIdleOrnament>()) {
        if (row->id == id && row->world == world)
            return *row;
    }
    throw KeyNotFound(fmt::format("World {} has no ornament {}", world, id));
}

int IdleTemplateGameManager::GetOrnamentLevel(const std::string& id, int world) const {
    const int last = GetMaximumOrnamentUpgradeLevel(id, world);
    // Keeps a stored level valid if the list has become shorter: a stored 5 with four entries is
    // read as 3.
    return std::min(std::max(m_progress->OrnamentLevel(id, world).Get(0), 0), last);
}

int IdleTemplateGameManager::GetMaximumOrnamentUpgradeLevel(const std::string& id, int world) const {
    // Levels start at 0, so four entries give a highest level of 3.
    return static_cast<int>(GetOrnament(id, world).upgradeList.size()) - 1;
}

double IdleTemplateGameManager::GetOrnamentUpgradeCost(const std::string& id, int world) const {
    const auto level = static_cast<std::size_t>(GetOrnamentLevel(id, world));
    // The entry of the current level holds the price of leaving it. At the highest level this
    // still returns a number, so callers compare the levels too.
    return GetOrnament(id, world).upgradeList.at(level).cost;
}

int IdleTemplateGameManager::GetOrnamentUnlockLevel(const std::string& id, int world) const {
    return GetOrnament(id, world).unlockLevel;
}

bool IdleTemplateGameManager::GetOrnamentUnlocked(const std::string& id, int world) const {
    return Level() >= GetOrnamentUnlockLevel(id, world);
}

bool IdleTemplateGameManager::CanUpgradeOrnament(const std::string& id, int world) const {
    return GetOrnamentLevel(id, world) < GetMaximumOrnamentUpgradeLevel(id, world) &&
           GetOrnamentUpgradeCost(id, world) <= Currency();
}

double IdleTemplateGameManager::GetOrnamentMultiplier(IdleUpgrade upgrade, int world) const {
    // Ornaments for the same upgrade multiply each other: 1.5 and 2.0 give 3.0. Without a matching
    // row the result stays at the neutral 1.0.
    double multiplier = 1.0;
    for (const Ref<MetaDataStorageIdleOrnament>& row : Rows<MetaDataStorageIdleOrnament>()) {
        if (row->modify != upgrade || row->world != world)
            continue;
        const auto level = static_cast<std::size_t>(GetOrnamentLevel(row->id, world));
        multiplier *= row->upgradeList.at(level).modifyMultiplier;
    }
    return multiplier;
}

void IdleTemplateGameManager::UpgradeOrnament(const std::string& id, int world) {
    // The price has to be read before the new level is stored, because afterwards the same call
    // would return the cost of the following step.
    const double price = GetOrnamentUpgradeCost(id, world);
    const int level = GetOrnamentLevel(id, world) + 1;
    if (level > GetMaximumOrnamentUpgradeLevel(id, world))
        throw OutOfRange(fmt::format("The ornament {} has no further level", id));
    // Both checks stand before the first write, so a refused upgrade leaves level and balance as
    // they were.
    RequireCurrency(fmt::format("upgrade ornament: {}", id), price);
    m_progress->OrnamentLevel(id, world).Set(level);
    SetCurrency(Currency() - price);
    LogCurrencySink("Ornament", id, price);
    GetAnalyticsManager()->LogIdleUpgrade("Ornament", id, level, price);
    ShowInterstitial(AdvertServedReason::Ornament);
    // Raised last, when listeners can already read the new level and the reduced balance.
    OrnamentLevelHasChanged({id, world}, level);
}

}  // namespace Template
