/*
 * Builds the systems of one game, runs them frame by frame and takes them down again. Step, Pause
 * and Quit each open a Turn, which makes the game the current one of the thread, so that hooks
 * reach it through Current(), and marks it as busy, so that Save can tell a call from a hook from
 * one outside. Each frame begins with the clock, whose time is then cut into physics steps.
 * Folders, device and store are created on first use, so the code that ends a frame or flushes
 * checks whether there is a store.
 */
#include "engine/running/Runtime.h"

#include "engine/EngineClasses.h"
#include "engine/canvas/Canvases.h"
#include "engine/canvas/RectForm.h"
#include "engine/classes/Classes.h"
#include "engine/content/Resources.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Screen.h"
#include "engine/input/Input.h"
#include "engine/motion/Motion.h"
#include "engine/objects/Life.h"
#include "engine/physics/Physics.h"
#include "engine/running/DelayedCalls.h"
#include "engine/running/Guard.h"
#include "engine/running/Hooks.h"
#include "engine/running/Routines.h"
#include "engine/scenes/Scenes.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/Sounds.h"
#include "engine/system/Device.h"
#include "engine/system/Folders.h"
#include "engine/system/Jobs.h"
#include "engine/system/Links.h"
#include "engine/system/Logger.h"
#include "engine/system/Random.h"
#include "engine/system/Store.h"
#include "engine/video/VideoClip.h"
#include "engine/web/Web.h"

#include <mutex>
#include <utility>

