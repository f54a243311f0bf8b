/*
 * Draws one order as a ticket with its reward, a badge until it is seen, and an icon for each
 * item, coloured by whether the stock covers it. Setup has to come first, as it stores the menu
 * and the order that UpdateCell and a tap rely on.
 */
#include "yard/menus/OrderTicketCell.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Label.h"
#include "engine/controls/Button.h"
#include "idle/balancing/YardRows.h"
#include "idle/items/PartData.h"
#include "yard/menus/OrderMenu.h"
#include "yard/menus/OrderTicketPartCell.h"
#include "yard/orders/OrderData.h"

namespace Game {

void OrderTicketCell::Setup(OrderMenu& menu, const Ref<OrderData>& orderData) {
    orderMenu = menu;
    m_order = orderData;
    // The title is optional, unlike the references listed in NEEDS.
    if (titleText)
        titleText->SetText("Order");
    selectedOrderButton->Clicked().Add(this, &OrderTicketCell::OrderSelected);
    UpdateCell();
}

void OrderTicketCell::UpdateCell() {
    rewardText->SetText(orderMenu->RewardOf(*m_order));
    newOrderBadge->SetActive(!m_order->seen);
    for (std::size_t item = 0; item < m_order->items.size(); ++item) {
        OrderTicketPartCell& part = m_parts.Show(item, *prefabOrderPart, *partsNeededParent);
        part.icon->SetSprite(m_order->items[item].item->partItem->icon);
        part.iconBacking->SetColour(orderMenu->ColourOf(*m_order, static_cast<int>(item)));
    }
    // Part cells are reused by index, so those past the last item are hidden.
    m_parts.HideFrom(m_order->items.size());
}

void OrderTicketCell::SetSelected(bool selected) {
    OrderSelectedImage->SetActive(selected);
}

void OrderTicketCell::OrderSelected() {
    // The menu sets the mark, because it also has to clear the one on the previous ticket.
    orderMenu->OnOrderSelected(*this);
}

}  // namespace Game
