#pragma once

#include "yard/menus/GameMenu.h"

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

// The menu of a workshop: its queue, the parts that it can make, and the blueprints for sale. For a locked
// workshop it only offers the purchase.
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

    // Rows of the workshops' table. A recipe is identified by its row number.
    MetaDataStorageIdleWorkshopsController& Recipe(int recipe) const;
    CraftingStation& Workshop() const;
    void SwitchWorkshop(int steps);
    // Otherwise the rows still are those of the workshop before, and presses on them are not meant for this
    // one.
    bool ShowsWorkshop() const { return m_shownWorkshop == StationIndex(); }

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
    Ref<BuyCell> queuebuttonCell;  // sells an additional queue slot

    Ref<SceneObject> craftingListParent, CraftableListHolder;
    Ref<CraftingCell> prefabCraftableCell;

    Ref<SceneObject> blueprintsTitleParent;
    Ref<Label> blueprintsTitleText;
    Ref<SceneObject> blueprintsListParent, blueprintsListHolder;
    Ref<BlueprintCell> prefabBlueprintsCell;

    // For all workshops that have been displayed.
    std::vector<Ref<CraftingQueueCell>> queueCells;
    std::vector<Ref<CraftingCell>> craftingCells;
    std::vector<Ref<BlueprintCell>> blueprintsCells;

    int m_shownWorkshop = -1;  // the one that the rows describe
};

}  // namespace Game
