#pragma once

#include "yard/menus/YardUpgradeMenu.h"

namespace Game {

// Sells a higher price for each crushed car.
class CompactorMenu : public YardUpgradeMenu {
public:
    void Setup(IdleGameManager& gameManager) override;
    void UpdateMenu() override;

protected:
    Transform* FocusedStation() const override;
    float Zoom() const override { return 20.0f; }

private:
    FIELDS(YardUpgradeMenu, ProductLvlStatText)

    Ref<Label> ProductLvlStatText;
};

}  // namespace Game
