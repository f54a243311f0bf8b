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

// Crushes cars into cubes, and pays for each one at that moment. To bring a car, first acquire the
// reservation when it is free. It is released when there is room for the next car.
class Compactor : public EngineBehaviour {
public:
    Event<> OnCrushComplete;

    void Init(IdleGameManager& gameManager);

    Transform& CubePoint() const { return *m_CubePoint; }          // where cars are placed
    Transform& NavMeshTarget() const { return *m_NavMeshTarget; }  // where vehicles stop to do so

    bool Reserved() const { return user != nullptr; }
    void Reserve(Object& reservedBy);
    // Returns false and leaves the car alone if the caller does not hold the reservation. The car waits while
    // the previous cube is still inside.
    bool CrushCar(Car& car, const Object& callingObject);

    SceneObject* GetCube() const { return m_Cube.Get(); }  // the one inside; null after it has left
    // Moves it towards the scrap truck. If it was the one inside, there is room for the next car.
    void SendCubeOut(SceneObject* cube);

    std::string AuthorsMistake() const override;

protected:
    void Created() override;
    void Frame() override;

private:
    FIELDS(EngineBehaviour, m_ScrapTruck, m_Animator, m_CubePrefab, m_CubePoint, m_ConveyorTime,
           m_ConveyorLength, m_NavMeshTarget, m_CoinPFXPoint, m_OutCubePosition, m_CoinFountainPFXPrefab)
    NEEDS(m_ScrapTruck, m_Animator, m_CubePrefab, m_CubePoint, m_NavMeshTarget, m_OutCubePosition)
    CALLS(SwapCube, CoinFountain, StartMovingCube, FinishMovingCube)  // called by the animation of the press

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
    float m_ConveyorLength = 23.0f;  // along the x axis
    Ref<Transform> m_NavMeshTarget;
    Ref<Transform> m_CoinPFXPoint;
    Ref<Transform> m_OutCubePosition;  // moves the cube out; rests at the start of the conveyor
    Ref<CoinFountainPFX> m_CoinFountainPFXPrefab;

    Ref<IdleGameManager> m_GameManager;
    Vector3 startOutPosition{0.0f};
    Ref<Object> user;    // holds the reservation
    Ref<Car> m_Car;      // being crushed
    Ref<Car> m_Waiting;  // waiting until the cube has left
    Ref<SceneObject> m_Cube;
    double m_payment = 0.0;  // for the last cube

    struct OutputCube {
        Ref<SceneObject> cube;
        float way = 0.0f;  // distance travelled
    };
    std::vector<OutputCube> m_OutputCubes;  // on the conveyor, the newest one last
};

}  // namespace Game
