/*
 * Ties the economy-wide numbers to the columns of one sheet and gives their row a fixed name. The
 * names in quotes are the member names from the header, so a renamed member must be renamed here
 * too. Columns marked Optional belong to members with a usable default in the header.
 */
#include "idle/balancing/MetaDataStorageIdleGlobals.h"

namespace Template {

// Index and node list are ignored, since the sheet has a single row.
std::string MetaDataStorageIdleGlobals::GetDisplayName(int, const DataStorageNodeList&) const {
    return "Globals";
}

void MetaDataStorageIdleGlobals::marks(Marks& on) {
    // SingleRow fits the class: these values exist once, not per level or world.
    on.Sheet("Globals").SingleRow();
    on("cycleTime").Column("Cycle Time");
    on("orderCycleTime").Column("Order Cycle Time");
    on("minimumOfflineTime").Column("Minimum Offline Time");
    on("maximumOfflineTime").Column("Maximum Offline Time");
    on("maximumManagedOfflineTime").Column("Maximum Managed Offline Time");
    on("offlineAdvertMultiplier").Column("Offline Advert Multiplier");
    on("offlineRewardMultiplier").Column("Offline Reward Multiplier");
    on("offlineHardCurrencyMultiplier").Column("Offline Hard Currency Multiplier").Optional();
    on("offlineHardCurrencyCost").Column("Offline Hard Currency Cost").Optional();
    on("craftingUnlockLevel").Column("Crafting Unlock Level");
    on("levelUpAdvertMultiplier").Column("Level Up Advert Multiplier");
    on("levelUpHardCurrencyMultiplier").Column("Level Up Hard Currency Multiplier").Optional();
    on("levelUpHardCurrencyCost").Column("Level Up Hard Currency Cost").Optional();
    // The header's default for this optional column is 3.0, not zero.
    on("bankCollectAdvertMultiplier").Column("Bank Collect Advert Multiplier").Optional();
    on("minimumOpportunityLockout").Column("Minimum Opportunity Lockout");
    on("levelUpValueTime").Column("Level Up Value Time");
    on("useWorldId").Column("Use World ID").Optional();
    on("initialHardCurrency").Column("Initial Hard Currency").Optional();
    on("crossPromotionDuration").Column("Cross Promotion Duration");
}

}  // namespace Template
