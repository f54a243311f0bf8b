/*
 * Checks the order in which the engine calls component hooks, delayed calls and routines within a
 * frame, and what happens when a hook destroys, creates, switches or throws in the middle of it. A
 * Witness writes each hook it receives into a list shared through the fixture and then runs
 * whatever code the test has stored for that hook. Tests build witnesses with Make, advance the
 * game with Step and compare the whole list, so an extra call fails a test just as a lost one
 * does.
 */
#include "engine/base/Event.h"
#include "engine/running/Routine.h"
#include "engine/scenes/Scenes.h"
#include "tests/engine/SteppedGame.h"

#include <algorithm>
#include <map>
#include <string>
#include <vector>

using namespace Engine;

namespace {

using Heard = std::vector<std::string>;

// Records each hook, and runs the test's code for it.
class Witness : public Component {
public:
    // Not owned. Null keeps the witness silent, but its code in the map below still runs.
    Heard* heard = nullptr;
    std::string name;
    // Keyed by the bare hook name, such as "frame", even when the witness has a name that is put
    // in front in the list.
    std::map<std::string, std::function<void()>> then;

    void Called() { Note("called"); }

protected:
    void Created() override { Note("created"); }
    void TurnedOn() override { Note("on"); }
    void FirstFrame() override { Note("first"); }
    void PhysicsStep() override { Note("physics"); }
    void Frame() override { Note("frame"); }
    void LateFrame() override { Note("late"); }
    void TurnedOff() override { Note("off"); }
    void Destroyed() override { Note("destroyed"); }
    void Paused(bool paused) override { Note(paused ? "paused" : "resumed"); }
    void Quitting() override { Note("quitting"); }

private:
    FIELDS(Component)
    CALLS(Called)

    void Note(const std::string& hook) {
        // The entry is written before the stored code runs, so whatever that code sets off comes
        // later in the list.
        if (heard)
            heard->push_back(name.empty() ? hook : name + " " + hook);
        const auto found = then.find(hook);
        if (found == then.end())
            return;
        const std::function<void()> told = found->second;  // copied, since it may change the map
        told();
    }
};

class FrameTest : public SteppedGame {
protected:
    FrameTest() : SteppedGame([](Classes& classes) { classes.Add<Witness>("Test.Witness"); }) {}
    ~FrameTest() override { game.Quit(); }  // while its components can still record

    Witness& Make(const std::string& name, bool active = true, SceneObject* parent = nullptr) {
        SceneObject& object = CreateObject(name, parent);
        // Switched off before the component is added, so that name and list are in place before
        // the first hook runs. With active false, a test can also store code for "created" in
        // time.
        object.SetActive(false);
        Witness& witness = object.Add<Witness>();
        witness.name = name;
        witness.heard = &heard;
        object.SetActive(active);
        return witness;
    }

    // Forgets what was heard before, so the result covers this step alone. The default 0.02
    // seconds bring one physics step, while 0.0 brings none.
    Heard Step(double seconds = 0.02) {
        heard.clear();
        SteppedGame::Step(seconds);
        return heard;
    }

    // Destroyed before the inherited game is, which is why the destructor has to quit the game
    // first.
    Heard heard;
};

// Runs up to its first wait as soon as it is started, goes on in the next frame and ends with that
// same frame.
Routine Steps(Heard& heard) {
    heard.push_back("routine");
    co_await NextFrame();
    heard.push_back("routine");
    co_await EndOfFrame();
    heard.push_back("end of frame");
}

}  // namespace

TEST_F(FrameTest, GoesThroughItsStepsInOrder) {
    Witness& witness = Make("");
    EXPECT_EQ(heard, (Heard{"created", "on"}));
    witness.CallLater("Called", 0.01f);
    // This already writes one "routine", which Step then clears. The one in the expected list
    // comes from after NextFrame.
    witness.StartRoutine(Steps(heard));
    EXPECT_EQ(Step(), (Heard{"first", "physics", "frame", "called", "routine", "late", "end of frame"}));
    EXPECT_EQ(Step(), (Heard{"physics", "frame", "late"}));
}

TEST_F(FrameTest, WhatAHookMakesGetsItsFirstFrameBeforeAnythingElse) {
    Witness& crane = Make("crane");
    Step();
    crane.then["frame"] = [&] {
        // Without this, the hook would make another car in each later frame. Clearing the map that
        // holds the running code is possible because Note calls a copy.
        crane.then.clear();
        Make("car");
    };
    // The car is made during the frame hooks: it gets its first frame at once and joins the late
    // hooks, but has no frame hook of its own in this frame.
    EXPECT_EQ(Step(0.0),
              (Heard{"crane frame", "car created", "car on", "car first", "crane late", "car late"}));
}

