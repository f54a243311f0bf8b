/*
 * Runs the game without a window and plays it through synthetic touches. Step runs one frame, and
 * Until and the touch methods go through it. m_finger keeps the last touch point, so slides and
 * releases continue from the press before them. The data folder, clock and fault log belong to the
 * test and not to the program, so they outlast Quit and serve the next Start.
 */
#include "tests/harness/TestGame.h"

#include "engine/canvas/Label.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Input.h"
#include "engine/objects/SceneObject.h"
#include "engine/scenes/Scenes.h"
#include "engine/system/Device.h"
#include "tests/harness/FaultsLog.h"
#include "tests/harness/Places.h"
#include "tests/harness/Sight.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/vector_relational.hpp>
#include <gtest/gtest.h>

#include <fstream>
#include <limits>

using namespace std::chrono_literals;

namespace Harness {
namespace {

namespace files = std::filesystem;

// Copies the game's content and replaces these files.
files::path LayOver(const std::map<std::string, std::string>& texts, const files::path& folder) {
    files::copy(SourceFolder() / "content", folder, files::copy_options::recursive);
    for (const auto& [path, text] : texts) {
        files::create_directories((folder / path).parent_path());
        std::ofstream(folder / path) << text;
    }
    return folder;
}

Game::Options OptionsFor(const TestOptions& chosen, const files::path& folder) {
    files::create_directory(folder / "data");
    Game::Options options;
    options.dataFolder = folder / "data";
    if (!chosen.content.empty())
        options.contentFolder = LayOver(chosen.content, folder / "content");
    options.headless = true;
    options.seed = chosen.seed;
    options.scene = chosen.scene;
    return options;
}

}  // namespace

// The order of declaration matters here: the options need the folder and the chosen settings, and
// the clock needs the data folder that OptionsFor creates.
TestGame::TestGame(TestOptions options)
    : m_chosen(std::move(options)),
      m_options(OptionsFor(m_chosen, m_folder.Path())),
      m_time(m_options.dataFolder),
      m_faults(std::make_shared<FaultsLog>(Engine::Logger().Handler())) {
    // LetPass takes a difference, so a date 24 hours ahead of the clock lets 86,400 seconds pass.
    // This happens before Start so that the first run already begins on that date.
    if (m_chosen.date)
        LetPass(m_chosen.date->time_since_epoch() - Seconds(m_time.Read().utc));
    Start();
}

TestGame::~TestGame() {
    // Comes first so that faults logged while the game shuts down are reported too.
    Quit();
    for (const std::string& fault : TakeFaults())
        ADD_FAILURE() << "The game has logged: " << fault;
}

void TestGame::Start() {
    m_program.emplace(m_options);
    Runtime().GetLogger().SetHandler(m_faults);
    Engine::Device& device = Runtime().GetDevice();
    // "en-US" gives "en" and "US". Without a dash, as in "fr", substr takes the whole text and the
    // country stays empty.
    const std::size_t dash = m_chosen.language.find('-');
    device.language = m_chosen.language.substr(0, dash);
    device.country = dash == std::string::npos ? "" : m_chosen.language.substr(dash + 1);
    device.isOnline = [] { return true; };
}

void TestGame::Step() {
    m_program->Step(1.0 / m_chosen.stepsPerSecond);
}

void TestGame::Run(Seconds time) {
    Until(time, [] { return false; });
}

bool TestGame::Until(Seconds longest, const std::function<bool()>& condition) {
    // Tolerance for the accumulated rounding errors of frame times.
    const double end = m_time.Read().real + longest.count() - 1e-6;
    // The condition is checked before the time limit, so it can hold without a single frame or
    // come true in the very last one.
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

// ---- The player's actions

void TestGame::Tap(const std::string& path) {
    // Press and Release each run a frame, so the game sees the finger down before it is lifted.
    Press(path);
    Release();
}

void TestGame::Press(const std::string& path) {
    const Engine::SceneObject& thing = Find(path);
    BringIntoSight(thing);
    // Determined after the drag, which may have moved the object on the screen.
    m_finger = PointToPress(Runtime(), thing);
    Runtime().GetInput().Press(m_finger);
    Step();
}

void TestGame::SlideTo(const std::string& path) {
    SlideToPoint(MiddleOnScreen(Find(path)));
}

void TestGame::SlideBy(const Engine::Vector2& pixels) {
    SlideToPoint(m_finger + pixels);
}

// Drags the yard like a player until it stops following.
void TestGame::BringIntoSight(const Engine::SceneObject& thing) {
    if (thing.Get<Engine::RectTransform>())
        return;
    const Engine::Rect screen = Runtime().GetScreen().SafeArea();
    const Engine::Vector2 middle = screen.Size() / 2.0f, farthest = screen.Size() / 3.0f;
    // On a screen of 1200 by 900, an object 900 pixels right of the middle needs two drags of 400,
    // a third of the width, if the yard follows fully: 500 and then 100 pixels remain, which is
    // near enough. A drag that gains less than a pixel ends the loop, so an object out of reach
    // cannot keep it running.
    for (float before = std::numeric_limits<float>::max();;) {
        const Engine::Vector2 missing = middle - MiddleOnScreen(thing);
        const float distance = glm::length(missing);
        if (glm::all(glm::lessThan(glm::abs(missing), farthest)) || distance > before - 1.0f)
            return;
        before = distance;
        m_finger = middle;
        Runtime().GetInput().Press(m_finger);
        SlideBy(glm::clamp(missing, -farthest, farthest));
        Run(500ms);  // resting the finger prevents the yard from gliding on
        Release();
    }
}

// Moves in five equal parts with a frame after each: 100 pixels become 20 a frame, so the game
// sees a drag and not a jump.
void TestGame::SlideToPoint(const Engine::Vector2& point) {
    constexpr int Steps = 5;
    const Engine::Vector2 step = (point - m_finger) / static_cast<float>(Steps);
    for (int count = 0; count < Steps; ++count) {
        m_finger += step;
        Runtime().GetInput().Move(m_finger);
        Step();
    }
}

void TestGame::Release() {
    Runtime().GetInput().Release(m_finger);
    Step();
}

// ---- The player's view

bool TestGame::Shows(const std::string& path) {
    const std::vector<Engine::SceneObject*> found = FindThings(Runtime(), path);
    return !found.empty() && found.front()->IsActiveInTree();
}

std::string TestGame::Read(const std::string& label) {
    const auto* found = Find(label).GetBelow<Engine::Label>();
    if (!found)
        throw std::runtime_error(label + " shows no text");
    if (!found->IsRich())
        return found->Text();
    std::string text;
    for (const Engine::TextRun& run : Engine::ReadMarkup(found->Text(), {}))
        text += run.text;
    return text;
}

Engine::SceneObject& TestGame::Find(const std::string& path) {
    return FindThing(Runtime(), path);
}

Engine::SceneObject& TestGame::Find(const std::string& scene, const std::string& path) {
    const std::size_t slash = path.find('/');
    // "Crane/Boom/Hook" is looked up as "Boom/Hook" below a root named "Crane". If that root lacks
    // it, the search goes on, as roots can share a name.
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
    std::vector<std::string> faults = m_faults->Take();
    // Progress that is too old is cleared with an error in the log, but that is what should happen.
    std::erase_if(faults, [](const std::string& fault) {
        return fault.find("*** Resetting Prefs [0.5 Data Refactor]") != std::string::npos;
    });
    return faults;
}

}  // namespace Harness
