#pragma once

#include "core/Namespaces.h"
#include "engine/running/Runtime.h"

#include <memory>

namespace Engine {
class SceneLoad;
}

namespace Game {

class HeadlessTime;
struct Options;

// The whole game with the devices that the options ask for. The window, headless runs and tests all use it.
class Program {
public:
    static constexpr const char* Title = "Scrap Yard";

    explicit Program(const Options& options);
    ~Program();  // ends the game if necessary

    // Runs one frame. Without a window, time advances by this many seconds first.
    void Step(double seconds = 0.05);
    Runtime& GetRuntime() { return *m_runtime; }

private:
    void PauseWhileMinimised();
    void LookAtFirstScene();

    HeadlessTime* m_headlessTime = nullptr;  // null when there is a window
    std::unique_ptr<Runtime> m_runtime;
    std::shared_ptr<SceneLoad> m_firstScene;  // null once it has arrived
};

}  // namespace Game
