/*
 * Checks how long objects, components, assets and routines live, and what references to them show
 * before and after their end. Recorders write their hooks and taps into one list, to which the
 * routines here add as well, so the tests can compare the order of both. Destroy takes effect
 * during a later step, which is why many tests call it, look at the state, step the game and look
 * again.
 */
#include "engine/base/Error.h"
#include "engine/objects/AuthoredEvent.h"
#include "engine/running/Routine.h"
#include "tests/engine/SteppedGame.h"

#include <algorithm>
#include <string>
#include <vector>

using namespace Engine;

namespace {

// Outlives the single test, so the fixture's constructor has to clear it.
std::vector<std::string> heard;

class Recorder : public Component {
public:
    std::string name = "?";
    Ref<Recorder> other;
    AuthoredEvent tapped;
    // Left out of FIELDS below, so a copy does not take it over: the original's 7 becomes 0.
    int notNamed = 0;

    void Tap() { heard.push_back(name + " tapped"); }
    void SetName(std::string to) { name = std::move(to); }

protected:
    void Created() override { heard.push_back(name + " created"); }
    void TurnedOn() override { heard.push_back(name + " on"); }
    void FirstFrame() override { heard.push_back(name + " first"); }
    void Frame() override { heard.push_back(name + " frame"); }
    void LateFrame() override { heard.push_back(name + " late"); }
    void TurnedOff() override { heard.push_back(name + " off"); }
    void Destroyed() override { heard.push_back(name + " destroyed"); }

private:
    FIELDS(Component, name, other, tapped)
    CALLS(Tap, SetName)
};

// Destroys the object that it belongs to.
class Sweeper : public Component {
protected:
    // Puts a new child with a recorder under an object that is already being destroyed. That child
    // has to go too.
    void TurnedOff() override { CreateObject("Dust", &GetSceneObject()).Add<Recorder>().name = "Dust"; }
    // Asks for the end of things that are already ending, the sweeper itself included. None of
    // them may be destroyed twice because of it.
    void Destroyed() override {
        for (SceneObject* child : GetSceneObject().Children())
            Destroy(child);
        Destroy(this);
    }

private:
    FIELDS(Component)
};

class Row : public AssetObject {
public:
    double cost = 0.0;
    Ref<Row> next;
    static void marks(Marks& on) { on("cost").Column("Cost"); }
    // Counts the rows in memory. A Ref turns false as soon as its row is destroyed, while the row
    // itself can stay readable for longer, so tests need both. It is static and has to be back at
    // 0 when a test ends.
    static inline int alive = 0;
    Row() { ++alive; }
    ~Row() override { --alive; }

private:
    FIELDS(AssetObject, cost, next)
};

class ObjectsTest : public SteppedGame {
protected:
    ObjectsTest()
        : SteppedGame([](Classes& classes) {
              classes.Add<Recorder>("Test.Recorder");
              classes.Add<Row>("Test.Row");
              classes.Add<Sweeper>("Test.Sweeper");
          }) {
        heard.clear();
    }

    // Leaves the object switched off, so nothing is heard until the test switches it on.
    Recorder& Make(const std::string& name, SceneObject* parent = nullptr) {
        SceneObject& object = CreateObject(name, parent);
        object.SetActive(false);
        Recorder& recorder = object.Add<Recorder>();
        recorder.name = name;
        return recorder;
    }
};

using Heard = std::vector<std::string>;

}  // namespace

