/*
 * Prices orders and picks quantities that bring their value between two limits. GetPermutation
 * tries the possible quantities of a combination and draws one that fits, while GetSingleItem does
 * the same for one item but always returns something. Both take their caps from GetCapForItem and
 * their values from ValueOf.
 */
#include "yard/orders/OrderRules.h"

#include "engine/running/Runtime.h"
#include "engine/system/Random.h"
#include "idle/balancing/YardRows.h"
#include "yard/tools/ExtensionMethods.h"

#include <algorithm>
#include <cmath>

namespace Game {

namespace {

// Moves on to the next quantities, in the order 1 1, 1 2, 2 1, 2 2. Returns false after the last ones.
bool Advance(std::vector<int>& quantities, const std::vector<int>& caps) {
    // Counts like an odometer, with the last place fastest. With caps 2 and 3, the quantities 1 3
    // become 2 1: the last place returns to 1 and the first moves on.
    for (std::size_t place = quantities.size(); place-- > 0;) {
        if (quantities[place] < caps[place]) {
            ++quantities[place];
            return true;
        }
        quantities[place] = 1;
    }
    return false;
}

}  // namespace

int OrderRules::GetCapForItem(const MetaDataStorageIdleItemData& item) const {
    switch (item.craftingTier) {
        case 0:
            return m_globals.maxT0InOrder;
        case 1:
            return m_globals.maxT1InOrder;
        // Tiers above 2 share the cap of tier 2.
        default:
            return m_globals.maxT2InOrder;
    }
}

double OrderRules::ValueOf(const MetaDataStorageIdleItemData& item, int quantity) const {
    // The modifier applies once for each unit after the first. With a gameValue of 10 and a
    // modifier of 0.9, three units are worth 10 * 3 * 0.81 = 24.3.
    return item.gameValue * quantity * std::pow(static_cast<double>(m_globals.cisModifier), quantity - 1);
}

double OrderRules::TotalItemValue(const std::vector<ItemRow>& items,
                                  const std::vector<int>& quantities) const {
    double value = 0.0;
    for (std::size_t index = 0; index < items.size(); ++index)
        value += ValueOf(*items[index], quantities[index]);
    return value;
}

double OrderRules::TotalItemValue(const Items& items) const {
    double value = 0.0;
    for (const OrderData::OrderItemData& wanted : items) {
        if (wanted.item)
            value += ValueOf(*wanted.item, wanted.Qty);
    }
    // A step of 5 turns 98 into 100; a step of 0 turns rounding off.
    const double step = m_globals.cisRoundToNearest;
    // Halves are rounded to the even multiple.
    return step > 0.0 ? std::nearbyint(value / step) * step : value;
}

OrderRules::Items OrderRules::GetPermutation(const std::vector<ItemRow>& combination, double minValue,
                                             double maxValue) const {
    std::vector<int> caps;
    for (const ItemRow& item : combination)
        caps.push_back(GetCapForItem(*item));
    // The minimum of an empty list is undefined, so that check comes first. A cap below 1 rules
    // out the combination, because quantities start at 1.
    if (caps.empty() || std::ranges::min(caps) < 1)
        return {};

    std::vector<std::vector<int>> fitting;
    std::vector<int> quantities(caps.size(), 1);
    do {
        // This value is not rounded, so the payment can end up slightly outside the limits.
        const double value = TotalItemValue(combination, quantities);
        if (minValue <= value && value <= maxValue)
            fitting.push_back(quantities);
    } while (Advance(quantities, caps));

    Items items;
    const std::vector<int> chosen = ExtensionMethods::Random(fitting);
    // Runs over the chosen quantities, so an empty choice gives an empty list, which tells the
    // caller to try a single item.
    for (std::size_t index = 0; index < chosen.size(); ++index)
        items.push_back({.item = combination[index], .m_MaxQty = caps[index], .Qty = chosen[index]});
    return items;
}

OrderRules::Items OrderRules::GetSingleItem(const ItemRow& item, double minValue, double maxValue) const {
    const int cap = GetCapForItem(*item);
    // At a value of 10 per unit without reduction and limits of 25 and 45, least becomes 3 and
    // most 4. Since most starts at 1, an item too expensive even alone is still ordered once.
    int least = -1, most = 1;
    for (int quantity = 1; quantity <= cap; ++quantity) {
        const double value = ValueOf(*item, quantity);
        if (least < 0 && value >= minValue)
            least = quantity;
        if (value > maxValue)
            break;
        most = quantity;
    }
    const int drawn = Current().GetRandom().Range(least, most + 1);
    return {{.item = item, .m_MaxQty = cap, .Qty = std::max(drawn, 1)}};
}

}  // namespace Game
