#pragma once

#include "core/EngineAssetObject.h"

#include <string>
#include <vector>

namespace Template {
class MetaDataStorageIdleItemData;
}

namespace Game {

class DataManager;

// A customer's order: the wanted items and the payment.
class OrderData : public EngineAssetObject {
public:
    enum class OrderType { Material, Part };
    NESTED_ENUMERATION(OrderType, Material, Part)

    struct OrderItemData {
        Ref<MetaDataStorageIdleItemData> item;
        int m_MinQty = 1;
        int m_MaxQty = 1;
        int Qty = 0;
        RECORD(item, m_MinQty, m_MaxQty, Qty)

        void DetermineQty();  // chooses a random quantity within its limits
        OrderType Type() const;
    };

    int prototypeID = 0;
    std::string description;  // one line per item
    std::vector<OrderItemData> items;
    double cost = 0.0;  // the payment
    bool seen = false;  // whether the player has seen it in the menu

    // Creates an order from this one. Without given items, it uses those of this order with random
    // quantities. Items without a quantity are left out.
    Ref<OrderData> Initialise(const std::vector<OrderItemData>& itemsWanted = {}, double value = 0.0,
                              bool wasSeen = false) const;

    const OrderItemData* GetItem(const MetaDataStorageIdleItemData& part) const;  // null: not wanted
    std::string DisplayDescription(int qty) const;

    // Whether the stores have enough of everything. Quantities in the two stores are not added up.
    bool IsComplete(const DataManager& dataManager) const;
    bool HasItemQty(const DataManager& dataManager, int i) const;

private:
    FIELDS(EngineAssetObject, prototypeID, description, items, cost, seen)
};

}  // namespace Game
