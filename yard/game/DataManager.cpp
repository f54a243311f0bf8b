/*
 * Connects the stations of the yard and answers questions about them, from which breaker is free
 * to which items can be ordered. Init prepares the item lists, weights and order combinations
 * first, then starts the stations, and restores the order timer and the crafting extension last.
 * After that, Frame refills the orders whenever the cycle has run out and keeps checking the
 * extension until it is unlocked. The time of the last refill and the unlocked extension are kept
 * in the store, so both survive a restart.
 */
#include "yard/game/DataManager.h"

#include "engine/animation/Animator.h"
#include "engine/physics/Collider.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"
#include "engine/system/Store.h"
#include "idle/balancing/MetaDataStorageIdleGlobals.h"
#include "idle/balancing/YardRows.h"
#include "idle/items/RawMaterialObject.h"
#include "yard/camera/DragCameraController.h"
#include "yard/cars/Car.h"
#include "yard/crafting/CraftWorker.h"
#include "yard/crafting/CraftingStation.h"
#include "yard/game/IdleGameManager.h"
#include "yard/machines/PickupTruck.h"
#include "yard/orders/Combinations.h"
#include "yard/orders/ManagementStation.h"
#include "yard/stations/BreakerStation.h"
#include "yard/stations/CarParkStation.h"
#include "yard/stations/ExtractionStation.h"
#include "yard/tools/ExtensionMethods.h"
#include "yard/tools/LocalTicks.h"
#include "yard/workers/ForkliftWorker.h"

#include <fmt/format.h>

#include <iterator>
#include <numeric>
#include <set>

