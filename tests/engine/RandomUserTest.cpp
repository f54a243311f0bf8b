/*
 * Lets actors do random things to a crowd of objects and scenes from inside their own hooks, to
 * show that hooks still come in a valid order and nothing is left in memory. The test and the
 * hooks both call Cast::Act, which picks an object and one of many operations. That may set off
 * further hooks and so further acts, up to a fixed depth. All of them share the one Cast that the
 * running game keeps, and a fixed seed decides what they draw.
 */
#include "engine/base/Error.h"
#include "engine/running/Routine.h"
#include "engine/scenes/Scenes.h"
#include "tests/engine/SteppedGame.h"

#include <random>
#include <vector>

using namespace Engine;

namespace {

// Compared with the length of the list, where a copied tree counts as one entry however many
// children it has.
constexpr std::size_t MostObjects = 200;
constexpr int DeepestActs = 4;  // hooks can call other hooks

// Shared by all actors.
struct Cast {
    std::minstd_rand chance;
    std::vector<Ref<SceneObject>> objects;
    std::vector<std::shared_ptr<Scene>> scenes;
    int depth = 0;
    // Shared, so that the test can hold on to the counter and read it after the game has quit.
    std::shared_ptr<int> living = std::make_shared<int>(0);  // number of actors in memory
    int made = 0;

    // Gives 0 to count - 1, so count has to be at least 1.
    int Draw(int count) { return static_cast<int>(chance() % static_cast<unsigned>(count)); }
    // Drops references to destroyed objects first, so the result exists at this moment. Null means
    // that nobody is left.
    SceneObject* Anybody() {
        std::erase(objects, nullptr);
        return objects.empty() ? nullptr : objects[chance() % objects.size()].Get();
    }
    void Act();

private:
    void ActOnce();
    void Make(SceneObject* parent);
};

// Does random things to the others in each of its hooks, and checks that hooks are called at the right time.
class Actor : public Component {
public:
    // Counted in the constructor and destructor rather than in hooks, so that actors whose object
    // never became active are included.
    Actor() { ++*m_cast.living, ++m_cast.made; }
    ~Actor() override { --*m_cast.living; }

    void Called() { Act(!m_hasEnded, "called"); }

protected:
    // The exchange sets the flag before the random act begins and returns its old value. A second
    // call of the hook, even one from within that act, is therefore reported.
    void Created() override { Act(!std::exchange(m_isCreated, true), "created"); }
    void TurnedOn() override { Act(m_isCreated && !m_hasEnded && !std::exchange(m_isOn, true), "on"); }
    void FirstFrame() override { Act(m_isOn && !std::exchange(m_hasBegun, true), "first frame"); }
    void PhysicsStep() override { Act(Runs(), "physics"); }
    // The last condition catches a second frame hook in the same frame.
    void Frame() override { Act(Runs() && m_lastFrame != Now(), "frame"), m_lastFrame = Now(); }
    void LateFrame() override { Act(Runs(), "late frame"); }
    void TurnedOff() override { Act(std::exchange(m_isOn, false), "off"); }
    // An actor has to be created and off by now, so a missing or late "off" shows up here.
    void Destroyed() override {
        Act(m_isCreated && !m_isOn && !std::exchange(m_hasEnded, true), "destroyed");
    }

private:
    FIELDS(Component)
    CALLS(Called)

    bool Runs() const { return m_isOn && m_hasBegun && GetSceneObject().IsActiveInTree(); }
    static std::uint32_t Now() { return Current().GetClock().FrameNumber(); }
    // The check comes before the act, which may change this actor's state. About one hook in six
    // acts.
    void Act(bool isRight, const char* hook) {
        EXPECT_TRUE(isRight) << hook << " of " << InstanceId() << " in frame " << Now();
        if (m_cast.Draw(6) == 0)
            m_cast.Act();
    }

