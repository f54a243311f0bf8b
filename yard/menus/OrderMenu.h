#pragma once

#include "yard/menus/CellList.h"
#include "yard/menus/GameMenu.h"

#include <string>
#include <vector>

namespace Engine {
class Button;
}

namespace Template {
class PartData;
}

namespace Game {

class DiegeticNotice;
class ManagementStation;
class OrderData;
class OrderSelectedPartCell;
class OrderTicketCell;

// The orders on the office's board. The player selects one, and completes or dismisses it.
class OrderMenu : public GameMenu {
public:
    void Setup(IdleGameManager& gameManager) override;
    void OnMenuEnabled() override;
    void UpdateMenu() override;
    bool BuyPressed(UpgradeCell& cell, const Vector2& position) override;

    void OnOrderSelected(OrderTicketCell& ticket);
    std::string RewardOf(const OrderData& order) const;
    // Depends on whether there is enough of it.
    const Colour& ColourOf(const OrderData& order, int item) const;

protected:
    Transform* FocusedStation() const override;

private:
    FIELDS(GameMenu, ordersListParent, prefabOrderCell, deleteOrderButton, completeOrderCell, orderRewardText,
           ordersSelectedPartsParent, prefabOrderSelectedPartCell, completeColor, incompleteColor)

    ManagementStation& OrdersStation() const;
    void OnNewOrderAdded(DiegeticNotice& notice);
    void OnStockChanged();
    void SortOrders();
    void UpdateOrderSelected();
    void CompleteOrder();
    void DismissOrder();
    Ref<OrderData> TakeSelectedOrder();  // removes it from the board and the menu

    Ref<Transform> ordersListParent;
    Ref<OrderTicketCell> prefabOrderCell;
    Ref<Button> deleteOrderButton;
    Ref<UpgradeCell> completeOrderCell;
    Ref<Label> orderRewardText;
    Ref<Transform> ordersSelectedPartsParent;
    Ref<OrderSelectedPartCell> prefabOrderSelectedPartCell;
    Colour completeColor, incompleteColor;

    std::vector<Ref<OrderTicketCell>> ordersCells;  // one for each order on the board
    Ref<OrderTicketCell> m_selected;
    CellList<OrderSelectedPartCell> orderSelectedPartCells;
};

}  // namespace Game
