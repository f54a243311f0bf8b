/*
 * Sets up the runtime as the options ask and then runs the game frame by frame. The constructor
 * chooses the data folder, hands the runtime its surroundings and begins to load the first scene,
 * without waiting for it. Each Step first deals with time, by advancing the headless clock or by
 * pausing for a minimised window, then runs the runtime's frame and looks at the first scene once
 * its loading is done. Whether m_headlessTime is null decides between the two ways.
 */
#include "app/Program.h"

#include "app/HeadlessTime.h"
#include "app/Options.h"
#include "core/CoreClasses.h"
#include "core/managers/Initialiser.h"
#include "data/DataClasses.h"
#include "data/tables/TableReader.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Window.h"
#include "engine/objects/Objects.h"
#include "engine/scenes/Scene.h"
#include "engine/scenes/Scenes.h"
#include "engine/system/Device.h"
#include "engine/system/Folders.h"
#include "engine/text/Font.h"
#include "idle/IdleClasses.h"
#include "monetisation/MonetisationClasses.h"
#include "services/ServicesClasses.h"
#include "ui/UiClasses.h"
#include "ui/model/nodes/UiDataStorageAsset.h"
#include "yard/YardClasses.h"

#include <SDL2/SDL.h>
#include <fmt/format.h>

#include <utility>

namespace Game {
namespace {

void RegisterClasses(Classes& classes) {
    RegisterCoreClasses(classes);
    RegisterDataClasses(classes);
    RegisterServicesClasses(classes);
    RegisterMonetisationClasses(classes);
    RegisterUiClasses(classes);
    RegisterIdleClasses(classes);
    RegisterYardClasses(classes);
}

}  // namespace

Program::Program(const Options& options) {
    std::string dataFolder = options.dataFolder;
    if (dataFolder.empty()) {
        // Headless runs have their own folder, since their clock is different, and the player's progress must
        // not change.
        dataFolder = Folders::UsersData("scrapyard") + (options.headless ? "/headless" : "/player");
    }
    // Must come before HeadlessTime, which creates its file in this folder but not the folder
    // itself.
    Folders::Make(dataFolder);

    Surroundings given;
    given.title = Title;
    given.icon = "icons/app";
    given.dataFolder = dataFolder;
    if (!options.contentFolder.empty())
        given.contentFolder = options.contentFolder;
    given.seed = options.seed;
    given.headless = options.headless;
    given.registerClasses = RegisterClasses;
    if (options.headless) {
        auto time = std::make_unique<HeadlessTime>(dataFolder);
        // Taken before the move, which leaves the local pointer null. The object stays where it
        // is, so this pointer is good for as long as the new owner keeps it.
        m_headlessTime = time.get();
        given.time = std::move(time);
    }
    m_runtime = std::make_unique<Runtime>(std::move(given));
    m_runtime->GetStore();  // opened first: the game does not start if it could not save
    Device& device = m_runtime->GetDevice();
    device.launchLink = options.link;
    device.packageIdentifier = "example.yard.scrapyard";
    device.version = "1.0.0";
    device.productName = Title;
    TableReader::AddTo(*m_runtime);
    UiDataStorageAsset::AddTo(*m_runtime);
    Font::Default()->Face(false, false);  // loaded now, because nothing is readable without it
    m_firstScene = m_runtime->GetScenes().Load(options.scene);
}

// Members go in reverse order, so the scene load is released before the runtime ends.
Program::~Program() = default;

void Program::Step(double seconds) {
    if (m_headlessTime)
        m_headlessTime->Advance(seconds);
    else
        PauseWhileMinimised();
    m_runtime->Step();
    if (m_firstScene && m_firstScene->IsDone())
        LookAtFirstScene();
}

// Runs once, because the exchange leaves m_firstScene null and Step tests that. A failed load ends
// the game with exit code 1, while a scene without an Initialiser only causes a warning.
void Program::LookAtFirstScene() {
    const std::shared_ptr<SceneLoad> load = std::exchange(m_firstScene, nullptr);
    const std::shared_ptr<Scene> scene = load->GetScene();
    if (!load->Failure().empty())
        m_runtime->AskToQuit(1);
    else if (scene && !FindComponent<Initialiser>())
        m_runtime->Warn(
            fmt::format("The scene \"{}\" has no initialiser, so nothing else comes", scene->Name()));
}

// Needs a window, so Step calls it only without a headless clock. Pumping brings the window's
// flags up to date and leaves the events in the queue for others. The delay keeps a minimised game
// from using a whole core: at 50 ms a step, it makes at most 20 steps a second.
void Program::PauseWhileMinimised() {
    SDL_PumpEvents();
    SDL_Window* const window = m_runtime->GetDrawing().GetWindow()->Handle();
    const bool isMinimised = SDL_GetWindowFlags(window) & SDL_WINDOW_MINIMIZED;
    m_runtime->Pause(isMinimised);
    if (isMinimised)
        SDL_Delay(50);
}

}  // namespace Game
