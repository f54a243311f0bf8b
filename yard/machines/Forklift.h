#pragma once

#include "core/EngineBehaviour.h"
#include "engine/running/Routine.h"

namespace Engine {
class Agent;
}

namespace Game {

class Car;

// Carries one car on its fork. Its driver tells it where to go; each of its routines ends when that is done.
class Forklift : public EngineBehaviour {
public:
    Transform& GetNearestAccess() const { return *m_ForkliftAccessLeft; }  // where the driver stands
    const Ref<Car>& GetCar() const { return m_Car; }

    Routine DriveTo(Vector3 destination);
    void SetDestinationHome();

    Routine RaiseFork(Ref<Car> car);         // takes it up
    Routine LowerFork(Vector3 destination);  // puts it down there, over whatever is in between

protected:
    void Created() override;

private:
    FIELDS(EngineBehaviour, m_NavMeshAgent, m_ForkliftAccessLeft, m_Fork, m_ForkLiftHeight, m_HomeLocator,
           m_StoppingDistance)

    Routine TurnTo(Vector3 point);
    void AttachCar(Car& car);

    Ref<Agent> m_NavMeshAgent;
    Ref<Transform> m_ForkliftAccessLeft;
    Ref<Transform> m_Fork;
    float m_ForkLiftHeight = 0.3f;
    Ref<Transform> m_HomeLocator;
    float m_StoppingDistance = 0.01f;

    Ref<Car> m_Car;
    Vector3 m_restingFork{0.0f};
};

}  // namespace Game
