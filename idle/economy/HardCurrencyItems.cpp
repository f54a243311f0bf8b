/*
 * Sells levels of hard-currency items and works out what the owned levels do to upgrades,
 * modifiers and named targets. An item has two slots, and each can hold a target. LevelsFor finds
 * the matching items at their current level, and MultiplierFor and OffsetFor reduce these to one
 * number. The public getters choose the target and pass it on. Nothing is cached, so a purchase
 * takes effect at the next query.
 */
#include "idle/balancing/ProgressionRows.h"
#include "idle/balancing/UpgradeTable.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/economy/StoredProgress.h"

#include <fmt/format.h>

#include <algorithm>

namespace Template {
namespace {

using Item = MetaDataStorageIdleHardCurrencyItem;

// The level must already be within the list. Callers pass the result of GetHardCurrencyItemLevel,
// which clamps it.
const Item::Level& LevelAt(const Item& item, int level) {
    if (item.levelList.empty())
        throw OutOfRange(fmt::format("The item {} has no levels", item.id));
    return item.levelList[static_cast<std::size_t>(level)];
}

bool Holds(const Item& item, int slot, IdleUpgrade target) {
    IdleUpgrade held{};
    // The getter's result is tested before the held value is compared. Otherwise an empty slot
    // would match the enumerator with the value 0.
    return (slot == 1 ? item.GetType1Upgrade(held) : item.GetType2Upgrade(held)) && held == target;
}

bool Holds(const Item& item, int slot, IdleModifier target) {
    IdleModifier held{};
    return (slot == 1 ? item.GetType1Modifier(held) : item.GetType2Modifier(held)) && held == target;
}

bool Holds(const Item& item, int slot, const std::string& target) {
    std::string held;
    return (slot == 1 ? item.GetType1Identifier(held) : item.GetType2Identifier(held)) && held == target;
}

// Combines the first item that has the target in its first slot and the first one that has it in its second.
// An item with the target in both slots counts twice.
template <class Target>
std::vector<const Item::Level*> LevelsFor(const IdleTemplateGameManager& manager, const Target& target) {
    std::vector<const Item::Level*> levels;
    for (const int slot : {1, 2}) {
        for (const Ref<Item>& item : manager.HardCurrencyItemList()) {
            if (Holds(*item, slot, target)) {
                levels.push_back(&LevelAt(*item, manager.GetHardCurrencyItemLevel(*item)));
                // Ends the search for this slot only, so the result has at most two entries.
                break;
            }
        }
    }
    return levels;
}

template <class Target>
double MultiplierFor(const IdleTemplateGameManager& manager, const Target& target) {
    // Starts at 1, so a target without items is unchanged. Factors of 2 and 1.5 give 3.
    double multiplier = 1.0;
    for (const Item::Level* level : LevelsFor(manager, target))
        multiplier *= level->multiplier;
    return multiplier;
}

template <class Target>
int OffsetFor(const IdleTemplateGameManager& manager, const Target& target) {
    // Offsets add up instead: 2 and 3 give 5, and no match gives 0.
    int offset = 0;
    for (const Item::Level* level : LevelsFor(manager, target))
        offset += level->offset;
    return offset;
}

}  // namespace

int IdleTemplateGameManager::GetHardCurrencyItemLevel(const Item& item) const {
    const int level = m_progress->HardCurrencyItemLevel(item).Get(0);
    // Keeps a stored level usable when the data has changed. With a maximum of 5 the valid levels
    // are 0 to 4, so 7 becomes 4 and -1 becomes 0. A maximum of 0 also gives 0.
    return std::min(std::max(level, 0), std::max(item.GetMaximumUpgrades() - 1, 0));
}

double IdleTemplateGameManager::GetHardCurrencyItemUpgradeCost(const Item& item) const {
    // The row of the current level holds the price of moving to the next one.
    return LevelAt(item, GetHardCurrencyItemLevel(item)).cost;
}

bool IdleTemplateGameManager::CanUpgradeHardCurrencyItem(const Item& item) const {
    // The level is tested first, so the price is not looked up for an item at its last level. With
    // a maximum of 5, level 4 is the last.
    return GetHardCurrencyItemLevel(item) < item.GetMaximumUpgrades() - 1 &&
           GetHardCurrencyItemUpgradeCost(item) <= HardCurrency();
}

// Both checks come before the first change, so a refused purchase leaves the balance and the level
// alone.
void IdleTemplateGameManager::UpgradeHardCurrencyItem(const Item& item) {
    const int level = GetHardCurrencyItemLevel(item) + 1;
    // Must be read before the new level is stored, since the price depends on the stored level.
    const double price = GetHardCurrencyItemUpgradeCost(item);
    if (level >= item.GetMaximumUpgrades())
        throw OutOfRange(fmt::format("The item {} has no further level", item.id));
    if (price > HardCurrency())
        throw InvalidOperation("Cannot afford this upgrade");
    SetHardCurrency(HardCurrency() - price);
    m_progress->HardCurrencyItemLevel(item).Set(level);
    LogHardCurrencySink("Upgrade", item.id, price);
    // Raised last, so that listeners already see the new balance and level.
    HardCurrencyItemHasChangedLevel(item, level);
}

// ---- Effects of the items

double IdleTemplateGameManager::GetHardCurrencyMultiplier(IdleUpgrade upgrade) const {
    return MultiplierFor(*this, upgrade);
}

double IdleTemplateGameManager::GetHardCurrencyMultiplier(IdleModifier modifier) const {
    return MultiplierFor(*this, modifier);
}

double IdleTemplateGameManager::GetHardCurrencyMultiplier(const std::string& identifier) const {
    return MultiplierFor(*this, identifier);
}

int IdleTemplateGameManager::GetHardCurrencyOffset(IdleUpgrade upgrade) const {
    return OffsetFor(*this, upgrade);
}

double IdleTemplateGameManager::GetHardCurrencyOffset(const std::string& identifier) const {
    return OffsetFor(*this, identifier);
}

double IdleTemplateGameManager::GetHardCurrencyValueMultiplier(IdleUpgrade upgrade) const {
    // Product is the one upgrade with a value modifier; asking for another is a programming error,
    // not a factor of 1.
    if (upgrade != IdleUpgrade::Product)
        throw NotImplemented(fmt::format("No item changes the value of {}", NameOf(upgrade)));
    return GetHardCurrencyMultiplier(IdleModifier::ProductValue);
}

double IdleTemplateGameManager::GetHardCurrencyCostMultiplier(IdleUpgrade upgrade) const {
    // The upgrade table says which modifier, if any, lowers or raises the price of this upgrade.
    const std::optional<IdleModifier>& modifier = UpgradeTable::LineOf(upgrade).itemCost;
    if (!modifier)
        throw NotImplemented(fmt::format("No item changes the price of {}", NameOf(upgrade)));
    return GetHardCurrencyMultiplier(*modifier);
}

}  // namespace Template
