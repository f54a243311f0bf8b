#pragma once

#include "idle/items/MaterialType.h"
#include "yard/stations/Station.h"

namespace Game {

class BreakerStation;
class ExtractionWorker;

// The home of the workers who extract one kind of raw material.
class ExtractionStation : public Station {
public:
    Ref<PartData> part;  // the template of its product
    MaterialType m_RawMaterialType = MaterialType::Rubber;
    std::vector<Ref<ExtractionWorker>> extractionWorkers;  // in the order in which they are unlocked
    std::vector<Ref<Transform>> workerHomePoints;

    void Init(IdleGameManager& gameManager) override;
    void Lock() override;
    void Unlock(bool instant = false) override;

    void UnlockNextWorker();       // call after an upgrade
    int AvailableWorkers() const;  // number of idle ones
    bool SendWorker(BreakerStation& breakerStation);

    std::string AuthorsMistake() const override;

protected:
    void Frame() override;

private:
    FIELDS(Station, part, m_RawMaterialType, extractionWorkers, workerHomePoints, m_HideWorkerWhenLocked,
           m_NextPFX)
    NEEDS(part, extractionWorkers, workerHomePoints)

    std::size_t HiredWorkers() const;
    void ShowHiredWorkers();
    void Hire(std::size_t worker);

    bool m_HideWorkerWhenLocked = false;
    Ref<SceneObject> m_NextPFX;  // visible while the player can afford this station
    double unlockCost = 0.0;
};

}  // namespace Game
