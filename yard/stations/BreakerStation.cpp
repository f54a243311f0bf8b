/*
 * Matches the parked car with free extraction workers. Frame collects the stations that could send
 * someone and asks them one by one until the slots or the stations run out. TargetCar and
 * DeTargetCar keep the worker list and the car's part reservations in step.
 */
#include "yard/stations/BreakerStation.h"

#include "idle/items/RawMaterialObject.h"
#include "yard/cars/Car.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/ExtractionStation.h"
#include "yard/tools/ExtensionMethods.h"
#include "yard/workers/ExtractionWorker.h"

namespace Game {

void BreakerStation::Init(IdleGameManager& gameManager) {
    Station::Init(gameManager);
    workers.clear();
}

bool BreakerStation::GetHasSlots() const {
    return static_cast<int>(workers.size()) <
           m_GameManager->GetStationUpgradeLevel(*this, IdleUpgrade::BreakerCapacity);
}

bool BreakerStation::HasRoomForMaterials() const {
    // A full raw warehouse stops new assignments, as there would be no place for the extracted
    // part.
    return m_GameManager->dataManager->rawWarehouse->NextEmptyStoragePoint() != nullptr;
}

bool BreakerStation::GetCanTargetCar(std::vector<Ref<RawMaterialObject>>& materials) const {
    materials.clear();
    return car && GetHasSlots() && HasRoomForMaterials() && car->GetAvailableNonReservedParts(materials);
}

Car* BreakerStation::TargetCar(ExtractionWorker& worker) {
    if (!car || car->scrap)
        return nullptr;
    // An assigned worker takes no second slot or reservation. It gets the car again only while it
    // is ready.
    if (ExtensionMethods::Contains(workers, Ref<ExtractionWorker>(worker)))
        return worker.Ready() ? car.Get() : nullptr;
    if (!GetHasSlots() || !car->HasPartsToExtract(*worker.Material()) || !HasRoomForMaterials())
        return nullptr;
    workers.emplace_back(worker);
    // Reserving together with the assignment keeps another worker from being sent for the same
    // part.
    car->ReservePart(*worker.Material());
    return car.Get();
}

void BreakerStation::DeTargetCar(ExtractionWorker& worker) {
    // The part is released only if the worker was in the list, so a second call does not release
    // twice.
    if (std::erase(workers, &worker) && car)
        car->ReleasePart(*worker.Material());
}

void BreakerStation::Frame() {
    Station::Frame();
    // This call also fills availableMaterials, and it is true only with a car present, so scrap
    // can be read after it.
    if (!m_GameManager || !GetCanTargetCar(availableMaterials) || car->scrap)
        return;
    availableStations.clear();
    for (const Ref<RawMaterialObject>& material : availableMaterials) {
        ExtractionStation* station = m_GameManager->dataManager->GetExtractionStation(material->materialType);
        if (station && !station->Locked() && station->AvailableWorkers() > 0)
            availableStations.emplace_back(station);
    }
    while (!availableStations.empty() && GetHasSlots()) {
        const Ref<ExtractionStation> station = ExtensionMethods::Random(availableStations);
        // A station leaves the list when it cannot send a worker, has no more ready ones or has no
        // unreserved part left. Otherwise it may be picked again.
        if (!station->SendWorker(*this) || station->AvailableWorkers() == 0 ||
            car->GetNonReservedPartsCount(station->m_RawMaterialType) <= 0)
            availableStations.erase(std::ranges::find(availableStations, station));
    }
}

}  // namespace Game
