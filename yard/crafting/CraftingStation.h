#pragma once

#include "yard/stations/Station.h"

#include <cstdint>
#include <vector>

namespace Template {
struct CraftingIngredient;
class MetaDataStorageIdleWorkshopsController;
}  // namespace Template

namespace Game {

class CraftWorker;

// A workshop that makes parts from stored items, one after the other. The first part in the queue is timed by
// the wall clock, so production continues while the game is closed. Recipes are identified by their row
// number in the balancing table.
class CraftingStation : public Station {
public:
    Ref<Transform> m_HomePoint;  // of the worker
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
    // Whether there is a single store with enough of each ingredient.
    bool CheckIngredients(const std::vector<CraftingIngredient>& ingredients) const;

    // ---- The queue

    const std::vector<int>& QueueRecipes() const { return queueRecipes; }  // the first one is being made
    int CraftingLevel() const;                                             // the length of the queue
    bool PurchaseQueueUpgrade();                                           // adds a slot; false: not bought
    bool QueueFull() const { return static_cast<int>(queueRecipes.size()) >= CraftingLevel(); }
    void AddItemToCraftQueue(int recipe);                       // takes the ingredients out of the stores
    void RemoveItemFromCraftQueue(int recipe, int queueIndex);  // returns the ingredients

    double CurrentCraftTime() const;  // seconds since the first part was started
    double TimeRemaining() const;     // 0 with an empty queue

protected:
    void Frame() override;

private:
    FIELDS(Station, m_HomePoint, m_CraftWorker, m_NextPFX)
    NEEDS(m_HomePoint, m_CraftWorker)

    MetaDataStorageIdleWorkshopsController& RecipeOf(int recipe) const;
    Station* WarehouseWith(const CraftingIngredient& ingredient) const;  // null: none has enough
    void UnlockRecipe(int recipe);
    void ReaddItemsToWareHouse(int recipe);
    void StartNext();
    void UpdateCraftingQueue();
    void CraftItem();

    Ref<SceneObject> m_NextPFX;  // visible while the player can afford this station
    double unlockCost = 0.0;
    std::vector<int> lockedRecipeList, unlockedRecipeList;
    std::vector<int> queueRecipes;
    std::int64_t craftingStartTime = 0;  // start of the first part, in ticks of local time; 0: none
};

}  // namespace Game
