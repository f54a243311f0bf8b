/*
 * Plays the yard by simple fixed rules, so that a run can show how the economy develops.
 * DoSomething is one turn and counts as a second: it works out what the orders need, sends a car,
 * hands in orders, crafts, takes offers and buys at most one thing. The needs are stored in
 * m_needs, which the choice of cars and the crafting read later in the same turn, so they have to
 * be counted first. The habits switch parts of this off or make the choices more like a person's.
 */
#include "bench/play/SteadyPlayer.h"

#include "engine/objects/Objects.h"
#include "idle/balancing/YardRows.h"
#include "idle/items/CraftingIngredient.h"
#include "idle/items/RawMaterialObject.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"
#include "yard/crafting/CraftingStation.h"
#include "yard/game/DataManager.h"
#include "yard/orders/DiegeticNotice.h"
#include "yard/orders/ManagementStation.h"
#include "yard/stations/BreakerStation.h"
#include "yard/stations/CarParkStation.h"
#include "yard/stations/ExtractionStation.h"
#include "yard/stations/StoragePoint.h"
#include "yard/workers/ExtractionWorker.h"

#include <algorithm>
#include <stdexcept>

using namespace Game;
using namespace std::chrono_literals;

// How a person plays.
static constexpr int SecondsBetweenOrders = 70;
static constexpr double SeemingPartOfAStationsPrice = 0.3;  // a closed one tempts him more than upgrades do

// Returns null until the manager and its data exist and some online time has passed, so it serves
// both as a condition to wait for and as a lookup.
IdleGameManager* FindOpenYard() {
    auto* manager = Engine::FindComponent<IdleGameManager>();
    return manager && manager->dataManager && manager->OnlineTime() > 0 ? manager : nullptr;
}

// Waits up to 30 seconds for the yard and throws if it does not open. Currency that was earned
// offline is collected first through its dialog, which gets two seconds to appear.
IdleGameManager& OpenYard(Harness::TestGame& game) {
    if (!game.Until(30s, FindOpenYard))
        throw std::runtime_error("The yard does not open.");
    IdleGameManager& manager = *FindOpenYard();
    if (manager.DeferredCurrency() > 0.0) {
        game.Run(2s);
        game.Tap("OfflineDialog/Card/Buttons/Collect");
    }
    return manager;
}

void SteadyPlayer::DoSomething() {
    DataManager& yard = *m_manager->dataManager;
    if (!m_habits.onlyScraps)
        LookAtOrders();
    SendCar();
    if (!m_habits.onlyScraps) {
        HandInOrders();
        Craft();
        // The extension is unlocked from here and not through BuyCheapest, as soon as the level of
        // the orders allows it.
        if (yard.craftingStations.front()->Locked() &&
            m_manager->OrdersLevel() >= m_manager->Globals().craftingUnlockLevel)
            yard.UnlockExtension();
    }
    if (m_habits.takesOffers)
        TakeOffers();
    BuyCheapest();
}

// Boosts and rewards are accepted only while none of their kind is active; the multiplier is tried
// in each turn.
void SteadyPlayer::TakeOffers() {
    Template::IdleTemplateOpportunityManager& offers = *m_manager->OpportunityManager();
    offers.AcceptMultiplier();
    if (!offers.HasActiveBoost())
        offers.AcceptBoost();
    if (!offers.HasActiveReward())
        offers.AcceptReward(Template::MetaDataStorageIdleRewardOpportunity::Type::Random);
}

// ---- Needs of the orders

int SteadyPlayer::Stock(const std::string& item) const {
    // Adds up both stores, so callers need not know whether an item is a raw material or a part.
    const DataManager& yard = *m_manager->dataManager;
    return yard.rawWarehouse->CountItems(item) + yard.partWarehouse->CountItems(item);
}

