/*
 * Turns random numbers into input for the running game. DoSomething draws one kind of action;
 * buttons, yard taps and orders end in PressAt, while a drag sends its own input. Input is
 * followed by game steps, so time passes within an action. The draws share one seeded generator,
 * so an added or removed draw changes what follows for the same seed.
 */
#include "bench/random/Visitor.h"

#include "bench/BusyYard.h"
#include "engine/controls/Selectable.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Input.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"
#include "tests/harness/Sight.h"
#include "yard/cars/Car.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/Station.h"

#include <stdexcept>

using namespace Engine;
using namespace std::chrono_literals;

void Visitor::DoSomething() {
    // The upper bound is excluded, as the indices below also need. Of 20 moods, 12 press a button,
    // 5 tap the yard, 2 drag and 1 looks after an order.
    const int mood = m_chance.Range(0, 20);
    if (mood < 12) {
        PressButton();
    } else if (mood < 17) {
        TapYard();
    } else if (mood < 19) {
        DragGround();
    } else {
        LookAfterOrder();
    }
}

void Visitor::PressButton() {
    std::vector<Selectable*> buttons;
    for (Selectable* widget : FindComponents<Selectable>()) {
        if (widget->CanBeUsed())
            buttons.push_back(widget);
    }
    // Without this, the index 0 would be read from an empty list.
    if (buttons.empty())
        return;
    const auto index = static_cast<std::size_t>(m_chance.Range(0, static_cast<int>(buttons.size())));
    PressThing(buttons[index]->GetSceneObject());
}

void Visitor::PressThing(const SceneObject& thing) {
    try {
        PressAt(Harness::PointToPress(m_game.Runtime(), thing));
    } catch (const std::runtime_error&) {
        // Something covers it, so a person could not press it either.
    }
}

// Opens the orders, selects the first one, and completes or dismisses it.
void Visitor::LookAfterOrder() {
    // The press may come to nothing when something covers the button, which is why the menu is
    // looked for before anything in it is used.
    PressThing(m_game.Find("YardHud/RightEdge/OrdersButton"));
    m_game.Run(1s);
    SupplyFirstOrder(*FindComponent<Game::IdleGameManager>());
    const std::string menu = "OrderMenu(Clone)/Sheet/Body";
    if (!m_game.Shows(menu))
        return;
    const std::vector<SceneObject*> tickets = m_game.Find(menu + "/Tickets/Content").Children();
    if (!tickets.empty())
        PressThing(*tickets.front());
    // One time in four the order is dismissed, otherwise completed. If the button is covered,
    // PressThing gives up quietly.
    PressThing(
        m_game.Find(menu + (m_chance.Range(0, 4) == 0 ? "/Chosen/Dismiss" : "/Chosen/Complete/BuyButton")));
}

void Visitor::TapYard() {
    std::vector<SceneObject*> things;
    for (const Game::Car* car : FindComponents<Game::Car>())
        things.push_back(&car->GetSceneObject());
    // Stations join the cars rather than replace them. With 3 cars and 9 stations, a tap is meant
    // for a car in 1/2 + 1/2 * 3/12 = 62.5% of the cases.
    if (things.empty() || m_chance.Range(0, 2) == 0) {
        for (const Game::Station* station : FindComponents<Game::Station>())
            things.push_back(&station->GetSceneObject());
    }
    const auto index = static_cast<std::size_t>(m_chance.Range(0, static_cast<int>(things.size())));
    // The middle may lie off the screen, and PressAt then ignores the tap.
    PressAt(Harness::MiddleOnScreen(*things[index]));
}

void Visitor::DragGround() {
    const Vector2 screen = m_game.Runtime().GetScreen().SafeArea().Size();
    const auto anywhere = [&] {
        return Vector2(m_chance.Range(0.0f, screen.x), m_chance.Range(0.0f, screen.y));
    };
    Input& input = m_game.Runtime().GetInput();
    const Vector2 from = anywhere(), to = anywhere();
    input.Press(from);
    m_game.Step();
    // The sixth move arrives at the end point, so the release does not jump. With the press and
    // the release, a drag takes eight steps.
    for (int step = 1; step <= 6; ++step) {
        input.Move(from + (to - from) * (static_cast<float>(step) / 6.0f));
        m_game.Step();
    }
    input.Release(to);
    m_game.Step();
}

// Press and release are in separate steps, so that the game sees the pointer down for one of them.
void Visitor::PressAt(const Vector2& point) {
    if (!m_game.Runtime().GetScreen().SafeArea().Contains(point))
        return;
    m_game.Runtime().GetInput().Press(point);
    m_game.Step();
    m_game.Runtime().GetInput().Release(point);
    m_game.Step();
}
