/*
 * Runs the game until its keyboard manager exists, then asks for texts and answers with simulated
 * key strokes. Each question ends in its answer or its cancel action, which the tests write into
 * one list. Game steps between asking and typing let the keyboard open and take the input.
 */
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/input/PointerModule.h"
#include "engine/objects/Objects.h"
#include "services/KeyboardManager.h"
#include "tests/harness/TestGame.h"
#include "yard/game/GameIdleTemplateInitialiser.h"

#include <gtest/gtest.h>

using namespace std::chrono_literals;

TEST(KeyboardManager, AsksForOneTextAtATime) {
    Harness::TestGame game;
    const auto keyboards = [] {
        // Looked up anew at each call; null as long as the initialiser has not appeared in the
        // scene.
        auto* initialiser = Engine::FindComponent<Game::GameIdleTemplateInitialiser>();
        return initialiser ? initialiser->GetKeyboardManager() : nullptr;
    };
    ASSERT_TRUE(game.Until(5s, [&] { return keyboards(); }));
    game.Run(1s);
    // Key strokes need an event system, so one is made if the game has not brought its own.
    if (!Engine::EventSystem::Current()) {
        Engine::SceneObject& events = Engine::CreateObject("Events");
        events.Add<Engine::PointerModule>();
        events.Add<Engine::EventSystem>();
    }

    std::vector<std::string> told;
    const auto ask = [&](const std::string& text) {
        return keyboards()->OpenKeyboard(
            {.text = text}, [&](const std::string& answer) { told.push_back(answer); },
            [&] { told.push_back("cancelled"); });
    };
    EXPECT_TRUE(ask("My "));
    // The second question is refused and cancelled at once, while the first stays open and is
    // answered below.
    EXPECT_FALSE(ask("Another"));
    EXPECT_EQ(std::exchange(told, {}), std::vector<std::string>{"cancelled"});
    game.Step();
    game.Runtime().GetInput().Type("yard");
    game.Step();
    game.Runtime().GetInput().Strike(Engine::Key::Enter);
    game.Run(200ms);
    EXPECT_EQ(std::exchange(told, {}), std::vector<std::string>{"My yard"});

    EXPECT_TRUE(ask(""));
    game.Step();
    game.Runtime().GetInput().Strike(Engine::Key::Escape);
    game.Run(200ms);
    EXPECT_EQ(told, std::vector<std::string>{"cancelled"});

    // The answer to one question may lead to the next.
    told.clear();
    const std::string question = "Which colour should the crane have?";
    // The question is held by copy and read after the next keyboard was opened, so this action has
    // to outlive being replaced.
    const auto answered = [&, question](const std::string& answer) {
        // Asking succeeds here because the first question counts as finished before its action
        // runs.
        EXPECT_TRUE(ask(answer));
        told.push_back(question);
    };
    EXPECT_TRUE(keyboards()->OpenKeyboard({.text = "red"}, answered));
    game.Step();
    game.Runtime().GetInput().Strike(Engine::Key::Enter);
    game.Run(200ms);
    game.Runtime().GetInput().Strike(Engine::Key::Enter);
    game.Run(200ms);
    EXPECT_EQ(told, (std::vector<std::string>{question, "red"}));

    EXPECT_TRUE(keyboards()->OpenKeyboard({.text = "red"},
                                          [](const auto&) { throw Engine::InvalidOperation("No paint"); }));
    game.Step();
    game.Runtime().GetInput().Strike(Engine::Key::Enter);
    game.Run(200ms);
    // An exception from an action ends up among the game's faults, and the game runs on.
    EXPECT_EQ(game.TakeFaults(), std::vector<std::string>{"No paint"});
}
