#include "bench/play/SteadyPlayer.h"

#include "idle/balancing/YardRows.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"
#include "yard/crafting/CraftingStation.h"
#include "yard/game/DataManager.h"
#include "yard/items/CraftingIngredient.h"
#include "yard/orders/DiegeticNotice.h"
#include "yard/orders/ManagementStation.h"
#include "yard/stations/BreakerStation.h"
#include "yard/stations/CarParkStation.h"
#include "yard/stations/ExtractionStation.h"

#include <algorithm>

using namespace Game;

void SteadyPlayer::DoSomething() {
    DataManager& yard = *m_manager.dataManager;
    SendCar();
    if (!m_habits.onlyScraps) {
        HandInOrders();
        Craft();
        if (yard.craftingStations.front()->Locked() &&
            m_manager.OrdersLevel() >= m_manager.Globals().craftingUnlockLevel)
            yard.UnlockExtension();
    }
    if (m_habits.takesOffers && m_manager.OpportunityManager()->HasMultiplier() &&
        !m_manager.OpportunityManager()->MultiplierAccepted())
        m_manager.OpportunityManager()->AcceptMultiplier();
    BuyCheapest();
}

void SteadyPlayer::SendCar() {
    Car* car = m_manager.dataManager->carParkStation->GetNextCar();
    if (!car || m_manager.TargetCar() || !m_manager.SelectCar(*car))
        return;
    if (!m_habits.onlyScraps && m_manager.CanBreak())
        m_manager.BreakCar();
    else if (m_manager.CanScrap())
        m_manager.ScrapCar();
    m_manager.DeselectCar();
}

void SteadyPlayer::HandInOrders() {
    ManagementStation& office = *m_manager.dataManager->ordersStation;
    const auto notices = office.OrderNotices();
    ++m_secondsWithoutOrder;
    for (const Ref<DiegeticNotice>& notice : notices) {
        const Ref<OrderData> order = notice->orderData;
        if (!order->IsComplete(*m_manager.dataManager))
            continue;
        office.RemoveOrder(*order);
        m_manager.CompleteOrder(*order);
        ++m_ordersPaid;
        m_secondsWithoutOrder = 0;
    }
    // The board is full and no order can be completed: dismisses the oldest.
    if (m_secondsWithoutOrder > 600 && static_cast<int>(notices.size()) >= m_manager.GetMaxOrders()) {
        office.RemoveOrder(*notices.front()->orderData);
        m_secondsWithoutOrder = 0;
    }
}

void SteadyPlayer::Craft() {
    for (const Ref<CraftingStation>& workshop : m_manager.dataManager->craftingStations) {
        if (workshop->Locked() || workshop->QueueFull())
            continue;
        for (const int recipe : workshop->UnlockedRecipeList()) {
            auto& row = *m_manager.WorkshopsController()[static_cast<std::size_t>(recipe)];
            const auto& notices = m_manager.dataManager->ordersStation->OrderNotices();
            const bool isWanted = std::ranges::any_of(notices, [&](const Ref<DiegeticNotice>& notice) {
                return std::ranges::any_of(notice->orderData->items,
                                           [&](const OrderData::OrderItemData& wanted) {
                                               return wanted.item->itemName == row.craftedItem;
                                           });
            });
            if (isWanted && workshop->CheckIngredients(row.GetIngrediants())) {
                workshop->AddItemToCraftQueue(recipe);
                break;
            }
        }
    }
}

std::vector<SteadyPlayer::Ware> SteadyPlayer::Wares() const {
    DataManager& yard = *m_manager.dataManager;
    IdleGameManager& manager = m_manager;
    std::vector<Ware> wares;
    const auto offer = [&wares](double price, std::function<void()> buy) {
        if (price > 0.0)
            wares.push_back({price, std::move(buy)});
    };
    for (const IdleUpgrade upgrade :
         {IdleUpgrade::Product, IdleUpgrade::DeliveryRate, IdleUpgrade::CraneRate,
          IdleUpgrade::CarParkCapacity, IdleUpgrade::WarehouseCapacity1, IdleUpgrade::WarehouseCapacity2}) {
        const bool isOfParts = upgrade == IdleUpgrade::WarehouseCapacity2;
        if (isOfParts && yard.partWarehouse->Locked())
            continue;
        if (manager.GetUpgradeLevel(upgrade, 0, 0) < manager.GetMaximumUpgradeLevel(upgrade))
            offer(manager.GetUpgradeCost(upgrade, 0, 0), [&manager, upgrade] { manager.Upgrade(upgrade); });
    }
    const auto offerStation = [&](Station& station, IdleUpgrade capacity) {
        if (station.Locked())
            offer(manager.GetStationUnlockCost(station.areaID), [&] { manager.UnlockStation(station); });
        else
            offer(manager.GetStationUpgradeCost(station, capacity),
                  [&manager, &station, capacity] { manager.Upgrade(station, capacity); });
    };
    for (const auto& extractor : yard.m_ExtractionStations)
        offerStation(*extractor, IdleUpgrade::ExtractorCapacity);
    for (const auto& breaker : yard.breakers)
        offerStation(*breaker, IdleUpgrade::BreakerCapacity);
    if (yard.partWarehouse->Locked())
        return wares;
    for (const Ref<CraftingStation>& workshop : yard.craftingStations) {
        if (workshop->Locked()) {
            offer(manager.GetStationUnlockCost(workshop->areaID),
                  [&manager, &workshop] { manager.UnlockStation(*workshop); });
            continue;
        }
        for (const int recipe : workshop->LockedRecipeList())
            offer(manager.WorkshopsController()[static_cast<std::size_t>(recipe)]->unlockCost,
                  [&workshop, recipe] { workshop->PurchaseRecipe(recipe); });
    }
    return wares;
}

void SteadyPlayer::BuyCheapest() {
    const std::vector<Ware> wares = Wares();
    const auto cheapest = std::ranges::min_element(wares, {}, &Ware::price);
    if (cheapest == wares.end() || cheapest->price > m_manager.Currency())
        return;
    const double before = m_manager.Currency();
    cheapest->buy();
    m_purchases += m_manager.Currency() < before;
}
