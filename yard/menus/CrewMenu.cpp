/*
 * Runs a menu with a single cell that sells either a locked station or the next crew upgrade of an
 * open one. Subclasses supply the stations and the kind of upgrade; the shared station index
 * selects which one is shown. UpdateMenu and BuyPressed branch on the same lock, so a press buys
 * what the cell offers.
 */
#include "yard/menus/CrewMenu.h"

#include "yard/game/IdleGameManager.h"
#include "yard/menus/UpgradeCell.h"
#include "yard/stations/Station.h"

namespace Game {

void CrewMenu::Setup(IdleGameManager& gameManager) {
    GameMenu::Setup(gameManager);
    upgradeStationCell->Setup(*this, false);
}

Transform* CrewMenu::FocusedStation() const {
    return &GetStation(StationIndex()).GetTransform();
}

void CrewMenu::UpdateMenu() {
    const Station& station = GetStation(StationIndex());
    const std::string area(NameOf(station.areaID)), upgrade(NameOf(CrewUpgrade()));
    // Set on each update, as the station can change while the menu is open.
    ShowArea(station.areaID);

    UpgradeCell& cell = *upgradeStationCell;
    double price = 0.0;
    if (station.Locked()) {
        cell.Describe(Localise("unlock_button", "stations"),
                      Localise(area + "_locked_description", "stations"));
        cell.ShowLevel("");
        price = GameManager().GetStationUnlockCost(station.areaID);
    } else {
        const int level = GameManager().GetStationUpgradeLevel(station, CrewUpgrade());
        cell.Describe(Localise(upgrade, "idle"), Localise(upgrade + "_description", "idle"));
        cell.ShowLevel(lvPrefix + std::to_string(level));
        // Returns before a cost is requested, since there is no further level to sell.
        if (level >= GameManager().GetMaximumUpgradeLevel(CrewUpgrade()))
            return cell.SetState(BuyCell::UpgradeState::maxedOut);
        price = GameManager().GetStationUpgradeCost(station, CrewUpgrade());
    }
    cell.ShowCost(Price(price));
    cell.SetUpgradeable(price <= GameManager().Currency());
}

bool CrewMenu::BuyPressed(UpgradeCell& cell, const Vector2& position) {
    Station& station = GetStation(StationIndex());
    // Prices are compared with the balance at the time of the press. A price equal to the balance
    // is accepted, as in UpdateMenu.
    const double balance = GameManager().Currency();
    if (station.Locked()) {
        if (GameManager().GetStationUnlockCost(station.areaID) > balance)
            return false;
        GameManager().UnlockStation(station);
    } else {
        if (GameManager().GetStationUpgradeCost(station, CrewUpgrade()) > balance)
            return false;
        GameManager().Upgrade(station, CrewUpgrade());
    }
    // Redraws after the purchase, so a station just unlocked immediately offers its first crew
    // upgrade.
    UpdateMenu();
    return GameMenu::BuyPressed(cell, position);
}

}  // namespace Game
