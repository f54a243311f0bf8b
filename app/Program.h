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

// The whole game, on the devices that the options ask for. The window, a run without one and the tests all
// play it through here.
class Program {
public:
    explicit Program(const Options& options);
    ~Program();  // ends the game in order, if nobody has

    // One frame. Without a window, so many seconds pass before it.
    void Step(double seconds = 0.05);
    Runtime& GetRuntime() { return *m_runtime; }

private:
    void PauseWhileMinimised();

    HeadlessTime* m_headlessTime = nullptr;  // null: there is a window
    std::unique_ptr<Runtime> m_runtime;
    std::shared_ptr<SceneLoad> m_firstScene;
};

}  // namespace Game