bool SteadyPlayer::HasRecipe(const std::string& item) const {
    for (const Ref<CraftingStation>& workshop : m_manager->dataManager->craftingStations) {
        for (const int recipe : workshop->UnlockedRecipeList()) {
            if (!workshop->Locked() && RecipeRow(recipe).craftedItem == item)
                return true;
        }
    }
    return false;
}

// The number of a recipe is the index of its row in the workshops table.
MetaDataStorageIdleWorkshopsController& SteadyPlayer::RecipeRow(int recipe) const {
    return *m_manager->WorkshopsController()[static_cast<std::size_t>(recipe)];
}

// An item can be made if an open workshop has its recipe or an open extractor yields it. The
// extractor's part is matched by the name of its object.
bool SteadyPlayer::CanBeMade(const MetaDataStorageIdleItemData& item) const {
    const auto& extractors = m_manager->dataManager->m_ExtractionStations;
    return HasRecipe(item.itemName) || std::ranges::any_of(extractors, [&](const auto& extractor) {
               return !extractor->Locked() && extractor->part->GetSceneObject().Name() == item.itemName;
           });
}

// Fills m_needs with total amounts; stock is not subtracted from them, so readers compare with
// Stock themselves. m_ordered is not cleared and keeps the names from earlier turns.
void SteadyPlayer::LookAtOrders() {
    m_needs.clear();
    for (const Ref<DiegeticNotice>& notice : m_manager->dataManager->ordersStation->OrderNotices()) {
        for (const OrderData::OrderItemData& wanted : notice->orderData->items) {
            m_needs[wanted.item->itemName] += wanted.Qty;
            m_ordered.insert(wanted.item->itemName);
        }
    }
    // Also adds the ingredients of missing parts. Recipes never need the part of a later recipe.
    const auto& recipes = m_manager->WorkshopsController();
    // Going backwards, the need for a part is complete before its own ingredients are counted. If
    // 2 of a part are missing and each takes 3 of another, that one's need grows by 6 before its
    // row is reached. Surplus stock counts as 0 missing, not as a negative need.
    for (auto row = recipes.rbegin(); row != recipes.rend(); ++row) {
        const int missing = m_needs[(*row)->craftedItem] - Stock((*row)->craftedItem);
        for (const CraftingIngredient& ingredient : (*row)->GetIngrediants())
            m_needs[ingredient.item->GetSceneObject().Name()] += std::max(missing, 0) * ingredient.qty;
    }
}

// ---- Cars, orders, workshops

// Whether its materials are needed, or the store has less of them than their share.
bool SteadyPlayer::IsWorthStripping(Car& car) const {
    const DataManager& yard = *m_manager->dataManager;
    const auto open = std::ranges::count_if(yard.m_ExtractionStations,
                                            [](const auto& extractor) { return !extractor->Locked(); });
    // The extra 1 leaves some space unassigned and avoids a division by zero when no extractor is
    // open. With 100 slots and 3 open extractors, the share is 25.
    const int share = yard.rawWarehouse->storagePoints.front()->NumberOfSlots() / static_cast<int>(open + 1);
    // Only the material with the largest quantity decides. A car without materials is not worth
    // stripping.
    const auto main = std::ranges::max_element(car.MaterialResources(), {}, &Car::MaterialResource::quantity);
    if (main == car.MaterialResources().end())
        return false;
    const std::string item(main->material->GetSceneObject().Name());
    const auto need = m_needs.find(item);
    // The larger of share and need is the limit: with a share of 25 and a need of 40, cars are
    // stripped until 40 are in stock.
    return Stock(item) < std::max(share, need == m_needs.end() ? 0 : need->second);
}

// Handles at most one car per turn, and none while another is still the target. A car that is not
// worth stripping is scrapped if possible; otherwise it is only deselected and stays for a later
// turn.
void SteadyPlayer::SendCar() {
    Car* car = m_manager->dataManager->carParkStation->GetNextCar();
    if (!car || m_manager->TargetCar() || !m_manager->SelectCar(*car))
        return;
    if (!m_habits.onlyScraps && m_manager->CanBreak() && IsWorthStripping(*car))
        m_manager->BreakCar();
    else if (m_manager->CanScrap())
        m_manager->ScrapCar();
    m_manager->DeselectCar();
}

