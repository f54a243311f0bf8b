#pragma once

#include "yard/stations/Station.h"

namespace Game {

class Car;
class CarLot;

// Where delivered cars wait until the player selects one.
class CarParkStation : public Station {
public:
    void Init(IdleGameManager& gameManager) override;

    // By lot; null for an empty one.
    const std::vector<Ref<Car>>& Cars() const { return cars; }
    CarLot* GetLot(int lot) const;          // null when missing
    int GetNextEmptyLot() const;            // before the first locked one; -1: none
    Car* GetNextCar() const;                // from the last occupied lot
    int GetCarIndex(const Car& car) const;  // its lot; -1: not parked here
    int CountCars() const;

    void AddCarToLot(Car& car, int lot);
    void PickupCar(const Car& car);

    bool SelectCar(const Car& car);  // false: it is not parked here
    void DeselectCar();
    bool CarTappedAtLeastOnce() const;  // ever, by this player
    void SetCarTappedAtLeastOnce();

    void UpdateTimer(float amount);  // progress of the next delivery, from 0 to 1
    void HideTimers();

    std::string AuthorsMistake() const override;

private:
    FIELDS(Station, arrow)

    void PointAtFirstCar();

    Ref<SceneObject> arrow;  // points at a car until the player has tapped one

    std::vector<Ref<CarLot>> m_lots;
    std::vector<Ref<Car>> cars;
    int timingLotIndex = -1;
    bool carSelected = false;
    bool forceShowArrow = false;
};

}  // namespace Game
