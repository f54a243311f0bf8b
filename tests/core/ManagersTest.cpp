/*
 * Follows managers from the initialiser that acquires them to the end of the game, and exercises
 * the services around them: the main-thread queue, the notification bus, per-frame registrations,
 * deferred actions and routines. A test writes its scenes, starts a game in one of them and takes
 * a step, in which the initialiser runs; after that it can find the managers by type. Hooks and
 * callbacks report through Tell, and Told returns the record and empties it, so a bare call of
 * Told discards what the start has left there.
 */
#include "core/logging/DebugLogging.h"
#include "core/managers/HierarchyHelper.h"
#include "core/notifications/NotificationManager.h"
#include "core/operations/ExecutionManager.h"
#include "core/scenes/SceneManager.h"
#include "core/scenes/SceneNotifications.h"
#include "core/updates/AsyncExecutorCollection.h"
#include "core/updates/CoroutineExecutor.h"
#include "core/updates/CoroutineWrapper.h"
#include "core/updates/EngineAsyncExecution.h"
#include "tests/core/FrameworkGame.h"

#include <thread>

using namespace Corvane;

namespace {

// Records each of its hooks.
class Telling : public Manager {
public:
    // Tells before it calls the base, so whatever a subclass does after this call comes later in
    // the record. The text takes the name of the actual class: a Truck tells "Truck initialise"
    // without code of its own.
    void OnInitialise() override {
        Tell(GetClass().Name() + " initialise");
        Manager::OnInitialise();
    }
    void OnRegister() override { Tell(GetClass().Name() + " register"); }
    void OnActivate(bool first) override {
        Tell(GetClass().Name() + (first ? " activate first" : " activate"));
        Manager::OnActivate(first);
    }
    void OnDeactivate() override {
        Tell(GetClass().Name() + " deactivate");
        Manager::OnDeactivate();
    }
    void OnShutdown() override {
        Tell(GetClass().Name() + " shutdown");
        Manager::OnShutdown();
    }
    void OnPause(bool paused) override { Tell(GetClass().Name() + (paused ? " pause" : " resume")); }

private:
    FIELDS(Manager)
};

class Books : public Telling {
    FIELDS(Telling)
};
class Crane : public Telling {
    FIELDS(Telling)
};
class Truck : public Telling {  // acquires another manager in each of its hooks
public:
    void OnInitialise() override {
        Telling::OnInitialise();
        // Books is new at this point, so it initialises and registers before Truck reaches its own
        // registration.
        GetInitialiser()->AcquireManager<Books>();
    }
    void OnRegister() override {
        Telling::OnRegister();
        // Truck has already told its registration here, so Crane initialises and registers after
        // it, yet still activates in the same round.
        GetInitialiser()->AcquireManager<Crane>();
    }

private:
    FIELDS(Telling)
};

class FirstInitialiser : public Initialiser {
public:
    void OnInitialise() override {
        Initialiser::OnInitialise();
        AcquireManager<Truck>();
        // The second request must not lead to another truck or to repeated hooks; the expected
        // records hold each Truck hook once.
        AcquireManager<Truck>();
    }
    void OnDeactivate() override {
        Tell("first initialiser deactivate");
        Initialiser::OnDeactivate();
    }

private:
    FIELDS(Initialiser)
};

class SecondInitialiser : public Initialiser {
public:
    void OnInitialise() override {
        Initialiser::OnInitialise();
        AcquireManager<Crane>();
    }

private:
    FIELDS(Initialiser)
};

class FailingInitialiser : public Initialiser {
public:
    void OnInitialise() override {
        Initialiser::OnInitialise();
        throw Engine::InvalidOperation("No crane in this yard");
    }

private:
    FIELDS(Initialiser)
};

// Fails at its activation, a later stage than the initialiser above, which fails before it has
// acquired anything.
class BentCrane : public Manager {
public:
    void OnActivate(bool) override { throw Engine::InvalidOperation("The boom is bent"); }

private:
    FIELDS(Manager)
};

class BentInitialiser : public Initialiser {
public:
    void OnInitialise() override {
        Initialiser::OnInitialise();
        AcquireManager<BentCrane>();
    }

private:
    FIELDS(Initialiser)
};

// Fails when it has to leave the game.
class StuckGate : public Manager {
public:
    void OnDeactivate() override { Stick("The gate does not close"); }
    void OnShutdown() override { Stick("The gate does not open"); }

