#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class Animator;
class Button;
class Image;
}  // namespace Engine

namespace Game {

class ManagementStation;

// The button that opens the order menu. Its rim shows the time until new orders arrive, and it attracts
// attention when there is a new order or one that can be completed.
class OrdersHUD : public EngineBehaviour {
public:
    void SetUp(ManagementStation& station);

    void SetFillAmount(float amount);  // from 0 to 1
    void SetUnseenOrder(bool haveUnseenOrders);
    void SetOrderCanBeCompleted(bool orderCanBeCompleted);

private:
    FIELDS(EngineBehaviour, animator, button, fillImage)
    NEEDS(button)

    void OpenOrdersMenu();

    Ref<Animator> animator;
    Ref<Button> button;
    Ref<Image> fillImage;
    Ref<ManagementStation> managementStation;
};

}  // namespace Game
