/*
 * Runs a workshop's recipes and its production queue. Adding a recipe takes its ingredients out of
 * the warehouses at once, and cancelling it puts them back. Only the front entry is timed, from a
 * saved start time that has to be reset whenever the front changes. Each frame compares that time
 * with the recipe's duration and drives the worker: start, show progress, or finish and deliver.
 * Changes to the queue are saved straight away, so that LoadData can resume it.
 */
#include "yard/crafting/CraftingStation.h"

#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"
#include "idle/balancing/UpgradeRows.h"
#include "idle/balancing/YardRows.h"
#include "idle/items/RawMaterialObject.h"
#include "yard/crafting/CraftWorker.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/StoragePoint.h"
#include "yard/tools/LocalTicks.h"

#include <fmt/format.h>

#include <algorithm>

namespace Game {

namespace {

// CraftingLevel is clamped to this, and SaveData goes through this many keys to clear unused
// places. Lowering it would leave old keys behind.
constexpr int StoredPlaces = 6;  // maximum length of a queue

// The key holds the row number, so moving rows in the table would hand a saved purchase to a
// different recipe.
std::string pref_crafting_recipes(int recipe) {
    return fmt::format("CraftingRecipeBought_{0}", recipe);
}
std::string pref_crafting_level(AreaId area) {
    return fmt::format("CraftingLevel_{0}", static_cast<int>(area));
}
std::string pref_crafting_queue(AreaId area, int place) {
    return fmt::format("CraftingQueue_{0}_{1}", static_cast<int>(area), place);
}
std::string pref_crafting_time(AreaId area) {
    return fmt::format("CraftingTime_{0}", static_cast<int>(area));
}

}  // namespace

void CraftingStation::Init(IdleGameManager& gameManager) {
    Station::Init(gameManager);
    unlockCost = gameManager.GetStationUnlockCost(areaID);
    // Loading looks up the recipe table through the game manager, so it has to follow the base
    // class's Init.
    LoadData();
}

void CraftingStation::Lock() {
    Station::Lock();
    m_CraftWorker->GetSceneObject().SetActive(false);
}

void CraftingStation::Unlock(bool) {
    Station::Unlock();
    m_CraftWorker->GetSceneObject().SetActive(true);
    if (m_NextPFX)
        m_NextPFX->SetActive(false);
}

void CraftingStation::Frame() {
    if (!m_GameManager)
        return;
    // The effect follows the balance every frame while the station is locked; Unlock switches it
    // off for good, as this branch no longer runs then.
    if (Locked() && m_NextPFX)
        m_NextPFX->SetActive(unlockCost <= m_GameManager->Currency());
    if (!queueRecipes.empty())
        UpdateCraftingQueue();
}

// ---- Recipes

MetaDataStorageIdleWorkshopsController& CraftingStation::RecipeOf(int recipe) const {
    return *m_GameManager->WorkshopsController().at(static_cast<std::size_t>(recipe));
}

// Only the presence of the key counts; the item name stored under it is not read here.
bool CraftingStation::HasRecipe(int recipe) const {
    return Current().GetStore().HasKey(pref_crafting_recipes(recipe));
}

void CraftingStation::UnlockRecipe(int recipe) {
    Current().GetStore().SetString(pref_crafting_recipes(recipe), RecipeOf(recipe).craftedItem);
}

void CraftingStation::PurchaseRecipe(int recipe) {
    const MetaDataStorageIdleWorkshopsController& row = RecipeOf(recipe);
    const bool isLocked = std::ranges::find(lockedRecipeList, recipe) != lockedRecipeList.end();
    // The list is tested before Pay, so a recipe that is already owned, or belongs to another
    // workshop, costs nothing.
    if (!isLocked || !m_GameManager->Pay(row.unlockCost))
        return;
    std::erase(lockedRecipeList, recipe);
    UnlockRecipe(recipe);
    unlockedRecipeList.push_back(recipe);
    m_GameManager->LogAnalyticsDesignEvent({"Blueprint Purchased", row.craftedItem});
}

// Looks in the raw warehouse first, then in the one for parts. Stock is not added up across the
// two: with 3 units needed and 2 in each, the result is null.
Station* CraftingStation::WarehouseWith(const CraftingIngredient& ingredient) const {
    const DataManager& registry = *m_GameManager->dataManager;
    for (const Ref<Station>& warehouse : {registry.rawWarehouse, registry.partWarehouse}) {
        if (warehouse->CountItems(*ingredient.item) >= ingredient.qty)
            return warehouse.Get();
    }
    return nullptr;
}

bool CraftingStation::CheckIngredients(const std::vector<CraftingIngredient>& ingredients) const {
    return std::ranges::all_of(ingredients, [&](CraftingIngredient needed) {
        // Works on a copy of the entry and replaces its quantity by the total for that item. With
        // entries of 2 and 3 for the same item, one warehouse must hold 5; testing them singly
        // would pass with only 3 in stock.
        needed.qty = 0;
        for (const CraftingIngredient& one : ingredients)  // a recipe may name an item twice
            needed.qty += one.item == needed.item ? one.qty : 0;
        return WarehouseWith(needed);
    });
}

void CraftingStation::ReaddItemsToWareHouse(int recipe) {
    const DataManager& registry = *m_GameManager->dataManager;
    for (const CraftingIngredient& ingredient : RecipeOf(recipe).GetIngrediants()) {
        // The queue does not record where units were taken from, so the type of the item picks the
        // warehouse.
        const bool isRaw = dynamic_cast<const RawMaterialObject*>(ingredient.item.Get()) != nullptr;
        const Station& warehouse = isRaw ? *registry.rawWarehouse : *registry.partWarehouse;
        warehouse.storagePoints.front()->AddNewUnits(*ingredient.item, ingredient.qty);
    }
}

// ---- The queue

int CraftingStation::CraftingLevel() const {
    return std::clamp(Current().GetStore().GetInt(pref_crafting_level(areaID), 1), 1, StoredPlaces);
}

bool CraftingStation::PurchaseQueueUpgrade() {
    const auto& places = m_GameManager->WorkshopQueueCapacity();
    const int level = CraftingLevel();
    // The level doubles as the index of the next slot's row: at level 2 the price is in places[2],
    // and level 3 is stored. Row 0 is never charged, because the level starts at 1.
    if (level >= static_cast<int>(places.size()) ||
        !m_GameManager->Pay(places[static_cast<std::size_t>(level)]->cost))
        return false;
    Current().GetStore().SetInt(pref_crafting_level(areaID), level + 1);
    return true;
}

void CraftingStation::AddItemToCraftQueue(int recipe) {
    const std::vector<CraftingIngredient>& ingredients = RecipeOf(recipe).GetIngrediants();
    if (QueueFull() || !CheckIngredients(ingredients))
        return;
    for (const CraftingIngredient& ingredient : ingredients) {
        // The warehouse is looked up anew for each entry, since the entries before it may have
        // reduced the stock.
        StoragePoint& point = *WarehouseWith(ingredient)->storagePoints.front();
        for (int unit = 0; unit < ingredient.qty; ++unit)
            point.RemoveUnit(*ingredient.item);
    }
    queueRecipes.push_back(recipe);
    // The clock starts only if the queue was empty; otherwise the part in progress would lose its
    // time.
    if (queueRecipes.size() == 1)
        StartNext();
    SaveData();
}

void CraftingStation::RemoveItemFromCraftQueue(int recipe, int queueIndex) {
    // The index must still point at the expected recipe. The queue may have moved up since the
    // caller read it, and a mismatch cancels nothing.
    if (queueIndex < 0 || queueIndex >= static_cast<int>(queueRecipes.size()) ||
        queueRecipes[static_cast<std::size_t>(queueIndex)] != recipe)
        return;
    ReaddItemsToWareHouse(recipe);
    queueRecipes.erase(queueRecipes.begin() + queueIndex);
    // Only the front entry is timed and worked on, so removing a later one leaves the clock and
    // the worker alone.
    if (queueIndex == 0) {
        StartNext();
        m_CraftWorker->Stop();
    }
    SaveData();
}

void CraftingStation::StartNext() {
    // The next part counts from now, not from when the last one was due. After a long absence the
    // front part is finished, but those behind it start afresh.
    craftingStartTime = queueRecipes.empty() ? 0 : LocalTicks::Now();
}

double CraftingStation::CurrentCraftTime() const {
    return LocalTicks::SecondsSince(craftingStartTime);
}

double CraftingStation::TimeRemaining() const {
    if (queueRecipes.empty())
        return 0.0;
    return std::max(RecipeOf(queueRecipes.front()).baseCraftingTime - CurrentCraftTime(), 0.0);
}

// Needs a queue that isn't empty, which Frame checks. The worker must be in the Craft state before
// a part can finish, so a part that came due while the game was closed still sends the worker to
// the bench first.
void CraftingStation::UpdateCraftingQueue() {
    if (CurrentCraftTime() < 0.0) {  // the clock has been set back; catching up could take years
        StartNext();
        SaveData();
    }
    // The clock of the next part keeps running while the worker delivers the last one.
    if (m_CraftWorker->CarriedPart())
        return;
    const MetaDataStorageIdleWorkshopsController& recipe = RecipeOf(queueRecipes.front());
    if (m_CraftWorker->GetState() != Worker::State::Craft) {
        m_CraftWorker->Craft(*recipe.craftedItemPrefab);
    } else if (const double left = TimeRemaining(); left > 0.0) {
        // With a duration of 40 seconds and 10 left, the progress is 1 - 10 / 40 = 0.75.
        m_CraftWorker->SetCraftingProgress(static_cast<float>(1.0 - left / recipe.baseCraftingTime));
    } else {
        CraftItem();
    }
}

void CraftingStation::CraftItem() {
    // This refers to the row in the table and not to the queue, so it stays valid after the erase
    // below.
    const MetaDataStorageIdleWorkshopsController& recipe = RecipeOf(queueRecipes.front());
    queueRecipes.erase(queueRecipes.begin());
    StartNext();
    SaveData();
    PartData& part = Copy(*recipe.craftedItemPrefab);
    part.GetSceneObject().SetName(recipe.craftedItem);
    m_CraftWorker->CollectCraftedItem(part);
}

// ---- Storage

void CraftingStation::SaveData() {
    Store& store = Current().GetStore();
    // Writes the queue from place 0 without gaps and deletes the rest: two entries fill places 0
    // and 1 and clear 2 to 5. Otherwise LoadData would bring finished parts back.
    for (int place = 0; place < StoredPlaces; ++place) {
        if (place < static_cast<int>(queueRecipes.size())) {
            store.SetInt(pref_crafting_queue(areaID, place), queueRecipes[static_cast<std::size_t>(place)]);
        } else {
            store.DeleteKey(pref_crafting_queue(areaID, place));
        }
    }
    store.SetString(pref_crafting_time(areaID), std::to_string(craftingStartTime));
}

void CraftingStation::LoadData() {
    const auto& recipes = m_GameManager->WorkshopsController();
    lockedRecipeList.clear();
    unlockedRecipeList.clear();
    for (int recipe = 0; recipe < static_cast<int>(recipes.size()); ++recipe) {
        const MetaDataStorageIdleWorkshopsController& row = RecipeOf(recipe);
        if (row.workshop != areaID)
            continue;
        // Default recipes are stored like bought ones, so a player keeps them even if the table
        // later drops the flag.
        if (row.isDefaultUnlock && !HasRecipe(recipe))
            UnlockRecipe(recipe);
        (HasRecipe(recipe) ? unlockedRecipeList : lockedRecipeList).push_back(recipe);
    }

    const Store& store = Current().GetStore();
    queueRecipes.clear();
    for (int place = 0; place < CraftingLevel(); ++place) {
        const int recipe = store.GetInt(pref_crafting_queue(areaID, place), -1);
        // A missing key reads as -1 and marks the end of the queue.
        if (recipe < 0)
            break;
        if (recipe < static_cast<int>(recipes.size()))  // the tables may have changed
            queueRecipes.push_back(recipe);
    }
    craftingStartTime = LocalTicks::Read(store.GetString(pref_crafting_time(areaID)));
}

}  // namespace Game