    // Chooses which hook fails: the one whose message equals the cause throws, the other passes.
    // The test writes it through the game and the gate reads it through the current engine.
    struct Fault {
        std::string cause;
    };

private:
    FIELDS(Manager)
    static void Stick(const std::string& reason) {
        if (reason == Engine::Current().Keep<Fault>().cause)
            throw Engine::InvalidOperation(reason);
    }
};

class GateInitialiser : public Initialiser {
public:
    void OnInitialise() override {
        Initialiser::OnInitialise();
        AcquireManager<StuckGate>();
    }

private:
    FIELDS(Initialiser)
};

class Clockwork : public Manager {
protected:
    void Frame() override { Tell("tick"); }

private:
    FIELDS(Manager)
};

class TickingInitialiser : public Initialiser {
public:
    void OnInitialise() override {
        Initialiser::OnInitialise();
        AcquireManager<Clockwork>();
    }

private:
    FIELDS(Initialiser)
};

// The names carry a "Test." in front, while the scenes written by the fixture refer to the
// initialisers without it.
void RegisterTestClasses(Engine::Classes& classes) {
    classes.Add<Clockwork>();
    classes.Add<TickingInitialiser>();
    classes.Add<Telling>("Test.Telling");
    classes.Add<Books>("Test.Books");
    classes.Add<Crane>("Test.Crane");
    classes.Add<Truck>("Test.Truck");
    classes.Add<FirstInitialiser>("Test.FirstInitialiser");
    classes.Add<SecondInitialiser>("Test.SecondInitialiser");
    classes.Add<FailingInitialiser>("Test.FailingInitialiser");
    classes.Add<BentCrane>("Test.BentCrane");
    classes.Add<BentInitialiser>("Test.BentInitialiser");
    classes.Add<StuckGate>("Test.StuckGate");
    classes.Add<GateInitialiser>("Test.GateInitialiser");
}

class ManagersTest : public FrameworkGame {
protected:
    // Writes a scene for each initialiser before the start, so that a test can load another one
    // later. The scene name plus "Initialiser" gives the type, as "Gate" gives GateInitialiser.
    // This method hides the Start of the base, so tests with their own scenes or classes call
    // FrameworkGame::Start.
    void Start(const std::string& initialiser) {
        for (const char* name : {"First", "Second", "Failing", "Bent", "Gate", "Ticking"}) {
            WriteScene(name, "{\"name\": \"Start\", \"components\": [{\"type\": \"" + std::string(name) +
                                 "Initialiser\"}]}");
        }
        FrameworkGame::Start(initialiser, RegisterTestClasses);
    }
};

}  // namespace

TEST_F(ManagersTest, EnterInTheOrderInWhichTheyAreReady) {
    Start("First");
    Step();
    // Two orders show here. Activation follows the completed registrations: Books, Truck, Crane.
    // Pausing and resuming below follow the initialisation: Truck, Books, Crane.
    EXPECT_EQ(Told(), (Heard{"Truck initialise", "Books initialise", "Books register", "Truck register",
                             "Crane initialise", "Crane register", "Books activate first",
                             "Truck activate first", "Crane activate first"}));
    game->Pause(true);
    game->Pause(false);
    EXPECT_EQ(Told(), (Heard{"Truck pause", "Books pause", "Crane pause", "Truck resume", "Books resume",
                             "Crane resume"}));

    // The second scene acquires Crane alone. All three managers deactivate and pause first, then
    // the old initialiser goes. Crane returns without a new initialisation, and its activation is
    // no longer the first. Books and Truck, which nobody has acquired again, shut down last.
    game->GetScenes().Load("Second");
    Step();
    EXPECT_EQ(Told(),
              (Heard{"Books deactivate", "Books pause", "Truck deactivate", "Truck pause", "Crane deactivate",
                     "Crane pause", "first initialiser deactivate", "Crane register", "Crane activate",
                     "Crane resume", "Books shutdown", "Truck shutdown"}));
}

