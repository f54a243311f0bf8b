#pragma once

#include "engine/running/Clock.h"

#include <cstdint>
#include <exception>
#include <functional>
#include <map>
#include <memory>
#include <optional>
#include <string>

namespace Engine {

class Canvases;
class Classes;
class DelayedCalls;
class Device;
class Drawing;
class Folders;
class Hooks;
class Input;
class Jobs;
class Life;
class Links;
class Logger;
class Motion;
class Object;
class Physics;
class Random;
class Resources;
class Routines;
class Scenes;
class Screen;
class Store;

// The devices and clocks that a game uses: the program passes the real ones, a test its own.
struct Surroundings {
    std::string title;                              // of the window
    std::string icon;                               // of the window, a picture in the content; empty: none
    std::unique_ptr<TimeSource> time;               // null: the machine's clocks
    std::optional<std::string> dataFolder;          // empty: the game keeps nothing
    std::optional<std::string> contentFolder;       // empty: the shipped one
    std::uint64_t seed = 0;                         // for the random source; 0: different each time
    bool headless = false;                          // no window, no graphics driver
    std::function<void(Classes&)> registerClasses;  // registers the game's classes, after those of the engine
};

// The running game. Several can run in one process, one after the other or side by side, since no state is
// static. One step is one frame, always in this order:
//
//   1. loads and unloads arrive          5. Frame hooks, delayed calls, routines
//   2. FirstFrame hooks, and again       6. agents, animators, clips, tweens, camera rig
//      after each of the steps 3 to 7    7. LateFrame hooks
//   3. input reaches the widgets         8. layout, graphics, drawing
//   4. physics, each step with its hook  9. routines that wait for the end of the frame
//                                       10. what was destroyed is deleted
class Runtime {
public:
    explicit Runtime(Surroundings given);
    ~Runtime();  // calls Quit if necessary

    void Step();  // runs one frame
    void Pause(bool paused);
    void Quit();  // calls the quit hooks, destroys everything, then flushes the store
    // Stores what has changed: at once, or from within a hook as soon as the frame has ended.
    void Save();

    // Asks the main loop to end after this frame. The first code other than 0 becomes the program's exit
    // code.
    void AskToQuit(int exitCode = 0);
    bool IsAskedToQuit() const { return m_askedToQuit; }
    int ExitCode() const { return m_exitCode; }

    bool IsHeadless() const { return m_headless; }

    Classes& GetClasses() { return *m_classes; }
    Clock& GetClock() { return m_clock; }
    Random& GetRandom() { return *m_random; }
    Logger& GetLogger() { return *m_logger; }
    Folders& GetFolders();
    Device& GetDevice();
    Links& GetLinks() { return *m_links; }
    Jobs& GetJobs() { return *m_jobs; }
    Store& GetStore();  // opened on first use
    Scenes& GetScenes() { return *m_scenes; }
    Resources& GetResources() { return *m_resources; }
    Routines& GetRoutines() { return *m_routines; }
    DelayedCalls& GetDelayedCalls() { return *m_delayedCalls; }
    Hooks& GetHooks() { return *m_hooks; }
    Life& GetLife() { return *m_life; }
    Screen& GetScreen() { return *m_screen; }
    Input& GetInput() { return *m_input; }
    Physics& GetPhysics() { return *m_physics; }
    Motion& GetMotion() { return *m_motion; }
    Canvases& GetCanvases() { return *m_canvases; }
    Drawing& GetDrawing() { return *m_drawing; }

    // An object shared by the whole game, by type, created on first use. It is destroyed after all game
    // objects.
    template <class T>
    T& Keep() {
        std::shared_ptr<void>& kept = Kept(KeyOfKept<T>());
        if (!kept)
            kept = std::make_shared<T>();
        return *static_cast<T*>(kept.get());
    }

    // Logs an error of an object, the same one at most once per second.
    void Report(std::exception_ptr exception, const Object* object);
    void Warn(std::string text, const Object* object = nullptr);

private:
    friend std::shared_ptr<Logger> LoggerOfThread();
    class Turn;

    template <class T>
    static const void* KeyOfKept() {
        static const char key = 0;
        return &key;
    }
    std::shared_ptr<void>& Kept(const void* key);

    void LookAtClock();
    void StepPhysics();
    bool IsNews(const std::string& text, const Object* object);

    std::unique_ptr<TimeSource> m_time;
    Clock m_clock;
    double m_physicsTime = 0.0;
    bool m_headless = false, m_paused = false, m_hasQuit = false, m_askedToQuit = false;
    bool m_isBusy = false;  // hooks are running
    int m_exitCode = 0;
    std::map<std::string, double> m_reported;  // what was reported within the last second, and when

    std::optional<std::string> m_dataFolder, m_contentFolder;
    std::shared_ptr<Logger> m_logger;
    std::unique_ptr<Random> m_random;
    std::unique_ptr<Folders> m_folders;
    std::unique_ptr<Device> m_device;
    std::unique_ptr<Links> m_links;
    std::unique_ptr<Store> m_store;
    std::unique_ptr<Classes> m_classes;
    std::map<const void*, std::shared_ptr<void>> m_kept;
    std::unique_ptr<Life> m_life;
    std::unique_ptr<Hooks> m_hooks;
    std::unique_ptr<DelayedCalls> m_delayedCalls;
    std::unique_ptr<Routines> m_routines;
    std::unique_ptr<Resources> m_resources;
    std::unique_ptr<Scenes> m_scenes;
    std::unique_ptr<Screen> m_screen;
    std::unique_ptr<Drawing> m_drawing;
    std::unique_ptr<Canvases> m_canvases;
    std::unique_ptr<Input> m_input;
    std::unique_ptr<Physics> m_physics;
    std::unique_ptr<Motion> m_motion;
    std::unique_ptr<Jobs> m_jobs;
};

// The game that runs on this thread. Inside a hook, it is the one that called the hook.
Runtime& Current();
bool IsRunning();  // whether there is a current game

// For lines from any thread: the logger of the current game. A thread without one, such as a library's, gets
// the logger of the game that began last, or a console when that has ended.
std::shared_ptr<Logger> LoggerOfThread();

}  // namespace Engine
