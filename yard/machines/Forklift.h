#pragma once

#include "core/EngineBehaviour.h"
#include "engine/running/Routine.h"

namespace Engine {
class Agent;
}

namespace Game {

// Carries one load on its fork: a car or a cube. The driver controls it; each routine ends when its movement
// is complete. Since a car lies across the fork, the forklift keeps to the aisle, and leaves it at right
// angles: nowhere else is the yard wide enough.
class Forklift : public EngineBehaviour {
public:
    Transform& GetNearestAccess() const { return *m_ForkliftAccessLeft; }  // for the driver

    Routine DriveTo(Vector3 destination);
    void SetDestinationHome();

    Routine RaiseFork(Ref<SceneObject> load);  // picks it up; nothing else may move it from now on
    Routine PutDown(Vector3 destination);      // clears obstacles; the fork stays up
    Routine LowerFork();                       // while it backs out into the aisle

protected:
    void Created() override;

private:
    FIELDS(EngineBehaviour, m_NavMeshAgent, m_ForkliftAccessLeft, m_Fork, m_ForkLiftHeight, m_HomeLocator,
           m_Crossing, m_StoppingDistance)
    NEEDS(m_NavMeshAgent, m_ForkliftAccessLeft, m_Fork, m_HomeLocator, m_Crossing)

    Routine TurnTo(Vector3 point);
    Routine GoTo(Vector3 place);
    void SetForkHeight(float height);

    Ref<Agent> m_NavMeshAgent;
    Ref<Transform> m_ForkliftAccessLeft;
    Ref<Transform> m_Fork;
    float m_ForkLiftHeight = 0.3f;
    Ref<Transform> m_HomeLocator;
    Ref<Transform> m_Crossing;  // of the aisle, which runs along x, and the driveway
    float m_StoppingDistance = 0.01f;

    Ref<SceneObject> m_load;
    Vector3 m_restingFork{0.0f};
};

}  // namespace Game
