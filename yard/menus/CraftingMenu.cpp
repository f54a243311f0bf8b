/*
 * Draws one workshop at a time and turns presses on its rows into calls on that workshop. The
 * station index shared through the controller selects the workshop, and m_shownWorkshop records
 * which one the rows were last drawn for. During a swipe the two differ, and the press handlers
 * then do nothing. UpdateMenu brings them together again, chooses between the locked and the open
 * panels, and redraws the rows. Handlers change the workshop first and then call UpdateMenu, so
 * the rows show the result at once.
 */
#include "yard/menus/CraftingMenu.h"

#include "engine/base/Change.h"
#include "engine/canvas/Label.h"
#include "engine/objects/Objects.h"
#include "idle/balancing/UpgradeRows.h"
#include "idle/balancing/YardRows.h"
#include "idle/items/CraftingIngredient.h"
#include "idle/items/PartData.h"
#include "ui/widgets/graphics/CorvaneImage.h"
#include "yard/crafting/CraftingStation.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/menus/BlueprintCell.h"
#include "yard/menus/CraftingCell.h"
#include "yard/menus/CraftingQueueCell.h"
#include "yard/menus/OrderSelectedPartCell.h"
#include "yard/menus/UpgradeCell.h"

#include <algorithm>

namespace Game {
namespace {

bool Contains(const std::vector<int>& recipes, int recipe) {
    return std::ranges::find(recipes, recipe) != recipes.end();
}

// The cell for a recipe. New cells still need their button handler.
template <class T>
T& CellOf(int recipe, std::vector<Ref<T>>& cells, const T& prefab, SceneObject& parent,
          const std::function<void(T&)>& setUp) {
    // A linear search by recipe number. Because setUp runs only for a new copy, each cell gets its
    // handler once, however often the menu is redrawn.
    const auto found = std::ranges::find(cells, recipe, [](const Ref<T>& cell) { return cell->Index; });
    if (found != cells.end())
        return **found;
    T& cell = Copy(prefab, &parent);
    cell.Index = recipe;
    setUp(cell);
    cells.emplace_back(cell);
    return cell;
}

}  // namespace

void CraftingMenu::Setup(IdleGameManager& gameManager) {
    GameMenu::Setup(gameManager);
    craftQueueText->SetText(Localise("craft_queue", "stations"));
    blueprintsTitleText->SetText(Localise("blueprints", "stations"));
    // The locked cell reports its press through BuyPressed, whereas the queue button has its own
    // callback. Neither buys repeatedly while held.
    lockedCell->Setup(*this, false);
    queuebuttonCell->SetUpButton(false, [this](const Vector2&) { BuyQueueUpgradePressed(); });
}

// Follows the shared index, so after a step it already returns the new workshop although the rows
// may still show the old one. The index must be within the list.
CraftingStation& CraftingMenu::Workshop() const {
    return *GameManager().dataManager->craftingStations[static_cast<std::size_t>(StationIndex())];
}

int CraftingMenu::StationCount() const {
    return static_cast<int>(GameManager().dataManager->craftingStations.size());
}

Transform* CraftingMenu::FocusedStation() const {
    return &Workshop().GetTransform();
}

MetaDataStorageIdleWorkshopsController& CraftingMenu::Recipe(int recipe) const {
    return *GameManager().WorkshopsController()[static_cast<std::size_t>(recipe)];
}

// Switches without a swipe between a locked and an unlocked workshop, since their panels are different.
void CraftingMenu::SwitchWorkshop(int steps) {
    // Has to be read before the step, after which Workshop() returns another station.
    const bool wasLocked = Workshop().Locked();
    StepToStation(steps);
    if (Workshop().Locked() != wasLocked) {
        // Redrawing at once also updates m_shownWorkshop, so presses count immediately. In the
        // other branch that waits until Swipe calls UpdateMenu.
        UpdateMenu();
    } else {
        StartRoutine(Swipe(steps > 0));
    }
}

void CraftingMenu::UpdateMenu() {
    const bool isOpen = !Workshop().Locked();
    // StepToStation has already cancelled presses, but a new one can begin on the old rows while
    // they swipe. Without this, its release could act on the new workshop.
    if (Change(m_shownWorkshop, StationIndex()))
        CancelPresses();  // which began on a row of the workshop before
    ShowArea(Workshop().areaID);
    lockedParent->SetActive(!isOpen);
    queueSectionParent->SetActive(isOpen);
    craftingListParent->SetActive(isOpen);
    // The heading disappears once no blueprint is left to buy.
    blueprintsTitleParent->SetActive(isOpen && !Workshop().LockedRecipeList().empty());
    blueprintsListParent->SetActive(isOpen);
    // A locked workshop needs only its price, so none of the rows below are created or refreshed
    // for it.
    if (!isOpen)
        return UpdateLockedCell();
    UpdateBlueprintButtons();
    UpdateCraftingButtons();
    UpdateCraftingQueue();
    UpdateCraftingQueueUpgradeButton();
}

// ---- Unlocking

void CraftingMenu::UpdateLockedCell() {
    const double price = GameManager().GetStationUnlockCost(Workshop().areaID);
    lockedCell->Describe(
        Localise("unlock_button", "stations"),
        Localise(std::string(NameOf(Workshop().areaID)) + "_locked_description", "stations"));
    lockedCell->ShowCost(currencyPrefix + Number(price));
    lockedCell->SetUpgradeable(price <= GameManager().Currency());
}

// Buys the workshop itself, not an upgrade of it. The lock and the price are checked again here
// because the balance may have changed since the cell was drawn. After unlocking, UpdateMenu
// replaces the locked panel with the workshop's lists before the base class gives the haptic
// feedback.
bool CraftingMenu::BuyPressed(UpgradeCell& cell, const Vector2& position) {
    if (!ShowsWorkshop())
        return false;
    if (Workshop().Locked() &&
        GameManager().GetStationUnlockCost(Workshop().areaID) <= GameManager().Currency()) {
        GameManager().UnlockStation(Workshop());
        UpdateMenu();
        LookAtStation(0.3f);
    }
    return GameMenu::BuyPressed(cell, position);
}

// ---- Blueprints

void CraftingMenu::UpdateBlueprintButtons() {
    const std::vector<int>& locked = Workshop().LockedRecipeList();
    for (const int recipe : locked) {
        BlueprintCell& cell = CellOf<BlueprintCell>(
            recipe, blueprintsCells, *prefabBlueprintsCell, *blueprintsListHolder, [&](BlueprintCell& made) {
                // This function runs inside CellOf, so it may capture by reference. The button
                // callback below outlives the loop and therefore copies the recipe number.
                made.icon->SetSprite(Recipe(recipe).craftedItemPrefab->icon);
                made.SetUpButton(false, [this, recipe](const Vector2&) { BuyBlueprintPressed(recipe); });
            });
        const double price = Recipe(recipe).unlockCost;
        cell.ShowCost(currencyPrefix + Number(price));
        cell.SetUpgradeable(price <= GameManager().Currency());
    }
    // The cells of all workshops shown so far share one list. Those that belong to another
    // workshop, or whose blueprint has been bought, are hidden here and kept for reuse.
    for (const Ref<BlueprintCell>& cell : blueprintsCells)
        cell->GetSceneObject().SetActive(Contains(locked, cell->Index));
}

void CraftingMenu::BuyBlueprintPressed(int recipe) {
    if (!ShowsWorkshop())
        return;
    Workshop().PurchaseRecipe(recipe);
    // The bought recipe leaves the locked list and its blueprint cell is hidden; a crafting cell
    // is made for it once it is in the unlocked list.
    UpdateMenu();
}

// ---- Crafting

void CraftingMenu::UpdateCraftingButtons() {
    const DataManager& yard = *GameManager().dataManager;
    const std::vector<int>& unlocked = Workshop().UnlockedRecipeList();
    for (const int recipe : unlocked) {
        CraftingCell& cell = CellOf<CraftingCell>(
            recipe, craftingCells, *prefabCraftableCell, *CraftableListHolder, [&](CraftingCell& made) {
                made.icon->SetSprite(Recipe(recipe).craftedItemPrefab->icon);
                made.timeText->SetText(yard.FormatTimeString(Recipe(recipe).baseCraftingTime));
                made.SetUpButton(false, [this, recipe](const Vector2&) { CraftItemPressed(recipe); });
            });
        const std::vector<CraftingIngredient>& ingredients = Recipe(recipe).GetIngrediants();
        // A row can be pressed only if the queue has a free place and the ingredients suffice.
        // Both change as parts are made, so this is set on each update, unlike the icon and the
        // time.
        cell.SetUpgradeable(!Workshop().QueueFull() && Workshop().CheckIngredients(ingredients));
        cell.UpdatePartsCells(yard, ingredients);
    }
    for (const Ref<CraftingCell>& cell : craftingCells)
        cell->GetSceneObject().SetActive(Contains(unlocked, cell->Index));
}

void CraftingMenu::CraftItemPressed(int recipe) {
    if (!ShowsWorkshop())
        return;
    Workshop().AddItemToCraftQueue(recipe);
    UpdateMenu();
}

// ---- The queue

void CraftingMenu::UpdateCraftingQueue() {
    // The crafting level is the number of queue places. Cells are added but never removed: after a
    // workshop with five places, one with three hides cells 3 and 4.
    const std::size_t places = static_cast<std::size_t>(Workshop().CraftingLevel());
    while (queueCells.size() < places) {
        CraftingQueueCell& cell = Copy(*prefabQueueCell, QueueListHolder.Get());
        // The current size is the new cell's position, so this must come before the cell is added.
        cell.SetUp(*this, static_cast<int>(queueCells.size()));
        queueCells.emplace_back(cell);
    }
    SceneObject& button = queuebuttonCell->GetSceneObject();
    // An index equal to the number of children asks for the last place, which keeps the button
    // behind slots that were just added.
    button.SetSiblingIndex(static_cast<int>(button.Parent()->Children().size()));

    const std::vector<int>& queue = Workshop().QueueRecipes();
    for (std::size_t place = 0; place < queueCells.size(); ++place) {
        CraftingQueueCell& cell = *queueCells[place];
        cell.GetSceneObject().SetActive(place < places);
        // Places beyond the queued items are emptied, including the hidden ones, so no old part
        // remains when a slot is shown again.
        if (place >= queue.size()) {
            cell.ShowEmpty();
            continue;
        }
        const MetaDataStorageIdleWorkshopsController& recipe = Recipe(queue[place]);
        // Only the first item is in progress and shows its remaining time. The others show their
        // full crafting time.
        const double time = place == 0 ? Workshop().TimeRemaining() : recipe.baseCraftingTime;
        cell.Show(recipe.craftedItemPrefab->icon, DataManager::FormatTimeString(time));
    }
}

void CraftingMenu::CancelOrderPressed(int queueIndex) {
    if (!ShowsWorkshop())
        return;
    const std::vector<int>& queue = Workshop().QueueRecipes();
    // The queue may have become shorter since the slot was drawn, so the index is checked before
    // it is used.
    if (queueIndex < static_cast<int>(queue.size()))
        Workshop().RemoveItemFromCraftQueue(queue[static_cast<std::size_t>(queueIndex)], queueIndex);
    UpdateMenu();
}

void CraftingMenu::UpdateCraftingQueueUpgradeButton() {
    const int level = Workshop().CraftingLevel();
    // The level is also the index of the next price. With a maximum of 4, level 4 still offers row
    // 4, and level 5 hides the button and returns before a row is read.
    const bool canGrow = level <= GameManager().GetMaximumUpgradeLevel(IdleUpgrade::WorkshopQueueCapacity);
    queuebuttonCell->GetSceneObject().SetActive(canGrow);
    if (!canGrow)
        return;
    const double price = GameManager().WorkshopQueueCapacity()[static_cast<std::size_t>(level)]->cost;
    queuebuttonCell->ShowCost(currencyPrefix + Number(price));
    queuebuttonCell->SetUpgradeable(price <= GameManager().Currency());
}

void CraftingMenu::BuyQueueUpgradePressed() {
    if (!ShowsWorkshop())
        return;
    Workshop().PurchaseQueueUpgrade();
    UpdateMenu();
}

}  // namespace Game
