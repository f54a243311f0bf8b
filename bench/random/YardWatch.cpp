#include "bench/random/YardWatch.h"

#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "engine/scenes/Scenes.h"
#include "idle/items/RawMaterialObject.h"
#include "idle/opportunities/IdleTemplateOpportunityManager.h"
#include "yard/cars/Car.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/machines/Compactor.h"
#include "yard/menus/GameMenuController.h"
#include "yard/orders/DiegeticNotice.h"
#include "yard/orders/ManagementStation.h"
#include "yard/stations/BreakerStation.h"
#include "yard/stations/ExtractionStation.h"
#include "yard/stations/StoragePoint.h"
#include "yard/workers/ExtractionWorker.h"
#include "yard/workers/ForkliftWorker.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

using namespace Game;

namespace {
constexpr double LongestHold = 20.0;     // of the compactor
constexpr double LongestNeglect = 60.0;  // of a car on a breaker
// Allows for longer lists; a leak creates more within an hour.
constexpr int MoreObjects = 200;
}  // namespace

void YardWatch::Begin(IdleGameManager& manager) {
    m_manager = manager;
    m_compactor = manager.dataManager->forkliftWorker->GetCompactor();
    m_manager->CurrencyHasChanged.Add(this, &YardWatch::OnCurrency);
    m_compactor->OnCrushComplete.Add(this, &YardWatch::OnCube);
    m_manager->GetGameMenuController()->TransitionDoneAction.Add(this, &YardWatch::OnMenu);
    for (const Station* warehouse : Warehouses()) {
        StoragePoint& store = *warehouse->storagePoints.front();
        store.PartAddedToStorage.Add(*this, [this](PartData&) { ++m_unitsStored; });
        store.PartRemovedFromStorage.Add(*this, [this](PartData&) { ++m_unitsTaken; });
    }
    m_ordersProgress = manager.OrdersProgress();
}

std::array<const Station*, 2> YardWatch::Warehouses() const {
    return {m_manager->dataManager->rawWarehouse.Get(), m_manager->dataManager->partWarehouse.Get()};
}

void YardWatch::OnMenu(GameMenu* menu) {
    ++(menu ? m_menusOpened : m_menusClosed);
}

void YardWatch::Complain(const std::string& complaint) {
    m_complaints.push_back(fmt::format("{:.1f} s: {}", m_now, complaint));
}

void YardWatch::OnCurrency(double before, double after) {
    m_earned = after - before;
}

// The last change of the balance was for this cube.
void YardWatch::OnCube() {
    ++m_cubes;
    m_compactorMovedOn = m_now;
    const double value = m_manager->GetProductValue(0) * m_manager->OpportunityManager()->ProductMultiplier();
    if (std::abs(m_earned - value) > 1e-6 * value)
        Complain(fmt::format("a cube paid {} instead of {}", m_earned, value));
}

void YardWatch::LateFrame() {
    const double now = Current().GetClock().Time();
    const bool isNewSecond = std::floor(now) > std::floor(m_now);
    m_now = now;
    LookAtCars(isNewSecond);
    LookAtCompactor();
    LookAtBreakers();
    LookAtOrders();
    if (isNewSecond)
        CountObjects();
}

// At the highest level, the progress grows by one with each completed order.
void YardWatch::LookAtOrders() {
    std::vector<Ref<OrderData>> orders;
    for (const Ref<DiegeticNotice>& notice : m_manager->dataManager->ordersStation->OrderNotices())
        orders.push_back(notice->orderData);
    const auto gone = static_cast<int>(std::ranges::count_if(m_orders, [&](const Ref<OrderData>& order) {
        return std::ranges::find(orders, order) == orders.end();
    }));
    m_orders = std::move(orders);
    const int completed =
        m_manager->OrdersProgress() - std::exchange(m_ordersProgress, m_manager->OrdersProgress());
    m_ordersCompleted += completed;
    m_ordersDismissed += gone - completed;
    if (completed > gone)
        Complain("an order was paid that is still on the board");
}

