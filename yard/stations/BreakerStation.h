#pragma once

#include "yard/stations/Station.h"

namespace Game {

class Car;
class ExtractionStation;
class ExtractionWorker;
class RawMaterialObject;

// Holds one car while extraction workers strip it. It calls them itself, as many as its capacity level
// allows.
class BreakerStation : public Station {
public:
    Ref<Transform> extractionPoint;  // where the crane sets the car down
    Ref<Car> car;

    void Init(IdleGameManager& gameManager) override;

    bool GetHasSlots() const;
    // Fills the list with what is neither taken out nor promised, if somebody could work here.
    bool GetCanTargetCar(std::vector<Ref<RawMaterialObject>>& materials) const;
    // Gives the worker a place at the car, or the car again when it has one. Null: there is nothing to do.
    Car* TargetCar(ExtractionWorker& worker);
    void DeTargetCar(ExtractionWorker& worker);
    void RemoveAllTargets() { workers.clear(); }
    const std::vector<Ref<ExtractionWorker>>& Workers() const { return workers; }

protected:
    void Frame() override;

private:
    FIELDS(Station, extractionPoint)

    bool HasRoomForMaterials() const;

    std::vector<Ref<ExtractionWorker>> workers;
    std::vector<Ref<RawMaterialObject>> availableMaterials;
    std::vector<Ref<ExtractionStation>> availableStations;
};

}  // namespace Game