TEST_F(ManagersTest, OneThatWasShutDownGetsNoFrameAnyMore) {
    Start("Ticking");
    Step();
    EXPECT_EQ(Told(), Heard{"tick"});
    // The second scene does not acquire Clockwork, so it is shut down in the coming step, and even
    // that step may not tick.
    game->GetScenes().Load("Second");
    Step();
    EXPECT_EQ(std::ranges::count(Told(), "tick"), 0);
}

TEST_F(ManagersTest, AFailedStartIsLoggedAndLeavesALiveGame) {
    const std::pair<const char*, const char*> cases[] = {{"Failing", "No crane in this yard"},
                                                         {"Bent", "The boom is bent"}};
    for (const auto& [initialiser, cause] : cases) {
        // Ends the game of the previous case before the fixture starts another.
        game.reset();
        Start(initialiser);
        testing::internal::CaptureStderr();
        Step(3);
        const std::string log = testing::internal::GetCapturedStderr();
        EXPECT_NE(log.find("Exception thrown during initialisation: This will result in a failure to load "
                           "the game properly: Exception: " +
                           std::string(cause)),
                  std::string::npos)
            << log;
        // The failure must not stop the frames: three steps still count as three, and the game
        // ends by asking to quit with exit code 1.
        EXPECT_EQ(game->GetClock().FrameNumber(), 3u);
        EXPECT_TRUE(game->IsAskedToQuit());
        EXPECT_EQ(game->ExitCode(), 1);
    }
}

TEST_F(ManagersTest, AnOldManagerThatFailsFailsTheNextStart) {
    // The first cause strikes at the deactivation, the second at the shutdown.
    for (const char* cause : {"The gate does not close", "The gate does not open"}) {
        game.reset();
        Start("Gate");
        game->Keep<StuckGate::Fault>().cause = cause;
        Step();
        // Entering the game is no problem for the gate, so the failure below can come only from
        // leaving it.
        EXPECT_FALSE(game->IsAskedToQuit());
        game->GetScenes().Load("Second");
        testing::internal::CaptureStderr();
        Step();
        const std::string log = testing::internal::GetCapturedStderr();
        // The fault lies with a manager of the old scene, but it is reported as a failed start of
        // the new one.
        EXPECT_NE(log.find("a failure to load the game properly: Exception: " + std::string(cause)),
                  std::string::npos)
            << log;
        EXPECT_EQ(game->ExitCode(), 1);
    }
}

// ---- The main-thread queue

TEST_F(ManagersTest, EightThreadsHandOverEverythingInOrder) {
    Start("First");
    Step();
    ExecutionManager& execution = *Engine::FindComponent<ExecutionManager>();
    constexpr int Threads = 8, Items = 10000;
    std::vector<int> next(Threads);
    int done = 0, outOfOrder = 0;
    const std::thread::id mainThread = std::this_thread::get_id();
    std::vector<std::thread> threads;
    for (int thread = 0; thread < Threads; ++thread) {
        // The queue is fetched here, on the main thread, and handed to the new thread as a copy of
        // what Queue returned.
        threads.emplace_back([&, thread, queue = execution.Queue()] {
            for (int item = 0; item < Items; ++item) {
                queue->Enqueue(std::make_shared<ExecutableAction>([&, thread, item] {
                    // These counters are plain integers without a lock. That works because the
                    // actions run inside Step on the main thread, which the thread comparison
                    // below verifies.
                    ++done;
                    // Holds the item expected next from this thread. If 7 came while 6 was
                    // expected, the comparison would add 1 to the faults.
                    outOfOrder += next[static_cast<std::size_t>(thread)]++ != item;
                    outOfOrder += std::this_thread::get_id() != mainThread;
                    // Throws after the counting, so the total still reaches 80000 and the loop
                    // below can end. The items behind 5000 have to run in spite of it.
                    if (item == 5000 && thread == 3)
                        throw Engine::InvalidOperation("This one fails on purpose");
                }));
            }
        });
    }
    // Steps while the threads are still adding, so emptying and filling the queue overlap. The
    // threads are joined afterwards, before the locals they refer to go away.
    while (done < Threads * Items)
        Step();
    for (std::thread& thread : threads)
        thread.join();
    EXPECT_EQ(outOfOrder, 0);
}

