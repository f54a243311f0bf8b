/*
 * Sends a worker to a car on a breaker to take out one unit of his material. TargetCar reserves a
 * car and starts Work, which waits, walks, extracts, releases the car and delivers. Walking and
 * extracting check CanExtract in each frame, because the forklift may claim the car or the store
 * may fill up meanwhile. When that happens they end early, and Work still runs on to release the
 * car and deliver.
 */
#include "yard/workers/ExtractionWorker.h"

#include "engine/animation/Animator.h"
#include "engine/objects/Objects.h"
#include "engine/paths/Agent.h"
#include "engine/physics/Collider.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"
#include "idle/items/RawMaterialObject.h"
#include "yard/cars/Car.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/BreakerStation.h"
#include "yard/tweens/Tweener.h"
#include "yard/widgets/UIProgressIcon.h"

namespace Game {

void ExtractionWorker::Init(IdleGameManager& gameManager, Station& station, const Ref<Transform>& homePoint) {
    Worker::Init(gameManager, station, homePoint);
    // The time for a unit is looked up by the name of the material's template, so the material
    // must be set before this.
    extractionWork = static_cast<float>(gameManager.GetItemCraftingTime(m_RawMaterialType->ObjectName()));
}

bool ExtractionWorker::TargetCar(BreakerStation& breaker) {
    // The breaker decides whether it has a car for him; if not, his state stays as it was.
    targetCar = breaker.TargetCar(*this);
    if (!targetCar)
        return false;
    // Marked as busy before the routine starts, so the random wait at its beginning counts as work
    // too.
    m_Ready = false;
    StartRoutine(Work());
    return true;
}

bool ExtractionWorker::TargetCar() {
    BreakerStation* const breaker = m_GameManager->dataManager->GetBreaker(false);
    return breaker && TargetCar(*breaker);
}

void ExtractionWorker::GotoExtract() {
    // Leaves the vehicle before the agent takes over, or he would still be carried along by it.
    GetSceneObject().SetParent(nullptr);
    m_NavMeshAgent->Turn(true);
    if (m_Collider)
        m_Collider->Turn(true);
    if (m_Wrench)
        m_Wrench->SetActive(true);
    m_Animator->SetBool("Driving", false);
    m_Animator->SetFloat("Carrying", 0.0f);
    ChangeLoop(Loop::Extract);
    ChangeState(State::Idle);
}

Routine ExtractionWorker::Work() {
    ChangeLoop(Loop::Extract);
    // So that they do not all start at the same time.
    co_await Seconds(Current().GetRandom().Range(1.0f, 3.0f));
    co_await WalkToCar();
    co_await Extract();
    // Released before the delivery, so the car is not kept reserved while he walks to the store.
    DeTargetCar();
    // The alert is for empty hands because of a full store, not for a car that ran out of parts.
    if (m_AlertSpriteTweener && !CarriedPart() && !StorageHasRoom())
        m_AlertSpriteTweener->Play();
    co_await Deliver();
}

bool ExtractionWorker::StorageHasRoom() const {
    return m_Station->NextEmptyStoragePoint() != nullptr;
}

bool ExtractionWorker::CanExtract() const {
    // The car is tested for null first, as the later conditions read it. The forklift driver sets
    // the scrap flag just before lifting, which stops all extraction from that car.
    return targetCar && !targetCar->scrap && targetCar->HasPartsToExtract(*m_RawMaterialType) &&
           StorageHasRoom();
}

Vector3 ExtractionWorker::PlaceAtCar() const {
    // Needs a target car. Without a marked place he goes to a random spot near its centre, so that
    // several workers spread out.
    if (const Transform* place = targetCar->NextExtract(*m_RawMaterialType))
        return place->Position();
    Random& random = Current().GetRandom();
    return targetCar->GetTransform().Position() +
           Vector3{random.Range(-1.0f, 1.0f), 0.0f, random.Range(-0.5f, 0.5f)};
}

Routine ExtractionWorker::WalkToCar() {
    if (!CanExtract())
        co_return;
    ChangeState(State::Walk);
    SetDestination(PlaceAtCar());
    // Also ends when the work becomes impossible, so Extract has to check again.
    while (CanExtract() && !Arrived())
        co_await NextFrame();
}

Routine ExtractionWorker::Extract() {
    if (!CanExtract())
        co_return;
    ChangeState(State::Extract);
    m_NavMeshAgent->Stop();
    targetCar->SetAnimState(false);
    ShowWork(true);
    float progress = 0.0f;
    while (CanExtract()) {
        const Vector3 toCar = targetCar->GetTransform().Position() - GetTransform().Position();
        // The height is left out to keep him upright when the car's origin is higher or lower than
        // his.
        TurnTo(LookAlong({toCar.x, 0.0f, toCar.z}));
        const float seconds = Current().GetClock().DeltaTime();
        // At 4 s per unit, a frame of 0.02 s adds 0.005. A time of zero or less completes the unit
        // in one frame.
        progress += extractionWork > 0.0f ? seconds / extractionWork : 1.0f;
        if (m_UICallout)
            m_UICallout->SetProgress(progress);
        if (progress >= 1.0f) {
            // CanExtract held at the top of this pass and nothing has been awaited since, so the
            // part is still there.
            Carry(*targetCar->ExtractMaterial(*m_RawMaterialType));
            m_GameManager->SaveStorageData();
            break;
        }
        co_await NextFrame();
    }
    // Reached both after a finished unit and after an interruption, when the target car may
    // already be null; hiding does not touch it.
    ShowWork(false);
}

void ExtractionWorker::ShowWork(bool isWorking) {
    m_Animator->SetBool("Extracting", isWorking);
    if (m_Wrench)
        m_Wrench->SetActive(isWorking);
    if (!m_UICallout)
        return;
    // Activated before Init, because activation plays the opening animation. The count is taken
    // before the extraction, so it includes the unit in progress.
    m_UICallout->GetSceneObject().SetActive(isWorking);
    if (isWorking)
        m_UICallout->Init(*m_RawMaterialType, targetCar->RemainingPartsCount(*m_RawMaterialType));
}

void ExtractionWorker::DeTargetCar() {
    if (targetCar) {
        // Once the car has been lifted away there may be no breaker for it; the reference is
        // cleared in either case.
        if (BreakerStation* breaker = m_GameManager->dataManager->GetBreaker(*targetCar))
            breaker->DeTargetCar(*this);
    }
    targetCar = nullptr;
}

}  // namespace Game