TEST_F(FrameTest, WhatAHookDestroysOrSwitchesOffIsNotCalledAnyMore) {
    Witness& first = Make("first");
    Witness& second = Make("second");
    Witness& third = Make("third");
    Step();
    first.then["frame"] = [&] {
        DestroyNow(&second.GetSceneObject());
        third.Turn(false);
    };
    // Both victims stood after "first" in the order, so neither gets a frame or late hook any
    // more. The destroyed one still hears its two last hooks, the other just "off".
    EXPECT_EQ(Step(0.0), (Heard{"first frame", "second off", "second destroyed", "third off", "first late"}));
}

TEST_F(FrameTest, AComponentThatSwitchesItselfInItsFirstHooksRunsOnce) {
    for (const char* hook : {"created", "on", "first"}) {
        SCOPED_TRACE(hook);
        Witness& witness = Make("", false);
        witness.then[hook] = [&] {
            // Cleared first, since turning on again below would otherwise run this code once more
            // from inside itself.
            witness.then.clear();
            witness.Turn(false);
            witness.Turn(true);
            witness.GetSceneObject().SetActive(false);
            witness.GetSceneObject().SetActive(true);
        };
        witness.GetSceneObject().SetActive(true);
        // This step may still contain first hooks. The next one has to show each regular hook
        // exactly once, despite all the switching.
        Step();
        EXPECT_EQ(Step(), (Heard{"physics", "frame", "late"}));
        DestroyNow(&witness.GetSceneObject());
        EXPECT_EQ(Step(), Heard{});
    }
}

TEST_F(FrameTest, WhatLastHooksMoveOrSwitchEndsAllTheSame) {
    for (const char* hook : {"off", "destroyed"}) {
        SCOPED_TRACE(hook);
        Witness& truck = Make("truck");
        Witness& car = Make("car", true, &truck.GetSceneObject());
        const Ref<Witness> held = car;
        truck.then[hook] = [&] {
            // Tries to get the car out of the tree that is being destroyed and to bring both
            // objects back. The expected list is the one of an undisturbed destruction: both "off"
            // before the first "destroyed", parent before child.
            car.GetSceneObject().SetParent(nullptr);
            for (Witness* each : {&truck, &car}) {
                each->GetSceneObject().SetActive(false);
                each->GetSceneObject().SetActive(true);
            }
        };
        heard.clear();
        DestroyNow(&truck.GetSceneObject());
        EXPECT_FALSE(held);
        EXPECT_EQ(heard, (Heard{"truck off", "car off", "truck destroyed", "car destroyed"}));
        EXPECT_EQ(Step(), Heard{});
    }
}

TEST_F(FrameTest, ACallThatIsDroppedInItsFrameIsNotMade) {
    Witness& first = Make("first");
    Witness& second = Make("second");
    Step();
    // Both calls are due in the same frame, and the one of "first" comes first. It withdraws the
    // other when that one is already due but not yet made.
    first.then["called"] = [&] { second.DropCalls("Called"); };
    first.CallLater("Called", 0.0f);
    second.CallLater("Called", 0.0f);
    const Heard calls = Step();
    EXPECT_EQ(std::ranges::count(calls, "first called"), 1);
    EXPECT_EQ(std::ranges::count(calls, "second called"), 0);
}

TEST_F(FrameTest, ObjectsMadeAfterAnUnloadJoinASceneThatStays) {
    const auto yard = game.GetScenes().New("yard"), menu = game.GetScenes().New("menu");
    game.GetScenes().SetActive(menu);
    Witness& last = Make("last");
    Scene* madeIn = nullptr;
    // Runs while the menu, still chosen as the active scene, is being unloaded. The new object has
    // to land in the yard, or it would go down with the menu.
    last.then["destroyed"] = [&] { madeIn = CreateObject("Made by a last hook").GetScene(); };
    game.GetScenes().Unload(menu);
    Step();
    EXPECT_EQ(madeIn, yard.get());
    EXPECT_EQ(CreateObject("Made later").GetScene(), yard.get());
}

TEST_F(FrameTest, RealSecondsPassHoweverSlowTheGameIs) {
    struct Alarm {
        static Routine Ring(Heard& heard) {
            co_await RealSeconds(1.0f);
            heard.push_back("rings");
        }
    };
    Witness& witness = Make("", false);
    // Silences the witness itself, so that the list holds nothing but the alarm, which writes to
    // it directly.
    witness.heard = nullptr;
    witness.GetSceneObject().SetActive(true);
    heard.clear();
    // At a tenth of the speed, the 1.1 real seconds below are 0.11 seconds of game time. A wait in
    // game time would be far from over.
    game.GetClock().SetTimeScale(0.1f);
    witness.StartRoutine(Alarm::Ring(heard));
    Run(0.9);
    EXPECT_EQ(heard, Heard{});
    Run(0.2);
    EXPECT_EQ(heard, Heard{"rings"});
}

