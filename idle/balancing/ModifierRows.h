/*
 * Defines the factors for rates, values and costs, and the world and zone rows that carry them.
 * Both rows inherit the full set, so code that needs only the factors can take either one through
 * the base class. Each factor starts at 1.0, which leaves a product unchanged. The derived classes
 * add their own identity, currency or price.
 */
#pragma once

#include "idle/balancing/MetaDataStorageIdle.h"

#include <string>

namespace Template {

// The factors that a world or zone applies to rates, values and costs.
class MetaDataStorageIdleModifier : public MetaDataStorageNodeIdle {
public:
    // The one inherited number that is not a factor, hence its default of zero.
    int unlockLevel = 0;
    // A factor scales the base number: a rate of 40 stays 40 with 1.0 and becomes 20 with 0.5.
    // Zero would wipe the number out, so a new factor should also start at 1.0.
    double inputRateMultiplier = 1.0;
    // Rate and cost have separate factors, so a world can speed up the input without changing the
    // price of its upgrades.
    double inputRateCostMultiplier = 1.0;
    double inputCapacity1CostMultiplier = 1.0;
    double inputCapacity2CostMultiplier = 1.0;
    double productValueMultiplier = 1.0;
    double productCostMultiplier = 1.0;
    double processingRateMultiplier = 1.0;
    double processingCostMultiplier = 1.0;
    double processingCapacity1CostMultiplier = 1.0;
    double processingCapacity2CostMultiplier = 1.0;
    double outputRateMultiplier = 1.0;
    double outputRateCostMultiplier = 1.0;
    double outputCapacity1CostMultiplier = 1.0;
    double outputCapacity2CostMultiplier = 1.0;
    double deliveryRateMultiplier = 1.0;
    double deliveryRateCostMultiplier = 1.0;
    double deliveryCapacity1CostMultiplier = 1.0;
    double deliveryCapacity2CostMultiplier = 1.0;
    double storageCapacity1CostMultiplier = 1.0;
    double storageCapacity2CostMultiplier = 1.0;
    double storageCapacity3CostMultiplier = 1.0;
    double extractionRate1Multiplier = 1.0;
    double extractionRate1CostMultiplier = 1.0;
    double extractionEfficiency1Multiplier = 1.0;
    double ordersRateMultiplier = 1.0;
    double ordersRateCostMultiplier = 1.0;
    double offersRateMultiplier = 1.0;
    double offersRateCostMultiplier = 1.0;
    double breakerCapacityCostMultiplier = 1.0;
    double extractorCapacityCostMultiplier = 1.0;
    double workshopQueueCapacityCostMultiplier = 1.0;

    static void marks(Marks& on);

private:
    // The base class comes first, followed by the fields. A new factor needs a member, an entry
    // here and, if a sheet supplies it, a column in marks.
    FIELDS(MetaDataStorageNodeIdle, unlockLevel, inputRateMultiplier, inputRateCostMultiplier,
           inputCapacity1CostMultiplier, inputCapacity2CostMultiplier, productValueMultiplier,
           productCostMultiplier, processingRateMultiplier, processingCostMultiplier,
           processingCapacity1CostMultiplier, processingCapacity2CostMultiplier, outputRateMultiplier,
           outputRateCostMultiplier, outputCapacity1CostMultiplier, outputCapacity2CostMultiplier,
           deliveryRateMultiplier, deliveryRateCostMultiplier, deliveryCapacity1CostMultiplier,
           deliveryCapacity2CostMultiplier, storageCapacity1CostMultiplier, storageCapacity2CostMultiplier,
           storageCapacity3CostMultiplier, extractionRate1Multiplier, extractionRate1CostMultiplier,
           extractionEfficiency1Multiplier, ordersRateMultiplier, ordersRateCostMultiplier,
           offersRateMultiplier, offersRateCostMultiplier, breakerCapacityCostMultiplier,
           extractorCapacityCostMultiplier, workshopQueueCapacityCostMultiplier)
};

// One world, with its own currency signs and starting money on top of the factors.
class MetaDataStorageIdleWorld : public MetaDataStorageIdleModifier {
public:
    std::string world;
    // Stays empty by default, and its column is optional, so check it before using it as a key.
    std::string id;
    // The default applies to the prefix only; the suffix starts empty.
    std::string currencyPrefix = "$";
    std::string currencySuffix;
    double initialCurrency = 0.0;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageIdleModifier, world, id, currencyPrefix, currencySuffix, initialCurrency)
};

// One zone. It has no name or id of its own, so its display name is made from its index.
class MetaDataStorageIdleZone : public MetaDataStorageIdleModifier {
public:
    double cost = 0.0;

    std::string GetDisplayName(int index, const DataStorageNodeList& nodeList) const override;
    static void marks(Marks& on);

private:
    FIELDS(MetaDataStorageIdleModifier, cost)
};

}  // namespace Template