void SteadyPlayer::HandInOrders() {
    ManagementStation& office = *m_manager->dataManager->ordersStation;
    // A copy, since RemoveOrder changes the board during the loop.
    const auto notices = office.OrderNotices();
    ++m_secondsWithoutOrder;
    --m_secondsToNextOrder;
    for (const Ref<DiegeticNotice>& notice : notices) {
        // Holds its own reference, because the order is still needed after its removal from the
        // board.
        const Ref<OrderData> order = notice->orderData;
        const bool isComplete = order->IsComplete(*m_manager->dataManager);
        const bool isPossible =
            std::ranges::all_of(order->items, [this](const auto& wanted) { return CanBeMade(*wanted.item); });
        // Complete orders stay while the player is pausing, and incomplete ones stay as long as
        // all their items can be made. The rest leave the board, but only complete ones are paid.
        if (isComplete ? m_secondsToNextOrder > 0 : isPossible)
            continue;
        office.RemoveOrder(*order);
        if (!isComplete)
            continue;
        m_manager->CompleteOrder(*order);
        ++m_ordersPaid;
        m_secondsWithoutOrder = 0;
        // A person hands in one order and then waits 70 turns, even if others are complete.
        // Without that habit, all complete orders are paid in the same turn.
        m_secondsToNextOrder = m_habits.isPerson ? SecondsBetweenOrders : 0;
    }
    // The board is full and no order can be completed: dismisses the oldest.
    const auto& left = office.OrderNotices();
    // The count restarts after a dismissal, so the next order has more than 300 turns to be
    // completed before another one is dismissed.
    if (m_secondsWithoutOrder > 300 && !left.empty() &&
        static_cast<int>(left.size()) >= m_manager->GetMaxOrders()) {
        office.RemoveOrder(*left.front()->orderData);
        m_secondsWithoutOrder = 0;
    }
}

// Parts for orders come first, then those that free space in a nearly full store.
void SteadyPlayer::Craft() {
    DataManager& yard = *m_manager->dataManager;
    const StoragePoint& store = *yard.rawWarehouse->storagePoints.front();
    const StoragePoint& parts = *yard.partWarehouse->storagePoints.front();
    // Crowded means that raw materials fill more than 90% of their store while parts fill less
    // than half of theirs. Multiplying avoids rounding: 91 of 100 slots gives 910 > 900, but 90
    // does not pass.
    const bool isCrowded =
        store.Units() * 10 > store.NumberOfSlots() * 9 && parts.Units() * 2 < parts.NumberOfSlots();
    for (const Ref<CraftingStation>& workshop : yard.craftingStations) {
        if (workshop->Locked() || workshop->QueueFull())
            continue;
        for (const int recipe : workshop->UnlockedRecipeList()) {
            auto& row = RecipeRow(recipe);
            const auto queued = std::ranges::count(workshop->QueueRecipes(), recipe);
            // Counts what is already in this workshop's queue: with a need of 5, a stock of 3 and
            // 1 queued, one more is wanted; with 2 queued, none is.
            const bool isWanted = m_needs[row.craftedItem] > Stock(row.craftedItem) + queued;
            const bool makesRoom =
                isCrowded && std::ranges::all_of(row.GetIngrediants(), [&](const auto& ingredient) {
                    const std::string item(ingredient.item->GetSceneObject().Name());
                    // Making room must not use up what orders need: from a stock of 10, a recipe
                    // that takes 3 is fine with a need of 7, but not with 8.
                    return Stock(item) - ingredient.qty >= m_needs[item];
                });
            if ((isWanted || makesRoom) && workshop->CheckIngredients(row.GetIngrediants())) {
                workshop->AddItemToCraftQueue(recipe);
                // Each workshop gets at most one new item per turn, the first in its list that
                // qualifies.
                break;
            }
        }
    }
}

