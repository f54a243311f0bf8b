#pragma once

#include "yard/stations/Station.h"

#include <cstdint>
#include <vector>

namespace Template {
class MetaDataStorageIdleWorkshopsController;
}

namespace Game {

class CraftWorker;
struct CraftingIngredient;

// A workshop makes parts of what lies in the stores, one after the other. The first of its queue is timed by
// the wall clock, so that it goes on while the game is closed. A recipe is known by its place in the
// balancing table.
class CraftingStation : public Station {
public:
    Ref<Transform> m_HomePoint;  // the worker's
    Ref<CraftWorker> m_CraftWorker;

    void Init(IdleGameManager& gameManager) override;
    void Lock() override;
    void Unlock(bool instant = false) override;
    void SaveData() override;
    void LoadData() override;

    // ---- Recipes

    const std::vector<int>& LockedRecipeList() const { return lockedRecipeList; }
    const std::vector<int>& UnlockedRecipeList() const { return unlockedRecipeList; }
    bool HasRecipe(int recipe) const;
    void PurchaseRecipe(int recipe);
    // Whether one of the stores holds enough, for each of them.
    bool CheckIngredients(const std::vector<CraftingIngredient>& ingredients) const;

    // ---- The queue

    const std::vector<int>& QueueRecipes() const { return queueRecipes; }  // the first is being made
    int CraftingLevel() const;                                             // its places
    bool PurchaseQueueUpgrade();  // one more place; false: not bought
    bool QueueFull() const { return static_cast<int>(queueRecipes.size()) >= CraftingLevel(); }
    void AddItemToCraftQueue(int recipe);  // takes the ingredients
    void RemoveItemFromCraftQueue(int recipe,
                                  int queueIndex);  // gives them back, unless another stands there

    double CurrentCraftTime() const;  // seconds since the first was begun
    double TimeRemaining() const;     // 0 without a queue

protected:
    void Frame() override;

private:
    FIELDS(Station, m_HomePoint, m_CraftWorker, m_NextPFX)

    MetaDataStorageIdleWorkshopsController& RecipeOf(int recipe) const;
    Station* WarehouseWith(const CraftingIngredient& ingredient) const;  // null: none has enough
    void UnlockRecipe(int recipe);
    void ReaddItemsToWareHouse(int recipe);
    void StartNext();
    void UpdateCraftingQueue();
    void CraftItem();

    Ref<SceneObject> m_NextPFX;  // shown while the player can pay for this station
    double unlockCost = 0.0;
    std::vector<int> lockedRecipeList, unlockedRecipeList;
    std::vector<int> queueRecipes;
    std::int64_t craftingStartTime =
        0;  // of the first in the queue, in ticks of local time; 0: there is none
};

}  // namespace Game