TEST_F(FrameTest, AnExceptionStopsOnlyTheHookThatThrewIt) {
    const Heard hooks{"created", "on",     "first",   "physics", "frame",
                      "late",    "paused", "resumed", "off",     "destroyed"};
    Witness& bad = Make("bad", false);
    for (const std::string& hook : hooks) {
        bad.then[hook] = [hook] { throw InvalidOperation("thrown on purpose from " + hook); };
    }
    Make("good");
    // From here on each hook of "bad" throws, and "good" still has to get all of its own.
    bad.GetSceneObject().SetActive(true);
    Step();
    game.Pause(true);
    game.Pause(false);
    // Carried out in the following step, where "off" and "destroyed" throw as well. The step after
    // that shows that "bad" is gone all the same.
    Destroy(&bad.GetSceneObject());
    Step();
    EXPECT_EQ(Step(), (Heard{"good physics", "good frame", "good late"}));
}

TEST_F(FrameTest, AMachineThatSleptIsPausedWithTheClocksOfTheLastFrame) {
    Witness& witness = Make("");
    Step();
    const double before = game.GetClock().UtcSeconds();
    double atPause = 0.0, atResume = 0.0;
    witness.then["paused"] = [&] { atPause = game.GetClock().UtcSeconds(); };
    witness.then["resumed"] = [&] { atResume = game.GetClock().UtcSeconds(); };
    // A gap of an hour counts as a pause. The hook for it still sees the clock of the last frame,
    // the one for resuming sees the clock an hour later, and the frame itself gets a short delta
    // time with no physics to catch up on.
    EXPECT_EQ(Step(3600.0), (Heard{"paused", "resumed", "frame", "late"}));
    EXPECT_EQ(atPause, before);
    EXPECT_EQ(atResume, before + 3600.0);
    EXPECT_LT(game.GetClock().DeltaTime(), 0.1f);
}

TEST_F(FrameTest, ASceneCanBeReadUntilTheFrameAfterItsUnload) {
    Scenes& scenes = game.GetScenes();
    const std::shared_ptr<Scene> yard = scenes.New("yard");
    const std::shared_ptr<Scene> next = scenes.New("next");
    scenes.SetActive(yard);
    const Ref<Witness> crane = Make("crane");
    Step();
    heard.clear();
    const std::shared_ptr<Operation> unload = scenes.Unload(scenes.All()[0]);
    // The unload switches the crane off at once but leaves it in memory. It is destroyed in the
    // next step, when the operation also reports that it is done.
    EXPECT_EQ(heard, (Heard{"crane off"}));
    EXPECT_TRUE(crane);
    scenes.SetActive(next);
    heard.clear();
    game.Step();
    EXPECT_TRUE(unload->IsDone());
    EXPECT_EQ(heard, (Heard{"crane destroyed"}));
    EXPECT_FALSE(crane);
}

TEST_F(FrameTest, AtQuitEverybodyHearsItBeforeAnythingEnds) {
    Witness& yard = Make("yard");
    Witness& kept = Make("kept");
    game.GetScenes().Keep(kept.GetSceneObject());
    // The yard is destroyed after the kept object, so its name has to be readable while this hook
    // runs.
    kept.then["destroyed"] = [&] { EXPECT_EQ(yard.GetSceneObject().Name(), "yard"); };
    Step();
    heard.clear();
    game.Quit();
    EXPECT_EQ(heard, (Heard{"kept quitting", "yard quitting", "kept off", "yard off", "kept destroyed",
                            "yard destroyed"}));
}

TEST_F(FrameTest, AnEventCallsWhoeverWasThereWhenItWasRaised) {
    Event<int> paid;
    Heard got;
    const auto closure = [&](std::string name) {
        return [&got, name](int sum) { got.push_back(name + std::to_string(sum)); };
    };
    // Declared ahead of the first handler, which captures it by reference, and filled in
    // afterwards.
    Subscription second;
    paid.Add([&](int sum) {
        got.push_back("first" + std::to_string(sum));
        paid.Remove(second);
        paid.Add(closure("new"));
    });
    second = paid.Add(closure("second"));
    Witness& listener = Make("listener");
    paid.Add(listener, closure("listener"));
    paid(1);
    // "second" is removed and "new" is added during this very call. The one is still called and
    // the other not yet.
    EXPECT_EQ(got, (Heard{"first1", "second1", "listener1"}));
    DestroyNow(&listener.GetSceneObject());
    got.clear();
    paid(2);
    // "listener" was never removed by hand: its subscription ended with its component. "new" comes
    // once, from the handler added in the first call, as the one added in this call has to wait
    // again.
    EXPECT_EQ(got, (Heard{"first2", "new2"}));
}
