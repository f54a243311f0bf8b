#pragma once

#include "engine/running/Routine.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "idle/items/AreaId.h"
#include "idle/items/MaterialType.h"
#include "yard/cars/Car.h"

#include <string>
#include <string_view>
#include <vector>

namespace Engine {
class Camera;
}

namespace Template {
class MetaDataStorageIdleCar;
}

namespace Game {

class BreakerStation;
class Compactor;
class DataManager;
class DragCameraController;
class ExtractionWorker;
class GameMenuController;
class OrderData;
class Station;

// The scrap yard's game manager: sets up the yard, stores its state, and carries out the player's decisions.
class IdleGameManager : public IdleTemplateGameManager {
public:
    // The registry of the yard; null until it has loaded. The texts have another manager: GetDataManager().
    Ref<DataManager> dataManager;
    bool showingStationMenu = false;  // the camera ignores taps while this is set

    const Ref<DragCameraController>& CameraController() const { return m_CameraController; }
    const Ref<Camera>& MainCam() const { return m_MainCam; }
    const Ref<GameMenuController>& GetGameMenuController() const { return m_GameMenuController; }

    float GetDeliveryRate() const;  // seconds between two cars
    double Volume() const override;
    void ToasterOrderClicked() override;

    // ---- Stored state of the yard

    void SaveStorageData();  // the contents of both warehouses
    // Creates a car of this model, at rest.
    Car& LoadCar(const Car& model, int index, const Colour& color, const Vector3& position,
                 const Quaternion& rotation);
    void SaveCarStorageData(const Car& car, int lot);
    void ClearCarStorageData(int lot);
    // Remembers how far a car has been stripped. Only one car is remembered, and nothing restores it yet.
    void SaveExtractionCar(const Car& car);
    void RemoveExtractCar();

    // The model ordered for the next delivery; null: random.
    const Ref<Car>& NextCar();
    void SetNextCar(const Ref<Car>& model);
    Colour NextCarColor();
    void SetNextCarColor(const Colour& color);
    Ref<Texture> GetCapture(const Car& model, const Colour& color);

    // ---- Actions with cars

    const Ref<Car>& SelectedCar() const { return m_SelectedCar; }
    const Ref<Car>& TargetCar() const { return targetCar; }  // on the crane's hook, or about to be
    bool SelectCar(Car& car);                                // opens its menu; false: it cannot be selected
    void DeselectCar();
    using IdleTemplateGameManager::OpenMenu;
    void OpenMenu(std::string_view menuId, int id = 0);
    bool CanBreak() const;
    bool CanScrap() const;
    void BreakCar();  // sends the selected car to a breaker
    void ScrapCar();  // sends the selected car to the compactor, which pays for it

    const std::vector<Ref<MetaDataStorageIdleCar>>& CarTypes();
    std::vector<Car::MaterialResource> GenerateCarResources();
    Ref<MetaDataStorageIdleItemData> GetRawMaterialPrototype(std::string_view materialName) const;

    // ---- Purchases

    bool Pay(double price);  // false: the balance is too low
    int GetStationUpgradeLevel(const Station& station, IdleUpgrade upgrade) const;
    double GetStationUpgradeCost(const Station& station, IdleUpgrade upgrade) const;  // 0: fully upgraded
    using IdleTemplateGameManager::Upgrade;
    void Upgrade(Station& station, IdleUpgrade upgrade);
    void Upgrade(IdleUpgrade upgrade);
    double GetStationUnlockCost(AreaId areaID) const;
    void UnlockStation(Station& station);

    // ---- Orders

    int OrdersLevel() const;  // starts at 1
    void SetOrdersLevel(int level);
    int OrdersProgress() const;  // number of orders completed at this level
    void SetOrdersProgress(int completed);
    int GetMaxOrders() const;
    int GetMaxItemsInOrder() const;
    double GetOrderMinValue() const;
    double GetOrderMaxValue() const;
    // Pays for the order and takes its items out of the stores. The caller removes it from the board.
    void CompleteOrder(const OrderData& orderData);

    // ---- Items, texts, analytics. Items are identified by name; 0: unknown.

    int GetItemCraftingTime(std::string_view id) const;
    int GetItemOrderAppearance(std::string_view id) const;
    int GetItemValue(std::string_view id) const;  // `id` without "item_"
    int GetBaseYield(MaterialType mat) const;
    std::string Localise(std::string_view localeID, std::string_view sheet = "idle") const;
    void LogAnalyticsDesignEvent(const std::vector<std::string>& parameters);
    int GetExtractorsCarryingParts() const;
    int GetExtractorsExtracting() const;

    // ---- Aids for developers

    void ClearExtractionWarehouse();  // the store of raw materials
    void ClearCraftingWarehouse();    // the store of parts
    void MenuCooldown() { showingStationMenu = false; }

    void OnInitialise() override;
    void OnAssetSceneLoaded(IScene& scene, const std::shared_ptr<IAssetHandle>& parentHandle) override;
    void OnPause(bool paused) override;
    void OnDeactivate() override;

protected:
    PatchMode PreferencesPatchMode() const override { return PatchMode::World; }
    void SetupScene(IScene& scene) override;
    void TurnedOn() override;
    void TurnedOff() override;
    void Frame() override;

private:
    FIELDS(IdleTemplateGameManager)
    CALLS(SetInitialised)
    void SetInitialised() { m_Initialised = true; }

    DataManager* FindRegistry();
    void CheckTables();
    void CheckMaterials();
    void ForgetOldVersion();
    void LockZones();
    void LoadStorageData();
    void LoadCarStorageData();
    std::vector<Ref<MetaDataStorageIdleCar>>
    OpenCarTypes();  // whose station is unlocked; throws when there are none
    void ProcessOfflineTime();
    void SaveOfflineMaterials();
    void ForgetOfflineMaterials();
    void UpdateTimers();
    void ApplyUpgrade(IdleUpgrade upgrade);
    void OnLevelChange(IdleUpgrade upgrade, int level, int zone);
    void OnSpeedBoostStarted(double multiplier);
    void OnSpeedBoostEnded();

    void FetchSelectedCar(Routine (IdleGameManager::*swing)());
    void WhenHookArrives(void (IdleGameManager::*step)());
    void LiftCar();
    void Swing();
    Routine SwingToBreaker();
    Routine SwingToCompactor();
    void DropOnBreaker();
    void DropIntoCompactor();
    Car& LetGoOfCar();

    bool IsBought(AreaId area) const;
    const MetaDataStorageIdleOrdersController& OrderLevel() const;
    const MetaDataStorageIdleItemData* FindItem(std::string_view name) const;

    bool m_Initialised = false;  // set shortly after the yard has loaded
    Ref<DragCameraController> m_CameraController;
    Ref<Camera> m_MainCam;
    Ref<GameMenuController> m_GameMenuController;
    std::vector<Ref<ExtractionWorker>> extractionWorkers;
    std::vector<Ref<MetaDataStorageIdleCar>> carTypes;
    std::vector<int> m_UnknownMaterials, m_UnknownParts;  // in the stores, but in no row of the tables

    Ref<Car> m_SelectedCar;
    Ref<Car> targetCar;
    Routine (IdleGameManager::*m_swing)() = nullptr;  // the crane's routine for the current destination
    Ref<BreakerStation> craneTargetBreaker;
    Ref<Compactor> craneTargetCompactor;

    Ref<Car> m_NextCar;
    Colour m_NextCarColor{1.0f};
    Ref<Texture> m_NextCarIconTexture;
};

}  // namespace Game