TEST_F(ObjectsTest, HooksComeInOrder) {
    Recorder& crane = Make("crane");
    Recorder& hook = Make("hook", &crane.GetSceneObject());
    // Switched on itself, but its parent is not, so no hook runs yet.
    hook.GetSceneObject().SetActive(true);
    EXPECT_EQ(heard, Heard{});
    crane.GetSceneObject().SetActive(true);
    // The whole tree is created before any of it is turned on, and parents come before children in
    // both rounds.
    EXPECT_EQ(heard, (Heard{"crane created", "hook created", "crane on", "hook on"}));

    heard.clear();
    game.Step();
    EXPECT_EQ(heard,
              (Heard{"crane first", "hook first", "crane frame", "hook frame", "crane late", "hook late"}));

    heard.clear();
    // Turns off the component and not its object, so the hook below it in the tree keeps running.
    crane.Turn(false);
    game.Step();
    EXPECT_EQ(heard, (Heard{"crane off", "hook frame", "hook late"}));

    heard.clear();
    const Ref<Recorder> held = hook;
    Destroy(&crane.GetSceneObject());
    EXPECT_TRUE(held);
    game.Step();
    // Destruction comes at the end of the step, after a last full frame. There is no second "crane
    // off", because the crane was turned off above.
    EXPECT_EQ(heard, (Heard{"hook frame", "hook late", "hook off", "crane destroyed", "hook destroyed"}));
    EXPECT_FALSE(held);
    // A reference to something destroyed equals null, and using it throws instead of reaching
    // freed memory.
    EXPECT_EQ(held, nullptr);
    EXPECT_THROW(held->Tap(), InvalidOperation);
}

TEST_F(ObjectsTest, ALastHookMayDestroyWhatGoesWithIt) {
    SceneObject& object = CreateObject("Shed");
    object.Add<Sweeper>();
    Make("Broom", &object).GetSceneObject().SetActive(true);
    Destroy(&object);
    game.Step();
    game.Step();
    EXPECT_EQ(std::count(heard.begin(), heard.end(), "Broom destroyed"), 1);
    EXPECT_EQ(std::count(heard.begin(), heard.end(), "Dust destroyed"), 1);  // created by a last hook
}

TEST_F(ObjectsTest, ACopyPointsIntoItself) {
    Recorder& crane = Make("crane");
    Recorder& hook = Make("hook", &crane.GetSceneObject());
    Recorder& car = Make("car");
    crane.other = hook;
    hook.other = car;
    hook.notNamed = 7;
    // The whole tree is copied. The crane's reference led to the hook inside it and now leads to
    // the copied hook, while the hook's reference led to the car outside and still leads to the
    // same car.
    Recorder& copy = Copy(crane);
    ASSERT_TRUE(copy.other);
    EXPECT_NE(copy.other, crane.other);
    EXPECT_EQ(copy.other->name, "hook");
    EXPECT_EQ(copy.other->other, &car);
    EXPECT_EQ(copy.other->notNamed, 0);
    EXPECT_EQ(copy.GetSceneObject().Name(), "crane(Clone)");
}

TEST_F(ObjectsTest, AnAssetGoesWithItsLastReference) {
    {
        Ref<Row> row = CreateAsset<Row>();
        row->cost = 5.0;
        const Ref<Row> copy = Copy(*row);
        EXPECT_EQ(copy->cost, 5.0);
        Destroy(row);
        game.Step();
        // The row counts as destroyed now, but it stays in memory, as the count of 2 shows: this
        // row and its copy.
        EXPECT_FALSE(row);
        EXPECT_EQ(row->cost, 5.0);  // still readable through existing references
        EXPECT_EQ(Row::alive, 2);
    }
    // Both references went with the block above, and the rows are freed by the time this step is
    // over.
    game.Step();
    EXPECT_EQ(Row::alive, 0);
}

TEST_F(ObjectsTest, AnAssetMayGoWhileAnotherGameRuns) {
    Ref<Row> ours = CreateAsset<Row>();
    {
        Harness::BareEngine other([](Classes& classes) { classes.Add<Row>("Test.Row"); });
        const Ref<Row> theirs = CreateAsset<Row>();
        // Lets go of a row of the fixture's game while a second engine exists. Stepping that
        // engine must not touch its own row, and the first game still has to free this one later.
        ours = nullptr;
        other.Step();
        EXPECT_TRUE(theirs);
    }
    game.Step();
    EXPECT_EQ(Row::alive, 0);
}

