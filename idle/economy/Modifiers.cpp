/*
 * Looks up the factor by which a world or zone row changes the rate, value or cost of an upgrade.
 * The world and zone methods fetch their row and pass it to the GetModifier methods, which pick
 * the column through the upgrade table. An upgrade that has no such factor raises an exception,
 * while a game without zones gets the neutral 1.0.
 */
#include "idle/balancing/ModifierRows.h"
#include "idle/balancing/UpgradeTable.h"
#include "idle/economy/IdleTemplateGameManager.h"

#include <fmt/format.h>

namespace Template {
namespace {

[[noreturn]] void HasNone(const char* kind, IdleUpgrade upgrade) {
    throw InvalidOperation(fmt::format("Cannot get the {} multiplier for: {}", kind, NameOf(upgrade)));
}

// The column has three cases. An empty optional means the upgrade has no such multiplier and
// throws; a null member pointer means the multiplier is neutral and gives 1.0; otherwise the
// pointer selects the field to read from the modifier row.
double FactorOf(const char* kind, IdleUpgrade upgrade, std::optional<UpgradeTable::Line::Factor> column,
                const MetaDataStorageIdleModifier& modifier) {
    if (!column)
        HasNone(kind, upgrade);
    return *column ? modifier.**column : 1.0;
}

}  // namespace

double IdleTemplateGameManager::GetModifierRateMuliplier(IdleUpgrade upgrade,
                                                         const MetaDataStorageIdleModifier& modifier) const {
    return FactorOf("rate", upgrade, UpgradeTable::LineOf(upgrade).rate, modifier);
}

double IdleTemplateGameManager::GetModifierValueMuliplier(IdleUpgrade upgrade,
                                                          const MetaDataStorageIdleModifier& modifier) const {
    // Only Product carries a value, so this needs no column from the table.
    if (upgrade != IdleUpgrade::Product)
        HasNone("value", upgrade);
    return modifier.productValueMultiplier;
}

double IdleTemplateGameManager::GetModifierCostMuliplier(IdleUpgrade upgrade,
                                                         const MetaDataStorageIdleModifier& modifier) const {
    return FactorOf("cost", upgrade, UpgradeTable::LineOf(upgrade).cost, modifier);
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
    // Without zones the upgrade isn't looked up at all, so even one without a rate factor gives
    // 1.0 here instead of an exception.
    return HasZones() ? GetModifierRateMuliplier(upgrade, GetZone(zone)) : 1.0;
}

double IdleTemplateGameManager::GetZoneValueMuliplier(IdleUpgrade upgrade, int zone) const {
    return HasZones() ? GetModifierValueMuliplier(upgrade, GetZone(zone)) : 1.0;
}

double IdleTemplateGameManager::GetZoneCostMuliplier(IdleUpgrade upgrade, int zone) const {
    return HasZones() ? GetModifierCostMuliplier(upgrade, GetZone(zone)) : 1.0;
}

}  // namespace Template
