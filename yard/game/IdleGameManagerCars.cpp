/*
 * Lets the player select a parked car and have the crane take it to a breaker or the compactor,
 * and picks the materials of new cars. BreakCar and ScrapCar differ only in their condition and in
 * the routine they hand to FetchSelectedCar, which LiftCar and Swing later lead to. The steps
 * share targetCar, m_swing and the chosen breaker or compactor. While targetCar is set, no second
 * job can start; LetGoOfCar clears it. New cars draw on the car types whose station is open.
 */
#include "engine/animation/Animator.h"
#include "engine/running/Runtime.h"
#include "idle/balancing/YardRows.h"
#include "idle/items/RawMaterialObject.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/machines/Compactor.h"
#include "yard/machines/Crane.h"
#include "yard/menus/GameMenuController.h"
#include "yard/stations/BreakerStation.h"
#include "yard/stations/CarParkStation.h"
#include "yard/tools/ExtensionMethods.h"
#include "yard/workers/ForkliftWorker.h"

#include <iterator>

// The player's actions with cars. The crane works in steps, each of which starts when the hook has arrived:
// down to the car, up, to the destination, and back.
namespace Game {

namespace {
constexpr float HangsBelowHook = 2.0f;
constexpr float LiftBy = 30.0f;  // above the hook's highest position
}  // namespace

bool IdleGameManager::SelectCar(Car& car) {
    if (targetCar == &car)
        return false;
    // The previous car is released before the car park is asked, so if the new one is refused,
    // nothing stays selected. Selecting the same car again skips this.
    if (m_SelectedCar != &car)
        DeselectCar();
    if (!dataManager->carParkStation->SelectCar(car))
        return false;
    m_SelectedCar = car;
    if (car.GetAnimator())
        car.GetAnimator()->SetBool("selected", true);
    OpenMenu("CarActions");
    return true;
}

void IdleGameManager::DeselectCar() {
    if (!m_SelectedCar)
        return;
    if (m_SelectedCar->GetAnimator())
        m_SelectedCar->GetAnimator()->SetBool("selected", false);
    dataManager->carParkStation->DeselectCar();
    // Cleared last, because the animator is reached through it.
    m_SelectedCar = nullptr;
}

void IdleGameManager::OpenMenu(std::string_view menuId, int id) {
    if (m_GameMenuController)
        m_GameMenuController->OpenMenu(menuId, id);
}

bool IdleGameManager::CanScrap() const {
    const Crane& crane = *dataManager->crane;
    // A crane on its way back may be called off for a new job, but not one that still has a car to
    // deliver.
    return m_SelectedCar && !targetCar && (crane.Ready() || crane.Returning());
}

bool IdleGameManager::CanBreak() const {
    return CanScrap() && dataManager->GetBreaker(true);
}

void IdleGameManager::BreakCar() {
    if (CanBreak())
        FetchSelectedCar(&IdleGameManager::SwingToBreaker);
}

void IdleGameManager::ScrapCar() {
    if (CanScrap())
        FetchSelectedCar(&IdleGameManager::SwingToCompactor);
}

// The crane calls the latest handler, so set the target first.
void IdleGameManager::WhenHookArrives(void (IdleGameManager::*step)()) {
    // Leaves exactly one step waiting. Without this, the step just finished would run again at the
    // next arrival.
    dataManager->crane->onReachedTarget.Clear();
    dataManager->crane->onReachedTarget.Add(this, step);
}

void IdleGameManager::FetchSelectedCar(Routine (IdleGameManager::*swing)()) {
    // Kept apart from m_SelectedCar, since the player may select another car while the crane
    // works.
    targetCar = m_SelectedCar;
    m_swing = swing;
    dataManager->crane->SetHookTarget(targetCar->GetTransform().Position(), NoTurn);
    WhenHookArrives(&IdleGameManager::LiftCar);
}

void IdleGameManager::LiftCar() {
    Crane& crane = *dataManager->crane;
    // Read before the car is attached to the hook, after which its position follows the crane.
    const Vector3 place = targetCar->GetTransform().Position();
    dataManager->carParkStation->PickupCar(*targetCar);
    // Keeps physics from moving the car while it hangs.
    targetCar->SetKinematic(true);
    targetCar->GetSceneObject().SetParent(&crane.HookPivot().GetSceneObject());
    // Relative to the hook, so it must follow SetParent.
    targetCar->GetTransform().SetLocalPosition({0.0f, -HangsBelowHook, 0.0f});
    crane.SetCarriedCar(targetCar.Get());
    const Crane::Timing straightUp{.swingDuration = 0.0f,
                                   .trolleyDuration = 0.0f,
                                   .swingDelay = 0.0f,
                                   .trolleyDelay = 0.0f,
                                   .hookDelay = 0.0f};
    crane.SetHookTarget(place + Vector3{0.0f, LiftBy, 0.0f}, NoTurn, false, straightUp);
    WhenHookArrives(&IdleGameManager::Swing);
}

void IdleGameManager::Swing() {
    // The routine may wait for many frames; a handler left here could start it a second time.
    dataManager->crane->onReachedTarget.Clear();
    StartRoutine((this->*m_swing)());
}

Routine IdleGameManager::SwingToBreaker() {
    // CanBreak saw an empty breaker, but it may have been filled since. The car hangs on the hook
    // until one is free.
    while (!(craneTargetBreaker = dataManager->GetBreaker(true)))
        co_await NextFrame();
    dataManager->crane->SetHookTarget(*craneTargetBreaker->extractionPoint, true);
    WhenHookArrives(&IdleGameManager::DropOnBreaker);
}

Routine IdleGameManager::SwingToCompactor() {
    craneTargetCompactor = dataManager->forkliftWorker->GetCompactor();
    while (craneTargetCompactor->Reserved())
        co_await NextFrame();
    // Follows the test without a frame in between, and precedes the swing, so that nobody else
    // takes the compactor while the car is on its way.
    craneTargetCompactor->Reserve(*dataManager->crane);
    dataManager->crane->SetHookTarget(craneTargetCompactor->CubePoint(), true);
    WhenHookArrives(&IdleGameManager::DropIntoCompactor);
}

void IdleGameManager::DropOnBreaker() {
    Car& car = LetGoOfCar();
    dataManager->DeliverCarToBreaker(car, craneTargetBreaker.Get());
}

void IdleGameManager::DropIntoCompactor() {
    Car& car = LetGoOfCar();
    craneTargetCompactor->CrushCar(car, *dataManager->crane);
}

Car& IdleGameManager::LetGoOfCar() {
    // The reference is taken before targetCar is cleared, as the callers still hand the car over.
    Car& car = *targetCar;
    targetCar = nullptr;
    car.SetKinematic(false);
    car.SetDrag();
    car.GetSceneObject().SetParent(nullptr);
    Crane& crane = *dataManager->crane;
    crane.SetCarriedCar(nullptr);
    // Must precede the way back; otherwise the drop would run again on arrival, with targetCar
    // already null.
    crane.onReachedTarget.Clear();
    crane.SendBackToStart();
    return car;
}

// ---- Materials of new cars

const std::vector<Ref<MetaDataStorageIdleCar>>& IdleGameManager::CarTypes() {
    if (carTypes.empty())
        carTypes = GetMetaDataStorage()->GetDataStorage<MetaDataStorageIdleCar>();
    return carTypes;
}

// Null for an unknown name. CheckTables has made sure that the components of all car types are
// found.
DataManager::ItemRow IdleGameManager::GetRawMaterialPrototype(std::string_view materialName) const {
    for (const DataManager::ItemRow& item : dataManager->RawMaterialPrototypes()) {
        if (item->itemName == materialName)
            return item;
    }
    return nullptr;
}

std::vector<Ref<MetaDataStorageIdleCar>> IdleGameManager::OpenCarTypes() {
    std::vector<Ref<MetaDataStorageIdleCar>> open;
    std::ranges::copy_if(CarTypes(), std::back_inserter(open), [&](const Ref<MetaDataStorageIdleCar>& car) {
        const Station* station = dataManager->GetStation(car->unlockDependency);
        return station && !station->Locked();
    });
    if (open.empty())
        throw ContentError("Cars Controller: no \"Unlock Dependency\" is an open station");
    return open;
}

std::vector<Car::MaterialResource> IdleGameManager::GenerateCarResources() {
    // Chosen afresh for each car, so a newly unlocked station counts from the next one.
    // OpenCarTypes throws rather than return an empty list, so there is something to choose from.
    const MetaDataStorageIdleCar& car = *ExtensionMethods::Random(OpenCarTypes());
    const auto resource = [&](std::string_view name, int quantity) {
        const Ref<PartData>& item = GetRawMaterialPrototype(name)->partItem;
        return Car::MaterialResource{.material = dynamic_cast<RawMaterialObject&>(*item),
                                     .quantity = quantity};
    };
    // Amounts of 3 and 0 still give two entries, the second with quantity 0.
    return {resource(car.component1, car.component1Amount), resource(car.component2, car.component2Amount)};
}

}  // namespace Game
