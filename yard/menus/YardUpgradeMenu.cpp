/*
 * Links the upgrade cells below this menu to the game's upgrade levels and prices. Setup collects
 * the cells and must run before UpdateMenu, which refreshes the level and price of those
 * collected. A purchase goes through BuyPressed, which upgrades first and then refreshes.
 */
#include "yard/menus/YardUpgradeMenu.h"

#include "yard/game/IdleGameManager.h"
#include "yard/menus/UpgradeCell.h"

namespace Game {

void YardUpgradeMenu::Setup(IdleGameManager& gameManager) {
    GameMenu::Setup(gameManager);
    for (UpgradeCell* cell : GetSceneObject().AllBelow<UpgradeCell>(true)) {
        // Cells without an upgrade stay out of m_cells, so the other methods can dereference
        // idleUpgrade unchecked.
        if (!cell->idleUpgrade)
            continue;
        const std::string name = NameOf(*cell->idleUpgrade);
        cell->Setup(*this, true);
        cell->Describe(Localise(name, "idle"), Localise(name + "_description", "idle"));
        m_cells.emplace_back(cell);
    }
}

void YardUpgradeMenu::UpdateMenu() {
    for (const Ref<UpgradeCell>& cell : m_cells) {
        cell->ShowLevel(lvPrefix + LevelOf(*cell->idleUpgrade));
        UpdatePrice(*cell);
    }
}

void YardUpgradeMenu::UpdatePrice(UpgradeCell& cell) const {
    const IdleGameManager& game = GameManager();
    const IdleUpgrade upgrade = *cell.idleUpgrade;
    // At the maximum level there is no next cost to show, so the price is left alone.
    if (game.GetUpgradeLevel(upgrade, game.World(), game.Zone()) >= game.GetMaximumUpgradeLevel(upgrade))
        return cell.SetState(BuyCell::UpgradeState::maxedOut);
    cell.ShowCost(Price(game.GetUpgradeCost(upgrade, game.World(), game.Zone())));
    cell.SetUpgradeable(game.CanUpgrade(upgrade, game.World(), game.Zone()));
}

std::string YardUpgradeMenu::LevelOf(IdleUpgrade upgrade) const {
    return Number(GameManager().GetUpgradeLevelDisplay(upgrade, GameManager().World(), GameManager().Zone()));
}

bool YardUpgradeMenu::BuyPressed(UpgradeCell& cell, const Vector2& position) {
    GameManager().Upgrade(*cell.idleUpgrade);
    // Refreshes the whole menu, since one purchase can change what else is affordable.
    UpdateMenu();
    return GameMenu::BuyPressed(cell, position);
}

}  // namespace Game
