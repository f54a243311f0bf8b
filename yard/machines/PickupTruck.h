#pragma once

#include "core/EngineBehaviour.h"

#include <vector>

namespace Engine {
class Agent;
class RigidBody;
class Texture;
}  // namespace Engine

namespace Template {
class ColorsList;
}

namespace Game {

class Car;
class CarLot;
class CarParkStation;
class IdleGameManager;

// Delivers cars. A car hangs from its hook until it is dropped off on the next free lot. At home, the truck
// waits for the next delivery; the timer only runs while there is a free lot.
class PickupTruck : public EngineBehaviour {
public:
    void Init(IdleGameManager& gameManager) { m_GameManager = gameManager; }

    float DeliveryInterval() const { return m_DeliveryInterval; }  // in seconds
    void SetDeliveryInterval(float seconds) { m_DeliveryInterval = seconds; }
    // The progress towards the next delivery. Exceeds 1 when the way takes longer than planned; exactly 1
    // when the timer is stopped.
    float Progress() const;
    Car* GetCar() const { return m_Car.Get(); }                          // being delivered
    bool Arrested() const { return m_DeliveryTimer <= 0.0f && !m_Car; }  // nothing is on its way

    void SetHomePoint();  // where it is now

    Colour GetColor();  // different from the last three
    // A picture of such a car.
    Ref<Texture> SpawnCarAndCapture(const Car& model, const Colour& color);
    Ref<Texture> SpawnCarAndCapture();  // of any model

protected:
    void Frame() override;
    void Destroyed() override;

private:
    FIELDS(EngineBehaviour, m_CarLocator, m_HookRB, m_NavMeshAgent, m_CarParkStation, m_DeliveryInterval,
           m_HomePos, m_Colors)
    NEEDS(m_CarLocator, m_HookRB, m_NavMeshAgent, m_CarParkStation, m_Colors)

    void CountDown();
    void SpawnCarAndStart();
    void SpawnCarAndStart(const Car& model, const Colour& color);
    void DriveOn();
    void SetCarDown(CarLot& lot);
    int IndexOf(const Car& model) const;  // in the registry's list of vehicles

    Ref<Transform> m_CarLocator;  // where new cars are attached
    Ref<RigidBody> m_HookRB;
    Ref<Agent> m_NavMeshAgent;
    Ref<CarParkStation> m_CarParkStation;
    float m_DeliveryInterval = 5.0f;
    Vector3 m_HomePos{21.28f, 0.0f, -9.81f};
    Ref<ColorsList> m_Colors;

    Ref<IdleGameManager> m_GameManager;
    float m_DeliveryTimer = -1.0f;  // seconds since it came home; negative: stopped
    bool m_AtHome = true, m_GoingHome = false;
    bool m_hasDelivered = false;  // false: the first car is delivered immediately
    Ref<Car> m_Car;
    bool orderedCar = false;  // chosen by the player
    int m_PathIndex = 0;      // the lot to which it delivers
    int m_PathStep = 0;       // the next node of that lot's path
    std::vector<Colour> m_UsedColors;
};

}  // namespace Game
