#include "idle/balancing/ProgressionRows.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "monetisation/analytics/TemplateAnalyticsManager.h"

#include <fmt/format.h>

#include <algorithm>

namespace Template {

void IdleTemplateGameManager::SetupOrnaments() {
    for (const Ref<MetaDataStorageIdleOrnament>& row : Rows<MetaDataStorageIdleOrnament>()) {
        Ornament ornament{row, StoredValue<int>(GetOrnamentLevelKey(row->id, row->world))};
        const auto [entry, isNew] = m_ornaments.emplace(OrnamentTuple{row->id, row->world}, ornament);
        if (!isNew)
            throw ContentError(fmt::format("Ornaments: {} appears twice in world {}", row->id, row->world));
        m_ornamentsOf[{row->modify, row->world}].push_back(&entry->second);
    }
}

std::vector<IdleTemplateGameManager::OrnamentTuple> IdleTemplateGameManager::OrnamentList() const {
    std::vector<OrnamentTuple> list;
    for (const Ref<MetaDataStorageIdleOrnament>& row : Rows<MetaDataStorageIdleOrnament>())
        list.push_back({row->id, row->world});
    return list;
}

IdleTemplateGameManager::Ornament& IdleTemplateGameManager::OrnamentOf(const std::string& id,
                                                                       int world) const {
    const auto found = m_ornaments.find({id, world});
    if (found == m_ornaments.end())
        throw KeyNotFound(fmt::format("World {} has no ornament {}", world, id));
    return found->second;
}

const MetaDataStorageIdleOrnament& IdleTemplateGameManager::GetOrnament(const std::string& id,
                                                                        int world) const {
    return *OrnamentOf(id, world).row;
}

int IdleTemplateGameManager::Ornament::Level() const {
    const int last = static_cast<int>(row->upgradeList.size()) - 1;
    return std::min(std::max(level.Get(0), 0), last);
}

int IdleTemplateGameManager::GetOrnamentLevel(const std::string& id, int world) const {
    return OrnamentOf(id, world).Level();
}

int IdleTemplateGameManager::GetMaximumOrnamentUpgradeLevel(const std::string& id, int world) const {
    return static_cast<int>(GetOrnament(id, world).upgradeList.size()) - 1;
}

double IdleTemplateGameManager::GetOrnamentUpgradeCost(const std::string& id, int world) const {
    const Ornament& ornament = OrnamentOf(id, world);
    return ornament.row->upgradeList.at(static_cast<std::size_t>(ornament.Level())).cost;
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
    const auto found = m_ornamentsOf.find({upgrade, world});
    double multiplier = 1.0;
    if (found != m_ornamentsOf.end()) {
        for (const Ornament* ornament : found->second)
            multiplier *=
                ornament->row->upgradeList.at(static_cast<std::size_t>(ornament->Level())).modifyMultiplier;
    }
    return multiplier;
}

void IdleTemplateGameManager::UpgradeOrnament(const std::string& id, int world) {
    const double price = GetOrnamentUpgradeCost(id, world);
    const int level = GetOrnamentLevel(id, world) + 1;
    if (level > GetMaximumOrnamentUpgradeLevel(id, world))
        throw OutOfRange(fmt::format("The ornament {} has no further level", id));
    RequireCurrency(fmt::format("upgrade ornament: {}", id), price);
    OrnamentOf(id, world).level.Set(level);
    SetCurrency(Currency() - price);
    LogCurrencySink("Ornament", id, price);
    GetAnalyticsManager()->LogIdleUpgrade("Ornament", id, level, price);
    ShowInterstitial(AdvertServedReason::Ornament);
    OrnamentLevelHasChanged({id, world}, level);
}

}  // namespace Template