    Cast& m_cast = Current().Keep<Cast>();
    bool m_isCreated = false, m_isOn = false, m_hasBegun = false, m_hasEnded = false;
    std::uint32_t m_lastFrame = 0;
};

Routine Wander(Ref<Actor> actor) {
    for (int step = 0; step < 5; ++step) {
        Current().Keep<Cast>().Act();
        // Even steps wait 0.03 seconds, longer than one frame of 0.02, and odd ones until the end
        // of the frame. Whenever the routine goes on, its owner must still exist, since a routine
        // has to stop with it.
        co_await (step % 2 ? EndOfFrame() : Seconds(0.03f));
        EXPECT_TRUE(actor) << "a routine has outlived its owner";
    }
}

// At the greatest depth nothing happens, which ends chains of hooks that act on each other. Only
// InvalidOperation is swallowed, so any other exception still fails the test.
void Cast::Act() {
    if (depth == DeepestActs)
        return;
    ++depth;
    try {
        ActOnce();
    } catch (const InvalidOperation&) {  // the requested operation is not possible, which is fine
    }
    --depth;
}

void Cast::Make(SceneObject* parent) {
    if (objects.size() >= MostObjects)
        return;
    SceneObject& object = CreateObject("Actor", parent);
    // Listed before the actors are added, because their first hooks may run during Add and can
    // already pick this object.
    objects.emplace_back(object);
    if (Draw(3) == 0)
        object.SetActive(false);
    object.Add<Actor>();
    object.Add<Actor>();
}

void Cast::ActOnce() {
    SceneObject* object = Anybody();
    if (!object)
        return Make(nullptr);
    // Null when the object has lost its actors, for instance through case 5, so the cases below
    // that need one test for it.
    Actor* actor = object->Get<Actor>();
    Scenes& all = Current().GetScenes();
    // Cases that share a branch make it likelier: making objects has 3 chances in 17, switching
    // one on or off has 2.
    switch (Draw(17)) {
        case 0:
        case 1:
        case 2:
            return Make(Draw(2) ? object : nullptr);
        case 3:
            return Destroy(object);
        case 4:
            return DestroyNow(object);
        case 5:
            return actor ? Draw(2) ? Destroy(actor) : DestroyNow(actor) : void();
        case 6:
        case 7:
            return object->SetActive(!object->IsActive());
        case 8:
            object->SetActive(false);
            return object->SetActive(true);
        case 9:
            return actor ? actor->Turn(!actor->IsTurnedOn()) : void();
        case 10:
            // The drawn parent may be the object itself or something below it. The second draw
            // decides whether it keeps its place in the world.
            return object->SetParent(Draw(2) ? Anybody() : nullptr, Draw(2));
        case 11:
            return actor ? actor->CallLater("Called", static_cast<float>(Draw(3)) * 0.03f) : void();
        case 12:
            return actor ? actor->DropCalls("Called") : void();
        case 13:
            return actor && object->IsActiveInTree() ? void(actor->StartRoutine(Wander(actor))) : void();
        case 14:
            return objects.size() < MostObjects ? void(objects.emplace_back(Copy(*object))) : void();
        case 15:
            scenes.push_back(all.New("Scene"));
            all.SetActive(scenes.back());
            // Moves just objects without a parent. The scene is drawn from the whole list and may
            // be the one that was made a moment ago.
            return object->Parent() ? void() : all.Move(*object, *scenes[chance() % scenes.size()]);
        case 16:
            // At least three listed scenes remain after an unload.
            if (scenes.size() > 3) {
                // Held in a copy of its own, since erasing it from the list removes the entry it
                // was drawn from.
                const std::shared_ptr<Scene> leaving = scenes[chance() % scenes.size()];
                std::erase(scenes, leaving);
                all.Unload(leaving);
            }
    }
}

}  // namespace

// No game does all of this, but every single step is something that a game may do.
TEST(RandomUser, TheObjectsStandWhateverTheirHooksDo) {
    for (unsigned seed = 1; seed <= 8; ++seed) {
        SCOPED_TRACE(seed);
        Harness::BareEngine game([](Classes& classes) { classes.Add<Actor>(); });
        Cast& cast = game->Keep<Cast>();
        // The same seed draws the same numbers, and the trace names the seed of a failing run.
        cast.chance.seed(seed);
        for (int frame = 0; frame < 1500 && !testing::Test::HasFailure(); ++frame) {
            cast.Act();
            game.Step(0.02);
        }
        // Guards against a run that passes because hardly anything happened in it.
        EXPECT_GT(cast.made, 1000);
        cast.depth = DeepestActs;  // stops all further actions
        const std::shared_ptr<int> living = cast.living;
        game->Quit();
        // Each constructor call has met its destructor, also for actors that never became active.
        EXPECT_EQ(*living, 0);
    }
}
