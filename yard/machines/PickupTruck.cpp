/*
 * Repeats a delivery trip: wait at home, tow a new car along the path of an empty lot, set it down
 * and drive back. Frame updates the timer first, then acts only when the agent has arrived:
 * DriveOn takes the next step of the trip, or, at home, SpawnCarAndStart begins a new one.
 * m_AtHome, m_GoingHome and m_PathStep hold the stage of the trip between frames. Nothing moves
 * until Init has supplied the game manager, which also provides the ordered cars and the list of
 * models.
 */
#include "yard/machines/PickupTruck.h"

#include "engine/drawing/Texture.h"
#include "engine/objects/Objects.h"
#include "engine/paths/Agent.h"
#include "engine/physics/RigidBody.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"
#include "idle/items/ColorsList.h"
#include "yard/cars/Car.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/CarLot.h"
#include "yard/stations/CarParkStation.h"
#include "yard/tools/ExtensionMethods.h"

#include <algorithm>
#include <iterator>
#include <utility>

namespace Game {
namespace {

constexpr float TimeForTheWay = 10.0f;  // seconds before the end of the interval at which it departs
constexpr std::size_t RememberedColours = 4;

}  // namespace

void PickupTruck::Frame() {
    if (!m_GameManager)
        return;
    CountDown();
    if (!m_NavMeshAgent->HasArrived(0.2f))
        return;
    // With an interval of 60 it departs after 50 seconds; with 10 or less, at once. A stopped
    // timer is negative and so below any wait, which keeps the truck at home while no lot is
    // empty.
    const float wait = m_hasDelivered ? std::max(m_DeliveryInterval - TimeForTheWay, 0.0f) : 0.0f;
    if (!m_AtHome)
        DriveOn();
    else if (m_DeliveryTimer >= wait)
        SpawnCarAndStart();
}

void PickupTruck::CountDown() {
    const bool hasRoom = m_CarParkStation->GetNextEmptyLot() >= 0;
    // A full car park discards the time waited so far; counting starts again from 0 once a lot is
    // empty and the truck is at home.
    if (!hasRoom)
        m_DeliveryTimer = -1.0f;
    else if (m_DeliveryTimer >= 0.0f)
        m_DeliveryTimer += Current().GetClock().DeltaTime();
    else if (m_AtHome)
        m_DeliveryTimer = 0.0f;
}

float PickupTruck::Progress() const {
    return m_DeliveryTimer < 0.0f ? 1.0f : m_DeliveryTimer / m_DeliveryInterval;
}

void PickupTruck::SetHomePoint() {
    m_HomePos = GetTransform().Position();
}

void PickupTruck::SpawnCarAndStart() {
    if (const Ref<Car>& ordered = m_GameManager->NextCar()) {
        // Remembered for SetCarDown, which clears the order only after the ordered car has been
        // dropped off.
        orderedCar = true;
        SpawnCarAndStart(*ordered, m_GameManager->NextCarColor());
    } else {
        orderedCar = false;
        const Ref<Car> model =
            ExtensionMethods::Random(m_GameManager->dataManager->vehicles, DataManager::CommonVehicles);
        SpawnCarAndStart(*model, GetColor());
    }
}

void PickupTruck::SpawnCarAndStart(const Car& model, const Colour& color) {
    m_PathIndex = m_CarParkStation->GetNextEmptyLot();
    const bool isFirst = !std::exchange(m_hasDelivered, true);
    // If this model cannot be copied, the next one is due after the usual time, not in the next frame.
    const float waited = std::exchange(m_DeliveryTimer, 0.0f);
    m_Car = Copy(model, m_CarLocator->Position(), m_CarLocator->Rotation());
    m_Car->Init(*m_GameManager, IndexOf(model), color);
    m_Car->ConnectJoint(*m_HookRB);
    // Later trips keep the time already waited, so Progress goes on rising until the car is set
    // down.
    m_DeliveryTimer = isFirst ? -1.0f : waited;  // nobody waits for the first car, which is already here
    m_AtHome = false;
    m_PathStep = 0;
    m_NavMeshAgent->SetDestination(m_CarParkStation->GetLot(m_PathIndex)->GetPathNode(m_PathStep));
}

// Drops off the car at the second to last node, leaves the lot, and drives home.
void PickupTruck::DriveOn() {
    if (m_GoingHome) {
        // The truck only becomes available here; the next car is spawned in a later frame.
        m_GoingHome = false;
        m_AtHome = true;
        GetTransform().SetEuler({0.0f, 270.0f, 0.0f});
        return;
    }
    CarLot& lot = *m_CarParkStation->GetLot(m_PathIndex);
    // With four nodes, the car is dropped at node 2, the truck goes on to node 3, and step 4 sends
    // it home. A path needs at least two nodes for a drop.
    if (m_PathStep == lot.PathLength() - 2)
        SetCarDown(lot);
    ++m_PathStep;
    m_GoingHome = m_PathStep == lot.PathLength();
    m_NavMeshAgent->SetDestination(m_GoingHome ? m_HomePos : lot.GetPathNode(m_PathStep));
}

void PickupTruck::SetCarDown(CarLot& lot) {
    m_CarParkStation->AddCarToLot(*m_Car, m_PathIndex);
    // The joint is removed before the glide, so that the car is no longer tied to the truck that
    // drives on.
    m_Car->RemoveJoint();
    m_Car->SetKinematic(true);
    m_Car->SetAnimState(true);
    m_Car->GlideTo(lot.GetTransform());
    // An order placed while a random car was on its way stays for the next trip.
    if (orderedCar)
        m_GameManager->SetNextCar(nullptr);
    m_GameManager->SaveCarStorageData(*m_Car, m_PathIndex);
    // Stops the timer for the way home; CountDown starts it again there.
    m_DeliveryTimer = -1.0f;
    m_Car = nullptr;
}

Colour PickupTruck::GetColor() {
    // Forgetting the oldest of four before choosing leaves three colours to avoid.
    if (m_UsedColors.size() == RememberedColours)
        m_UsedColors.erase(m_UsedColors.begin());
    std::vector<Colour> fresh;
    std::ranges::copy_if(m_Colors->colors, std::back_inserter(fresh), [&](const Colour& color) {
        return !ExtensionMethods::Contains(m_UsedColors, color);
    });
    // When all listed colours were used recently, any of them may come again.
    m_UsedColors.push_back(ExtensionMethods::Random(fresh.empty() ? m_Colors->colors : fresh));
    return m_UsedColors.back();
}

Ref<Texture> PickupTruck::SpawnCarAndCapture(const Car& model, const Colour& color) {
    Car& car = Copy(model);
    car.Init(*m_GameManager, IndexOf(model), color);
    Ref<Texture> picture = car.Capture();
    // The copy exists only for the picture, which has to be taken before this.
    DestroyNow(&car.GetSceneObject());
    return picture;
}

Ref<Texture> PickupTruck::SpawnCarAndCapture() {
    // The colour counts as used, so pictures also influence the colours of later deliveries.
    return SpawnCarAndCapture(*ExtensionMethods::Random(m_GameManager->dataManager->vehicles), GetColor());
}

int PickupTruck::IndexOf(const Car& model) const {
    const auto& vehicles = m_GameManager->dataManager->vehicles;
    const auto found =
        std::ranges::find_if(vehicles, [&](const Ref<Car>& vehicle) { return vehicle == &model; });
    return found == vehicles.end() ? -1 : static_cast<int>(found - vehicles.begin());
}

void PickupTruck::Destroyed() {
    // A stopped timer is stored as 0, not as its negative marker.
    Current().GetStore().SetFloat("DeliveryTimer", std::max(m_DeliveryTimer, 0.0f));
    EngineBehaviour::Destroyed();
}

}  // namespace Game
