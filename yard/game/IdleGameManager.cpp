/*
 * Sets up the yard once its asset scene has loaded, then passes upgrades, speed boosts and the
 * truck's progress on to the machines, stations and clock. OnAssetSceneLoaded runs the set-up in a
 * fixed order, since later steps read what earlier ones have found, locked or sized. Stations and
 * machines are reached through dataManager, which is null until then. Upgrade events arrive at
 * OnLevelChange and end in ApplyUpgrade, which the set-up uses as well. The item getters at the
 * end share one lookup by name, FindItem.
 */
#include "yard/game/IdleGameManager.h"

#include "core/logging/DebugLogging.h"
#include "core/scenes/IScene.h"
#include "data/texts/LocalisationHelper.h"
#include "data/texts/TemplateDataManager.h"
#include "engine/base/Nearest.h"
#include "engine/base/Text.h"
#include "engine/drawing/Camera.h"
#include "engine/running/Guard.h"
#include "engine/running/Runtime.h"
#include "engine/system/Culture.h"
#include "engine/system/Store.h"
#include "idle/balancing/UpgradeTable.h"
#include "idle/balancing/YardRows.h"
#include "idle/items/RawMaterialObject.h"
#include "idle/monetisation/TemplateAnalyticsManager.h"
#include "idle/start/IdleTemplateInitialiser.h"
#include "yard/camera/DragCameraController.h"
#include "yard/game/DataManager.h"
#include "yard/machines/Crane.h"
#include "yard/machines/PickupTruck.h"
#include "yard/menus/GameMenuController.h"
#include "yard/stations/BreakerStation.h"
#include "yard/stations/CarParkStation.h"
#include "yard/stations/ExtractionStation.h"
#include "yard/stations/StoragePoint.h"
#include "yard/workers/ExtractionWorker.h"

#include <fmt/format.h>

#include <algorithm>
#include <set>

