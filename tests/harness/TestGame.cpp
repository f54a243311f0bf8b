#include "tests/harness/TestGame.h"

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
    : m_options(OptionsFor(m_folder, scene)), m_time(m_options.dataFolder) {
    Start();
}

void TestGame::Start() {
    m_program.emplace(m_options);
}

void TestGame::Step() {
    m_program->Step();
}

void TestGame::Run(Seconds time) {
    Until(time, [] { return false; });
}

bool TestGame::Until(Seconds longest, const std::function<bool()>& condition) {
    const double end = m_time.Read().real + longest.count();
    while (!condition()) {
        if (m_time.Read().real >= end)
            return false;
        Step();
    }
    return true;
}

void TestGame::Pause() {
    Runtime().Pause(true);
}

void TestGame::Resume() {
    Runtime().Pause(false);
}

void TestGame::Quit() {
    m_program.reset();
}

void TestGame::LetPass(Seconds time) {
    m_time.Advance(time.count());
}

}  // namespace Harness
