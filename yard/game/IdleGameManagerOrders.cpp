/*
 * Keeps the player's order level and the number of completed orders in the store, and takes the
 * limits for new orders from the table row of that level. Completing an order pays the money,
 * removes the ordered units from the two warehouses and then raises the progress, which may raise
 * the level in turn. Both stored numbers are clamped each time they are read, so a value outside
 * the table or below zero does no harm to the lookups.
 */
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"
#include "idle/balancing/YardRows.h"
#include "idle/items/RawMaterialObject.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/orders/OrderData.h"
#include "yard/stations/Station.h"
#include "yard/stations/StoragePoint.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

#include <algorithm>
#include <limits>

// Orders: the contents of the current level, and the rewards.
namespace Game {

int IdleGameManager::OrdersLevel() const {
    return std::clamp(Current().GetStore().GetInt("OrdersLevel", 1), 1,
                      static_cast<int>(OrdersDataController().size()));
}

void IdleGameManager::SetOrdersLevel(int level) {
    Current().GetStore().SetInt("OrdersLevel", level);
    // Runs after the level is stored, so that OrdersLevel() already gives the new one.
    dataManager->InitOrdersLUT();
}

int IdleGameManager::OrdersProgress() const {
    constexpr int Most = std::numeric_limits<int>::max() - 1;  // the next order is added to it
    return std::clamp(Current().GetStore().GetInt("OrdersProgress"), 0, Most);
}

void IdleGameManager::SetOrdersProgress(int completed) {
    // Levels count from 1 and rows from 0, so the index below is the row of the next level: at
    // level 2, row 2 belongs to level 3. The last level has no such row, and progress just keeps
    // counting there.
    const int level = OrdersLevel();
    // Each row contains the number of orders required to reach its level.
    if (level < static_cast<int>(OrdersDataController().size()) &&
        completed >= OrdersDataController()[static_cast<std::size_t>(level)]->progress) {
        SetOrdersLevel(level + 1);
        LogAnalyticsDesignEvent({"Orders Level-Up", std::to_string(level + 1)});
        // Surplus progress is dropped, and one call raises the level by one at most.
        completed = 0;
    }
    Current().GetStore().SetInt("OrdersProgress", completed);
}

const MetaDataStorageIdleOrdersController& IdleGameManager::OrderLevel() const {
    return *OrdersDataController().at(static_cast<std::size_t>(OrdersLevel() - 1));
}

int IdleGameManager::GetMaxOrders() const {
    return OrderLevel().maxOrders;
}

int IdleGameManager::GetMaxItemsInOrder() const {
    return OrderLevel().maxItems;
}

double IdleGameManager::GetOrderMinValue() const {
    return OrderLevel().minValue;
}

double IdleGameManager::GetOrderMaxValue() const {
    return OrderLevel().maxValue;
}

void IdleGameManager::CompleteOrder(const OrderData& orderData) {
    SetCurrency(Currency() + orderData.cost * OpportunityManager()->ProductMultiplier());
    std::vector<std::string> items;
    for (const OrderData::OrderItemData& ordered : orderData.items) {
        const PartData& part = *ordered.item->partItem;
        const bool isRaw = dynamic_cast<const RawMaterialObject*>(&part) != nullptr;
        const Station& warehouse = isRaw ? *dataManager->rawWarehouse : *dataManager->partWarehouse;
        for (int unit = 0; unit < ordered.Qty; ++unit) {
            // Searched again for each unit, because the removal before may have emptied the point.
            if (StoragePoint* point = warehouse.NextFullStoragePoint(part))
                point->RemoveUnit(part);
        }
        items.push_back(fmt::format("{} x{}", ordered.item->itemName, ordered.Qty));
    }
    LogAnalyticsDesignEvent(
        {"Completed Order", Value(orderData.cost).Text(), fmt::format("{}", fmt::join(items, ","))});
    SetOrdersProgress(OrdersProgress() + 1);
}

}  // namespace Game
