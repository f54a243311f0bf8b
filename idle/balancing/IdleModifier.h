/*
 * Names the costs and values that a hard-currency item can change, and repeats the names in a
 * macro.
 */
#pragma once

#include "engine/classes/Enumeration.h"

namespace Template {

// What a hard-currency item can boost, besides upgrades.
enum class IdleModifier {
    // This is the zero value, so the modifier getters of the hard-currency item write it when they
    // return false.
    InputRateCost,
    InputCapacity1Cost,
    InputCapacity2Cost,
    ProductValue,
    ProductCost,
    ProcessingRateCost,
    ProcessingCapacity1Cost,
    ProcessingCapacity2Cost,
    OutputRateCost,
    OutputCapacity1Cost,
    OutputCapacity2Cost,
    DeliveryRateCost,
    DeliveryCapacity1Cost,
    DeliveryCapacity2Cost,
    StorageCapacity1CostMultiplier,
    StorageCapacity2CostMultiplier,
    StorageCapacity3CostMultiplier,
    ExtractionRate1CostMultiplier,
    ExtractorModifiersCostMultiplier,
};
// Keep this list in step with the enumerators above. No name here is also an IdleUpgrade name, so
// one table cell cannot name both.
ENUMERATION(IdleModifier, InputRateCost, InputCapacity1Cost, InputCapacity2Cost, ProductValue, ProductCost,
            ProcessingRateCost, ProcessingCapacity1Cost, ProcessingCapacity2Cost, OutputRateCost,
            OutputCapacity1Cost, OutputCapacity2Cost, DeliveryRateCost, DeliveryCapacity1Cost,
            DeliveryCapacity2Cost, StorageCapacity1CostMultiplier, StorageCapacity2CostMultiplier,
            StorageCapacity3CostMultiplier, ExtractionRate1CostMultiplier, ExtractorModifiersCostMultiplier)

}  // namespace Template
