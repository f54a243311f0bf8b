/*
 * Holds the single row of numbers shared by the economy, along with one value derived from them.
 * The members start with defaults and are tied to columns by marks. LevelUpValueMultiplier needs a
 * cycle time other than zero, so it is meaningful only once the row is filled.
 */
#pragma once

#include "idle/balancing/MetaDataStorageIdle.h"

namespace Template {

// Numbers used by the whole economy. Times are in seconds.
class MetaDataStorageIdleGlobals : public MetaDataStorageNodeIdle {
public:
    float cycleTime = 0.0f;
    float orderCycleTime = 0.0f;
    int minimumOfflineTime = 0;
    int maximumOfflineTime = 0;
    int maximumManagedOfflineTime = 0;
    double offlineAdvertMultiplier = 0.0;
    double offlineRewardMultiplier = 0.0;
    double offlineHardCurrencyMultiplier = 0.0;
    double offlineHardCurrencyCost = 0.0;
    double craftingUnlockLevel = 0.0;
    double levelUpAdvertMultiplier = 0.0;
    double levelUpHardCurrencyMultiplier = 0.0;
    double levelUpHardCurrencyCost = 0.0;
    // Starts at 3.0, while the other multipliers here start at zero.
    double bankCollectAdvertMultiplier = 3.0;
    int minimumOpportunityLockout = 0;
    int levelUpValueTime = 0;
    bool useWorldId = false;
    double initialHardCurrency = 0.0;
    double crossPromotionDuration = 60.0;

    // Gives the number of cycles that fit into the level-up time. With 600 seconds and a cycle of
    // 4 seconds the result is 150. The division is done in float and widened to double afterwards.
    // A cycle time of zero gives infinity, or NaN if the level-up time is zero too.
    double LevelUpValueMultiplier() const { return static_cast<float>(levelUpValueTime) / cycleTime; }

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageNodeIdle, cycleTime, orderCycleTime, minimumOfflineTime, maximumOfflineTime,
           maximumManagedOfflineTime, offlineAdvertMultiplier, offlineRewardMultiplier,
           offlineHardCurrencyMultiplier, offlineHardCurrencyCost, craftingUnlockLevel,
           levelUpAdvertMultiplier, levelUpHardCurrencyMultiplier, levelUpHardCurrencyCost,
           bankCollectAdvertMultiplier, minimumOpportunityLockout, levelUpValueTime, useWorldId,
           initialHardCurrency, crossPromotionDuration)
};

}  // namespace Template
