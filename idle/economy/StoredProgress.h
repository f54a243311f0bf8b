/*
 * Declares the cache of stored progress that the game manager owns and reads through. Values of
 * which there are many are reached by methods that create them on demand, while those that exist
 * once per game are plain members with fixed keys. Each StoredValue caches its number, so other
 * code that writes the same key directly would go unnoticed here.
 */
#pragma once

#include "idle/balancing/IdleUpgrade.h"
#include "idle/economy/StoredValue.h"

#include <map>
#include <string>
#include <tuple>
#include <utility>

namespace Template {

class IdleTemplateGameManager;
class MetaDataStorageIdleHardCurrencyItem;

// The balances and levels that the player has reached, under the keys of his game's manager.
class StoredProgress {
public:
    // Only the reference is kept and no key is built yet. The manager must outlive this object.
    explicit StoredProgress(const IdleTemplateGameManager& manager) : m_manager(manager) {}

    StoredValue<double>& Currency(int world);
    StoredValue<double>& DeferredCurrency(int world);
    StoredValue<double>& BankCurrency(int world);
    StoredValue<double> hardCurrency{"IdleGameManager_HardCurrency"};

    StoredValue<int>& UpgradeLevel(IdleUpgrade upgrade, int world, int zone);
    StoredValue<int>& OrnamentLevel(const std::string& id, int world);
    StoredValue<int>& HardCurrencyItemLevel(const MetaDataStorageIdleHardCurrencyItem& item);

    StoredValue<int> world{"IdleGameManager_World"};
    StoredValue<int> level{"IdleGameManager_Level"};
    StoredValue<int> xp{"IdleGameManager_XP"};

private:
    const IdleTemplateGameManager& m_manager;
    std::map<int, StoredValue<double>> m_currencies, m_deferredCurrencies, m_bankCurrencies;
    // Ordered as upgrade, world, zone; world and zone are both int, so a swap would go unnoticed.
    std::map<std::tuple<IdleUpgrade, int, int>, StoredValue<int>> m_upgradeLevels;
    std::map<std::pair<std::string, int>, StoredValue<int>> m_ornamentLevels;
    std::map<std::string, StoredValue<int>> m_itemLevels;
};

}  // namespace Template
