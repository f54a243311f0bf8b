#pragma once

#include "idle/balancing/IdleUpgrade.h"
#include "tests/harness/TestGame.h"
#include "yard/game/IdleGameManager.h"

#include <functional>
#include <map>
#include <set>
#include <string>
#include <vector>

Game::IdleGameManager* FindOpenYard();  // null until it can be played

// Waits until the yard can be played, and takes the pay for the absence.
Game::IdleGameManager& OpenYard(Harness::TestGame& game);

// Plays steadily, with a few actions per second: sends cars away, completes orders, crafts missing parts,
// accepts offers, and buys the cheapest upgrade as soon as possible.
class SteadyPlayer {
public:
    struct Habits {
        bool onlyScraps = false;
        bool takesOffers = true;
        bool isPerson = false;  // takes time between two orders, and saves early for closed stations
    };

    SteadyPlayer(Game::IdleGameManager& manager, Habits habits) : m_manager(&manager), m_habits(habits) {}
    void SitDownAt(Game::IdleGameManager& manager) { m_manager = &manager; }  // after the game was closed

    void DoSomething();

    Game::IdleGameManager& Manager() const { return *m_manager; }
    int Purchases() const { return m_purchases; }
    int OrdersPaid() const { return m_ordersPaid; }
    bool HasSeenOrderFor(const std::string& item) const { return m_ordered.contains(item); }
    bool HasBoughtEverything() const { return Wares().empty(); }

private:
    struct Ware {
        double price;
        double seemingPrice;  // by which he chooses
        std::function<void()> buy;
    };

    int Stock(const std::string& item) const;
    bool HasRecipe(const std::string& item) const;
    Template::MetaDataStorageIdleWorkshopsController& RecipeRow(int recipe) const;
    bool CanBeMade(const Template::MetaDataStorageIdleItemData& item) const;
    bool IsWorthStripping(Game::Car& car) const;

    void LookAtOrders();
    void TakeOffers();
    void SendCar();
    void HandInOrders();
    void Craft();
    std::vector<Ware> Wares() const;
    void BuyCheapest();

    Game::IdleGameManager* m_manager;
    Habits m_habits;
    int m_purchases = 0, m_ordersPaid = 0;
    int m_secondsWithoutOrder = 0;
    int m_secondsToNextOrder = 0;
    std::map<std::string, int, std::less<>> m_needs;  // of each item, for the orders on the board
    std::set<std::string> m_ordered;                  // all items that were ever on the board
};
