#pragma once

#include "yard/workers/Worker.h"

namespace Game {

class BreakerStation;
class Compactor;
class Forklift;

// Drives the forklift, with which he takes stripped cars from the breakers to the compactor. While the store
// is full he takes any car, since nobody can strip it.
class ForkliftWorker : public Worker {
public:
    void Init(IdleGameManager& gameManager, Station& station, const Ref<Transform>& homePoint) override;

    const Ref<Compactor>& GetCompactor() const { return m_Compactor; }

private:
    FIELDS(Worker, m_Forklift, m_Compactor)

    Routine Work();
    Routine GetInForklift();
    BreakerStation* NextBreaker() const;  // the next one to clear; null: none
    Routine PickupCar(Ref<BreakerStation> breaker);
    Routine WaitForCompactor();
    Routine DropCar();

    Ref<Forklift> m_Forklift;
    Ref<Compactor> m_Compactor;
};

}  // namespace Game
