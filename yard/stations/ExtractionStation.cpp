/*
 * Manages the workers of one material: how many are hired, whether they are visible and who goes
 * to a breaker station. The upgrade level decides the number, and the workers are hired in list
 * order. BreakerStation asks AvailableWorkers first and then calls SendWorker, which leaves the
 * choice of the car to the worker.
 */
#include "yard/stations/ExtractionStation.h"

#include "idle/items/RawMaterialObject.h"
#include "yard/game/IdleGameManager.h"
#include "yard/workers/ExtractionWorker.h"

#include <fmt/format.h>

#include <algorithm>

namespace Game {

void ExtractionStation::Init(IdleGameManager& gameManager) {
    Station::Init(gameManager);
    unlockCost = gameManager.GetStationUnlockCost(areaID);
    ShowHiredWorkers();
}

std::string ExtractionStation::AuthorsMistake() const {
    // Hire uses a worker's index for its home point too, so a shorter list would make at() throw.
    if (workerHomePoints.size() < extractionWorkers.size())
        return fmt::format("{} extractionWorkers need as many workerHomePoints, not {}",
                           extractionWorkers.size(), workerHomePoints.size());
    const auto* material = dynamic_cast<const RawMaterialObject*>(part.Get());
    // The workers must refer to the very same template object, since pointers are compared. An
    // empty part fails as well, because the cast gives null.
    const bool fits = material && material->materialType == m_RawMaterialType &&
                      std::ranges::all_of(extractionWorkers,
                                          [&](const auto& worker) { return worker->Material() == material; });
    return fits ? Station::AuthorsMistake()
                : "its part, its RawMaterialType and the RawMaterialType of its extractionWorkers must be "
                  "one material";
}

std::size_t ExtractionStation::HiredWorkers() const {
    const int level = m_GameManager->GetStationUpgradeLevel(*this, IdleUpgrade::ExtractorCapacity);
    // The level may exceed the number of workers in the scene. Level 5 with 3 workers gives 3.
    return std::min(static_cast<std::size_t>(level), extractionWorkers.size());
}

void ExtractionStation::Hire(std::size_t worker) {
    extractionWorkers[worker]->GetSceneObject().SetActive(true);
    // Init gets the home point with the same index as the worker.
    extractionWorkers[worker]->Init(*m_GameManager, *this, workerHomePoints.at(worker));
}

void ExtractionStation::ShowHiredWorkers() {
    // The first workers in the list are the hired ones. With 2 of 4 hired, workers 0 and 1 are set
    // up and 2 and 3 are hidden.
    const std::size_t hired = HiredWorkers();
    for (std::size_t worker = 0; worker < extractionWorkers.size(); ++worker) {
        if (worker < hired) {
            Hire(worker);
        } else {
            extractionWorkers[worker]->GetSceneObject().SetActive(false);
        }
    }
}

void ExtractionStation::UnlockNextWorker() {
    // The level has already risen when this is called, so the new worker is the last hired one:
    // level 2 hires index 1. With nobody hired there is nothing to do.
    if (const std::size_t hired = HiredWorkers())
        Hire(hired - 1);
}

void ExtractionStation::Lock() {
    Station::Lock();
    if (!m_HideWorkerWhenLocked)
        return;
    for (const Ref<ExtractionWorker>& worker : extractionWorkers)
        worker->GetSceneObject().SetActive(false);
}

void ExtractionStation::Unlock(bool) {
    Station::Unlock();
    // Lock has hidden everyone, so the hired workers must be shown and set up again.
    if (m_HideWorkerWhenLocked)
        ShowHiredWorkers();
    if (m_NextPFX)
        m_NextPFX->SetActive(false);
}

int ExtractionStation::AvailableWorkers() const {
    return static_cast<int>(std::ranges::count_if(
        extractionWorkers, [](const Ref<ExtractionWorker>& worker) { return worker->Ready(); }));
}

bool ExtractionStation::SendWorker(BreakerStation& breakerStation) {
    // any_of stops at the first ready worker who accepts, so one call sends at most one. Busy
    // workers are not asked, and false means that nobody went.
    return std::ranges::any_of(extractionWorkers, [&](const Ref<ExtractionWorker>& worker) {
        return worker->Ready() && worker->TargetCar(breakerStation);
    });
}

void ExtractionStation::Frame() {
    // The cost was read in Init, so only the currency is compared from frame to frame. An exact
    // match is enough.
    if (Locked() && m_GameManager && m_NextPFX)
        m_NextPFX->SetActive(unlockCost <= m_GameManager->Currency());
}

}  // namespace Game
