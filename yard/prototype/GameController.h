#pragma once

#include "core/EngineBehaviour.h"
#include "engine/running/Routine.h"

#include <vector>

namespace Engine {
class Material;
}

namespace Game {

class Car;
class Crusher;
class IdleGameManager;

// A simple yard with one crusher and one forklift: cars are crushed until every slot has a cube, then the
// forklift removes the cubes and it starts again. The scrap yard does not use it; it runs by itself in any
// scene that contains it.
class GameController : public EngineBehaviour {
public:
    void Initialise(IdleGameManager& gameManager);
    void SetCrusherSpeed(float speed);

    int CarValue() const;
    void ProcessProduct();

    Ref<Material> GetRandomCarMaterial() const;
    Colour GetColor(const Ref<Material>& material) const;
    int CubeIndex() const { return m_CubeIndex; }
    Transform* GetCubeSlot();  // the next one
    Car& CreateCar();
    void TransferCarToCrusher();
    void Collect();

protected:
    void FirstFrame() override { CallLater("DelayedStart", 2.0f); }

private:
    FIELDS(EngineBehaviour, m_CarPrefab, m_Crusher, m_Forklift, m_ForkliftFork, m_FLCarryPoint, m_FLLight,
           m_ForkliftSpeed, m_FLDownHeight, m_FLUpHeight, m_CrusherSpeed, m_CarMaterials, m_CubeColors,
           m_CubeSlots)
    CALLS(DelayedStart)

    void DelayedStart();
    Routine Deliver();
    Routine CollectCubes();
    Routine Drive(Vector3 destination);

    Ref<Car> m_CarPrefab;
    Ref<Crusher> m_Crusher;
    Ref<Transform> m_Forklift, m_ForkliftFork, m_FLCarryPoint;
    Ref<SceneObject> m_FLLight;
    float m_ForkliftSpeed = 1.0f;
    float m_FLDownHeight = 0.0f, m_FLUpHeight = 0.0f;
    float m_CrusherSpeed = 0.5f;
    std::vector<Ref<Material>> m_CarMaterials;
    std::vector<Colour> m_CubeColors;  // by material
    std::vector<Ref<Transform>> m_CubeSlots;

    Ref<IdleGameManager> m_GameManager;
    int m_CubeIndex = 0;  // waiting cubes
};

}  // namespace Game
