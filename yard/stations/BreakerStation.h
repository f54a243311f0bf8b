#pragma once

#include "yard/stations/Station.h"

namespace Template {
class RawMaterialObject;
}

namespace Game {

class Car;
class ExtractionStation;
class ExtractionWorker;

// Holds one car while extraction workers strip it. It calls the workers, as many as its capacity level
// allows.
class BreakerStation : public Station {
public:
    Ref<Transform> extractionPoint;  // where the crane puts the car
    Ref<Transform> forkliftPoint;    // from where the forklift picks it up
    Ref<Car> car;

    void Init(IdleGameManager& gameManager) override;

    bool GetHasSlots() const;
    // Returns everything that is neither extracted nor reserved, if there is a free place for a worker.
    bool GetCanTargetCar(std::vector<Ref<RawMaterialObject>>& materials) const;
    // Assigns the worker to the car, or returns the car if already assigned. Null: there is no work.
    Car* TargetCar(ExtractionWorker& worker);
    void DeTargetCar(ExtractionWorker& worker);
    void RemoveAllTargets() { workers.clear(); }
    const std::vector<Ref<ExtractionWorker>>& Workers() const { return workers; }

protected:
    void Frame() override;

private:
    FIELDS(Station, extractionPoint, forkliftPoint)
    NEEDS(extractionPoint, forkliftPoint)

    bool HasRoomForMaterials() const;

    std::vector<Ref<ExtractionWorker>> workers;
    std::vector<Ref<RawMaterialObject>> availableMaterials;
    std::vector<Ref<ExtractionStation>> availableStations;
};

}  // namespace Game