namespace Game {

namespace {

constexpr std::string_view LastOrderTimeKey = "lastOrderTime";
constexpr std::string_view ExtensionUnlockedKey = "ExtensionUnlocked";

}  // namespace

// Returns the first mistake found in the scene's setup, or an empty string if there is none. The
// storage points matter because crafting takes units from the first one of a warehouse and returns
// them there.
std::string DataManager::AuthorsMistake() const {
    if (rawWarehouse->storagePoints.empty() || partWarehouse->storagePoints.empty())
        return "both warehouses need storagePoints";
    // Menus, recipes and saved purchases belong to an area.
    std::vector<Ref<Station>> stations = Stations();
    // Stations() leaves the crane out, so it is added here to have its area compared as well.
    stations.push_back(craneStation);
    std::set<AreaId> areas;
    for (const Ref<Station>& station : stations) {
        // Inserting into the set fails when the area is already there, which exposes the second
        // station that uses it.
        if (!areas.insert(station->areaID).second)
            return fmt::format("two of its stations have the areaID {}", NameOf(station->areaID));
    }
    return "";
}

void DataManager::Init(IdleGameManager& gameManager) {
    m_GameManager = gameManager;
    orderCycleTime = gameManager.Globals().orderCycleTime;
    rawMaterialPrototypes.clear();
    craftedPartPrototypes.clear();
    // Tier 0 means raw material; every other tier goes to the crafted parts.
    for (const ItemRow& item : gameManager.AllItems())
        (item->craftingTier == 0 ? rawMaterialPrototypes : craftedPartPrototypes).push_back(item);
    // The combinations are limited by the number of weights and built from the lists filled above,
    // so this order must be kept.
    InitOrderWeights();
    InitOrdersLUT();

    carParkStation->Init(gameManager);
    rawWarehouse->Init(gameManager);
    partWarehouse->Init(gameManager);
    cameraController->Init(gameManager);
    pickupTruck->Init(gameManager);
    ordersStation->Init(gameManager);
    compactorsStation->Init(gameManager);
    forkliftWorker->Init(gameManager, *compactorsStation, forkliftWorkerHome);
    for (const Ref<ExtractionStation>& station : m_ExtractionStations)
        station->Init(gameManager);
    for (const Ref<CraftingStation>& station : craftingStations) {
        station->Init(gameManager);
        // The worker is given its station and home point, so it follows the station's own Init.
        station->m_CraftWorker->Init(gameManager, *station, station->m_HomePoint);
    }
    for (const Ref<BreakerStation>& breaker : breakers) {
        breaker->Init(gameManager);
        // Each Init opens the first breaker at once and locks the others.
        if (breaker == breakers.front()) {
            breaker->Unlock(true);
        } else {
            breaker->Lock();
        }
    }
    m_lastOrderTime = LocalTicks::Read(Current().GetStore().GetString(LastOrderTimeKey, "0"));
    // Comes after the workshops' Init because it may deactivate their objects.
    UpdateExtension();
}

// ---- Stations

std::vector<Ref<Station>> DataManager::Stations() const {
    std::vector<Ref<Station>> stations{carParkStation, compactorsStation, ordersStation, rawWarehouse,
                                       partWarehouse};
    stations.insert(stations.end(), m_ExtractionStations.begin(), m_ExtractionStations.end());
    stations.insert(stations.end(), craftingStations.begin(), craftingStations.end());
    stations.insert(stations.end(), breakers.begin(), breakers.end());
    // References that are not set are dropped, so callers can use each entry without a null test.
    std::erase(stations, nullptr);
    return stations;
}

// The list is a temporary one, but the returned pointer refers to the station itself and outlives
// it. Null means that no listed station has this area.
Station* DataManager::GetStation(AreaId areaId) const {
    for (const Ref<Station>& station : Stations()) {
        if (station->areaID == areaId)
            return station.Get();
    }
    return nullptr;
}

Station* DataManager::GetStation(MaterialType materialType) const {
    return GetExtractionStation(materialType);
}

ExtractionStation* DataManager::GetExtractionStation(MaterialType materialType) const {
    for (const Ref<ExtractionStation>& station : m_ExtractionStations) {
        if (station->m_RawMaterialType == materialType)
            return station.Get();
    }
    return nullptr;
}

// Gives the position within the station's own group. The group without it yields -1, so the larger
// value is the right one: the second workshop gives max(-1, 1) = 1. A station in neither group
// gives -1.
int DataManager::GetRelativeIndex(const Station& station) const {
    const auto indexIn = [&](const auto& stations) {
        const auto found =
            std::ranges::find_if(stations, [&](const auto& other) { return other.Get() == &station; });
        return found == stations.end() ? -1 : static_cast<int>(found - stations.begin());
    };
    return std::max(indexIn(m_ExtractionStations), indexIn(craftingStations));
}

// Counts the open stations ahead of the first locked one. For open, open, locked, open the result
// is 2; with none locked it is the number of stations.
int DataManager::ExtractionLevel() const {
    const auto locked =
        std::ranges::find_if(m_ExtractionStations, [](const auto& station) { return station->Locked(); });
    return static_cast<int>(locked - m_ExtractionStations.begin());
}

bool DataManager::IsStationLocked(const PartData& part) const {
    const Station* station = nullptr;
    if (dynamic_cast<const RawMaterialObject*>(&part)) {
        // Raw materials are matched by the object itself and not by name, unlike crafted parts,
        // whose recipe is found by name.
        const auto found = std::ranges::find_if(
            m_ExtractionStations, [&](const auto& extractor) { return extractor->part == &part; });
        station = found == m_ExtractionStations.end() ? nullptr : found->Get();
    } else {
        for (const Ref<CraftingStation>& workshop : craftingStations) {
            if (workshop->areaID == GetCraftingStation(part))
                station = workshop.Get();
        }
    }
    // An item without a station counts as locked.
    return !station || station->Locked();
}

AreaId DataManager::GetCraftingStation(const PartData& part) const {
    const Recipe recipe = GetRecipe(part);
    // A part without a recipe is assigned to the body workshop, so IsStationLocked then answers
    // for that one.
    return recipe ? recipe->workshop : AreaId::Area_Workshop_Body;
}

// Compares names, so a part must carry exactly the name in its recipe's row. The first match wins,
// and null means there is none.
DataManager::Recipe DataManager::GetRecipe(const PartData& part) const {
    for (const Recipe& recipe : m_GameManager->WorkshopsController()) {
        if (recipe->craftedItem == part.ObjectName())
            return recipe;
    }
    return nullptr;
}

// ---- Breakers

BreakerStation* DataManager::RandomBreaker(const std::function<bool(const BreakerStation&)>& fits) const {
    // Collects the matches before drawing, so that each has a chance and not just the first. The
    // callers expect null when nothing matches.
    std::vector<Ref<BreakerStation>> matching;
    std::ranges::copy_if(breakers, std::back_inserter(matching),
                         [&](const Ref<BreakerStation>& breaker) { return fits(*breaker); });
    return ExtensionMethods::Random(matching).Get();
}

BreakerStation* DataManager::GetBreaker(bool empty) const {
    return RandomBreaker([&](const BreakerStation& breaker) {
        // The two cases are not opposites: an empty breaker must also be unlocked, while one with
        // a car is accepted even if locked.
        return empty ? !breaker.Locked() && !breaker.car : breaker.car != nullptr;
    });
}

BreakerStation* DataManager::GetBreaker(const Car& car) const {
    const auto found =
        std::ranges::find_if(breakers, [&](const auto& breaker) { return breaker->car == &car; });
    return found == breakers.end() ? nullptr : found->Get();
}

BreakerStation* DataManager::GetBreakerWithNoParts() const {
    return RandomBreaker([](const BreakerStation& breaker) {
        // The car is tested before its parts are asked for, since a breaker may stand empty.
        return !breaker.Locked() && breaker.car && !breaker.car->HasPartsToExtract();
    });
}

Car* DataManager::GetExtractionCar() const {
    const BreakerStation* found =
        RandomBreaker([](const BreakerStation& breaker) { return !breaker.Locked() && breaker.car; });
    return found ? found->car.Get() : nullptr;
}

Car* DataManager::GetExtractionCar(const RawMaterialObject& material) const {
    const BreakerStation* found = RandomBreaker([&](const BreakerStation& breaker) {
        return !breaker.Locked() && breaker.car && breaker.car->HasPartsToExtract(material);
    });
    return found ? found->car.Get() : nullptr;
}

bool DataManager::BreakersHaveParts() const {
    return std::ranges::any_of(breakers, [](const auto& breaker) {
        return !breaker->Locked() && breaker->car && breaker->car->HasPartsToExtract();
    });
}

void DataManager::DeliverCarToBreaker(Car& car, BreakerStation* breaker) {
    // A missing, locked or occupied breaker leaves everything as it was, and the caller is not
    // told. No car is ever replaced by another.
    if (!breaker || breaker->Locked() || breaker->car)
        return;
    // Clears the breaker's targets before the new car is set.
    breaker->RemoveAllTargets();
    breaker->car = car;
}

// ---- Items and orders

std::vector<DataManager::ItemRow> DataManager::Unlocked(const std::vector<ItemRow>& prototypes) const {
    std::vector<ItemRow> unlocked;
    std::ranges::copy_if(prototypes, std::back_inserter(unlocked),
                         [level = m_GameManager->OrdersLevel()](const ItemRow& item) {
                             // At orders level 3, items with an appearance level of 3 or less are
                             // kept.
                             return item->orderAppearanceLevel <= level;
                         });
    return unlocked;
}

std::vector<DataManager::ItemRow> DataManager::UnlockedRawMaterials() const {
    return Unlocked(rawMaterialPrototypes);
}

std::vector<DataManager::ItemRow> DataManager::UnlockedCraftedParts() const {
    return Unlocked(craftedPartPrototypes);
}

MetaDataStorageIdleOrdersGlobals& DataManager::OrdersGlobals() const {
    // The row is looked up on first use and kept, so later calls skip the search.
    if (!ordersGlobals)
        ordersGlobals =
            m_GameManager->GetMetaDataStorage()->GetSingleDataStorage<MetaDataStorageIdleOrdersGlobals>();
    return *ordersGlobals;
}

void DataManager::InitOrderWeights() {
    const MetaDataStorageIdleOrdersGlobals& row = OrdersGlobals();
    // The position decides the meaning: the first weight is for orders of one item, the second for
    // two, and so on, in step with ordersLUT.
    orderWeights = {row.weight1, row.weight2, row.weight3, row.weight4, row.weight5, row.weight6};
}

// Entry 0 holds the combinations of one item, entry 1 those of two. The table reflects the items
// unlocked at this moment, so a higher orders level has no effect on it until this runs again.
void DataManager::InitOrdersLUT() {
    const std::vector<ItemRow> items =
        ExtensionMethods::SafeConcat(UnlockedRawMaterials(), UnlockedCraftedParts());
    // With 4 items unlocked, 3 allowed in an order and 6 weights, the longest combination has 3
    // items.
    const int most = std::min({static_cast<int>(items.size()), m_GameManager->GetMaxItemsInOrder(),
                               static_cast<int>(orderWeights.size())});
    ordersLUT.clear();
    for (int length = 1; length <= most; ++length)
        ordersLUT.push_back(Combinations<ItemRow>::GetCombinations(items, length));
}

std::vector<DataManager::ItemRow> DataManager::GetRandomCombination() const {
    if (ordersLUT.empty())
        return {};
    // Only the weights of lengths that exist are added up; otherwise the draw could fall on a
    // length without combinations.
    const auto end = orderWeights.begin() + static_cast<std::ptrdiff_t>(ordersLUT.size());
    float rest = Current().GetRandom().Range(0.0f, std::accumulate(orderWeights.begin(), end, 0.0f));
    std::size_t key = 0;
    // Walks along the weights until the draw is used up. With weights 5, 3 and 2 and a draw of 6,
    // the first leaves 1, which the second covers, so the order gets two items. The bound on key
    // keeps a rounding error in the sum from running past the last entry.
    while (key + 1 < ordersLUT.size() && orderWeights[key] < rest)
        rest -= orderWeights[key++];
    return ExtensionMethods::Random(ordersLUT[key]);
}

DataManager::ItemRow DataManager::GetRandomUnlockedPart(float chanceOfCraftedItem) const {
    // A chance of 0.3 asks for a crafted part when the draw is 0.3 or less.
    const bool crafted = chanceOfCraftedItem >= Current().GetRandom().Range(0.0f, 1.0f);
    const ItemRow item = crafted ? ExtensionMethods::Random(UnlockedCraftedParts()) : nullptr;
    // If no crafted part came out of the draw, a raw material takes its place. The result can
    // still be null, so callers should test it.
    return item ? item : ExtensionMethods::Random(UnlockedRawMaterials());
}

// ---- The order timer

double DataManager::CurrentOrderTime() const {
    return LocalTicks::SecondsSince(m_lastOrderTime);
}

void DataManager::SetLastOrderTime(std::int64_t ticks) {
    m_lastOrderTime = ticks;
    Store& store = Current().GetStore();
    // Zero or less means that no time is set. The key is removed, and Init then reads its default
    // of 0.
    if (ticks <= 0) {
        store.DeleteKey(LastOrderTimeKey);
    } else {
        store.SetString(LastOrderTimeKey, std::to_string(ticks));
    }
    store.SaveFrame();
}

void DataManager::Frame() {
    if (!m_GameManager)
        return;
    // The cycle restarts from now, so several cycles missed while the game was closed lead to a
    // single refill.
    if (RemainingOrderTime() <= 0.0) {
        RefillOrders();
        SetLastOrderTime(LocalTicks::Now());
    } else if (CurrentOrderTime() < 0.0) {  // the clock has been set back; catching up could take years
        // The timer starts over here without granting a refill.
        SetLastOrderTime(LocalTicks::Now());
    }
    const double progress = CurrentOrderTime() / orderCycleTime;
    // The clamp keeps the bar within its range: 75 seconds of a 300 second cycle fill a quarter.
    ordersStation->SetFillAmount(static_cast<float>(std::clamp(progress, 0.0, 1.0)));
    // Polling makes the offer appear as soon as the orders level is high enough, and it ends once
    // the extension is unlocked.
    if (!m_CraftingUnlocked)
        UpdateExtension();
}

void DataManager::RefillOrders() {
    const auto count = [this] { return static_cast<int>(ordersStation->OrderNotices().size()); };
    for (int before = count(); before < m_GameManager->GetMaxOrders(); before = count()) {
        ordersStation->AddNewOrder();
        // AddNewOrder may add nothing. Without this exit the count would never reach the maximum
        // and the loop would hang the frame.
        if (count() <= before)
            return;  // nothing can be ordered yet
    }
}

// ---- The crafting extension

void DataManager::UpdateExtension() {
    // The key's presence decides, whatever its value, and this is also how a purchase made in
    // UnlockExtension reaches the member.
    m_CraftingUnlocked = Current().GetStore().HasKey(ExtensionUnlockedKey);
    for (const Ref<Animator>& animator : {m_CarWallAnimator, m_WarehouseAnimator}) {
        if (animator)
            animator->SetBool("Unlocked", m_CraftingUnlocked);
    }
    if (m_CarPile)
        m_CarPile->SetActive(!m_CraftingUnlocked);
    m_CraftingCameraExtension->GetSceneObject().SetActive(m_CraftingUnlocked);
    for (const Ref<CraftingStation>& station : craftingStations)
        station->GetSceneObject().SetActive(m_CraftingUnlocked);
    // The offer shows only while the extension is locked and the orders level has reached the
    // required one.
    m_CraftingExtensionUI->SetActive(!m_CraftingUnlocked && m_GameManager->Globals().craftingUnlockLevel <=
                                                                m_GameManager->OrdersLevel());
}

void DataManager::UnlockExtension() {
    m_GameManager->LogAnalyticsDesignEvent({"Unlocked Crafting"});
    m_GameManager->UnlockStation(*partWarehouse);
    // Needs at least one workshop; the others are not unlocked here.
    m_GameManager->UnlockStation(*craftingStations.front());
    m_CraftingExtensionUI->SetActive(false);
    if (m_CarWallAnimator)
        m_CarWallAnimator->SetTrigger("Unlock");
    m_CraftingCameraExtension->GetSceneObject().SetActive(true);
    // From here on UpdateExtension treats the extension as unlocked, also after a restart.
    Current().GetStore().SetString(ExtensionUnlockedKey, "true");
    // The method is given by name, so renaming it means changing this text too.
    CallLater("ClearCarsAndCleanWarehouse", 3.0f);
}

void DataManager::LookAtExtensionOffer() {
    cameraController->PanToTarget(m_CraftingExtensionUI->GetTransform(), 0.8f);
}

// Passes the wall while it sinks.
void DataManager::LookAtWorkshops() {
    cameraController->PanToTarget(craftingStations.front()->GetTransform(), 3.0f);
}

void DataManager::ClearCarsAndCleanWarehouse() {
    if (m_WarehouseAnimator)
        m_WarehouseAnimator->SetTrigger("Unlock");
    if (m_CarPile)
        m_CarPile->SetActive(false);
    // These are the same active states that UpdateExtension sets once the key is stored, so it
    // does no harm if both run.
    for (const Ref<CraftingStation>& station : craftingStations)
        station->GetSceneObject().SetActive(true);
}

// Fractions are cut off and minutes are not turned into hours: 125.9 seconds gives 2:05, and 3725
// gives 62:05.
std::string DataManager::FormatTimeString(double seconds) {
    const int whole = static_cast<int>(seconds);
    return fmt::format("{}:{:02}", whole / 60, whole % 60);
}

}  // namespace Game
