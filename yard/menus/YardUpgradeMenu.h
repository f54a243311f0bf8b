#pragma once

#include "idle/balancing/IdleUpgrade.h"
#include "yard/menus/GameMenu.h"

namespace Game {

// A menu that sells upgrades for the whole yard: those that its cells name. Holding the button buys
// repeatedly.
class YardUpgradeMenu : public GameMenu {
public:
    void Setup(IdleGameManager& gameManager) override;
    void UpdateMenu() override;
    bool BuyPressed(UpgradeCell& cell, const Vector2& position) override;

protected:
    void UpdatePrice(UpgradeCell& cell) const;
    virtual std::string LevelOf(IdleUpgrade upgrade) const;  // as displayed

private:
    FIELDS(GameMenu)

    std::vector<Ref<UpgradeCell>> m_cells;
};

}  // namespace Game
