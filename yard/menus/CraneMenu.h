#pragma once

#include "yard/menus/YardUpgradeMenu.h"

namespace Game {

// Sells a faster crane.
class CraneMenu : public YardUpgradeMenu {
public:
    void Setup(IdleGameManager& gameManager) override;
    void UpdateMenu() override;

protected:
    Transform* FocusedStation() const override;
    float Zoom() const override { return 35.0f; }
    std::string LevelOf(IdleUpgrade upgrade) const override;

private:
    FIELDS(YardUpgradeMenu, ProductLvlStatText)

    Ref<Label> ProductLvlStatText;  // the speed gained so far
};

}  // namespace Game
