#include "tests/harness/TestGame.h"

#include "engine/objects/SceneObject.h"
#include "engine/scenes/Scenes.h"
#include "tests/harness/FaultsLog.h"

#include <gtest/gtest.h>

namespace Harness {
namespace {

Game::Options OptionsFor(const TemporaryFolder& folder, const std::string& scene) {
    Game::Options options;
    options.dataFolder = folder.Path();
    options.headless = true;
    options.seed = 1;
    options.scene = scene;
    return options;
}

}  // namespace

TestGame::TestGame(const std::string& scene)
    : m_options(OptionsFor(m_folder, scene)),
      m_time(m_options.dataFolder),
      m_faults(std::make_shared<FaultsLog>(Engine::Logger().Handler())) {
    Start();
}

TestGame::~TestGame() {
    Quit();
    for (const std::string& fault : TakeFaults())
        ADD_FAILURE() << "The game has logged: " << fault;
}

void TestGame::Start() {
    m_program.emplace(m_options);
    Runtime().GetLogger().SetHandler(m_faults);
}

void TestGame::Step() {
    m_program->Step();
}

void TestGame::Run(Seconds time) {
    Until(time, [] { return false; });
}

bool TestGame::Until(Seconds longest, const std::function<bool()>& condition) {
    const double end = m_time.Read().real + longest.count() - 1e-6;  // frames add up with rounding
    while (!condition()) {
        if (m_time.Read().real >= end)
            return false;
        Step();
    }
    return true;
}

void TestGame::LetPass(Seconds time) {
    m_time.Advance(time.count());
}

Engine::SceneObject& TestGame::Find(const std::string& scene, const std::string& path) {
    const std::size_t slash = path.find('/');
    for (Engine::SceneObject* root : Runtime().GetScenes().Find(scene)->Roots()) {
        if (root->Name() != path.substr(0, slash))
            continue;
        if (slash == std::string::npos)
            return *root;
        if (Engine::SceneObject* found = root->Find(path.substr(slash + 1)))
            return *found;
    }
    throw std::runtime_error("There is no " + path);
}

std::vector<std::string> TestGame::TakeFaults() {
    return m_faults->Take();
}

}  // namespace Harness