TEST_F(ManagersTest, WhatIsQueuedDuringABatchWaitsAndWhatIsRemovedIsSkipped) {
    Start("First");
    Step();
    ExecutionManager& execution = *Engine::FindComponent<ExecutionManager>();
    Told();
    const auto removed = std::make_shared<ExecutableAction>([] { Tell("removed"); });
    execution.EnqueueExecution(removed);
    // Queued from inside a running batch, the second action has to wait for the next step;
    // otherwise an action that queues itself again could keep a batch from ending.
    execution.EnqueueExecution([&] {
        Tell("first");
        execution.EnqueueExecution([] { Tell("second"); });
    });
    // Removal needs the same pointer that was queued, which is why that action was made
    // separately.
    execution.RemoveExecution(removed);
    Crane& crane = *Engine::FindComponent<Crane>();
    // This action belongs to the crane. The crane is destroyed before the step, so the action is
    // dropped.
    execution.EnqueueExecution(crane, [] { Tell("for nobody"); });
    execution.EnqueueExecution([](int cars, const std::string& kind) { Tell(std::to_string(cars) + kind); },
                               2, std::string(" vans"));
    Engine::DestroyNow(&crane);
    Step();
    EXPECT_EQ(Told(), (Heard{"first", "2 vans"}));
    Step();
    EXPECT_EQ(Told(), (Heard{"second"}));
}

// ---- The bus

namespace {

struct Ringing : BaseNotification {};
// Derives from Ringing to show that the bus goes by the exact class: a listener for Ringing does
// not hear it.
struct LoudRinging : Ringing {};
struct Listener : INotificationListener {};

}  // namespace

TEST_F(ManagersTest, TheBusCallsInItsOwnOrder) {
    Start("First");
    Step();
    NotificationManager& bus = *Engine::FindComponent<NotificationManager>();
    std::string order;
    std::vector<Listener> listeners(7);
    for (int index = 0; index < 5; ++index) {
        bus.Listen<Ringing>(&listeners[static_cast<std::size_t>(index)],
                            [&order, index](const Ringing&) { order += static_cast<char>('A' + index); });
    }
    // Adds a listener with a priority of its own, while the five above are added without one.
    const auto add = [&](std::size_t index, char name, int priority) {
        using Trigger = NotificationTriggerAction<Ringing>;
        bus.Listen<Ringing>(
            &listeners[index],
            std::make_shared<Trigger>([&order, name](const Ringing&) { order += name; }, priority));
    };
    add(5, '+', 1);
    add(6, '-', -1);
    bus.Trigger(Ringing());
    // The higher priority comes first, and a listener without one ranks between 1 and -1. Among
    // equals the latest is called first, so A to E are heard as EDCBA.
    EXPECT_EQ(order, "+CEDBA-");
    bus.Trigger(LoudRinging());  // of another class
    EXPECT_EQ(order.size(), 7u);
    // A listener may have one action per notification class, so a second one for Ringing is
    // refused.
    EXPECT_THROW(bus.Listen<Ringing>(&listeners[0], [](const Ringing&) {}), Engine::ArgumentError);
    EXPECT_THROW(bus.StopListener(nullptr), Engine::ArgumentError);
}

TEST_F(ManagersTest, ListenersMayComeAndGoDuringADispatch) {
    Start("First");
    Step();
    NotificationManager& bus = *Engine::FindComponent<NotificationManager>();
    Listener first, second, late;
    Heard heard;
    // Registered before the other one on purpose: the latest is called first, so "first" gets its
    // turn early enough to stop this one.
    bus.Listen<Ringing>(&second, [&](const Ringing&) { heard.push_back("second"); });
    bus.Listen<Ringing>(&first, [&](const Ringing&) {
        heard.push_back("first");
        // Removes the very action that is running, then one that is still due in this dispatch,
        // and adds a new one. The removed one must not be called any more, and the new one has to
        // wait for the next trigger.
        bus.StopListener(&first);
        bus.StopListener(&second);
        bus.Listen<Ringing>(&late, [&](const Ringing&) { heard.push_back("late"); });
    });
    bus.Trigger(Ringing());
    EXPECT_EQ(heard, (Heard{"first"}));
    bus.Trigger(Ringing());
    EXPECT_EQ(heard, (Heard{"first", "late"}));
    EXPECT_FALSE(bus.IsListening<Ringing>(&first));
}

