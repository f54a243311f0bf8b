#pragma once

#include "yard/workers/Worker.h"

namespace Game {

class BreakerStation;
class Compactor;
class Forklift;

// Drives the forklift, and so clears the breakers: he brings what has been stripped to the compactor. While
// the store is full he takes any car, as nobody can strip it.
class ForkliftWorker : public Worker {
public:
    void Init(IdleGameManager& gameManager, Station& station, const Ref<Transform>& homePoint) override;

    const Ref<Compactor>& GetCompactor() const { return m_Compactor; }

private:
    FIELDS(Worker, m_Forklift, m_Compactor)

    Routine Work();
    Routine GetInForklift();
    BreakerStation* NextBreaker() const;  // to be cleared; null: none
    Routine PickupCar(Ref<BreakerStation> breaker);
    Routine WaitForCompactor();
    Routine DropCar();

    Ref<Forklift> m_Forklift;
    Ref<Compactor> m_Compactor;
};

}  // namespace Game
