#pragma once

#include "yard/orders/OrderData.h"

#include <vector>

namespace Template {
class MetaDataStorageIdleOrdersGlobals;
}

namespace Game {

// Determines the value of orders and the quantity of each item. The value per item decreases with its
// quantity.
class OrderRules {
public:
    using ItemRow = Ref<MetaDataStorageIdleItemData>;
    using Items = std::vector<OrderData::OrderItemData>;

    explicit OrderRules(const MetaDataStorageIdleOrdersGlobals& globals) : m_globals(globals) {}

    int GetCapForItem(const MetaDataStorageIdleItemData& item) const;  // maximum quantity in an order
    double TotalItemValue(const std::vector<ItemRow>& items, const std::vector<int>& quantities) const;
    double TotalItemValue(const Items& items) const;  // the payment, rounded

    // Chooses random quantities for which the order's value is within the limits. Empty when there are none.
    Items GetPermutation(const std::vector<ItemRow>& combination, double minValue, double maxValue) const;
    // Returns a single item in a quantity that comes close to the limits.
    Items GetSingleItem(const ItemRow& item, double minValue, double maxValue) const;

private:
    double ValueOf(const MetaDataStorageIdleItemData& item, int quantity) const;

    const MetaDataStorageIdleOrdersGlobals& m_globals;
};

}  // namespace Game
