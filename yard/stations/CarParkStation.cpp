/*
 * Keeps track of which car stands in which lot, where the next delivery goes and when the hint
 * arrow is shown. The lists m_lots and cars run in parallel, so one index serves both. AddCarToLot
 * and PickupCar change a car's entry together with the lot's obstacle. UpdateTimer drives both the
 * delivery timer and the arrow, so it must be called regularly.
 */
#include "yard/stations/CarParkStation.h"

#include "engine/running/Runtime.h"
#include "engine/system/Store.h"
#include "yard/cars/Car.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/CarLot.h"

#include <algorithm>

namespace Game {

namespace {
constexpr std::string_view CarTappedKey = "carTapped";
constexpr double HintAfter = 30.0;  // seconds without selecting a car
}  // namespace

std::string CarParkStation::AuthorsMistake() const {
    // The empty list is checked separately, because all_of is true for it.
    const bool hasLots = !storagePoints.empty() && std::ranges::all_of(storagePoints, [](const auto& point) {
        return dynamic_cast<const CarLot*>(point.Get()) != nullptr;
    });
    return hasLots ? "" : "its storagePoints must be car lots, at least one";
}

void CarParkStation::Init(IdleGameManager& gameManager) {
    Station::Init(gameManager);
    m_lots.clear();
    // The cast to a reference throws if a storage point is not a car lot, which AuthorsMistake
    // reports beforehand.
    for (const Ref<StoragePoint>& point : storagePoints)
        m_lots.emplace_back(dynamic_cast<CarLot&>(*point));
    cars.resize(m_lots.size());
    forceShowArrow = !CarTappedAtLeastOnce();
}

bool CarParkStation::CarTappedAtLeastOnce() const {
    return Current().GetStore().GetInt(CarTappedKey) != 0;
}

void CarParkStation::SetCarTappedAtLeastOnce() {
    Current().GetStore().SetInt(CarTappedKey, 1);
}

CarLot* CarParkStation::GetLot(int lot) const {
    return lot >= 0 && lot < static_cast<int>(m_lots.size()) ? m_lots[static_cast<std::size_t>(lot)].Get()
                                                             : nullptr;
}

int CarParkStation::GetNextEmptyLot() const {
    // The search ends at the first locked lot. With lots 0 and 1 occupied and 2 locked the result
    // is -1, even if lot 3 were open.
    for (std::size_t lot = 0; lot < m_lots.size() && !m_lots[lot]->IsLocked(); ++lot) {
        if (!cars[lot])
            return static_cast<int>(lot);
    }
    return -1;
}

Car* CarParkStation::GetNextCar() const {
    const auto last = std::ranges::find_if(cars.rbegin(), cars.rend(), &Ref<Car>::operator bool);
    return last == cars.rend() ? nullptr : last->Get();
}

int CarParkStation::GetCarIndex(const Car& car) const {
    const auto found = std::ranges::find_if(cars, [&](const Ref<Car>& other) { return other == &car; });
    return found == cars.end() ? -1 : static_cast<int>(found - cars.begin());
}

int CarParkStation::CountCars() const {
    return static_cast<int>(std::ranges::count_if(cars, &Ref<Car>::operator bool));
}

void CarParkStation::AddCarToLot(Car& car, int lot) {
    cars.at(static_cast<std::size_t>(lot)) = car;
    GetLot(lot)->EnableNavMeshObstacle();
}

void CarParkStation::PickupCar(const Car& car) {
    // The lot is looked up first, so a car that is not parked here changes nothing.
    const int lot = GetCarIndex(car);
    if (lot < 0)
        return;
    GetLot(lot)->DisableNavMeshObstacle();
    cars[static_cast<std::size_t>(lot)] = nullptr;
}

bool CarParkStation::SelectCar(const Car& car) {
    if (GetCarIndex(car) < 0)
        return false;
    // The arrow goes away with the first valid tap, and the two flags below keep UpdateTimer from
    // showing it again.
    DeselectCar();
    carSelected = true;
    forceShowArrow = false;
    SetCarTappedAtLeastOnce();
    return true;
}

void CarParkStation::DeselectCar() {
    if (arrow)
        arrow->SetActive(false);
}

void CarParkStation::UpdateTimer(float amount) {
    if (amount < 1.0f) {
        const int nextLot = GetNextEmptyLot();
        // The timer moves when the target lot changes. If a car fills lot 0 and lot 1 is next, lot
        // 0 hides its timer and lot 1 shows one. The index -1 stands for no lot, and GetLot turns
        // it into null, so a full car park shows no timer.
        if (timingLotIndex != nextLot) {
            if (CarLot* lot = GetLot(timingLotIndex))
                lot->HideTimer();
            timingLotIndex = nextLot;
        }
        if (CarLot* lot = GetLot(timingLotIndex))
            lot->UpdateTimer(amount);
    } else {
        HideTimers();
    }
    // Before the first tap ever, the arrow is placed again on each update and follows the first
    // occupied lot. Later it appears only as a reminder for a player who has not selected a car in
    // time.
    if (forceShowArrow || (!carSelected && Current().GetClock().Time() > HintAfter))
        PointAtFirstCar();
}

void CarParkStation::HideTimers() {
    for (const Ref<CarLot>& lot : m_lots)
        lot->HideTimer();
}

void CarParkStation::PointAtFirstCar() {
    const auto first = std::ranges::find_if(cars, &Ref<Car>::operator bool);
    // Without a car this returns before carSelected is set, so the next update tries again.
    if (!arrow || first == cars.end())
        return;
    const Vector3 place = (*first)->GetTransform().Position();
    arrow->GetTransform().SetPosition({place.x, 0.0f, place.z});
    arrow->SetActive(true);
    // Counts the reminder as done, so it is given once. A forced arrow ignores this flag.
    carSelected = true;
}

}  // namespace Game
