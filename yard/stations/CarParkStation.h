#pragma once

#include "yard/stations/Station.h"

namespace Game {

class Car;
class CarLot;

// Where delivered cars wait until the player chooses one.
class CarParkStation : public Station {
public:
    void Init(IdleGameManager& gameManager) override;

    // By lot; null where none stands.
    const std::vector<Ref<Car>>& Cars() const { return cars; }
    CarLot* GetLot(int lot) const;          // null: there is no such lot
    int GetNextEmptyLot() const;            // before the first locked one; -1: none
    Car* GetNextCar() const;                // on the last lot that has one
    int GetCarIndex(const Car& car) const;  // its lot; -1: on none
    int CountCars() const;

    void AddCarToLot(Car& car, int lot);
    void PickupCar(const Car& car);

    bool SelectCar(const Car& car);  // false: it stands on no lot
    void DeselectCar();
    bool CarTappedAtLeastOnce() const;  // by this player, ever
    void SetCarTappedAtLeastOnce();

    void UpdateTimer(float amount);  // the progress of the next delivery, from 0 to 1
    void HideTimers();

private:
    FIELDS(Station, arrow)

    bool TimingLotIndexInRange() const;
    void PointAtFirstCar();

    Ref<SceneObject> arrow;  // points at a car until the player has tapped one

    std::vector<Ref<CarLot>> m_lots;
    std::vector<Ref<Car>> cars;
    int timingLotIndex = -1;
    bool carSelected = false;
    bool forceShowArrow = false;
};

}  // namespace Game
