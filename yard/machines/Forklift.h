#pragma once

#include "core/EngineBehaviour.h"
#include "engine/running/Routine.h"

namespace Engine {
class Agent;
}

namespace Game {

class Car;

// Carries one car on its fork. The driver controls it; each routine ends when its movement is complete.
class Forklift : public EngineBehaviour {
public:
    Transform& GetNearestAccess() const { return *m_ForkliftAccessLeft; }  // for the driver
    const Ref<Car>& GetCar() const { return m_Car; }

    Routine DriveTo(Vector3 destination);
    void SetDestinationHome();

    Routine RaiseFork(Ref<Car> car);         // picks it up
    Routine LowerFork(Vector3 destination);  // puts it down there, clearing obstacles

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
