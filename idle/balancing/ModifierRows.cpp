/*
 * Ties the shared factors of worlds and zones to their columns, then adds what is particular to
 * each of the two. The base marks name no sheet, because the same factor columns belong to both
 * the Worlds and the Zones sheet. Each derived class names its sheet and marks only its own
 * fields.
 */
#include "idle/balancing/ModifierRows.h"

namespace Template {

void MetaDataStorageIdleModifier::marks(Marks& on) {
    on("unlockLevel").Column("Unlock Level");
    on("inputRateMultiplier").Column("Input Rate");
    on("inputRateCostMultiplier").Column("Input Rate Cost");
    on("inputCapacity1CostMultiplier").Column("Input Capacity 1 Cost");
    on("inputCapacity2CostMultiplier").Column("Input Capacity 2 Cost");
    on("productValueMultiplier").Column("Product Value");
    on("productCostMultiplier").Column("Product Cost");
    // Headings do not always follow the member names: this rate is under "Processing Speed".
    // Change a heading here only together with the sheet.
    on("processingRateMultiplier").Column("Processing Speed");
    on("processingCostMultiplier").Column("Processing Cost");
    // The heading says "Cap", while the input, output and delivery columns spell out "Capacity".
    on("processingCapacity1CostMultiplier").Column("Processing Cap 1 Cost");
    on("processingCapacity2CostMultiplier").Column("Processing Cap 2 Cost");
    on("outputRateMultiplier").Column("Output Rate");
    on("outputRateCostMultiplier").Column("Output Rate Cost");
    on("outputCapacity1CostMultiplier").Column("Output Capacity 1 Cost");
    on("outputCapacity2CostMultiplier").Column("Output Capacity 2 Cost");
    on("deliveryRateMultiplier").Column("Delivery Rate");
    on("deliveryRateCostMultiplier").Column("Delivery Rate Cost");
    on("deliveryCapacity1CostMultiplier").Column("Delivery Capacity 1 Cost");
    on("deliveryCapacity2CostMultiplier").Column("Delivery Capacity 2 Cost");
    on("storageCapacity1CostMultiplier").Column("Storage Capacity 1 Cost");
    on("storageCapacity2CostMultiplier").Column("Storage Capacity 2 Cost");
    on("storageCapacity3CostMultiplier").Column("Storage Capacity 3 Cost");
    on("extractionRate1Multiplier").Column("Extraction Rate 1");
    on("extractionRate1CostMultiplier").Column("Extraction Rate 1 Cost");
    on("extractionEfficiency1Multiplier").Column("Extraction Efficiency 1");
    on("ordersRateMultiplier").Column("Orders Rate");
    on("ordersRateCostMultiplier").Column("Orders Rate Cost");
    on("offersRateMultiplier").Column("Offers Rate");
    on("offersRateCostMultiplier").Column("Offers Rate Cost");
}

// Shows the world field, not the id, whose column is optional.
std::string MetaDataStorageIdleWorld::GetDisplayName(int, const DataStorageNodeList&) const {
    return world;
}

void MetaDataStorageIdleWorld::marks(Marks& on) {
    on.Sheet("Worlds");
    on("world").Column("World");
    on("id").Column("ID").Optional();
    // KeepCase is set on both currency texts, since they are written for display and a prefix such
    // as "kr" differs from "KR".
    on("currencyPrefix").Column("Currency Prefix").KeepCase();
    on("currencySuffix").Column("Currency Suffix").KeepCase().Optional();
    on("initialCurrency").Column("Initial Currency");
}

// Uses the index as it is, without adding one: index 0 becomes "Zone 0". Level-up rows do add one,
// so the two numberings differ.
std::string MetaDataStorageIdleZone::GetDisplayName(int index, const DataStorageNodeList&) const {
    return "Zone " + std::to_string(index);
}

void MetaDataStorageIdleZone::marks(Marks& on) {
    on.Sheet("Zones");
    // The only column that a zone adds to the shared factors.
    on("cost").Column("Cost");
}

}  // namespace Template