TEST_F(ManagersTest, NothingReachesADestroyedListener) {
    Start("First");
    Step();
    NotificationManager& bus = *Engine::FindComponent<NotificationManager>();
    Crane& crane = Engine::CreateObject("Loose crane").Add<Crane>();
    int rung = 0;
    bus.Listen<Ringing>(&crane, [&rung](const Ringing&) { ++rung; });
    bus.Trigger(Ringing());
    // Nobody calls StopListener here; the destruction alone has to end the listening, or the
    // second trigger would call on behalf of a dead crane.
    Engine::DestroyNow(&crane);
    bus.Trigger(Ringing());
    EXPECT_EQ(rung, 1);
}

// ---- Per-frame registrations

namespace {

// Its update is whatever function the test stores in it. The function must be set before the first
// update, since calling an empty std::function throws.
class Worker : public EngineBehaviour {
public:
    std::function<UpdateState()> work;
    UpdateState OnUpdate() override { return work(); }

private:
    FIELDS(EngineBehaviour)
};

}  // namespace

TEST_F(ManagersTest, OneStepDisturbsNoOther) {
    FrameworkGame::WriteScene("Empty");
    FrameworkGame::Start("Empty", [](Engine::Classes& classes) { classes.Add<Worker>("Test.Worker"); });
    Step();
    // Creates a worker on an object of its own and registers it at once, so the order of the calls
    // below is the order of registration. The function refers to the worker that holds it, so the
    // two go together.
    const auto make = [](const std::string& name, std::function<UpdateState(Worker&)> work) -> Worker& {
        Worker& worker = Engine::CreateObject(name).Add<Worker>();
        worker.work = [&worker, work] { return work(worker); };
        worker.RegisterForUpdate(UpdateType::Update);
        return worker;
    };
    int steady = 0, again = 0, late = 0;
    make("throws", [](Worker&) -> UpdateState { throw Engine::InvalidOperation("Thrown on purpose"); });
    Worker& leaves = make("leaves", [](Worker& self) {
        self.UnregisterForUpdate(UpdateType::Update);
        return UpdateState::Finished;
    });
    // Filled in further down, because the worker that dismisses has to be registered before the
    // one it dismisses.
    Worker* dismissed = nullptr;
    make("replaces", [&](Worker&) {
        // Takes away a worker that is still due in this frame and adds another. The first must not
        // be called any more, the newcomer not before the next frame. Finished then ends this
        // worker's own registration; a second run would unregister the dismissed one again, which
        // throws.
        dismissed->UnregisterForUpdate(UpdateType::Update);
        make("newcomer", [&](Worker&) {
            ++late;
            return UpdateState::Finished;
        });
        EXPECT_EQ(late, 0);
        return UpdateState::Finished;
    });
    dismissed = &make("dismissed", [](Worker&) -> UpdateState {
        ADD_FAILURE() << "called after it was dismissed";
        return UpdateState::Finished;
    });
    // Leaves and registers again within its own update. The Finished it returns belongs to the old
    // registration and must not end the new one, so it runs in all three steps.
    Worker& returns = make("returns", [&](Worker& self) {
        ++again;
        self.UnregisterForUpdate(UpdateType::Update);
        self.RegisterForUpdate(UpdateType::Update);
        return UpdateState::Finished;
    });
    make("steady", [&](Worker&) {
        ++steady;
        return UpdateState::Updating;
    });
    // One worker can be registered once for an update type.
    EXPECT_THROW(returns.RegisterForUpdate(UpdateType::Update), Engine::ArgumentError);
    testing::internal::CaptureStderr();
    Step();
    const std::string said = testing::internal::GetCapturedStderr();
    // The message names the object that failed. The exception must not cost the others their
    // frame, as the count of "steady" shows.
    EXPECT_NE(said.find("throws: Thrown on purpose"), std::string::npos) << said;
    EXPECT_EQ(late, 0);
    Step(2);
    EXPECT_EQ(late, 1);
    EXPECT_EQ(steady, 3);
    EXPECT_EQ(again, 3);
    EXPECT_FALSE(leaves.IsRegisteredForUpdate(UpdateType::Update));
    EXPECT_TRUE(returns.IsRegisteredForUpdate(UpdateType::Update));
    EXPECT_THROW(leaves.UnregisterForUpdate(UpdateType::Update), Engine::KeyNotFound);
}

