/*
 * Drives a forklift in an endless routine that brings cars from the breakers to the compactor. He
 * gets in, takes a cube that is already there to the conveyor, and then repeats: wait for a
 * breaker, lift its car, reserve the compactor, drop the car and send the forklift home. The steps
 * are awaited one after another, so he handles one load at a time.
 */
#include "yard/workers/ForkliftWorker.h"

#include "engine/animation/Animator.h"
#include "engine/objects/Objects.h"
#include "engine/paths/Agent.h"
#include "engine/physics/Collider.h"
#include "yard/cars/Car.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/machines/Compactor.h"
#include "yard/machines/Forklift.h"
#include "yard/machines/ScrapTruck.h"
#include "yard/stations/BreakerStation.h"

namespace Game {

void ForkliftWorker::Init(IdleGameManager& gameManager, Station& station, const Ref<Transform>& homePoint) {
    Worker::Init(gameManager, station, homePoint);
    // The compactor is set up before the routine that depends on it starts.
    m_Compactor->Init(gameManager);
    StartRoutine(Work());
}

Routine ForkliftWorker::Work() {
    m_Ready = false;
    ChangeLoop(Loop::Compactor);
    co_await GetInForklift();
    if (m_Cube)
        co_await TakeCubeToConveyor();
    for (;;) {
        ChangeState(State::DriveFL);
        // He counts as ready only while he looks for a breaker, which he does once per frame.
        m_Ready = true;
        Ref<BreakerStation> breaker;
        while (!(breaker = NextBreaker()))
            co_await NextFrame();
        m_Ready = false;
        ChangeLoop(Loop::Compactor);
        // Kept here because PickupCar clears the breaker's reference, while DropCar still needs
        // the car.
        const Ref<Car> car = breaker->car;
        co_await PickupCar(breaker);
        co_await WaitForCompactor();
        co_await DropCar(car);
        co_await TakeForkliftHome();
    }
}

Routine ForkliftWorker::TakeForkliftHome() {
    ChangeState(State::DriveFL);
    co_await m_Forklift->LowerFork();
    ChangeLoop(Loop::CollectCar);
    // The drive home is not awaited, so a new job can redirect the forklift on its way.
    m_Forklift->SetDestinationHome();
}

// From here on he moves with the forklift.
Routine ForkliftWorker::GetInForklift() {
    ChangeState(State::Walk);
    SetDestination(m_Forklift->GetNearestAccess().Position());
    while (!Arrived())
        co_await NextFrame();
    ChangeState(State::EnterFL);
    // Agent and collider are turned off before he is attached; otherwise the agent could keep
    // steering him away from the moving vehicle.
    m_NavMeshAgent->Turn(false);
    if (m_Collider)
        m_Collider->Turn(false);
    GetSceneObject().SetParent(&m_Forklift->GetNearestAccess().GetSceneObject());
    // Zero offset and no turn relative to his new parent put him exactly on the access point.
    GetTransform().SetLocalPosition(Vector3(0.0f));
    GetTransform().SetLocalRotation(NoTurn);
    m_Animator->SetBool("Driving", true);
}

Routine ForkliftWorker::TakeCubeToConveyor() {
    // The cube is not lifted until the truck has room for cargo.
    while (!m_GameManager->dataManager->scrapTruck->HasEmptyCargoSlots())
        co_await NextFrame();
    ChangeState(State::LiftFL);
    co_await m_Forklift->RaiseFork(m_Cube);
    ChangeState(State::DriveFL);
    co_await m_Forklift->DriveTo(m_ConveyorInsertPoint->Position());
    ChangeState(State::DropFL);
    co_await m_Forklift->PutDown(m_ConveyorInsertPoint->Position());
    // The exchange empties m_Cube as it hands the cube over, so he keeps no reference to something
    // the compactor now handles.
    m_Compactor->SendCubeOut(std::exchange(m_Cube, nullptr).Get());
    co_await TakeForkliftHome();
}

// ---- Cars

BreakerStation* ForkliftWorker::NextBreaker() const {
    const DataManager& registry = *m_GameManager->dataManager;
    // A car without parts goes first. Otherwise one is taken only when the raw warehouse has no
    // free point, even if it still has parts, since extraction cannot go on then.
    if (BreakerStation* stripped = registry.GetBreakerWithNoParts())
        return stripped;
    return registry.rawWarehouse->NextEmptyStoragePoint() ? nullptr : registry.GetBreaker(false);
}

Routine ForkliftWorker::PickupCar(Ref<BreakerStation> breaker) {
    const Ref<Car> car = breaker->car;
    co_await m_Forklift->DriveTo(breaker->forkliftPoint->Position());
    ChangeState(State::LiftFL);
    // Set on arrival rather than at departure, so workers can go on extracting while the forklift
    // is on its way. From here on their checks fail and they let go of the car.
    car->scrap = true;
    breaker->RemoveAllTargets();
    // Physics and path finding give up the car before the fork moves it.
    car->SetKinematic(true);
    car->SetNavMeshObstacle(false);
    co_await m_Forklift->RaiseFork(car->GetSceneObject());
    // Cleared after the lift, so the breaker does not look empty while the car is still on it.
    breaker->car = nullptr;
}

Routine ForkliftWorker::WaitForCompactor() {
    ChangeState(State::WaitForCompactor);
    // Nothing is awaited between the last test and the reservation, so no other routine can
    // reserve the compactor in between.
    while (m_Compactor->Reserved())
        co_await NextFrame();
    m_Compactor->Reserve(*this);
}

Routine ForkliftWorker::DropCar(Ref<Car> car) {
    ChangeState(State::DriveFL);
    co_await m_Forklift->DriveTo(m_Compactor->NavMeshTarget().Position());
    ChangeState(State::DropFL);
    co_await m_Forklift->PutDown(m_Compactor->CubePoint().Position());
    // Crushing starts after the car has been put down, and hands over the driver who made the
    // reservation.
    m_Compactor->CrushCar(*car, *this);
}

}  // namespace Game
