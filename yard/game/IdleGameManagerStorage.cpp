/*
 * Writes the state of the yard to the store and brings it back at the next start. A Warehouse ties
 * one storage point to its keys, item list and workers, so the same Save and Load serve raw
 * materials and crafted parts. Items are stored as their index in the item list, one key per slot
 * or worker. Materials still in cars on breakers take another way: they are counted on pause or
 * deactivation, and ProcessOfflineTime turns the counts into stored units in the next run.
 */
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"
#include "engine/system/Store.h"
#include "idle/balancing/YardRows.h"
#include "idle/items/RawMaterialObject.h"
#include "yard/crafting/CraftWorker.h"
#include "yard/crafting/CraftingStation.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/machines/PickupTruck.h"
#include "yard/stations/BreakerStation.h"
#include "yard/stations/CarLot.h"
#include "yard/stations/CarParkStation.h"
#include "yard/stations/ExtractionStation.h"
#include "yard/tools/ExtensionMethods.h"
#include "yard/tools/PrefsHelper.h"
#include "yard/workers/ExtractionWorker.h"

#include <fmt/format.h>

#include <algorithm>
#include <array>

// The persistent state of the yard: the stores, the bought stations, and the materials in cars on breakers.
namespace Game {

namespace {

constexpr int NumberOfMaterials = static_cast<int>(CountOf<MaterialType>());
// LoadStorageData compares areas by their order, so an area inserted before this one in the enum
// is open without a purchase.
constexpr AreaId LastFreeArea = AreaId::Area_Extractor_Rubber;  // up to here, all are open from the start
constexpr std::string_view RawKey = "WarehouseMaterials_{}", CarriedRawKey = "CarriedMaterials_{}";
constexpr std::string_view PartKey = "WarehouseParts_{}", CarriedPartKey = "CarriedParts_{}";
constexpr std::string_view OfflineKey = "ExtractorOffline_{}";
constexpr std::string_view ExtractedKey = "ExtractCarMaterials_{}";

using ItemRow = DataManager::ItemRow;

// The pattern is a variable, so it can only be checked at run time. Number 3 turns PartKey into
// "WarehouseParts_3".
std::string Key(std::string_view pattern, int number) {
    return fmt::format(fmt::runtime(pattern), number);
}

// The number of an item is its index in its list.
constexpr int NoItem = -1;

// Units are recognised by the name of their object, not by identity. A null unit, or a name that
// no row has, gives NoItem.
int NumberOf(const Ref<PartData>& unit, const std::vector<ItemRow>& prototypes) {
    const auto fits = [&](const ItemRow& item) { return unit && item->itemName == unit->ObjectName(); };
    const auto found = std::ranges::find_if(prototypes, fits);
    return found == prototypes.end() ? NoItem : static_cast<int>(found - prototypes.begin());
}

// A store and the workers who fill it.
struct Warehouse {
    // The references point into the yard and the game manager, so a Warehouse is built for a
    // single Save or Load and must not outlive them.
    StoragePoint& point;
    std::string_view key, carriedKey;
    const std::vector<ItemRow>& prototypes;
    std::vector<int>& unknown;  // stored numbers that have no row now; another version of the game knows them
    std::vector<Worker*> workers;

