#pragma once

#include "core/EngineBehaviour.h"
#include "engine/base/Event.h"

#include <vector>

namespace Engine {
class Animator;
}

namespace Game {

class Car;
class CoinFountainPFX;
class IdleGameManager;
class ScrapTruck;
class Station;

// Presses cars into cubes, and pays for each in the moment in which it is pressed. Whoever brings a car first
// waits until nobody holds the reservation, and takes it. It is given back when there is room for the next
// car.
class Compactor : public EngineBehaviour {
public:
    Event<> OnCrushComplete;

    void Init(IdleGameManager& gameManager, Station& station);

    Transform& CubePoint() const { return *m_CubePoint; }          // where cars are put in
    Transform& NavMeshTarget() const { return *m_NavMeshTarget; }  // where vehicles stop to do so

    bool Reserved() const { return user != nullptr; }
    void Reserve(Object& reservedBy);
    // False, and the car stays where it is, unless the caller holds the reservation. While the cube of the
    // last car is still inside, the car waits.
    bool CrushCar(Car& car, const Object& callingObject);

    SceneObject* GetCube() const { return m_Cube.Get(); }  // the one inside; null once it is sent out
    void SendCubeOut(SceneObject* cube);  // to the scrap truck, and makes room for the next car

protected:
    void Created() override;
    void Frame() override;

private:
    FIELDS(EngineBehaviour, m_ScrapTruck, m_Animator, m_CubePrefab, m_CubePoint, m_ConveyorTime,
           m_ConveyorLength, m_NavMeshTarget, m_CoinPFXPoint, m_OutCubePosition, m_CoinFountainPFXPrefab)
    CALLS(SwapCube, CoinFountain, StartMovingCube, FinishMovingCube)  // by the animation of the press

    bool IsOccupied() const { return m_Car || m_Cube; }
    void Press(Car& car);
    void SwapCube();
    void CoinFountain();
    void StartMovingCube();
    void FinishMovingCube();
    void Convey();

    Ref<ScrapTruck> m_ScrapTruck;
    Ref<Animator> m_Animator;
    Ref<SceneObject> m_CubePrefab;
    Ref<Transform> m_CubePoint;
    float m_ConveyorTime = 10.0f;
    float m_ConveyorLength = 23.0f;  // along the x of the world
    Ref<Transform> m_NavMeshTarget;
    Ref<Transform> m_CoinPFXPoint;
    Ref<Transform> m_OutCubePosition;  // carries the cube out; it rests where the conveyor begins
    Ref<CoinFountainPFX> m_CoinFountainPFXPrefab;

    Ref<IdleGameManager> m_GameManager;
    Ref<Station> m_Station;
    Vector3 startOutPosition{0.0f};
    Ref<Object> user;    // holds the reservation
    Ref<Car> m_Car;      // in the press
    Ref<Car> m_Waiting;  // until the cube has gone
    Ref<SceneObject> m_Cube;

    struct OutputCube {
        Ref<SceneObject> cube;
        float way = 0.0f;  // that it has come
    };
    std::vector<OutputCube> m_OutputCubes;  // on the conveyor, the last one behind
};

}  // namespace Game