TEST_F(ManagersTest, ACancelledStepMayDoAnything) {
    FrameworkGame::WriteScene("Empty");
    FrameworkGame::Start("Empty", [](Engine::Classes& classes) { classes.Add<Worker>("Test.Worker"); });
    Step();
    // Defers an action that must never run and attaches the act to its cancellation, so the act
    // interferes while the worker is losing its steps.
    const auto cancelled = [](Worker& worker, std::function<void()> act) {
        worker.GetAsynchronousExecutors()
            .DeferExecution([] { ADD_FAILURE() << "called after it was cancelled"; }, UpdateType::Update)
            ->callbacks.onCancel.Add([act](BaseExecutor&) { act(); });
    };
    const std::map<std::string, std::function<void(Worker&, AsyncExecutorCollection&)>> acts{
        {"throws", [](Worker&, auto&) { throw Engine::InvalidOperation("The rope is stuck, on purpose"); }},
        {"destroys", [](Worker& worker, auto&) { Engine::DestroyNow(&worker); }},
        {"resets", [](Worker& worker, auto&) { worker.Reset(); }},
        {"registers anew", [](Worker& worker, auto&) { worker.RegisterForUpdate(UpdateType::Update); }},
        {"starts anew",
         [](Worker&, auto& steps) { steps.DeferExecution([] { Tell("anew"); }, UpdateType::Update); }},
    };
    for (const auto& [name, act] : acts) {
        // Each act is tried with both ways of losing the steps, by reset and by destruction.
        for (const bool destroy : {false, true}) {
            SCOPED_TRACE(name + (destroy ? ", when destroyed" : ", when reset"));
            Worker& worker = Engine::CreateObject(name).Add<Worker>();
            worker.work = [] {
                Tell("anew");
                return UpdateState::Finished;
            };
            AsyncExecutorCollection& steps = worker.GetAsynchronousExecutors();
            worker.RegisterForUpdate(UpdateType::Update);
            cancelled(worker, [&, act = act] { act(worker, steps); });
            // Stands behind the interfering act and must be told exactly once, whatever that act
            // has done to the worker.
            cancelled(worker, [] { Tell("let go"); });
            if (destroy)
                Engine::DestroyNow(&worker);
            else
                worker.Reset();
            EXPECT_EQ(Told(), Heard{"let go"});
            Step(2);
            // Two names end with "anew", those of the acts that give the worker new work. After a
            // reset that work survives and runs once in two steps; on a destroyed worker nothing
            // may run.
            EXPECT_EQ(Told(), !destroy && name.ends_with("anew") ? Heard{"anew"} : Heard{});
        }
    }
}

TEST_F(ManagersTest, ADeferredActionRunsOnceBeforeItsEndIsTold) {
    FrameworkGame::WriteScene("Empty");
    FrameworkGame::Start("Empty", [](Engine::Classes& classes) { classes.Add<Worker>("Test.Worker"); });
    Step();
    const auto fail = [](Worker&) { throw Engine::InvalidOperation("The rope is stuck, on purpose"); };
    const auto leave = [](Worker& worker) { Engine::DestroyNow(&worker.GetSceneObject()); };
    const auto rest = [](Worker&) {};
    using Act = std::function<void(Worker&)>;
    // Pairs an action with what its end callback does and the single end expected. In the last row
    // the action destroys its own worker, so the end is a cancellation instead of "done". In the
    // first the end callback throws, which must not bring a second end.
    const struct {
        Act action, atEnd;
        const char* end;
    } cases[] = {
        {rest, fail, "done"}, {rest, leave, "done"}, {fail, leave, "failed"}, {leave, rest, "cancelled"}};
    for (const auto& [action, atEnd, end] : cases) {
        Worker& worker = Engine::CreateObject("Worker").Add<Worker>();
        const auto lift = [&worker, &action = action] {
            Tell("lifts");
            action(worker);
        };
        // The callbacks can be added after the call because the action waits for a step.
        BaseExecutor::Callbacks& callbacks =
            worker.GetAsynchronousExecutors().DeferExecution(lift, UpdateType::Update)->callbacks;
        const auto tell = [&worker, &atEnd = atEnd](const char* how) {
            Tell(how);
            atEnd(worker);
        };
        callbacks.onComplete.Add([tell](BaseExecutor&) { tell("done"); });
        callbacks.onException.Add([tell](BaseExecutor&, const std::exception_ptr&) { tell("failed"); });
        callbacks.onCancel.Add([tell](BaseExecutor&) { tell("cancelled"); });
        // Takes more steps than needed, so a second run or a second end would show up.
        Step(3);
        EXPECT_EQ(Told(), (Heard{"lifts", end}));
    }
}

