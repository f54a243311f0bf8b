#include "app/Program.h"

#include "app/HeadlessTime.h"
#include "app/Options.h"
#include "engine/base/Error.h"
#include "engine/scenes/Scenes.h"

#include <SDL2/SDL_filesystem.h>
#include <SDL2/SDL_stdinc.h>

#include <filesystem>

namespace Game {
namespace {

constexpr double HeadlessFrame = 0.05;

// A run without a window has times of its own, and must not meet what the player has earned.
std::string UsersFolder(bool headless) {
    const std::unique_ptr<char, void (*)(void*)> path(SDL_GetPrefPath("", "scrap-yard"), SDL_free);
    if (!path)
        throw Engine::Error("There is no folder for the player's progress; --data DIR names one");
    return std::string(path.get()) + (headless ? "headless" : "player");
}

}  // namespace

Program::Program(const Options& options) {
    const std::string dataFolder =
        options.dataFolder.empty() ? UsersFolder(options.headless) : options.dataFolder;
    std::filesystem::create_directories(dataFolder);

    Engine::Surroundings given;
    given.dataFolder = dataFolder;
    given.seed = options.seed;
    given.headless = options.headless;
    if (options.headless) {
        auto time = std::make_unique<HeadlessTime>(dataFolder);
        m_headlessTime = time.get();
        given.time = std::move(time);
    }
    m_runtime = std::make_unique<Engine::Runtime>(std::move(given));
    m_firstScene = m_runtime->GetScenes().Load(options.scene);
}

Program::~Program() = default;

void Program::Step() {
    if (m_headlessTime)
        m_headlessTime->Advance(HeadlessFrame);
    m_runtime->Step();
    if (!m_firstScene->Failure().empty())
        m_runtime->AskToQuit(1);
}

}  // namespace Game