    void Save() const;
    void Load() const;

private:
    static void SaveNumbers(std::string_view pattern, const std::vector<int>& numbers);
    const PartData* LoadUnit(const std::string& name) const;  // its template; null: none
};

Warehouse RawWarehouse(const DataManager& yard, std::vector<int>& unknown) {
    std::vector<Worker*> workers;
    // The place of a worker in this list is the number in the key of what he carries.
    for (const Ref<ExtractionStation>& station : yard.m_ExtractionStations) {
        for (const Ref<ExtractionWorker>& worker : station->extractionWorkers)
            workers.push_back(worker.Get());
    }
    return {*yard.rawWarehouse->storagePoints.front(),
            RawKey,
            CarriedRawKey,
            yard.RawMaterialPrototypes(),
            unknown,
            workers};
}

Warehouse PartWarehouse(const DataManager& yard, std::vector<int>& unknown) {
    std::vector<Worker*> workers;
    for (const Ref<CraftingStation>& station : yard.craftingStations)
        workers.push_back(station->m_CraftWorker.Get());
    return {*yard.partWarehouse->storagePoints.front(),
            PartKey,
            CarriedPartKey,
            yard.CraftedPartPrototypes(),
            unknown,
            workers};
}

void Warehouse::Save() const {
    std::vector<int> stored, carried;
    for (const Ref<PartData>& unit : point.GetUnits())
        stored.push_back(NumberOf(unit, prototypes));
    // Gaps are closed, the unknown numbers follow, and the rest is filled with NoItem so that
    // SaveNumbers deletes the keys of empty slots. With 5 slots, units 2 and 0 and an unknown 9,
    // the slots become 2, 0, 9 and two deleted keys. If there are more numbers than slots, the
    // unknown ones are cut off first.
    std::erase(stored, NoItem);
    stored.insert(stored.end(), unknown.begin(), unknown.end());
    stored.resize(static_cast<std::size_t>(std::max(point.NumberOfSlots(), 0)), NoItem);
    // Empty hands stay in this list as NoItem, because the position has to match the worker.
    for (const Worker* worker : workers)
        carried.push_back(NumberOf(worker->CarriedPart(), prototypes));
    SaveNumbers(key, stored);
    SaveNumbers(carriedKey, carried);
}

void Warehouse::SaveNumbers(std::string_view pattern, const std::vector<int>& numbers) {
    Store& store = Current().GetStore();
    for (int place = 0; const int number : numbers) {
        const std::string name = Key(pattern, place++);
        // An empty place must have no key at all, since LoadUnit goes by HasKey and 0 is the
        // number of the first item.
        if (number == NoItem) {
            store.DeleteKey(name);
        } else {
            store.SetInt(name, number);
        }
    }
}

// What workers carried is put into the store. What finds no room there stays in their hands.
void Warehouse::Load() const {
    // LoadUnit fills this list again. Without clearing it, a second load would double the entries.
    unknown.clear();
    for (int slot = 0; slot < point.NumberOfSlots(); ++slot) {
        if (const PartData* item = LoadUnit(Key(key, slot)))
            point.AddNewUnits(*item, 1, false);
    }
    // Comes after the slots, so that stored units get their room first and carried ones take what
    // is left.
    for (int place = 0; auto* worker : workers) {
        const PartData* item = LoadUnit(Key(carriedKey, place++));
        if (item && point.Full()) {
            // The item is the shared template, so the worker receives a copy.
            worker->BringToStore(Copy(*item));
        } else if (item) {
            point.AddNewUnits(*item, 1, false);
        }
    }
}

const PartData* Warehouse::LoadUnit(const std::string& name) const {
    const Store& store = Current().GetStore();
    if (!store.HasKey(name))
        return nullptr;
    // Negative numbers are read as 0, the first item.
    const int number = std::max(store.GetInt(name), 0);
    if (number < static_cast<int>(prototypes.size()))
        return prototypes[static_cast<std::size_t>(number)]->partItem.Get();
    // Remembered so that the next Save writes it back. The method is const, but the list belongs
    // to the game manager and is changed through the reference.
    unknown.push_back(number);
    return nullptr;
}

}  // namespace

void IdleGameManager::SaveStorageData() {
    RawWarehouse(*dataManager, m_UnknownMaterials).Save();
    PartWarehouse(*dataManager, m_UnknownParts).Save();
}

void IdleGameManager::ClearExtractionWarehouse() {
    // Only the units in the store go. What workers carry, and the unknown numbers, are kept and
    // saved again.
    dataManager->rawWarehouse->storagePoints.front()->RemoveAllUnits();
    SaveStorageData();
}

void IdleGameManager::ClearCraftingWarehouse() {
    dataManager->partWarehouse->storagePoints.front()->RemoveAllUnits();
    SaveStorageData();
}

void IdleGameManager::LoadStorageData() {
    for (const Ref<Station>& station : dataManager->Stations()) {
        if (station->areaID <= LastFreeArea)
            continue;
        // The first breaker is open without a purchase, so a new game has one to work with.
        const bool isFirstBreaker = station == dataManager->breakers.front();
        if (isFirstBreaker || IsBought(station->areaID)) {
            station->Unlock();
        } else {
            station->Lock();
        }
    }
    RawWarehouse(*dataManager, m_UnknownMaterials).Load();
    PartWarehouse(*dataManager, m_UnknownParts).Load();
}

// ---- Cars

Car& IdleGameManager::LoadCar(const Car& model, int index, const Colour& color, const Vector3& position,
                              const Quaternion& rotation) {
    // The copy is set up for standing still: without its joint, and kinematic, so that physics
    // does not move it.
    Car& car = Copy(model, position, rotation);
    car.Init(*this, index, color);
    car.RemoveJoint();
    car.SetKinematic(true);
    car.SetAnimState(true);
    return car;
}

void IdleGameManager::SaveCarStorageData(const Car& car, int lot) {
    Store& store = Current().GetStore();
    // The count is taken from the car park, so the car has to be in its lot before this is called.
    store.SetInt("Cars", dataManager->carParkStation->CountCars());
    store.SetInt(Key("Cars_{}", lot), car.index);
    store.SetString(Key("CarsColors_{}", lot), PrefsHelper::EncodeColor(car.Color()));
}

void IdleGameManager::ClearCarStorageData(int lot) {
    Current().GetStore().DeleteKey(Key("Cars_{}", lot));
}

void IdleGameManager::SaveExtractionCar(const Car& car) {
    Store& store = Current().GetStore();
    store.SetInt("ExtractCarIndex", car.index);
    store.SetString("ExtractCarColor", PrefsHelper::EncodeColor(car.Color()));
    // The index in the list becomes the number in the key, while RemoveExtractCar counts through
    // MaterialType. The list therefore has to follow the order of the enum. The cast throws if a
    // row holds anything but a raw material.
    for (int material = 0; const ItemRow& item : dataManager->RawMaterialPrototypes())
        store.SetInt(Key(ExtractedKey, material++),
                     car.ExtractedPartsCount(dynamic_cast<const RawMaterialObject&>(*item->partItem)));
}

void IdleGameManager::RemoveExtractCar() {
    Store& store = Current().GetStore();
    store.DeleteKey("ExtractCarIndex");
    store.DeleteKey("ExtractCarColor");
    for (int material = 0; material < NumberOfMaterials; ++material)
        store.DeleteKey(Key(ExtractedKey, material));
}

// Cars are not restored. One car is there at the start, unless the player had none.
void IdleGameManager::LoadCarStorageData() {
    // A store without this key counts as one car, so a new game starts with one, while a stored 0
    // leaves the car park empty.
    if (Current().GetStore().GetInt("Cars", 1) < 1)
        return;
    const int models = static_cast<int>(dataManager->vehicles.size());
    // Only the first CommonVehicles models can be drawn, or all of them if there are fewer.
    const int model = Current().GetRandom().Range(0, std::min(models, DataManager::CommonVehicles));
    CarParkStation& carPark = *dataManager->carParkStation;
    const Vector3 place = carPark.GetLot(0)->GetTransform().Position();
    Car& car = LoadCar(*dataManager->vehicles.at(static_cast<std::size_t>(model)), model,
                       dataManager->pickupTruck->GetColor(), place, NoTurn);
    carPark.AddCarToLot(car, 0);
    SaveCarStorageData(car, 0);
}

const Ref<Car>& IdleGameManager::NextCar() {
    const Store& store = Current().GetStore();
    const std::vector<Ref<Car>>& models = dataManager->vehicles;
    // A valid number in the store wins over the member. A missing or outdated one leaves the
    // member as it is.
    if (const int model = store.GetInt("NextCar", -1); model >= 0 && model < static_cast<int>(models.size()))
        m_NextCar = models[static_cast<std::size_t>(model)];
    // The picture is taken on the first call that finds a car but no texture, and reused after
    // that.
    if (m_NextCar && !m_NextCarIconTexture)
        m_NextCarIconTexture = GetCapture(*m_NextCar, NextCarColor());
    return m_NextCar;
}

void IdleGameManager::SetNextCar(const Ref<Car>& model) {
    m_NextCar = model;
    if (model) {
        Current().GetStore().SetInt("NextCar", ExtensionMethods::IndexOf(dataManager->vehicles, model));
    } else {
        // Without the key, NextCar() reads -1 and keeps returning the null member.
        Current().GetStore().DeleteKey("NextCar");
        m_NextCarIconTexture = nullptr;
    }
}

Colour IdleGameManager::NextCarColor() {
    // As with the car, the stored colour wins, and the member serves when there is none.
    if (Current().GetStore().HasKey("NextCarColor"))
        m_NextCarColor = PrefsHelper::DecodeColor(Current().GetStore().GetString("NextCarColor"));
    return m_NextCarColor;
}

void IdleGameManager::SetNextCarColor(const Colour& color) {
    m_NextCarColor = color;
    Current().GetStore().SetString("NextCarColor", PrefsHelper::EncodeColor(color));
}

Ref<Texture> IdleGameManager::GetCapture(const Car& model, const Colour& color) {
    return dataManager->pickupTruck->SpawnCarAndCapture(model, color);
}

void IdleGameManager::OnPause(bool paused) {
    IdleTemplateGameManager::OnPause(paused);
    if (!dataManager)
        return;  // materials of the last run are not credited yet
    if (paused) {
        SaveOfflineMaterials();
    } else {
        // The game goes on with the same cars on the breakers. If the counts stayed, their
        // materials could be credited in addition to being extracted.
        ForgetOfflineMaterials();
    }
}

void IdleGameManager::OnDeactivate() {
    // As in OnPause, counts in the store that are not credited yet must not be overwritten.
    if (dataManager)
        SaveOfflineMaterials();
    IdleTemplateGameManager::OnDeactivate();
}

// ---- Materials in cars on breakers. The cars are not restored, but their extractable materials are
// credited.

void IdleGameManager::SaveOfflineMaterials() {
    std::array<int, NumberOfMaterials> left{};
    for (const Ref<BreakerStation>& breaker : dataManager->breakers) {
        if (!breaker->car)
            continue;
        for (const Car::MaterialResource& resource : breaker->car->MaterialResources()) {
            const MaterialType material = resource.material->materialType;
            const ExtractionStation* station = dataManager->GetExtractionStation(material);
            // Materials whose station is absent or locked are left out. The others add up over all
            // breakers: 10 units with 4 collected and 5 with none give 6 + 5 = 11.
            if (station && !station->Locked())
                left.at(static_cast<std::size_t>(material)) += resource.quantity - resource.collected;
        }
    }
    // Zeros are written too, so no older count survives.
    for (int material = 0; material < NumberOfMaterials; ++material)
        Current().GetStore().SetInt(Key(OfflineKey, material), left[static_cast<std::size_t>(material)]);
}

void IdleGameManager::ForgetOfflineMaterials() {
    for (int material = 0; material < NumberOfMaterials; ++material)
        Current().GetStore().DeleteKey(Key(OfflineKey, material));
}

void IdleGameManager::ProcessOfflineTime() {
    const std::vector<ItemRow>& materials = dataManager->RawMaterialPrototypes();
    StoragePoint& point = *dataManager->rawWarehouse->storagePoints.front();
    // The counts were saved by MaterialType and are read here by list index, so both orders have
    // to be the same.
    for (int material = 0; material < static_cast<int>(materials.size()); ++material)
        point.AddNewUnits(*materials[static_cast<std::size_t>(material)]->partItem,
                          Current().GetStore().GetInt(Key(OfflineKey, material)), false);
    // The units are saved before their counts are deleted. The other way round, a stop in between
    // would lose them.
    SaveStorageData();
    ForgetOfflineMaterials();  // credited only once, even if this run is killed
}

}  // namespace Game
