#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class Animator;
class Button;
class Image;
}  // namespace Engine

namespace Game {

class ManagementStation;

// The button that opens the orders. Its rim shows when new ones come; it calls when there is something to see
// or to hand in.
class OrdersHUD : public EngineBehaviour {
public:
    void SetUp(ManagementStation& station);

    void SetFillAmount(float amount);  // from 0 to 1
    void SetUnseenOrder(bool haveUnseenOrders);
    void SetOrderCanBeCompleted(bool orderCanBeCompleted);

private:
    FIELDS(EngineBehaviour, animator, button, fillImage)

    void OpenOrdersMenu();

    Ref<Animator> animator;
    Ref<Button> button;
    Ref<Image> fillImage;
    Ref<ManagementStation> managementStation;
};

}  // namespace Game
