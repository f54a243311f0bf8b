/*
 * Creates orders, describes them and checks them against the two stores. Initialise makes a new
 * order from given items or from this order's own; IsComplete then asks HasItemQty about the items
 * one by one. Stock is counted by item name.
 */
#include "yard/orders/OrderData.h"

#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"
#include "idle/balancing/YardRows.h"
#include "idle/items/RawMaterialObject.h"
#include "yard/game/DataManager.h"
#include "yard/stations/Station.h"

#include <fmt/format.h>

#include <algorithm>

namespace Game {

void OrderData::OrderItemData::DetermineQty() {
    // The + 1 lets m_MaxQty itself be drawn: limits of 2 and 4 become Range(2, 5).
    Qty = Current().GetRandom().Range(m_MinQty, m_MaxQty + 1);
}

// Whatever is not a raw material counts as a part. The item must be set.
OrderData::OrderType OrderData::OrderItemData::Type() const {
    return dynamic_cast<const RawMaterialObject*>(item->partItem.Get()) ? OrderType::Material
                                                                        : OrderType::Part;
}

Ref<OrderData> OrderData::Initialise(const std::vector<OrderItemData>& itemsWanted, double value,
                                     bool wasSeen) const {
    Ref<OrderData> order = CreateAsset<OrderData>();
    order->prototypeID = prototypeID;
    order->cost = value;
    order->seen = wasSeen;
    // Works on a copy, so drawing quantities leaves this order unchanged for further use.
    order->items = itemsWanted.empty() ? items : itemsWanted;
    for (OrderItemData& wanted : order->items) {
        // Given items already have their quantities, which must survive, for example when a saved
        // order is loaded.
        if (itemsWanted.empty())
            wanted.DetermineQty();
        if (wanted.item)
            order->description += fmt::format("{0} x{1}\n", wanted.item->itemName, wanted.Qty);
    }
    std::erase_if(order->items, [](const OrderItemData& wanted) { return !wanted.item || wanted.Qty <= 0; });
    return order;
}

const OrderData::OrderItemData* OrderData::GetItem(const MetaDataStorageIdleItemData& part) const {
    // Compares addresses, so an equal copy of the row is not found. The result points into items
    // and is valid only until that list changes.
    const auto found = std::ranges::find_if(items, [&](const auto& wanted) { return wanted.item == &part; });
    return found == items.end() ? nullptr : &*found;
}

// Descriptions can have the form "singular:ending", where the ending is added for several items.
std::string OrderData::DisplayDescription(int qty) const {
    const std::size_t colon = description.find(':');
    // With "bolt:s", a quantity of 3 gives "3x bolts" and 1 gives "1x bolt". Without a colon the
    // whole text is used.
    const std::string ending = colon == std::string::npos || qty < 2 ? "" : description.substr(colon + 1);
    return fmt::format("{0}x {1}{2}", qty, description.substr(0, colon), ending);
}

// True for an order without items.
bool OrderData::IsComplete(const DataManager& dataManager) const {
    for (int i = 0; i < static_cast<int>(items.size()); ++i) {
        if (!HasItemQty(dataManager, i))
            return false;
    }
    return true;
}

bool OrderData::HasItemQty(const DataManager& dataManager, int i) const {
    const OrderItemData& wanted = items.at(static_cast<std::size_t>(i));
    const std::string& name = wanted.item->itemName;
    return dataManager.rawWarehouse->CountItems(name) >= wanted.Qty ||
           dataManager.partWarehouse->CountItems(name) >= wanted.Qty;
}

}  // namespace Game
