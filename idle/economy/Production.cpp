/*
 * Computes what the production chain earns and pays out finished products. Each of the four stages
 * has a volume of rate times capacity, the smallest one limits the chain, and the yield is that
 * volume times the product value. Levels come from the upgrade table and are scaled by the factors
 * for world, zone, game and ornaments. ProcessProduct() books real sales and adds the temporary
 * product multiplier, which the product value itself doesn't contain.
 */
#include "idle/balancing/UpgradeTable.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"

#include <algorithm>
#include <limits>

namespace Template {

double IdleTemplateGameManager::GetRate(IdleUpgrade upgrade, int world, int zone) const {
    const UpgradeTable::Level* row = m_upgrades->Find(upgrade, GetUpgradeLevel(upgrade, world, zone));
    // An upgrade without a rate must not hold up the chain, so it returns the largest number and
    // drops out of the minimum in GetVolume().
    if (!row || !row->rate)
        return std::numeric_limits<double>::max();
    return *row->rate * GetWorldRateMuliplier(upgrade, world) * GetZoneRateMuliplier(upgrade, zone) *
           GetGameRateMuliplier(upgrade, world, zone) * GetOrnamentMultiplier(upgrade, world);
}

int IdleTemplateGameManager::GetCapacity(IdleUpgrade upgrade, int world, int zone) const {
    const UpgradeTable::Level* row = m_upgrades->Find(upgrade, GetUpgradeLevel(upgrade, world, zone));
    // A missing capacity means unlimited. The game's modifier is added only to a real value, since
    // adding to the largest int could overflow.
    return row && row->capacity ? *row->capacity + GetGameCapacityModifier(upgrade, world, zone)
                                : std::numeric_limits<int>::max();
}

// Answers for any given level, not just the current one, and leaves out the game's modifier. The
// last two parameters have no influence.
int IdleTemplateGameManager::GetCapacity(IdleUpgrade upgrade, int level, int, int) const {
    const UpgradeTable::Level* row = m_upgrades->Find(upgrade, level);
    return row && row->capacity ? *row->capacity : std::numeric_limits<int>::max();
}

int IdleTemplateGameManager::GetCapacity(IdleUpgrade upgrade1, IdleUpgrade upgrade2, int world,
                                         int zone) const {
    // A stage has two capacities and the tighter one counts: 4 and 6 give 4.
    return std::min(GetCapacity(upgrade1, world, zone), GetCapacity(upgrade2, world, zone));
}

double IdleTemplateGameManager::GetProductValue(int zone) const {
    const int world = World();
    // The product level is the same for all zones; the zone enters only through its factors.
    return m_upgrades->Get(IdleUpgrade::Product, LevelOf(IdleUpgrade::Product)).productValue *
           GetHardCurrencyMultiplier(IdleModifier::ProductValue) *
           GetWorldValueMuliplier(IdleUpgrade::Product, world) *
           GetZoneValueMuliplier(IdleUpgrade::Product, zone) *
           GetGameValueMuliplier(IdleUpgrade::Product, world, zone) *
           GetOrnamentMultiplier(IdleUpgrade::Product, world);
}

// ---- Output

double IdleTemplateGameManager::GetVolume(IdleUpgrade rate, IdleUpgrade capacity1, IdleUpgrade capacity2,
                                          int world, int zone) const {
    return GetRate(rate, world, zone) * GetCapacity(capacity1, capacity2, world, zone);
}

double IdleTemplateGameManager::GetInputVolume(int zone) const {
    return GetVolume(IdleUpgrade::InputRate, IdleUpgrade::InputCapacity1, IdleUpgrade::InputCapacity2,
                     World(), zone);
}

double IdleTemplateGameManager::GetProcessingVolume(int zone) const {
    return GetVolume(IdleUpgrade::ProcessingRate, IdleUpgrade::ProcessingCapacity1,
                     IdleUpgrade::ProcessingCapacity2, World(), zone);
}

double IdleTemplateGameManager::GetOutputVolume(int zone) const {
    return GetVolume(IdleUpgrade::OutputRate, IdleUpgrade::OutputCapacity1, IdleUpgrade::OutputCapacity2,
                     World(), zone);
}

double IdleTemplateGameManager::GetDeliveryVolume(int zone) const {
    return GetVolume(IdleUpgrade::DeliveryRate, IdleUpgrade::DeliveryCapacity1,
                     IdleUpgrade::DeliveryCapacity2, World(), zone);
}

double IdleTemplateGameManager::GetVolume(int zone) const {
    // The slowest stage decides: volumes of 12, 8, 20 and 9 give 8.
    return std::min(
        {GetInputVolume(zone), GetProcessingVolume(zone), GetOutputVolume(zone), GetDeliveryVolume(zone)});
}

double IdleTemplateGameManager::GetYield(int zone) const {
    return GetProductValue(zone) * GetVolume(zone);
}

double IdleTemplateGameManager::Yield() const {
    if (!HasZones())
        return GetProductValue(Zone()) * Volume();
    double yield = 0.0;
    for (int zone = 0; zone < ZoneCount(); ++zone) {
        // Locked zones earn nothing. Without zones, the branch above uses the current zone alone.
        if (GetZoneUnlocked(zone))
            yield += GetYield(zone);
    }
    return yield;
}

// ---- Payment

double IdleTemplateGameManager::ProcessProduct(int count, const Object* reference, int zone) {
    // The value is per piece: 5.0 with a product multiplier of 2 and a count of 3 pays 30.0.
    // Listeners receive the 10.0, the caller the 30.0.
    const double value = GetProductValue(zone) * OpportunityManager()->ProductMultiplier();
    const double amount = value * count;
    // With a bank the income waits there and doesn't reach the spendable balance here.
    if (SupportsBank()) {
        SetBankCurrency(BankCurrency() + amount);
    } else {
        SetCurrency(Currency() + amount);
    }
    SetXp(Xp());
    AccumulateProduct(count, amount);
    ProductHasProcessed(count, value, reference);
    return amount;
}

}  // namespace Template
