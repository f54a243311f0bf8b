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

// What a test may choose. Without it, a new player in the United States begins on a Monday morning.
struct TestOptions {
    std::string scene = Game::Options().scene;
    std::uint64_t seed = 1;
    double stepsPerSecond = 20.0;
    std::string language = "en-US";
    std::optional<std::chrono::system_clock::time_point> date;  // in UTC, after that Monday, 2026-01-05
    // Texts that take the place of the game's own files, by path: {{"tables/balancing/Globals.csv", "..."}}.
    std::map<std::string, std::string> content;
};

// The whole game inside a test, without a window. Its data folder is its own and is deleted with it; the time
// is that of its steps. A test does what a player does, looks at what a player would see, and may restart:
//
//     TestGame game({.language = "fr"});
//     ASSERT_TRUE(game.Until(20s, [&] { return game.Shows("CraneArea/Crane"); }));
//     game.Tap("CraneArea/Crane");
//     EXPECT_EQ(game.Read("StationMenu/Title"), "Grue");
//     game.Quit();
//     game.LetPass(8h);
//     game.Start();
//
// Things are named by the end of their path, as much of it as tells them from others. An error or an
// exception in the game's log fails the test, unless the test takes it with TakeFaults.
class TestGame {
public:
    explicit TestGame(TestOptions options = {});
    ~TestGame();

    void Step();
    void Run(Seconds time);
    // Steps until the condition holds; false when it does not within that time.
    bool Until(Seconds longest, const std::function<bool()>& condition);

    void Pause() { Runtime().Pause(true); }
    void Resume() { Runtime().Pause(false); }
    void Quit() { m_program.reset(); }
    void Start();                // on the same data folder
    void LetPass(Seconds time);  // without a frame: the game is paused, closed or sleeps

    // The finger goes to the place on the screen where a thing is seen; the yard is dragged there first. An
    // exception tells when it stays beyond the edge, or when something else lies over it.
    void Tap(const std::string& path);
    void Press(const std::string& path);    // and hold
    void SlideTo(const std::string& path);  // with the finger down, to anywhere on the screen
    void SlideBy(const Engine::Vector2& pixels);
    void Release();

    bool Shows(const std::string& path);         // whether it is there and switched on
    std::string Read(const std::string& label);  // without its markup; the first one on or below that object

    Engine::SceneObject& Find(const std::string& path);  // an exception when it is not there
    // "Crane/Boom/Hook", from a root of that scene.
    Engine::SceneObject& Find(const std::string& scene, const std::string& path);
    Engine::Runtime& Runtime() { return m_program->GetRuntime(); }
    const std::string& DataFolder() const { return m_options.dataFolder; }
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
