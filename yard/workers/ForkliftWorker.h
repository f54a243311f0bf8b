#pragma once

#include "yard/workers/Worker.h"

namespace Game {

class BreakerStation;
class Car;
class Compactor;
class Forklift;

// Drives the forklift, with which he takes stripped cars from the breakers to the compactor. While the store
// is full he takes any car, since nobody can strip it.
class ForkliftWorker : public Worker {
public:
    void Init(IdleGameManager& gameManager, Station& station, const Ref<Transform>& homePoint) override;

    const Ref<Compactor>& GetCompactor() const { return m_Compactor; }

private:
    FIELDS(Worker, m_Forklift, m_Compactor, m_ConveyorInsertPoint, m_Cube)
    NEEDS(m_Forklift, m_Compactor, m_ConveyorInsertPoint)

    Routine Work();
    Routine GetInForklift();
    Routine TakeCubeToConveyor();
    BreakerStation* NextBreaker() const;  // the next one to clear; null: none
    Routine PickupCar(Ref<BreakerStation> breaker);
    Routine WaitForCompactor();
    Routine DropCar(Ref<Car> car);
    Routine TakeForkliftHome();

    Ref<Forklift> m_Forklift;
    Ref<Compactor> m_Compactor;
    Ref<Transform> m_ConveyorInsertPoint;  // where he puts a cube
    Ref<SceneObject> m_Cube;  // lies in the yard at the start, and is taken away first; may be null
};

}  // namespace Game
