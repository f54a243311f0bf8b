#pragma once

#include "idle/balancing/IdleUpgrade.h"
#include "menus/stations/GameMenu.h"

namespace Game {

class Station;

// The menu of stations with a crew of their own, one of them at a time. A locked station is sold first, then
// places in its crew.
class CrewMenu : public GameMenu {
public:
    void Setup(IdleGameManager& gameManager) override;
    void UpdateMenu() override;
    bool BuyPressed(UpgradeCell& cell, const Vector2& position) override;

protected:
    virtual Station& GetStation(int index) const = 0;
    virtual IdleUpgrade CrewUpgrade() const = 0;

    Transform* FocusedStation() const override;
    float Zoom() const override { return 20.0f; }

private:
    FIELDS(GameMenu, upgradeStationCell)

    Ref<UpgradeCell> upgradeStationCell;
};

}  // namespace Game
