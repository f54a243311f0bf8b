#pragma once

#include "app/HeadlessTime.h"
#include "app/Options.h"
#include "app/Program.h"
#include "engine/base/Maths.h"
#include "tests/harness/TemporaryFolder.h"

#include <chrono>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>
#include <vector>

namespace Engine {
class SceneObject;
}

namespace Harness {

class FaultsLog;
using Seconds = std::chrono::duration<double>;

// Settings of a test. By default, a new player in the United States starts on a Monday morning.
struct TestOptions {
    std::string scene = Game::Options().scene;
    std::uint64_t seed = 1;
    double stepsPerSecond = 20.0;
    std::string language = "en-US";
    std::optional<std::chrono::system_clock::time_point> date;  // in UTC, after the default date, 2026-01-05
    // Files that replace those of the game, by path: {{"tables/balancing/Globals.csv", "..."}}.
    std::map<std::string, std::string> content;
};

// Runs the whole game inside a test, without a window. It has a temporary data folder, and time advances with
// each step. Tests act like a player, check what a player would see, and can restart the game:
//
//     TestGame game({.language = "fr"});
//     ASSERT_TRUE(game.Until(20s, [&] { return game.Shows("CraneArea/Crane"); }));
//     game.Tap("CraneArea/Crane");
//     EXPECT_EQ(game.Read("StationMenu/Title"), "Grue");
//     game.Quit();
//     game.LetPass(8h);
//     game.Start();
//
// Objects are identified by the end of their path, long enough to be unique. Errors and exceptions in the
// game's log fail the test, unless it retrieves them with TakeFaults.
class TestGame {
public:
    explicit TestGame(TestOptions options = {});
    ~TestGame();

    void Step();
    void Run(Seconds time);
    // Runs frames until the condition is true; returns false when the time limit is reached.
    bool Until(Seconds longest, const std::function<bool()>& condition);

    void Pause() { Runtime().Pause(true); }
    void Resume() { Runtime().Pause(false); }
    void Quit() { m_program.reset(); }
    void Start();                // with the same data folder
    void LetPass(Seconds time);  // passes without frames, as while the game is paused, closed or asleep

    // Presses where the object is visible on the screen; if necessary, the yard is dragged first. Throws when
    // the object stays off the screen or is covered.
    void Tap(const std::string& path);
    void Press(const std::string& path);    // and hold
    void SlideTo(const std::string& path);  // moves the pressed finger to any object on the screen
    void SlideBy(const Engine::Vector2& pixels);
    void Release();

    bool Shows(const std::string& path);         // whether it exists and is active
    std::string Read(const std::string& label);  // the first text on or below that object, without markup

    Engine::SceneObject& Find(const std::string& path);  // throws when missing
    // The path starts at a root of that scene: "Crane/Boom/Hook".
    Engine::SceneObject& Find(const std::string& scene, const std::string& path);
    Engine::Runtime& Runtime() { return m_program->GetRuntime(); }
    const std::string& DataFolder() const { return m_options.dataFolder; }
    // Of this test alone, if it replaces files.
    const std::string& ContentFolder() const { return m_options.contentFolder; }
    std::vector<std::string> TakeFaults();

private:
    void BringIntoSight(const Engine::SceneObject& thing);
    void SlideToPoint(const Engine::Vector2& point);

    TemporaryFolder m_folder;
    TestOptions m_chosen;
    Game::Options m_options;
    Game::HeadlessTime m_time;
    std::shared_ptr<FaultsLog> m_faults;
    std::optional<Game::Program> m_program;
    Engine::Vector2 m_finger{0.0f};
};

}  // namespace Harness
