#pragma once

#include "core/EngineBehaviour.h"
#include "core/Namespaces.h"
#include "idle/items/AreaId.h"
#include "idle/items/MaterialType.h"

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace Engine {
class Animator;
class Collider;
}  // namespace Engine

namespace Template {
class MetaDataStorageIdleItemData;
class MetaDataStorageIdleOrdersGlobals;
class MetaDataStorageIdleWorkshopsController;
class PartData;
class RawMaterialObject;
}  // namespace Template

namespace Game {

class BreakerStation;
class Car;
class CarParkStation;
class CraftingStation;
class Crane;
class DragCameraController;
class ExtractionStation;
class ForkliftWorker;
class IdleGameManager;
class ManagementStation;
class PickupTruck;
class ScrapTruck;
class Station;

// The registry of all stations, vehicles and machines, through which they find each other. Its timer creates
// new orders; it follows the wall clock, so that time away from the game counts.
class DataManager : public EngineBehaviour {
public:
    using ItemRow = Ref<MetaDataStorageIdleItemData>;
    using Recipe = Ref<MetaDataStorageIdleWorkshopsController>;

    Ref<CarParkStation> carParkStation;
    Ref<Station> craneStation;
    Ref<Station> compactorsStation;
    Ref<Station> rawWarehouse;
    Ref<Station> partWarehouse;
    Ref<ManagementStation> ordersStation;
    Ref<DragCameraController> cameraController;
    Ref<Crane> crane;
    Ref<PickupTruck> pickupTruck;
    Ref<ScrapTruck> scrapTruck;
    Ref<ForkliftWorker> forkliftWorker;
    Ref<Transform> forkliftWorkerHome;
    std::vector<Ref<ExtractionStation>> m_ExtractionStations;
    std::vector<Ref<CraftingStation>> craftingStations;
    std::vector<Ref<BreakerStation>> breakers;
    std::vector<Ref<Car>> vehicles;  // the templates; saved games refer to models by their index here
    // Random cars are chosen from this many of the first ones; the others must be ordered.
    static constexpr int CommonVehicles = 5;

    void Init(IdleGameManager& gameManager);

    // ---- Stations. Null when missing.

    std::vector<Ref<Station>> Stations() const;  // all except the crane
    Station* GetStation(AreaId areaId) const;    // one of these
    Station* GetStation(MaterialType materialType) const;
    ExtractionStation* GetExtractionStation(MaterialType materialType) const;
    int GetRelativeIndex(const Station& station) const;  // among stations of the same kind
    int ExtractionLevel() const;                         // number of extractors before the first locked one
    bool IsStationLocked(const PartData& part) const;    // the station that produces this item
    AreaId GetCraftingStation(const PartData& part) const;
    Recipe GetRecipe(const PartData& part) const;

    // ---- Breakers. If several match, a random one is chosen.

    BreakerStation* GetBreaker(bool empty) const;
    BreakerStation* GetBreaker(const Car& car) const;
    BreakerStation* GetBreakerWithNoParts() const;  // one whose car is fully stripped
    Car* GetExtractionCar() const;
    Car* GetExtractionCar(const RawMaterialObject& material) const;
    bool BreakersHaveParts() const;
    void DeliverCarToBreaker(Car& car, BreakerStation* breaker);

    // ---- Items and orders

    const std::vector<ItemRow>& RawMaterialPrototypes() const { return rawMaterialPrototypes; }
    const std::vector<ItemRow>& CraftedPartPrototypes() const { return craftedPartPrototypes; }
    std::vector<ItemRow> UnlockedRawMaterials() const;
    std::vector<ItemRow> UnlockedCraftedParts() const;
    void InitOrderWeights();
    void InitOrdersLUT();                               // call again whenever the order level has changed
    std::vector<ItemRow> GetRandomCombination() const;  // empty when no item is unlocked
    ItemRow GetRandomUnlockedPart(float chanceOfCraftedItem = 0.5f) const;
    MetaDataStorageIdleOrdersGlobals& OrdersGlobals() const;

    // ---- The order timer. Durations are in seconds, times in ticks of local time.

    double CurrentOrderTime() const;
    double RemainingOrderTime() const { return orderCycleTime - CurrentOrderTime(); }
    std::int64_t LastOrderTime() const { return m_lastOrderTime; }
    void SetLastOrderTime(std::int64_t ticks);

    // ---- The crafting extension

    void UpdateExtension();
    void UnlockExtension();
    void LookAtExtensionOffer();
    void LookAtWorkshops();

    static std::string FormatTimeString(double seconds);  // "2:05"

    std::string AuthorsMistake() const override;

protected:
    void Frame() override;

private:
    FIELDS(EngineBehaviour, carParkStation, craneStation, compactorsStation, rawWarehouse, partWarehouse,
           ordersStation, cameraController, crane, pickupTruck, scrapTruck, forkliftWorker,
           forkliftWorkerHome, m_ExtractionStations, craftingStations, breakers, vehicles, m_CarWallAnimator,
           m_WarehouseAnimator, m_CraftingExtensionUI, m_CarPile, m_CraftingCameraExtension)
    NEEDS(carParkStation, craneStation, compactorsStation, rawWarehouse, partWarehouse, ordersStation,
          cameraController, crane, pickupTruck, scrapTruck, forkliftWorker, forkliftWorkerHome,
          m_ExtractionStations, craftingStations, breakers, vehicles, m_CraftingExtensionUI,
          m_CraftingCameraExtension)
    CALLS(UnlockExtension, LookAtExtensionOffer, LookAtWorkshops, ClearCarsAndCleanWarehouse)
    void ClearCarsAndCleanWarehouse();

    using Combination = std::vector<ItemRow>;
    void RefillOrders();
    std::vector<ItemRow> Unlocked(const std::vector<ItemRow>& prototypes) const;
    BreakerStation* RandomBreaker(const std::function<bool(const BreakerStation&)>& fits) const;

    Ref<Animator> m_CarWallAnimator, m_WarehouseAnimator;
    Ref<SceneObject> m_CraftingExtensionUI;  // the offer to buy it
    Ref<SceneObject> m_CarPile;              // on the site of the future workshops
    Ref<Collider> m_CraftingCameraExtension;

    Ref<IdleGameManager> m_GameManager;
    std::vector<ItemRow> rawMaterialPrototypes;  // in the order of the materials
    std::vector<ItemRow> craftedPartPrototypes;
    mutable Ref<MetaDataStorageIdleOrdersGlobals> ordersGlobals;
    std::vector<std::vector<Combination>> ordersLUT;  // indexed by the number of items minus one
    std::vector<float> orderWeights;
    float orderCycleTime = 0.0f;
    std::int64_t m_lastOrderTime = 0;
    bool m_CraftingUnlocked = false;
};

}  // namespace Game
