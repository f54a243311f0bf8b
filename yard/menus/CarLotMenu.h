#pragma once

#include "yard/menus/YardUpgradeMenu.h"

namespace Game {

// Sells faster deliveries and more parking spaces.
class CarLotMenu : public YardUpgradeMenu {
public:
    void Setup(IdleGameManager& gameManager) override;
    void UpdateMenu() override;

protected:
    Transform* FocusedStation() const override;

private:
    FIELDS(YardUpgradeMenu, SpeedLvlStatText, capacityLvlStatText)

    Ref<Label> SpeedLvlStatText, capacityLvlStatText;
};

}  // namespace Game
