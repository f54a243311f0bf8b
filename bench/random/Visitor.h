#pragma once

#include "engine/system/Random.h"
#include "tests/harness/TestGame.h"

#include <cstdint>

// A player who presses random things: buttons, cars, stations, and the ground, which is also dragged. Now and
// then he looks after an order.
class Visitor {
public:
    Visitor(Harness::TestGame& game, std::uint64_t seed) : m_game(game), m_chance(seed) {}

    void DoSomething();

private:
    void PressButton();
    void TapYard();
    void DragGround();
    void LookAfterOrder();
    void PressThing(const Engine::SceneObject& thing);
    void PressAt(const Engine::Vector2& point);

    Harness::TestGame& m_game;
    Engine::Random m_chance;
};
