#pragma once

#include "core/EngineBehaviour.h"
#include "yard/menus/CellList.h"

namespace Engine {
class Button;
class Label;
}  // namespace Engine

namespace Game {

class OrderData;
class OrderMenu;
class OrderTicketPartCell;

// An order in the menu's list. Tapping it shows its details.
class OrderTicketCell : public EngineBehaviour {
public:
    void Setup(OrderMenu& menu, const Ref<OrderData>& orderData);
    void UpdateCell();
    void SetSelected(bool selected);

    const Ref<OrderData>& Order() const { return m_order; }

private:
    FIELDS(EngineBehaviour, selectedOrderButton, OrderSelectedImage, newOrderBadge, titleText, rewardText,
           partsNeededParent, prefabOrderPart)
    NEEDS(selectedOrderButton, OrderSelectedImage, newOrderBadge, rewardText, partsNeededParent,
          prefabOrderPart)
    void OrderSelected();

    Ref<Button> selectedOrderButton;
    Ref<SceneObject> OrderSelectedImage;
    Ref<SceneObject> newOrderBadge;  // visible until the player has seen the order
    Ref<Label> titleText, rewardText;
    Ref<Transform> partsNeededParent;
    Ref<OrderTicketPartCell> prefabOrderPart;

    Ref<OrderMenu> orderMenu;
    Ref<OrderData> m_order;
    CellList<OrderTicketPartCell> m_parts;
};

}  // namespace Game
