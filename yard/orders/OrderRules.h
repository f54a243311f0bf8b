#pragma once

#include "yard/orders/OrderData.h"

#include <vector>

namespace Template {
class MetaDataStorageIdleOrdersGlobals;
}

namespace Game {

// What orders are worth, and how many of each item they ask for. The more of one item, the less each is
// worth.
class OrderRules {
public:
    using ItemRow = Ref<MetaDataStorageIdleItemData>;
    using Items = std::vector<OrderData::OrderItemData>;

    explicit OrderRules(const MetaDataStorageIdleOrdersGlobals& globals) : m_globals(globals) {}

    int GetCapForItem(const MetaDataStorageIdleItemData& item) const;  // the most that an order asks for
    double TotalItemValue(const std::vector<ItemRow>& items, const std::vector<int>& quantities) const;
    double TotalItemValue(const Items& items) const;  // rounded: what the order pays

    // Quantities for which the order is worth something between the two, drawn among all that there are.
    // Empty: there are none.
    Items GetPermutation(const std::vector<ItemRow>& combination, double minValue, double maxValue) const;
    // Of one item, as many as come near to that.
    Items GetSingleItem(const ItemRow& item, double minValue, double maxValue) const;

private:
    double ValueOf(const MetaDataStorageIdleItemData& item, int quantity) const;

    const MetaDataStorageIdleOrdersGlobals& m_globals;
};

}  // namespace Game
