#pragma once

#include "engine/objects/Component.h"

#include <array>
#include <map>
#include <string>
#include <vector>

namespace Template {
class PartData;
}

namespace Game {
class BreakerStation;
class Car;
class Compactor;
class GameMenu;
class IdleGameManager;
class OrderData;
class Station;
}  // namespace Game

// Checks the yard in every frame, and records everything that must never happen. It also counts what happens,
// so that a visit in which something never happened does not count as a success.
class YardWatch : public Engine::Component {
public:
    void Begin(Game::IdleGameManager& manager);
    void Finish();
    const std::vector<std::string>& Complaints() const { return m_complaints; }
    std::string Summary() const;  // "278 cars pressed, ..."

protected:
    void LateFrame() override;

private:
    FIELDS(Component)
    void OnCurrency(double before, double after);
    void OnCube();
    void OnMenu(Game::GameMenu* menu);
    void LookAtOrders();
    void LookAtCars(bool isNewSecond);
    void LookAtCompactor();
    void LookAtBreakers();
    bool IsNeglected(const Game::BreakerStation& breaker) const;
    std::array<const Game::Station*, 2> Warehouses() const;
    void CountObjects();
    void Complain(const std::string& complaint);

    Engine::Ref<Game::IdleGameManager> m_manager;
    Engine::Ref<Game::Compactor> m_compactor;
    std::vector<std::string> m_complaints;
    double m_now = 0.0;

    std::vector<Engine::Ref<Game::Car>> m_cars;
    int m_carsGone = 0, m_cubes = 0, m_cubesBefore = 0;
    int m_menusOpened = 0, m_menusClosed = 0;
    int m_unitsStored = 0, m_unitsTaken = 0;
    std::vector<Engine::Ref<Game::OrderData>> m_orders;  // on the board
    int m_ordersCompleted = 0, m_ordersDismissed = 0;
    int m_ordersProgress = 0;
    double m_earned = 0.0;            // according to the last change of the balance
    double m_compactorMovedOn = 0.0;  // when it was last free or produced a cube
    std::map<const Game::BreakerStation*, double> m_lookedAfter;
    std::map<int, int> m_fewestObjects;  // for every ten minutes
};
