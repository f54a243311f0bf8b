#pragma once

#include "core/EngineBehaviour.h"

#include <vector>

namespace Engine {
class Agent;
class RigidBody;
class Texture;
}  // namespace Engine

namespace Game {

class Car;
class CarLot;
class CarParkStation;
class ColorsList;
class IdleGameManager;

// Brings the cars. They hang from its hook, and it sets them down on the next free lot on its way through the
// yard. At home it waits for the next one; while no lot is free, nothing counts.
class PickupTruck : public EngineBehaviour {
public:
    void Init(IdleGameManager& gameManager) { m_GameManager = gameManager; }

    float DeliveryInterval() const { return m_DeliveryInterval; }  // in seconds
    void SetDeliveryInterval(float seconds) { m_DeliveryInterval = seconds; }
    // Of the wait for the next car. It passes 1 when the way takes longer than planned; 1: nothing counts.
    float Progress() const;
    Car* GetCar() const { return m_Car.Get(); }  // under way

    Colour GetColor();  // none of the last three
    // The picture of such a car.
    Ref<Texture> SpawnCarAndCapture(const Car& model, const Colour& color);

protected:
    void Frame() override;
    void Destroyed() override;

private:
    FIELDS(EngineBehaviour, m_CarLocator, m_HookRB, m_NavMeshAgent, m_CarParkStation, m_DeliveryInterval,
           m_HomePos, m_Colors)

    void CountDown();
    void SpawnCarAndStart();
    void SpawnCarAndStart(const Car& model, const Colour& color);
    void DriveOn();
    void SetCarDown(CarLot& lot);
    int IndexOf(const Car& model) const;  // among the registry's vehicles

    Ref<Transform> m_CarLocator;  // where a new car hangs
    Ref<RigidBody> m_HookRB;
    Ref<Agent> m_NavMeshAgent;
    Ref<CarParkStation> m_CarParkStation;
    float m_DeliveryInterval = 5.0f;
    Vector3 m_HomePos{21.28f, 0.0f, -9.81f};
    Ref<ColorsList> m_Colors;

    Ref<IdleGameManager> m_GameManager;
    float m_DeliveryTimer = -1.0f;  // since it came home; below zero: nothing counts
    bool m_AtHome = true, m_GoingHome = false;
    bool m_hasDelivered = false;  // since the start: the first car comes at once
    Ref<Car> m_Car;
    bool orderedCar = false;  // that the player chose
    int m_PathIndex = 0;      // the lot that it serves
    int m_PathStep = 0;       // the node of that lot's path that it drives to
    std::vector<Colour> m_UsedColors;
};

}  // namespace Game