TEST_F(ManagersTest, ARoutineEndsWithTheObjectThatStartedIt) {
    Start("First");
    Step();
    Told();
    struct Work {
        // The number of frames picks the outcome: 0 ends without waiting, 1 throws after one
        // frame, and larger numbers finish after that many frames.
        static Engine::Routine Lift(std::string what, int frames) {
            Tell(what + " begins");
            for (int frame = 0; frame < frames; ++frame)
                co_await Engine::NextFrame();
            if (frames == 1)
                throw Engine::InvalidOperation("The rope broke");
            Tell(what + " is up");
        }
        // Cancels itself through its owner before its first wait, so the text behind the wait must
        // never be told.
        static Engine::Routine Reset(Crane& owner) {
            owner.Reset();
            co_await Engine::NextFrame();
            Tell("goes on");
        }
    };
    Crane& crane = *Engine::FindComponent<Crane>();
    const auto start = [&](const std::string& what, int frames) {
        // The callbacks have to be in place before the start: a routine runs up to its first wait
        // inside StartExecutor, and "feather" is complete before that call returns.
        const auto executor = CoroutineExecutor::Create(Work::Lift(what, frames));
        executor->callbacks.onComplete.Add([what](BaseExecutor&) { Tell(what + " complete"); });
        executor->callbacks.onException.Add(
            [what](BaseExecutor&, const std::exception_ptr&) { Tell(what + " fails"); });
        executor->callbacks.onCancel.Add([what](BaseExecutor&) { Tell(what + " cancelled"); });
        crane.GetAsynchronousExecutors().StartExecutor(executor);
        return executor;
    };
    const auto feather = start("feather", 0);
    EXPECT_EQ(Told(), (Heard{"feather begins", "feather is up", "feather complete"}));
    // What has already ended cannot be cancelled.
    EXPECT_THROW(feather->Cancel(), Engine::InvalidOperation);

    // If the first step cancels its owner's executors, the routine does not continue.
    crane.GetAsynchronousExecutors().StartExecutor(CoroutineExecutor::Create(Work::Reset(crane)));
    Step(2);
    EXPECT_TRUE(Told().empty());

    // After three steps the engine has failed after one frame and the car has finished after two,
    // while the house, with nine, is still waiting.
    start("car", 2), start("engine", 1), start("house", 9);
    Step(3);
    EXPECT_EQ(Told(), (Heard{"car begins", "engine begins", "house begins", "engine fails", "car is up",
                             "car complete"}));
    auto& execution = *Engine::FindComponent<EngineAsyncExecution>();
    // The peak of three is car, engine and house side by side. The total of five adds the feather
    // and the routine that reset its owner.
    EXPECT_EQ(execution.MaxConcurrentCoroutines(), 3);
    EXPECT_EQ(execution.TotalSpawnedCoroutines(), 5);
    EXPECT_THROW(execution.StartRoutine(Work::Lift("nothing", 0)), Engine::NotSupported);
    // The house is the one routine left, so it alone is cancelled, and nine more steps must not
    // wake it.
    Engine::DestroyNow(&crane);
    EXPECT_EQ(Told(), (Heard{"house cancelled"}));
    Step(9);
    EXPECT_TRUE(Told().empty());
}

