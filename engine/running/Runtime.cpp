#include "engine/running/Runtime.h"

#include "engine/canvas/Canvases.h"
#include "engine/classes/Classes.h"
#include "engine/content/Resources.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Input.h"
#include "engine/motion/Motion.h"
#include "engine/objects/Life.h"
#include "engine/physics/Physics.h"
#include "engine/running/DelayedCalls.h"
#include "engine/running/EngineClasses.h"
#include "engine/running/Hooks.h"
#include "engine/running/Routines.h"
#include "engine/scenes/Scenes.h"

#include <cstdio>
#include <utility>

namespace Engine {
namespace {

thread_local Runtime* current = nullptr;

// A longer gap between two frames is no slow frame: the machine slept, and the game is paid for an absence.
constexpr double LongestFrame = 5.0;
constexpr double FrameAfterAPause = 1.0 / 60.0;
constexpr int MostPhysicsSteps = 8;

// Makes a game the current one of its thread while it works.
class Turn {
public:
    explicit Turn(Runtime* runtime) : m_before(std::exchange(current, runtime)) {}
    ~Turn() { current = m_before; }
    Turn(const Turn&) = delete;
    Turn& operator=(const Turn&) = delete;

private:
    Runtime* m_before;
};

}  // namespace

Runtime& Current() {
    if (!current)
        throw InvalidOperation("No game runs on this thread");
    return *current;
}

bool IsRunning() {
    return current != nullptr;
}

Runtime::Runtime(Surroundings given)
    : m_time(given.time ? std::move(given.time) : std::make_unique<MachineTime>()),
      m_headless(given.headless) {
    m_clock.Begin(m_time->Read());
    m_classes = std::make_unique<Classes>();
    m_life = std::make_unique<Life>(*this);
    m_hooks = std::make_unique<Hooks>(*this);
    m_delayedCalls = std::make_unique<DelayedCalls>(*this);
    m_routines = std::make_unique<Routines>(*this);
    m_resources = std::make_unique<Resources>(*this);
    m_scenes = std::make_unique<Scenes>(*this);
    m_screen = std::make_unique<Screen>();
    m_drawing = std::make_unique<Drawing>(*this);
    m_canvases = std::make_unique<Canvases>(*this);
    m_input = std::make_unique<Input>(*this);
    m_physics = std::make_unique<Physics>(*this);
    m_motion = std::make_unique<Motion>(*this);
    current = this;
    RegisterEngineClasses(*m_classes);
    if (given.registerClasses)
        given.registerClasses(*m_classes);
}

Runtime::~Runtime() {
    Quit();
    if (current == this)
        current = nullptr;
}

void Runtime::Step() {
    if (m_paused || m_hasQuit)
        return;
    const Turn turn(this);
    LookAtClock();

    m_resources->Arrive();
    m_scenes->Arrive();
    m_hooks->FirstFrames();

    m_input->Read();
    m_hooks->FirstFrames();

    StepPhysics();
    m_hooks->FirstFrames();

    m_hooks->Frames();
    m_delayedCalls->Step();
    m_routines->Step();
    m_hooks->FirstFrames();

    m_motion->Advance();
    m_hooks->FirstFrames();

    m_hooks->LateFrames();
    m_hooks->FirstFrames();

    m_canvases->Update();
    m_drawing->Draw();

    m_routines->EndOfFrame();
    m_life->EndOfFrame();
}

void Runtime::LookAtClock() {
    const Moment now = m_time->Read();
    double seconds = now.real - m_clock.m_now.real;
    if (seconds > LongestFrame) {
        Pause(true);  // with the clocks of the last frame
        m_clock.m_now = now;
        Pause(false);
        seconds = FrameAfterAPause;
    }
    m_clock.Advance(now, seconds);
}

void Runtime::StepPhysics() {
    m_physicsTime += m_clock.DeltaTime();
    for (int steps = 0; m_physicsTime >= Clock::PhysicsDelta && steps < MostPhysicsSteps; ++steps) {
        m_physicsTime -= Clock::PhysicsDelta;
        m_hooks->PhysicsSteps();
        m_physics->Step(Clock::PhysicsDelta);
    }
    if (m_physicsTime >= Clock::PhysicsDelta)
        m_physicsTime = 0.0;  // too slow a frame is not made up for
    m_physics->EndSteps(static_cast<float>(m_physicsTime));
}

void Runtime::Pause(bool paused) {
    if (paused == m_paused || m_hasQuit)
        return;
    const Turn turn(this);
    if (!paused)
        m_clock.m_now = m_time->Read();
    m_paused = paused;
    m_life->EachComponent(m_scenes->AllRoots(), [&](Component& component) { component.Paused(paused); });
}

void Runtime::AskToQuit(int exitCode) {
    m_askedToQuit = true;
    if (m_exitCode == 0)
        m_exitCode = exitCode;
}

void Runtime::Quit() {
    if (m_hasQuit)
        return;
    const Turn turn(this);
    m_life->EachComponent(m_scenes->AllRoots(), [](Component& component) { component.Quitting(); });
    const std::vector<SceneObject*> roots = m_scenes->AllRoots();
    m_life->End({roots.begin(), roots.end()});
    m_resources->UnloadAll();
    m_life->EndAll();
    m_kept.clear();
    m_hasQuit = true;
}

std::shared_ptr<void>& Runtime::Kept(const void* key) {
    return m_kept[key];
}

void Runtime::Report(std::exception_ptr exception, const Object* object) {
    std::string text = "Something was thrown that is no exception";
    try {
        std::rethrow_exception(exception);
    } catch (const std::exception& error) {
        text = error.what();
    } catch (...) {
    }
    if (!IsNews(text, object))
        return;
    std::fprintf(stderr, "Exception: %s%s\n", object ? (object->ObjectName() + ": ").c_str() : "",
                 text.c_str());
}

void Runtime::Warn(std::string text, const Object* object) {
    if (!IsNews(text, object))
        return;
    std::fprintf(stderr, "Warning: %s%s\n", object ? (object->ObjectName() + ": ").c_str() : "",
                 text.c_str());
}

bool Runtime::IsNews(const std::string& text, const Object* object) {
    const double now = m_clock.UnscaledTime();
    const auto [entry, isNew] =
        m_reported.emplace(text + "\n" + std::to_string(object ? object->InstanceId() : 0), now);
    if (!isNew && now - entry->second < 1.0)
        return false;
    entry->second = now;
    return true;
}

}  // namespace Engine
