/*
 * Passes clicks on the orders button to the station and shows the station's state through a fill
 * image and two animator flags. SetUp must come first, since the click handler uses the station.
 * The button, image and animator are optional.
 */
#include "yard/orders/OrdersHUD.h"

#include "engine/animation/Animator.h"
#include "engine/canvas/Image.h"
#include "engine/controls/Button.h"
#include "yard/orders/ManagementStation.h"

namespace Game {

void OrdersHUD::SetUp(ManagementStation& station) {
    managementStation = station;
    if (button)
        button->Clicked().Add(this, &OrdersHUD::OpenOrdersMenu);
}

void OrdersHUD::OpenOrdersMenu() {
    managementStation->OpenMenu();
}

void OrdersHUD::SetFillAmount(float amount) {
    if (fillImage)
        fillImage->SetFillAmount(amount);
}

void OrdersHUD::SetUnseenOrder(bool haveUnseenOrders) {
    if (animator)
        animator->SetBool("UnseenOrder", haveUnseenOrders);
}

void OrdersHUD::SetOrderCanBeCompleted(bool orderCanBeCompleted) {
    if (animator)
        animator->SetBool("OrderComplete", orderCanBeCompleted);
}

}  // namespace Game
