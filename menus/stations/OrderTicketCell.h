#pragma once

#include "core/EngineBehaviour.h"
#include "menus/stations/CellList.h"

#include <string>

namespace Engine {
class Button;
class Label;
}  // namespace Engine

namespace Game {

class OrderData;
class OrderMenu;
class OrderTicketPartCell;

// An order in the list of the menu. The player taps it to see more.
class OrderTicketCell : public EngineBehaviour {
public:
    void Setup(OrderMenu& menu, const Ref<OrderData>& orderData);
    void UpdateCell();
    void SetSelected(bool selected);

    const Ref<OrderData>& Order() const { return m_order; }

private:
    FIELDS(EngineBehaviour, selectedOrderButton, OrderSelectedImage, newOrderBadge, titleText, rewardText,
           partsNeededParent, prefabOrderPart)
    void OrderSelected();

    Ref<Button> selectedOrderButton;
    Ref<SceneObject> OrderSelectedImage;
    Ref<SceneObject> newOrderBadge;  // the player has not seen it yet
    Ref<Label> titleText, rewardText;
    Ref<Transform> partsNeededParent;
    Ref<OrderTicketPartCell> prefabOrderPart;

    Ref<OrderMenu> orderMenu;
    Ref<OrderData> m_order;
    CellList<OrderTicketPartCell> m_parts;
};

}  // namespace Game
