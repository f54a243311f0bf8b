#pragma once

#include "app/HeadlessTime.h"
#include "app/Options.h"
#include "app/Program.h"
#include "tests/harness/TemporaryFolder.h"

#include <chrono>
#include <functional>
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

// The whole game inside a test, without a window. Its data folder is its own and goes with it; the time is
// that of its steps. A test plays, looks at what a player would see, and may restart:
//
//     TestGame game;
//     ASSERT_TRUE(game.Until(20s, [&] { return game.Runtime().GetScenes().Find("yard") != nullptr; }));
//     game.Quit();
//     game.LetPass(8h);
//     game.Start();
//
// An error or an exception in the game's log fails the test, unless the test takes it with TakeFaults.
class TestGame {
public:
    explicit TestGame(const std::string& scene = Game::Options().scene);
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

    // "Crane/Boom/Hook", from a root of that scene; an exception when it is not there.
    Engine::SceneObject& Find(const std::string& scene, const std::string& path);
    Engine::Runtime& Runtime() { return m_program->GetRuntime(); }
    const std::string& DataFolder() const { return m_options.dataFolder; }
    std::vector<std::string> TakeFaults();

private:
    TemporaryFolder m_folder;
    Game::Options m_options;
    Game::HeadlessTime m_time;
    std::shared_ptr<FaultsLog> m_faults;
    std::optional<Game::Program> m_program;
};

}  // namespace Harness
