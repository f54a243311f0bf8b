#pragma once

#include "menus/stations/GameMenu.h"

#include <vector>

namespace Template {
class MetaDataStorageIdleWorkshopsController;
}

namespace Game {

class BlueprintCell;
class BuyCell;
class CraftingCell;
class CraftingQueueCell;
class CraftingStation;

// A workshop: what it is making and what comes next, what it can make, and what it could learn. One that is
// locked only offers itself.
class CraftingMenu : public GameMenu {
public:
    void Setup(IdleGameManager& gameManager) override;
    void UpdateMenu() override;
    bool BuyPressed(UpgradeCell& cell, const Vector2& position) override;
    void PreviousStation() override { SwitchWorkshop(-1); }
    void NextStation() override { SwitchWorkshop(1); }

    void CancelOrderPressed(int queueIndex);

protected:
    Transform* FocusedStation() const override;
    int StationCount() const override;

private:
    FIELDS(GameMenu, lockedParent, lockedCell, queueSectionParent, craftQueueText, QueueListHolder,
           prefabQueueCell, queuebuttonCell, craftingListParent, CraftableListHolder, prefabCraftableCell,
           blueprintsTitleParent, blueprintsTitleText, blueprintsListParent, blueprintsListHolder,
           prefabBlueprintsCell)

    // The rows of the workshops' table; a recipe is known by its place there.
    MetaDataStorageIdleWorkshopsController& Recipe(int recipe) const;
    CraftingStation& Workshop() const;
    void SwitchWorkshop(int steps);

    void UpdateLockedCell();
    void UpdateBlueprintButtons();
    void UpdateCraftingButtons();
    void UpdateCraftingQueue();
    void UpdateCraftingQueueUpgradeButton();

    void BuyBlueprintPressed(int recipe);
    void CraftItemPressed(int recipe);
    void BuyQueueUpgradePressed();

    Ref<SceneObject> lockedParent;
    Ref<UpgradeCell> lockedCell;

    Ref<SceneObject> queueSectionParent;
    Ref<Label> craftQueueText;
    Ref<SceneObject> QueueListHolder;
    Ref<CraftingQueueCell> prefabQueueCell;
    Ref<BuyCell> queuebuttonCell;  // sells one more place

    Ref<SceneObject> craftingListParent, CraftableListHolder;
    Ref<CraftingCell> prefabCraftableCell;

    Ref<SceneObject> blueprintsTitleParent;
    Ref<Label> blueprintsTitleText;
    Ref<SceneObject> blueprintsListParent, blueprintsListHolder;
    Ref<BlueprintCell> prefabBlueprintsCell;

    // Of every workshop that has been looked at.
    std::vector<Ref<CraftingQueueCell>> queueCells;
    std::vector<Ref<CraftingCell>> craftingCells;
    std::vector<Ref<BlueprintCell>> blueprintsCells;
};

}  // namespace Game
