#pragma once

#include "yard/items/MaterialType.h"
#include "yard/stations/Station.h"

namespace Game {

class BreakerStation;
class ExtractionWorker;

// The home of the workers who take one raw material out of cars.
class ExtractionStation : public Station {
public:
    Ref<PartData> part;  // the template of what it produces
    MaterialType m_RawMaterialType = MaterialType::Rubber;
    std::vector<Ref<ExtractionWorker>> extractionWorkers;  // in the order in which they are hired
    std::vector<Ref<Transform>> workerHomePoints;

    void Init(IdleGameManager& gameManager) override;
    void Lock() override;
    void Unlock(bool instant = false) override;

    void UnlockNextWorker();       // after the level has risen
    int AvailableWorkers() const;  // ready for work
    bool SendWorker(BreakerStation& breakerStation);

protected:
    void Frame() override;

private:
    FIELDS(Station, part, m_RawMaterialType, extractionWorkers, workerHomePoints, m_HideWorkerWhenLocked,
           m_NextPFX)

    std::size_t HiredWorkers() const;
    void ShowHiredWorkers();
    void Hire(std::size_t worker);

    bool m_HideWorkerWhenLocked = false;
    Ref<SceneObject> m_NextPFX;  // shown while the player can pay for this station
    double unlockCost = 0.0;
};

}  // namespace Game
