#pragma once

#include "idle/balancing/IdleUpgrade.h"
#include "yard/menus/GameMenu.h"

namespace Game {

class Station;

// The menu of stations with their own crew; shows one station at a time. If it is locked, the station is for
// sale, otherwise additional crew members.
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