namespace {

// With 0 frames it taps at once, without waiting. With 1 it writes "step 0", waits a frame and
// then taps. The reference is taken by value, so that it lives as long as the routine.
Routine Count(Ref<Recorder> recorder, int frames) {
    for (int frame = 0; frame < frames; ++frame) {
        heard.push_back("step " + std::to_string(frame));
        co_await NextFrame();
    }
    recorder->Tap();
}

// When it is freed, its followers begin.
struct Relay {
    Ref<Recorder> next;
    // Runs while a stopped routine is being freed, and starts eight new ones from in there.
    ~Relay() {
        for (int follower = 0; follower < 8; ++follower)
            next->StartRoutine(Count(next, 0));
    }
};

// The relay lives in the routine's own frame, so stopping the routine during its wait destroys the
// relay. The last line is reached only if the routine was not stopped.
Routine Hold(Ref<Recorder> next) {
    const Relay relay{next};
    co_await EndOfFrame();
    heard.push_back("held too long");
}

Routine CountTwice(Ref<Recorder> recorder) {
    co_await Count(recorder, 1);
    co_await Count(recorder, 1);
    throw InvalidOperation("Logged, and no more");
}

}  // namespace

TEST_F(ObjectsTest, ANewParentLeavesAnObjectWhereAndAsLargeAsItIs) {
    SceneObject& truck = CreateObject("Truck");
    truck.GetTransform().SetLocalScale(Vector3{2.0f, 4.0f, 0.5f});
    SceneObject& car = CreateObject("Car");
    car.GetTransform().SetPosition({3.0f, 1.0f, 0.0f});
    car.GetTransform().SetLocalScale(Vector3{3.0f});
    car.SetParent(&truck);
    EXPECT_EQ(car.GetTransform().Position(), Vector3(3.0f, 1.0f, 0.0f));
    // The world scale stays 3, so the local scale becomes 3/2, 3/4 and 3/0.5, which is 1.5, 0.75
    // and 6.
    EXPECT_EQ(car.GetTransform().WorldScale(), Vector3(3.0f));
    // With false the local values are kept instead, so that same local scale turns into the world
    // scale.
    car.SetParent(nullptr, false);
    EXPECT_EQ(car.GetTransform().WorldScale(), Vector3(1.5f, 0.75f, 6.0f));
}

TEST_F(ObjectsTest, RoutinesStepOnceAFrame) {
    Recorder& crane = Make("crane");
    crane.GetSceneObject().SetActive(true);
    // The component is off but its object is active, and that is enough for the routine to go on.
    crane.Turn(false);
    heard.clear();
    const RoutineHandle running = crane.StartRoutine(CountTwice(crane));
    EXPECT_EQ(heard, (Heard{"step 0"}));
    game.Step();
    // The first count ends and the second begins within one step, with no frame lost between the
    // two.
    EXPECT_EQ(heard, (Heard{"step 0", "crane tapped", "step 0"}));
    game.Step();
    EXPECT_EQ(heard.back(), "crane tapped");
    // The exception at the end of the routine ended it without leaving Step.
    EXPECT_FALSE(running.IsRunning());
}

TEST_F(ObjectsTest, WhatAStoppedRoutineHeldMayStartOthers) {
    Recorder& crane = Make("crane");
    Recorder& car = Make("car");
    for (Recorder* each : {&crane, &car})
        each->GetSceneObject().SetActive(true);
    for (int routine = 0; routine < 4; ++routine)
        crane.StartRoutine(Hold(car));
    // Stops the four waiting routines. Freeing them starts 4 * 8 = 32 others on the car, which all
    // tap before the next step.
    crane.GetSceneObject().SetActive(false);
    EXPECT_EQ(std::ranges::count(heard, "car tapped"), 4 * 8);
    game.Step();
    EXPECT_EQ(std::ranges::count(heard, "held too long"), 0);
}
