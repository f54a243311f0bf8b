/*
 * Keeps a list of tickets in step with the orders on the board and shows the details of the
 * selected one. Setup makes tickets for the existing orders, then subscribes to new orders and to
 * both warehouses, whose changes refresh the menu while it is visible. A tapped ticket calls
 * OnOrderSelected, which fills in the details. Completing and dismissing both go through
 * TakeSelectedOrder, which removes the ticket and the order and saves the station. m_selected is
 * null while nothing is chosen.
 */
#include "yard/menus/OrderMenu.h"

#include "engine/canvas/Label.h"
#include "engine/controls/Button.h"
#include "engine/controls/ScrollView.h"
#include "engine/objects/SceneObject.h"
#include "idle/balancing/YardRows.h"
#include "idle/items/PartData.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/menus/OrderSelectedPartCell.h"
#include "yard/menus/OrderTicketCell.h"
#include "yard/menus/OrderTicketPartCell.h"
#include "yard/menus/UpgradeCell.h"
#include "yard/orders/DiegeticNotice.h"
#include "yard/orders/ManagementStation.h"
#include "yard/stations/StoragePoint.h"

#include <algorithm>

namespace Game {

void OrderMenu::Setup(IdleGameManager& gameManager) {
    GameMenu::Setup(gameManager);
    ShowArea(AreaId::Area_Orders);
    deleteOrderButton->Clicked().Add(this, &OrderMenu::DismissOrder);
    completeOrderCell->Setup(*this, false);
    // Orders already on the board will not be announced by the event, so they get their tickets
    // here.
    for (const Ref<DiegeticNotice>& notice : OrdersStation().OrderNotices())
        OnNewOrderAdded(*notice);
    OrdersStation().NewOrderAdded.Add(this, &OrderMenu::OnNewOrderAdded);
    for (const Ref<Station>& store :
         {gameManager.dataManager->rawWarehouse, gameManager.dataManager->partWarehouse}) {
        // Each warehouse must have at least one storage point, and the first is the one watched.
        StoragePoint& storage = *store->storagePoints.front();
        storage.PartAddedToStorage.Add(*this, [this](PartData&) { OnStockChanged(); });
        storage.PartRemovedFromStorage.Add(*this, [this](PartData&) { OnStockChanged(); });
    }
}

ManagementStation& OrderMenu::OrdersStation() const {
    return *GameManager().dataManager->ordersStation;
}

Transform* OrderMenu::FocusedStation() const {
    return &OrdersStation().GetTransform();
}

// What can be delivered comes first in the list, which may have been left elsewhere.
void OrderMenu::OnMenuEnabled() {
    GameMenu::OnMenuEnabled();
    if (auto* const list = ordersListParent->GetSceneObject().GetAbove<ScrollView>())
        list->SetNormalisedPosition({0.0f, 1.0f});
}

void OrderMenu::UpdateMenu() {
    SortOrders();
    UpdateOrderSelected();
}

void OrderMenu::OnStockChanged() {
    if (GetSceneObject().IsActiveInTree())  // when it is opened, everything is refreshed anyway
        UpdateMenu();
}

// ---- The list

void OrderMenu::OnNewOrderAdded(DiegeticNotice& notice) {
    OrderTicketCell& ticket = Copy(*prefabOrderCell, &ordersListParent->GetSceneObject());
    ticket.Setup(*this, notice.orderData);
    ordersCells.emplace_back(ticket);
}

// Orders that can be completed come first.
void OrderMenu::SortOrders() {
    OrdersStation().SortOrders();
    // The colours on the tickets depend on the stock, so each ticket is redrawn along with the
    // sorting.
    for (const Ref<OrderTicketCell>& ticket : ordersCells)
        ticket->UpdateCell();
    const std::vector<Ref<DiegeticNotice>>& notices = OrdersStation().OrderNotices();
    for (std::size_t position = 0; position < notices.size(); ++position) {
        // ordersCells itself is not reordered; only the scene objects move. The order at position
        // 2 on the board gives its ticket sibling index 2, and a notice without a ticket is
        // skipped.
        const auto ticket = std::ranges::find(ordersCells, notices[position]->orderData,
                                              [](const auto& cell) { return cell->Order(); });
        if (ticket != ordersCells.end())
            (*ticket)->GetSceneObject().SetSiblingIndex(static_cast<int>(position));
    }
}

std::string OrderMenu::RewardOf(const OrderData& order) const {
    return currencyPrefix + Number(order.cost);
}

// The item is an index into the order's items.
const Colour& OrderMenu::ColourOf(const OrderData& order, int item) const {
    return order.HasItemQty(*GameManager().dataManager, item) ? completeColor : incompleteColor;
}

// ---- The selected order

void OrderMenu::OnOrderSelected(OrderTicketCell& ticket) {
    // The old mark is removed before the new one is set, so tapping the selected ticket again
    // leaves it marked.
    if (m_selected)
        m_selected->SetSelected(false);
    m_selected = ticket;
    ticket.SetSelected(true);
    // Opening one order marks all of them as seen.
    const int count = static_cast<int>(OrdersStation().OrderNotices().size());
    for (int position = 0; position < count; ++position)
        OrdersStation().OnOrderSeen(position);
    OrdersStation().SaveData();
    // Only this ticket is redrawn at once; the badges of the others follow when UpdateMenu next
    // runs.
    ticket.UpdateCell();
    UpdateOrderSelected();
}

void OrderMenu::UpdateOrderSelected() {
    deleteOrderButton->SetInteractable(m_selected != nullptr);
    // Without a selection, the reward label tells an empty list from one in which nothing is
    // chosen, and the order cannot be completed.
    if (!m_selected) {
        orderSelectedPartCells.HideFrom(0);
        completeOrderCell->SetUpgradeable(false);
        orderRewardText->SetText(ordersCells.empty() ? "No Orders available" : "No Order Selected");
        return;
    }
    const OrderData& order = *m_selected->Order();
    const DataManager& yard = *GameManager().dataManager;
    orderRewardText->SetText(RewardOf(order));
    for (std::size_t index = 0; index < order.items.size(); ++index) {
        const OrderData::OrderItemData& wanted = order.items[index];
        orderSelectedPartCells.Show(index, *prefabOrderSelectedPartCell, *ordersSelectedPartsParent)
            .Show(yard, *wanted.item->partItem, wanted.Qty);
    }
    // Hides what a longer order left behind: after one with 4 items, an order with 2 uses cells 0
    // and 1 and hides those from index 2 on.
    orderSelectedPartCells.HideFrom(order.items.size());
    completeOrderCell->SetUpgradeable(order.IsComplete(yard));
}

bool OrderMenu::BuyPressed(UpgradeCell& cell, const Vector2& position) {
    // CompleteOrder checks the selection and the stock itself, so a press without a deliverable
    // order only refreshes the menu before the base class handles it.
    CompleteOrder();
    return GameMenu::BuyPressed(cell, position);
}

// The order is removed first: paying takes items out of the stores, and each removal refreshes the menu.
void OrderMenu::CompleteOrder() {
    if (m_selected && m_selected->Order()->IsComplete(*GameManager().dataManager))
        GameManager().CompleteOrder(*TakeSelectedOrder());
    UpdateMenu();
}

void OrderMenu::DismissOrder() {
    if (m_selected)
        TakeSelectedOrder();
    // Dismissing takes nothing out of the stores, so the other tickets keep their colours and
    // order, and only the details need a refresh.
    UpdateOrderSelected();
}

Ref<OrderData> OrderMenu::TakeSelectedOrder() {
    // Copied before the ticket goes, because the order is still needed by RemoveOrder below and by
    // the caller that pays for it.
    const Ref<OrderData> order = m_selected->Order();
    std::erase(ordersCells, m_selected);
    m_selected->GetSceneObject().SetActive(false);  // it still exists in this frame, and would be moved
    Destroy(&m_selected->GetSceneObject());
    // Cleared before the order leaves the board, so that a refresh from here on, such as one
    // caused by the payment, finds no selection instead of a destroyed ticket.
    m_selected = nullptr;
    OrdersStation().RemoveOrder(*order);
    OrdersStation().SaveData();
    return order;
}

}  // namespace Game