// Every car that has disappeared must have become one cube, in the previous frame. New cars are looked for
// once a second, since no car is gone sooner, and the search takes as long as the frame.
void YardWatch::LookAtCars(bool isNewSecond) {
    m_carsGone += static_cast<int>(std::erase_if(m_cars, [](const Ref<Car>& car) { return !car; }));
    if (isNewSecond) {
        const std::vector<Car*> cars = FindComponents<Car>(true);
        m_cars.assign(cars.begin(), cars.end());
    }
    if (m_carsGone != m_cubesBefore)
        Complain(fmt::format("{} cars have gone for {} cubes", m_carsGone, m_cubesBefore));
    m_carsGone = m_cubesBefore;
    m_cubesBefore = m_cubes;
}

void YardWatch::LookAtCompactor() {
    if (!m_compactor->Reserved())
        m_compactorMovedOn = m_now;
    if (m_now - m_compactorMovedOn > LongestHold) {
        Complain("the compactor is held, and nothing comes");
        m_compactorMovedOn = m_now;
    }
}

void YardWatch::LookAtBreakers() {
    for (const Ref<BreakerStation>& breaker : m_manager->dataManager->breakers) {
        double& lookedAfter = m_lookedAfter.try_emplace(&*breaker, m_now).first->second;
        if (!breaker->car || !IsNeglected(*breaker))
            lookedAfter = m_now;
        if (m_now - lookedAfter > LongestNeglect) {
            Complain(fmt::format("nobody looks after the car on {}", breaker->ObjectName()));
            lookedAfter = m_now;
        }
    }
}

// Whether nobody works on the car or is on the way, although somebody could.
bool YardWatch::IsNeglected(const BreakerStation& breaker) const {
    const DataManager& yard = *m_manager->dataManager;
    if (!breaker.Workers().empty() || breaker.car->scrap)
        return false;
    if (!breaker.car->HasPartsToExtract() || !yard.rawWarehouse->NextEmptyStoragePoint())
        return yard.forkliftWorker->Ready();
    return std::ranges::any_of(breaker.car->MaterialResources(), [&](const Car::MaterialResource& resource) {
        const ExtractionStation* station = yard.GetExtractionStation(resource.material->materialType);
        return resource.collected < resource.quantity && station && !station->Locked() &&
               station->AvailableWorkers() > 0;
    });
}

// Everything that is created must be destroyed again, except menus with their cells, and what lies in the
// stores. The minimum of every ten minutes ignores temporary objects.
void YardWatch::CountObjects() {
    const auto size = [](const SceneObject& tree) {
        return static_cast<int>(tree.AllBelow<Transform>(true).size());
    };
    int count = 0;
    for (const SceneObject* root : Current().GetScenes().AllRoots()) {
        if (!root->Get<GameMenuController>())
            count += size(*root);
    }
    for (const Station* warehouse : Warehouses()) {
        for (const Ref<PartData>& unit : warehouse->storagePoints.front()->GetUnits())
            count -= size(unit->GetSceneObject());
    }
    const int period = static_cast<int>(m_now / 600.0);
    int& fewest = m_fewestObjects.try_emplace(period, count).first->second;
    fewest = std::min(fewest, count);
}

std::string YardWatch::Summary() const {
    return fmt::format(
        "{} cars pressed, {} orders completed and {} dismissed, {} units stored and {} taken, {} menus "
        "opened and {} closed",
        m_cubes, m_ordersCompleted, m_ordersDismissed, m_unitsStored, m_unitsTaken, m_menusOpened,
        m_menusClosed);
}

void YardWatch::Finish() {
    if (std::min({m_cubes, m_ordersCompleted, m_ordersDismissed, m_unitsStored, m_unitsTaken, m_menusOpened,
                  m_menusClosed}) == 0)
        Complain("something never happened: " + Summary());
    // Ignores the first period, in which the yard fills up, and the last one, which is incomplete.
    const auto first = m_fewestObjects.find(1),
               last = m_fewestObjects.find(m_fewestObjects.rbegin()->first - 1);
    if (first != m_fewestObjects.end() && last != m_fewestObjects.end() &&
        last->second > first->second + MoreObjects)
        Complain(fmt::format("the yard has grown from {} objects to {}", first->second, last->second));
}