namespace Engine {
namespace {

thread_local Runtime* current = nullptr;

// Not a part of the game: only for threads that belong to none.
std::mutex lastLoggerMutex;
// Weak, so that it doesn't keep the logger of an ended game alive.
std::weak_ptr<Logger> lastLogger;

// A longer gap between frames means that the machine slept. It counts as an absence, not as a slow frame.
constexpr double LongestFrame = 5.0;
constexpr double FrameAfterAPause = 1.0 / 60.0;
constexpr int MostPhysicsSteps = 8;

}  // namespace

Runtime& Current() {
    if (!current)
        throw InvalidOperation("No game runs on this thread");
    return *current;
}

bool IsRunning() {
    return current != nullptr;
}

std::shared_ptr<Logger> LoggerOfThread() {
    if (current)
        return current->m_logger;
    // Another thread may be constructing a game at this moment, which replaces lastLogger.
    const std::lock_guard lock(lastLoggerMutex);
    const std::shared_ptr<Logger> logger = lastLogger.lock();
    return logger ? logger : std::make_shared<Logger>();
}

// Makes a game the current one of this thread while it runs.
class Runtime::Turn {
public:
    // Turns nest: each keeps what it found, and its destructor puts that back, also after an
    // exception. When a hook calls Pause during Step, the inner Turn finds m_isBusy already true
    // and leaves it so.
    explicit Turn(Runtime& runtime)
        : m_runtime(runtime),
          m_before(std::exchange(current, &runtime)),
          m_wasBusy(std::exchange(runtime.m_isBusy, true)) {}
    ~Turn() {
        m_runtime.m_isBusy = m_wasBusy;
        current = m_before;
    }
    Turn(const Turn&) = delete;
    Turn& operator=(const Turn&) = delete;

private:
    Runtime& m_runtime;
    Runtime* const m_before;
    const bool m_wasBusy;
};

Runtime::Runtime(Surroundings given)
    : m_time(given.time ? std::move(given.time) : std::make_unique<MachineTime>()),
      m_headless(given.headless),
      m_dataFolder(std::move(given.dataFolder)),
      m_contentFolder(std::move(given.contentFolder)) {
    m_clock.Begin(m_time->Read());
    m_logger = std::make_shared<Logger>();
    {
        const std::lock_guard lock(lastLoggerMutex);
        lastLogger = m_logger;
    }
    m_random = std::make_unique<Random>(given.seed);
    m_links = std::make_unique<Links>();
    if (m_headless)
        m_links->SetOpener([](const std::string&) { return false; });  // nobody would see the page
    // The pointer is thread-local, so the callback sets it for whichever thread calls it.
    m_jobs = std::make_unique<Jobs>(*m_logger, [this] { current = this; });
    m_classes = std::make_unique<Classes>();
    m_life = std::make_unique<Life>(*this);
    m_hooks = std::make_unique<Hooks>();
    m_delayedCalls = std::make_unique<DelayedCalls>(*this);
    m_routines = std::make_unique<Routines>(*this);
    m_resources = std::make_unique<Resources>(*this);
    m_scenes = std::make_unique<Scenes>(*this);
    m_screen = std::make_unique<Screen>();
    m_drawing = std::make_unique<Drawing>(*this, given.title, given.icon);
    m_canvases = std::make_unique<Canvases>();
    m_input = std::make_unique<Input>(*this);
    m_physics = std::make_unique<Physics>(*this);
    m_motion = std::make_unique<Motion>(*this);
    // Unlike a Turn, this outlasts the constructor: the registrations below and later code on this
    // thread find the game through Current().
    current = this;
    RegisterEngineClasses(*m_classes);
    if (given.registerClasses)
        given.registerClasses(*m_classes);
    AddRectForm(*m_resources, *m_classes);
    AudioClip::AddReader(*m_resources);
    VideoClip::AddReader(*m_resources);
}

Runtime::~Runtime() {
    Quit();
    // The Turn in Quit has put back the former pointer, which may be this game. If another game is
    // current, it stays so.
    if (current == this)
        current = nullptr;
}

void Runtime::Step() {
    // Requested loads and unloads wait too while the game is paused, since they arrive only below.
    if (m_paused || m_hasQuit)
        return;
    const Turn turn(*this);
    LookAtClock();

    m_resources->Arrive();
    m_scenes->Arrive();
    m_hooks->FirstFrames();

    m_input->Read();
    m_drawing->FollowWindow();  // whose size changes only while events are read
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

    m_canvases->LayOutAll();
    m_drawing->Draw();
    Keep<Sounds>().EndFrame();

    m_routines->EndOfFrame();
    // Comes after the last routines, which may still use objects destroyed during this frame.
    m_life->EndOfFrame();
    // Comes last, so that a Save from an end-of-frame routine still belongs to this frame.
    if (m_store)
        m_store->EndFrame();
}

void Runtime::LookAtClock() {
    const Moment now = m_time->Read();
    double seconds = now.real - m_clock.m_now.real;
    // A gap of 8 seconds reaches the components as a pause and its end, then counts as 1/60 of a
    // second. One of exactly 5 seconds still counts in full.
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
    // Takes out whole steps and leaves the rest for the next frame: time for 2.5 steps gives two
    // and carries half a step over. With time for 10.5, eight run and the other 2.5 are dropped
    // below.
    for (int steps = 0; m_physicsTime >= Clock::PhysicsDelta && steps < MostPhysicsSteps; ++steps) {
        m_physicsTime -= Clock::PhysicsDelta;
        m_hooks->PhysicsSteps();
        m_physics->Step(Clock::PhysicsDelta);
    }
    if (m_physicsTime >= Clock::PhysicsDelta)
        m_physicsTime = 0.0;  // no catching up after a very slow frame
    // The rest passed on here is shorter than one step.
    m_physics->EndSteps(static_cast<float>(m_physicsTime));
}

void Runtime::Pause(bool paused) {
    if (paused == m_paused || m_hasQuit)
        return;
    const Turn turn(*this);
    // Without this, the first frame afterwards would span the whole pause.
    if (!paused)
        m_clock.m_now = m_time->Read();
    // Set before the hooks run, so that a hook that asks for the same state again returns at the
    // check above.
    m_paused = paused;
    m_life->EachComponent(m_scenes->AllRoots(), [&](Component& component) { component.Paused(paused); });
    if (paused && m_store)
        m_store->Flush();
}

void Runtime::AskToQuit(int exitCode) {
    m_askedToQuit = true;
    // Calls with 0, 3 and 4, in this order, give 3.
    if (m_exitCode == 0)
        m_exitCode = exitCode;
}

void Runtime::Quit() {
    if (m_hasQuit)
        return;
    const Turn turn(*this);
    Keep<Web>().End();  // unsent data is still stored by whoever sent it
    m_life->EachComponent(m_scenes->AllRoots(), [](Component& component) { component.Quitting(); });
    // Last hooks may create new objects, which must be destroyed too. The limit stops hooks that always do
    // so.
    for (int round = 0; round < 5; ++round) {
        // Read anew in each round, to find the roots that hooks of the round before have created.
        const std::vector<SceneObject*> roots = m_scenes->AllRoots();
        m_life->End({roots.begin(), roots.end()});
    }
    m_resources->UnloadAll();
    m_life->EndAll();
    m_jobs->End();  // results that arrive now are dropped
    m_kept.clear();
    // Follows the last hooks, so that what they stored is written too. A failure gives exit code
    // 1, unless another code was asked for earlier.
    if (m_store && !m_store->Flush())
        AskToQuit(1);
    m_hasQuit = true;
}

void Runtime::Save() {
    if (m_isBusy)
        GetStore().SaveFrame();
    else
        GetStore().Flush();
}

Folders& Runtime::GetFolders() {
    if (!m_folders)
        m_folders = std::make_unique<Folders>(m_dataFolder, m_contentFolder);
    return *m_folders;
}

Device& Runtime::GetDevice() {
    if (!m_device)
        m_device = std::make_unique<Device>(Device::Here(GetFolders().Data()));
    return *m_device;
}

Store& Runtime::GetStore() {
    if (!m_store)
        m_store = std::make_unique<Store>(GetFolders().Data() + "/progress", *m_logger);
    return *m_store;
}

// Call it within a catch block: elsewhere std::current_exception() is null.
void ReportCaught(const Object* object) {
    Current().Report(std::current_exception(), object);
}

// A new key gives a null pointer, which Keep fills. The reference stays valid even if the
// constructor of the kept type keeps further ones, since std::map doesn't move its entries.
std::shared_ptr<void>& Runtime::Kept(const void* key) {
    return m_kept[key];
}

void Runtime::Report(std::exception_ptr exception, const Object* object) {
    if (IsNews(TextOf(exception), object))
        m_logger->WriteException(exception, object);
}

void Runtime::Warn(std::string text, const Object* object) {
    if (IsNews(text, object))
        m_logger->Write(LogLevel::Warning, text, object);
}

// The same text counts separately for each object; null counts as object 0. A repetition doesn't
// renew its entry: after a report at 10.0, one at 10.5 is dropped, and one at 11.0 is logged again
// because the old entry has just been erased. The erasing also keeps the map small.
bool Runtime::IsNews(const std::string& text, const Object* object) {
    const double now = m_clock.UnscaledTime();
    std::erase_if(m_reported, [&](const auto& entry) { return now - entry.second >= 1.0; });
    return m_reported.emplace(text + "\n" + std::to_string(object ? object->InstanceId() : 0), now).second;
}

}  // namespace Engine
