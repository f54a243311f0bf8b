#pragma once

#include "core/EngineBehaviour.h"
#include "engine/running/Routine.h"

namespace Engine {
class Animator;
}

namespace Game {

class Car;
class CoinFountainPFX;
class GameController;

// Crushes one car at a time. Its animation attaches the car, creates the cube and the coins, and then accepts
// the next car.
class Crusher : public EngineBehaviour {
public:
    bool ready = false;

    float Speed() const { return m_Speed; }
    void SetSpeed(float speed);
    SceneObject* GetCube() const { return m_Cube.Get(); }

    void AttachCar(const Ref<Car>& car);
    void Crush();

private:
    FIELDS(EngineBehaviour, m_GameController, m_CrushedCubePrefab, m_Animator, m_CoinPFXPoint,
           m_CoinFountainPFXPrefab, m_Speed)
    CALLS(SetReady, AttachCar, SpawnCube, CoinFountain)

    void SetReady() { ready = true; }
    void SpawnCube();
    void CoinFountain();
    Routine Shrink(Ref<Car> car);

    Ref<GameController> m_GameController;
    Ref<SceneObject> m_CrushedCubePrefab;
    Ref<Animator> m_Animator;
    Ref<Transform> m_CoinPFXPoint;
    Ref<CoinFountainPFX> m_CoinFountainPFXPrefab;
    float m_Speed = 0.5f;

    Ref<Car> m_Car;
    Ref<SceneObject> m_Cube;
};

}  // namespace Game
