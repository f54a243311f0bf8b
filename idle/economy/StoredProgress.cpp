/*
 * Hands out the stored value for a world, upgrade, ornament or item. On the first request the
 * manager builds the key and the entry is put into a map; later requests find that same entry. The
 * number itself is not read here but by the StoredValue when it is asked for.
 */
#include "idle/economy/StoredProgress.h"

#include "idle/balancing/ProgressionRows.h"
#include "idle/economy/IdleTemplateGameManager.h"

namespace Template {
namespace {

// Most are read many times per frame, so their keys are built once.
template <class T, class Owner, class BuildKey>
StoredValue<T>& CachedIn(std::map<Owner, StoredValue<T>>& values, const Owner& owner, BuildKey buildKey) {
    // The returned reference stays valid while the map grows, because std::map does not move its
    // entries. buildKey runs only when the owner is missing, so a key that would come out
    // differently later is not picked up.
    auto found = values.find(owner);
    if (found == values.end())
        found = values.emplace(owner, StoredValue<T>(buildKey())).first;
    return found->second;
}

}  // namespace

StoredValue<double>& StoredProgress::Currency(int world) {
    return CachedIn(m_currencies, world, [&] { return m_manager.GetCurrencyKey(world); });
}

StoredValue<double>& StoredProgress::DeferredCurrency(int world) {
    return CachedIn(m_deferredCurrencies, world, [&] { return m_manager.GetDeferredCurrencyKey(world); });
}

StoredValue<double>& StoredProgress::BankCurrency(int world) {
    return CachedIn(m_bankCurrencies, world, [&] { return m_manager.GetBankCurrencyKey(world); });
}

StoredValue<int>& StoredProgress::UpgradeLevel(IdleUpgrade upgrade, int world, int zone) {
    return CachedIn(m_upgradeLevels, {upgrade, world, zone},
                    [&] { return m_manager.GetUpgradeLevelKey(upgrade, world, zone); });
}

StoredValue<int>& StoredProgress::OrnamentLevel(const std::string& id, int world) {
    return CachedIn(m_ornamentLevels, {id, world}, [&] { return m_manager.GetOrnamentLevelKey(id, world); });
}

StoredValue<int>& StoredProgress::HardCurrencyItemLevel(const MetaDataStorageIdleHardCurrencyItem& item) {
    return CachedIn(m_itemLevels, item.id, [&] { return m_manager.GetHardCurrencyItemLevelKey(item); });
}

}  // namespace Template
