#include "idle/balancing/ModifierRows.h"
#include "idle/economy/IdleTemplateGameManager.h"

#include <fmt/format.h>

namespace Template {
namespace {

using Factor = double MetaDataStorageIdleModifier::*;

[[noreturn]] void HasNone(const char* kind, IdleUpgrade upgrade) {
    throw InvalidOperation(fmt::format("Cannot get the {} multiplier for: {}", kind, NameOf(upgrade)));
}

Factor CostFactor(IdleUpgrade upgrade) {
    using Row = MetaDataStorageIdleModifier;
    switch (upgrade) {
        case IdleUpgrade::InputRate:
            return &Row::inputRateCostMultiplier;
        case IdleUpgrade::InputCapacity1:
            return &Row::inputCapacity1CostMultiplier;
        case IdleUpgrade::InputCapacity2:
            return &Row::inputCapacity2CostMultiplier;
        case IdleUpgrade::Product:
            return &Row::productCostMultiplier;
        case IdleUpgrade::ProcessingRate:
            return &Row::processingCostMultiplier;
        case IdleUpgrade::ProcessingCapacity1:
            return &Row::processingCapacity1CostMultiplier;
        case IdleUpgrade::ProcessingCapacity2:
            return &Row::processingCapacity2CostMultiplier;
        case IdleUpgrade::OutputRate:
            return &Row::outputRateCostMultiplier;
        case IdleUpgrade::OutputCapacity1:
            return &Row::outputCapacity1CostMultiplier;
        case IdleUpgrade::OutputCapacity2:
            return &Row::outputCapacity2CostMultiplier;
        case IdleUpgrade::DeliveryRate:
            return &Row::deliveryRateCostMultiplier;
        case IdleUpgrade::DeliveryCapacity1:
            return &Row::deliveryCapacity1CostMultiplier;
        case IdleUpgrade::DeliveryCapacity2:
            return &Row::deliveryCapacity2CostMultiplier;
        case IdleUpgrade::CraneRate:
            return nullptr;
        case IdleUpgrade::CarParkCapacity:
            return &Row::storageCapacity1CostMultiplier;
        case IdleUpgrade::WarehouseCapacity1:
            return &Row::storageCapacity2CostMultiplier;
        case IdleUpgrade::WarehouseCapacity2:
            return &Row::storageCapacity3CostMultiplier;
        case IdleUpgrade::ExtractionRate1:
            return &Row::extractionRate1CostMultiplier;
        case IdleUpgrade::OrdersRate:
            return &Row::ordersRateCostMultiplier;
        case IdleUpgrade::OffersRate:
            return &Row::offersRateCostMultiplier;
        case IdleUpgrade::BreakerCapacity:
            return &Row::breakerCapacityCostMultiplier;
        case IdleUpgrade::ExtractorCapacity:
            return &Row::extractorCapacityCostMultiplier;
        case IdleUpgrade::WorkshopQueueCapacity:
            return &Row::workshopQueueCapacityCostMultiplier;
        case IdleUpgrade::ExtractorModifiers:
            break;
    }
    HasNone("cost", upgrade);
}

Factor RateFactor(IdleUpgrade upgrade) {
    using Row = MetaDataStorageIdleModifier;
    switch (upgrade) {
        case IdleUpgrade::InputRate:
            return &Row::inputRateMultiplier;
        case IdleUpgrade::ProcessingRate:
            return &Row::processingRateMultiplier;
        case IdleUpgrade::OutputRate:
            return &Row::outputRateMultiplier;
        case IdleUpgrade::DeliveryRate:
            return &Row::deliveryRateMultiplier;
        case IdleUpgrade::CraneRate:
            return nullptr;
        case IdleUpgrade::ExtractionRate1:
            return &Row::extractionRate1Multiplier;
        case IdleUpgrade::OrdersRate:
            return &Row::ordersRateMultiplier;
        case IdleUpgrade::OffersRate:
            return &Row::offersRateMultiplier;
        default:
            HasNone("rate", upgrade);
    }
}

double Of(const MetaDataStorageIdleModifier& modifier, Factor factor) {
    return factor ? modifier.*factor : 1.0;
}

}  // namespace

double IdleTemplateGameManager::GetModifierRateMuliplier(IdleUpgrade upgrade,
                                                         const MetaDataStorageIdleModifier& modifier) const {
    return Of(modifier, RateFactor(upgrade));
}

double IdleTemplateGameManager::GetModifierValueMuliplier(IdleUpgrade upgrade,
                                                          const MetaDataStorageIdleModifier& modifier) const {
    if (upgrade != IdleUpgrade::Product)
        HasNone("value", upgrade);
    return modifier.productValueMultiplier;
}

double IdleTemplateGameManager::GetModifierCostMuliplier(IdleUpgrade upgrade,
                                                         const MetaDataStorageIdleModifier& modifier) const {
    return Of(modifier, CostFactor(upgrade));
}

double IdleTemplateGameManager::GetWorldRateMuliplier(IdleUpgrade upgrade, int world) const {
    return GetModifierRateMuliplier(upgrade, GetWorld(world));
}

double IdleTemplateGameManager::GetWorldValueMuliplier(IdleUpgrade upgrade, int world) const {
    return GetModifierValueMuliplier(upgrade, GetWorld(world));
}

double IdleTemplateGameManager::GetWorldCostMuliplier(IdleUpgrade upgrade, int world) const {
    return GetModifierCostMuliplier(upgrade, GetWorld(world));
}

double IdleTemplateGameManager::GetZoneRateMuliplier(IdleUpgrade upgrade, int zone) const {
    return HasZones() ? GetModifierRateMuliplier(upgrade, GetZone(zone)) : 1.0;
}

double IdleTemplateGameManager::GetZoneValueMuliplier(IdleUpgrade upgrade, int zone) const {
    return HasZones() ? GetModifierValueMuliplier(upgrade, GetZone(zone)) : 1.0;
}

double IdleTemplateGameManager::GetZoneCostMuliplier(IdleUpgrade upgrade, int zone) const {
    return HasZones() ? GetModifierCostMuliplier(upgrade, GetZone(zone)) : 1.0;
}

}  // namespace Template