// Lists what could be bought now, each with its real price, the price it seems to have and the
// action that buys it. Nothing is bought here, and wares may cost more than the player has.
std::vector<SteadyPlayer::Ware> SteadyPlayer::Wares() const {
    DataManager& yard = *m_manager->dataManager;
    IdleGameManager& manager = *m_manager;
    std::vector<Ware> wares;
    // A price of zero or less means that there is nothing to buy, so it is left out.
    const auto offer = [&wares](double price, std::function<void()> buy, double seemingPart = 1.0) {
        if (price > 0.0)
            wares.push_back({price, price * seemingPart, std::move(buy)});
    };
    // To a person, a station for 1000 seems to cost 300 and is preferred to an upgrade for 400,
    // but paying for it still takes 1000.
    const auto offerToOpen = [&](Station& station) {
        offer(
            manager.GetStationUnlockCost(station.areaID),
            [&manager, &station] { manager.UnlockStation(station); },
            m_habits.isPerson ? SeemingPartOfAStationsPrice : 1.0);
    };
    for (const IdleUpgrade upgrade :
         {IdleUpgrade::Product, IdleUpgrade::DeliveryRate, IdleUpgrade::CraneRate,
          IdleUpgrade::CarParkCapacity, IdleUpgrade::WarehouseCapacity1, IdleUpgrade::WarehouseCapacity2}) {
        const bool isOfParts = upgrade == IdleUpgrade::WarehouseCapacity2;
        if (isOfParts && yard.partWarehouse->Locked())
            continue;
        if (manager.GetUpgradeLevel(upgrade, 0, 0) < manager.GetMaximumUpgradeLevel(upgrade))
            offer(manager.GetUpgradeCost(upgrade, 0, 0), [&manager, upgrade] { manager.Upgrade(upgrade); });
    }
    // A locked station can only be opened; its capacity is offered once it is open.
    const auto offerStation = [&](Station& station, IdleUpgrade capacity) {
        if (station.Locked())
            offerToOpen(station);
        else
            offer(manager.GetStationUpgradeCost(station, capacity),
                  [&manager, &station, capacity] { manager.Upgrade(station, capacity); });
    };
    for (const auto& extractor : yard.m_ExtractionStations)
        offerStation(*extractor, IdleUpgrade::ExtractorCapacity);
    for (const auto& breaker : yard.breakers)
        offerStation(*breaker, IdleUpgrade::BreakerCapacity);
    // Workshops and recipes are not offered before the store for parts is open.
    if (yard.partWarehouse->Locked())
        return wares;
    // The loop variable has to remain a reference: the purchase below captures it and runs after
    // this method has returned, when a copy would be gone.
    for (const Ref<CraftingStation>& workshop : yard.craftingStations) {
        if (workshop->Locked()) {
            offerToOpen(*workshop);
            continue;
        }
        for (const int recipe : workshop->LockedRecipeList())
            offer(manager.WorkshopsController()[static_cast<std::size_t>(recipe)]->unlockCost,
                  [&workshop, recipe] { workshop->PurchaseRecipe(recipe); });
    }
    return wares;
}

// Chooses by the seeming price but pays the real one. If the choice is too expensive, nothing else
// is bought instead, so the player saves up for it.
void SteadyPlayer::BuyCheapest() {
    const std::vector<Ware> wares = Wares();
    const auto cheapest = std::ranges::min_element(wares, {}, &Ware::seemingPrice);
    if (cheapest == wares.end() || cheapest->price > m_manager->Currency())
        return;
    const double before = m_manager->Currency();
    cheapest->buy();
    // Counts only purchases that really took money, since the action may have been refused.
    m_purchases += m_manager->Currency() < before;
}
