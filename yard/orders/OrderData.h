#pragma once

#include "core/EngineAssetObject.h"

#include <string>
#include <vector>

namespace Template {
class MetaDataStorageIdleItemData;
}

namespace Game {

class DataManager;

// What a customer wants, and pays for it.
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

        void DetermineQty();  // anew, within its limits
        OrderType Type() const;
    };

    int prototypeID = 0;
    std::string description;  // a line for each item
    std::vector<OrderItemData> items;
    double cost = 0.0;  // what it pays
    bool seen = false;  // by the player, in the menu

    // A new order after this one. Without items of its own it asks for those of this one, in quantities that
    // are drawn. Items without a quantity are left out.
    Ref<OrderData> Initialise(const std::vector<OrderItemData>& itemsWanted = {}, double value = 0.0,
                              bool wasSeen = false) const;

    const OrderItemData* GetItem(const MetaDataStorageIdleItemData& part) const;  // null: not wanted
    std::string DisplayDescription(int qty) const;

    // Whether the stores hold enough. What is split between the two does not add up.
    bool IsComplete(const DataManager& dataManager) const;
    bool HasItemQty(const DataManager& dataManager, int i) const;

private:
    FIELDS(EngineAssetObject, prototypeID, description, items, cost, seen)
};

}  // namespace Game