TEST_F(ManagersTest, ARoutineCanBeSteppedByHand) {
    Start("First");
    Step();
    Told();
    struct Work {
        static Engine::Routine Hook(std::string what) {
            Tell(what + " hangs");
            co_await Engine::Seconds(2.0f);
            Tell(what + " holds");
        }
        // Takes its own wrapper in order to dispose of it from within. The hooks it awaits are
        // routines too, and their waits come out through the same Update.
        static Engine::Routine Lift(CoroutineWrapper* self) {
            co_await Hook("car");
            co_await Engine::NextFrame();
            co_await Hook("engine");
            self->Dispose();
            co_await Engine::EndOfFrame();
            Tell("goes on");
        }
        static Engine::Routine Break() {
            // The co_return below is never reached but makes this a coroutine. Without it the
            // exception would leave the call itself instead of the first Update.
            throw Engine::InvalidOperation("The rope broke");
            co_return;
        }
    };
    // Passes the address of an object still under construction. The routine uses it only after
    // several waits, when the wrapper is complete.
    CoroutineWrapper lift(Work::Lift(&lift));
    EXPECT_TRUE(lift.isUpdating());
    EXPECT_EQ(lift.Update()->seconds, 2.0f);
    EXPECT_EQ(Told(), Heard{"car hangs"});
    Step(5);  // nobody else goes on with it
    // Update goes on at once, though the two seconds have not passed; keeping to the wait is up to
    // the caller. An empty result stands here for the wait for the next frame, so it does not mean
    // the end; isFinished tells that.
    EXPECT_EQ(lift.Update(), std::nullopt);
    EXPECT_EQ(Told(), Heard{"car holds"});
    EXPECT_TRUE(lift.Update());
    EXPECT_EQ(lift.Update(), std::nullopt) << "it has disposed itself";
    EXPECT_TRUE(lift.isFinished());
    EXPECT_EQ(lift.Update(), std::nullopt);
    EXPECT_EQ(Told(), (Heard{"engine hangs", "engine holds"}));

    CoroutineWrapper broken(Work::Break());
    EXPECT_THROW(broken.Update(), Engine::InvalidOperation);
    EXPECT_TRUE(broken.isFinished());
}

// ---- The end of the game

namespace {

// Uses all its features in its last hook.
class Watchman : public EngineBehaviour, public INotificationListener {
protected:
    void Destroyed() override {
        GetAsynchronousExecutors().DeferExecution([] {}, UpdateType::Update);
        RegisterForUpdate(UpdateType::LateUpdate);
        UnregisterForUpdate(UpdateType::Update);
        HierarchyHelper::CreateGameObject("Lantern");
        // The bus may be missing in this last hook, as one of the two scenes has no initialiser,
        // so it is used only if found.
        if (auto* bus = Engine::FindComponent<NotificationManager>()) {
            bus->Listen<Ringing>(this, [](const Ringing&) {});
            bus->Trigger(Ringing());
        }
        DebugLogging::Log<Watchman>("Good night");
        Tell("watchman gone");
        EngineBehaviour::Destroyed();
    }

private:
    FIELDS(EngineBehaviour)
};

}  // namespace

TEST_F(ManagersTest, TheEndOfTheGameStandsLastWords) {
    // One scene holds the watchman alone, the other adds the managers, so his last hook runs
    // without them and beside them.
    FrameworkGame::WriteScene("Alone", R"({"name": "Gate", "components": ["Watchman"]})");
    WriteScene("Start", R"({"name": "Gate", "components": ["Watchman", "FirstInitialiser"]})");
    for (const char* scene : {"Alone", "Start"}) {
        FrameworkGame::Start(scene, [](Engine::Classes& classes) {
            RegisterTestClasses(classes);
            classes.Add<Watchman>("Test.Watchman");
        });
        Step(2);
        Told();
        DebugLogging::Log<Watchman>("Good evening");
        testing::internal::CaptureStderr();
        // Ending the game runs the last hook inside the capture, so any complaint on the error
        // stream fails the test.
        game.reset();
        EXPECT_EQ(testing::internal::GetCapturedStderr(), "");
    }
}