// Initialises the yard and reacts to upgrades.
namespace Game {

namespace {
constexpr std::string_view PrefResetKey = "[0.5 Data Refactor] Force Pref Reset";
}

void IdleGameManager::OnInitialise() {
    IdleTemplateGameManager::OnInitialise();
    // Writes the same key that ForgetOldVersion looks for; once it is there, the wipe and its log
    // entry are skipped.
    if (TemplateInitialiser()->FirstSession())  // a new player has nothing from an older version
        Current().GetStore().SetInt(PrefResetKey, 1);
}

void IdleGameManager::OnAssetSceneLoaded(IScene& scene, const std::shared_ptr<IAssetHandle>& parentHandle) {
    IdleTemplateGameManager::OnAssetSceneLoaded(scene, parentHandle);
    // Comes before ForgetOldVersion, so that a faulty table throws before stored progress is
    // deleted.
    CheckTables();
    ForgetOldVersion();
    dataManager = FindRegistry();
    LockZones();
    dataManager->Init(*this);
    CheckMaterials();
    // The warehouses get their number of slots here, before LoadStorageData brings back their
    // contents.
    for (const IdleUpgrade upgrade : {IdleUpgrade::WarehouseCapacity1, IdleUpgrade::WarehouseCapacity2,
                                      IdleUpgrade::DeliveryRate, IdleUpgrade::CarParkCapacity})
        ApplyUpgrade(upgrade);
    LoadStorageData();
    ProcessOfflineTime();
    // The result is dropped: the call is made for the ContentError it throws when no car type has
    // an open station. It needs the locks set by LockZones.
    OpenCarTypes();                              // the yard stays closed when there are none
    Guard(this, [&] { LoadCarStorageData(); });  // without this car, the truck brings the first one
    dataManager->crane->Init(*this);
    // Until this has run, Frame leaves the next-car toaster to the template and UpdateTimers does
    // nothing. The string must match the method's name.
    CallLater("SetInitialised", 2.0f);
}

// One that is turned off may lack what the yard needs.
DataManager* IdleGameManager::FindRegistry() {
    DataManager* const registry = FindComponent<DataManager>();
    if (registry && !registry->IsTurnedOn())
        throw ContentError(
            fmt::format("{}, component DataManager: is turned off, but no yard works without it",
                        registry->GetSceneObject().Path()));
    return registry;
}

// Refuses tables that would stop the yard later or mix up the stored items. The tests know further rules.
void IdleGameManager::CheckTables() {
    for (const IdleUpgrade store : {IdleUpgrade::WarehouseCapacity1, IdleUpgrade::WarehouseCapacity2}) {
        if (GetMaximumUpgradeLevel(store) < 0)
            throw ContentError(
                fmt::format("{}: there is no active row", UpgradeTable::LineOf(store).sheet()));
    }
    if (OrdersDataController().empty())
        throw ContentError("Orders Controller: there is no row");
    std::vector<std::string_view> materials;
    for (const Ref<MetaDataStorageIdleItemData>& item : AllItems()) {
        // The type of partItem decides what is raw, and the tier must agree: tier 0 without a
        // RawMaterialObject is refused, and so is tier 1 with one.
        const bool isRaw = dynamic_cast<const RawMaterialObject*>(item->partItem.Get()) != nullptr;
        if (isRaw != (item->craftingTier == 0))
            throw ContentError(
                fmt::format("{}, column \"Crafting Tier\": {} for {}, which is {} raw material",
                            item->ObjectName(), item->craftingTier, item->itemName, isRaw ? "a" : "no"));
        if (isRaw)
            materials.push_back(item->itemName);
    }
    for (const Ref<MetaDataStorageIdleCar>& car : CarTypes()) {
        for (const auto& [column, component] : {std::pair(1, car->component1), {2, car->component2}}) {
            // Both names are checked even if their amount is 0, because CheckMaterials and
            // GenerateCarResources look them up later without testing for null.
            if (std::ranges::find(materials, component) == materials.end())
                throw ContentError(fmt::format(
                    "{}, column \"Component {}\": All Items has no raw material {}{}", car->ObjectName(),
                    column, Quoted(component), DidYouMean(component, materials)));
        }
    }
}

// A small yard may be meant, so this only tells what would keep a car on its breaker.
void IdleGameManager::CheckMaterials() {
    // Names already reported. If two cars contain the same material that no station extracts, the
    // message names just the first car.
    std::set<std::string_view> told;
    for (const Ref<MetaDataStorageIdleCar>& car : CarTypes()) {
        if (!dataManager->GetStation(car->unlockDependency))
            continue;  // never comes
        for (const auto& [name, amount] : {std::pair(&car->component1, car->component1Amount),
                                           {&car->component2, car->component2Amount}}) {
            const Ref<PartData>& part = GetRawMaterialPrototype(*name)->partItem;
            const auto& material = dynamic_cast<const RawMaterialObject&>(*part);
            const ExtractionStation* station = dataManager->GetExtractionStation(material.materialType);
            // The station must produce this very part; the same material type is not enough. The
            // insertion stands last, so that a name is recorded only when it is reported, not when
            // its amount is 0 or a station extracts it.
            if (amount > 0 && !(station && station->part == part) && told.insert(*name).second)
                DebugLogging::LogError<IdleGameManager>(fmt::format(
                    "{}: no station of this yard extracts {}, so that cars with it stay on the breaker",
                    car->ObjectName(), Quoted(*name)));
        }
    }
}

// Deletes progress from before this version of the yard, which cannot be read any more.
void IdleGameManager::ForgetOldVersion() {
    Store& store = Current().GetStore();
    if (store.HasKey(PrefResetKey))
        return;
    DebugLogging::LogError<IdleGameManager>(fmt::format("<b>*** Resetting Prefs {} ***</b>", PrefResetKey));
    // The copy has to be made while the old progress is still there. The key is written after the
    // wipe, which could otherwise remove it and cause another reset at the next start.
    store.KeepCopy();
    WipePreferences();
    store.SetInt(PrefResetKey, 1);
}

void IdleGameManager::LockZones() {
    // Zone numbers serve directly as AreaId values. Zone 0 is left out and so never locked here;
    // with a ZoneCount() of 4, zones 1, 2 and 3 are looked at.
    for (int zone = 1; zone < ZoneCount(); ++zone) {
        Station* station = dataManager->GetStation(static_cast<AreaId>(zone));
        if (!station || GetZoneUnlocked(zone))
            continue;
        // A free zone offers nothing to buy, so it is unlocked at once instead of waiting for a
        // purchase.
        if (GetZoneUnlockCost(zone) == 0.0) {
            UnlockZone(zone);
        } else {
            station->Lock();
        }
    }
}

void IdleGameManager::SetupScene(IScene& scene) {
    IdleTemplateGameManager::SetupScene(scene);
    for (const SceneObject* root : scene.RootGameObjectList()) {
        // A camera counts only under a root that also has a DragCameraController, so other cameras
        // in the scene are passed over. The search ends with the first root that has both.
        if (!m_MainCam) {
            m_CameraController = root->GetBelow<DragCameraController>();
            m_MainCam = m_CameraController ? root->GetBelow<Camera>() : nullptr;
        }
        if (!m_GameMenuController)
            m_GameMenuController = root->Get<GameMenuController>();
    }
    const std::vector<ExtractionWorker*> workers = FindComponents<ExtractionWorker>(true);
    extractionWorkers.assign(workers.begin(), workers.end());
    if (m_GameMenuController) {
        m_GameMenuController->Setup(*this);
    } else {
        Current().Warn("No root of the yard has a GameMenuController, so that no menu can open", this);
    }
}

void IdleGameManager::TurnedOn() {
    IdleTemplateGameManager::TurnedOn();
    // Each handler added here is removed again in TurnedOff. A new one needs a line in both, or it
    // would still be called after the manager has been turned off.
    SpeedBoostHasStarted.Add(this, &IdleGameManager::OnSpeedBoostStarted);
    SpeedBoostHasEnded.Add(this, &IdleGameManager::OnSpeedBoostEnded);
    UpgradeHasChangedLevel.Add(this, &IdleGameManager::OnLevelChange);
}

void IdleGameManager::TurnedOff() {
    SpeedBoostHasStarted.Remove(this, &IdleGameManager::OnSpeedBoostStarted);
    SpeedBoostHasEnded.Remove(this, &IdleGameManager::OnSpeedBoostEnded);
    UpgradeHasChangedLevel.Remove(this, &IdleGameManager::OnLevelChange);
    OnSpeedBoostEnded();  // nobody would tell the next manager that the boost has ended
    IdleTemplateGameManager::TurnedOff();
}

// The yard shows its cars and orders at their stations, so the template's toasters never stay open.
void IdleGameManager::Frame() {
    IdleTemplateGameManager::Frame();
    if (m_Initialised)
        HideToasterNextCar();
    // Comes after the template's Frame, so that a toaster opened there is closed within the same
    // frame.
    HideToaster();
    UpdateTimers();
}

void IdleGameManager::UpdateTimers() {
    // The flag is set only after the set-up, so this test also keeps dataManager from being used
    // while it is null.
    if (m_Initialised)
        dataManager->carParkStation->UpdateTimer(dataManager->pickupTruck->Progress());
}

// Looks up the present value instead of adding a step to the old one, so it gives the same result
// at loading, after a purchase or when called twice.
void IdleGameManager::ApplyUpgrade(IdleUpgrade upgrade) {
    // Evaluated only in the cases that call it, so no capacity is looked up for upgrades that are
    // rates.
    const auto capacity = [&] { return GetCapacity(upgrade, World(), Zone()); };
    const auto resize = [&](const Station& warehouse) {
        // Only the first storage point is resized, so a warehouse must have at least one.
        warehouse.storagePoints.front()->SetNumberOfSlots(capacity());
    };
    switch (upgrade) {
        case IdleUpgrade::DeliveryRate:
            dataManager->pickupTruck->SetDeliveryInterval(GetDeliveryRate());
            break;
        case IdleUpgrade::CraneRate:
            dataManager->crane->speedMultiplier = static_cast<float>(GetRate(upgrade, World(), Zone()));
            break;
        case IdleUpgrade::CarParkCapacity:
            dataManager->carParkStation->SetLockedLots(capacity());
            break;
        case IdleUpgrade::WarehouseCapacity1:
            resize(*dataManager->rawWarehouse);
            break;
        case IdleUpgrade::WarehouseCapacity2:
            resize(*dataManager->partWarehouse);
            break;
        default:
            break;
    }
}

void IdleGameManager::OnLevelChange(IdleUpgrade upgrade, int, int) {
    // Before the registry is found there is no machine to change, and the event is ignored. Level
    // and zone are unused because ApplyUpgrade looks up the value itself.
    if (dataManager)
        ApplyUpgrade(upgrade);
}

void IdleGameManager::OnSpeedBoostStarted(double) {
    // At scale 2, ten seconds of scaled time pass in five real ones.
    Current().GetClock().SetTimeScale(2.0f);
}

void IdleGameManager::OnSpeedBoostEnded() {
    Current().GetClock().SetTimeScale(1.0f);
}

// Reads the interval from the text shown to the player: "2.5s" loses its last character and gives
// 2.5. The unit must therefore be a single one-byte character. An empty or unreadable text gives
// 0. The invariant culture keeps the point a decimal separator whatever the device's language.
float IdleGameManager::GetDeliveryRate() const {
    std::string name = GetUpgradeLevelDisplayName(IdleUpgrade::DeliveryRate, World(), Zone());
    if (!name.empty())
        name.pop_back();  // the unit
    return static_cast<float>(Culture::Invariant().ReadNumber(name).value_or(0.0));
}

// The first crew is there from the start and never bought.
double IdleGameManager::Volume() const {
    const auto bought = std::ranges::count_if(ExtractorModifiers(),
                                              [this](const auto& crew) { return IsBought(crew->areaId); });
    // With no crew bought the result is 1, with three it is 3.
    return std::max(static_cast<double>(bought), 1.0);
}

void IdleGameManager::ToasterOrderClicked() {
    OpenMenu(MenuState::Generic1);
}

// ---- Items, texts, reports

int IdleGameManager::GetExtractorsCarryingParts() const {
    return static_cast<int>(std::ranges::count_if(
        extractionWorkers, [](const auto& worker) { return worker->CarriedPart() != nullptr; }));
}

int IdleGameManager::GetExtractorsExtracting() const {
    return static_cast<int>(std::ranges::count_if(
        extractionWorkers, [](const auto& worker) { return worker->GetState() == Worker::State::Extract; }));
}

// The comparison is exact, while the public getters convert their argument to lower case first, so
// an item whose name in the table has capitals is not found through them. The pointer refers to
// the table's row and is not the caller's to delete.
const MetaDataStorageIdleItemData* IdleGameManager::FindItem(std::string_view name) const {
    for (const Ref<MetaDataStorageIdleItemData>& item : AllItems()) {
        if (item->itemName == name)
            return item.Get();
    }
    return nullptr;
}

// Expects the full name, as GetItemOrderAppearance does; GetItemValue and GetBaseYield put "item_"
// in front themselves.
int IdleGameManager::GetItemCraftingTime(std::string_view id) const {
    const auto* item = FindItem(LowerAscii(id));
    return item ? item->baseProcessingTime : 0;
}

int IdleGameManager::GetItemOrderAppearance(std::string_view id) const {
    const auto* item = FindItem(LowerAscii(id));
    return item ? item->orderAppearanceLevel : 0;
}

int IdleGameManager::GetItemValue(std::string_view id) const {
    // "Steel" becomes "item_steel" before the search.
    const auto* item = FindItem("item_" + LowerAscii(id));
    return item ? static_cast<int>(item->gameValue) : 0;
}

int IdleGameManager::GetBaseYield(MaterialType mat) const {
    // The material's name in code is the link to the table: renaming one without the other makes
    // the yield 0.
    const auto* item = FindItem("item_" + LowerAscii(NameOf(mat)));
    return item ? item->baseYield : 0;
}

std::string IdleGameManager::Localise(std::string_view localeID, std::string_view sheet) const {
    // The sheet and the ID together form the key, so the same ID can have different texts in
    // different sheets.
    return GetDataManager()->ConvertLocalisationText(
        LocalisationHelper::FormatLocalisationKey(sheet, localeID));
}

void IdleGameManager::LogAnalyticsDesignEvent(const std::vector<std::string>& parameters) {
    GetAnalyticsManager()->LogDesignEvent(parameters);
}

}  // namespace Game
