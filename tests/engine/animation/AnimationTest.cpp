/*
 * Tests how clips move fields and call methods, and how clip players and animators drive them, in
 * a headless game that a test advances frame by frame. Most tests share a small hierarchy: one
 * object carries the Press component and the player or animator, and a child object is what the
 * clips move. A test builds its clips or states in code, steps the game, then reads the child's
 * transform, the state's name or the calls that Press wrote down. A call is noted with the child's
 * height at that moment, so one list shows the number, the order and the pose.
 */
#include "engine/animation/Animator.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/animation/Curve.h"
#include "tests/engine/SteppedGame.h"

#include <algorithm>
#include <cmath>

using namespace Engine;

namespace {

using Heard = std::vector<std::string>;

// Records the events of its clips, with the position of the press.
class Press : public Component {
public:
    // An entry is a word for the event and the height of the plate in hundredths, so a swap with
    // the plate at 0.9 reads "swap 90".
    Heard heard;
    Ref<Transform> plate;
    // Runs at the end of Note, when the event is already in heard, so it can decide by the number
    // of calls so far. It may destroy this component, so Note must not use a member after it.
    std::function<void()> then;

    void SwapCube() { Note("swap"); }
    void CoinFountain() { Note("coins"); }
    void StartMovingCube() { Note("start"); }
    void FinishMovingCube() { Note("finish"); }

private:
    // Clips name these methods in their calls. A method that is missing from the list would be
    // treated like the misspelt "SwapCubes" below: a warning instead of a call.
    FIELDS(Component, plate)
    CALLS(SwapCube, CoinFountain, StartMovingCube, FinishMovingCube)

    void Note(const std::string& event) {
        // Rounding matters, since a sampled 2.15 may lie slightly below that as a float and would
        // be cut to 214.
        const long height = std::lround(plate->LocalPosition().y * 100.0f);
        heard.push_back(event + " " + std::to_string(height));
        if (then)
            then();
    }
};

class AnimationTest : public SteppedGame {
protected:
    // Press must be registered before the game is built, hence the callback to the base class. The
    // component sits on "Compactor" and the plate is its child, so a track with the path "Press"
    // finds the plate from the object that plays the clip. The plate starts at 3.4, the height
    // that shows up as 340 where no clip has moved it.
    AnimationTest() : SteppedGame([](Classes& classes) { classes.Add<Press>("Test.Press"); }) {
        SceneObject& object = CreateObject("Compactor");
        SceneObject& plate = CreateObject("Press", &object);
        plate.GetTransform().SetLocalPosition({0, 3.4f, 0});
        press = &object.Add<Press>();
        press->plate = plate.GetTransform();
    }

    // Without a length a clip still reaches what lies in it: "Wrong" below is given none and its
    // event at 0.2 is called.
    static Ref<Clip> MakeClip(const std::string& name, std::vector<Clip::Track> tracks, float length = 0.0f,
                              bool loops = false) {
        Ref<Clip> clip = CreateAsset<Clip>();
        clip->SetObjectName(name);
        for (Clip::Track& track : tracks)
            clip->Add(std::move(track));
        clip->SetLength(length);
        clip->SetLoops(loops);
        return clip;
    }
    // The plate rests at 3.4 until 0.4, is down at 0.9 from 1.5 to 1.8 and is back up at 2.4. The
    // calls at 1.6 and 1.7 therefore see 0.9. The one at 2.1 is halfway up, where easing gives one
    // half: 0.9 + 2.5 * 0.5 = 2.15. The one at 3.9 sees 3.4 again.
    static Ref<Clip> Crush() {
        Ref<Clip> clip = MakeClip(
            "Crush", {{"Press", "position.y", {{0.4f, 3.4f}, {1.5f, 0.9f}, {1.8f, 0.9f}, {2.4f, 3.4f}}}},
            4.0f);
        // The last call is added first on purpose of the check: the tests expect the order of the
        // times, not the order of adding.
        clip->Add(Clip::Call{3.9f, "FinishMovingCube"});
        clip->Add(Clip::Call{1.6f, "SwapCube"});
        clip->Add(Clip::Call{1.7f, "CoinFountain"});
        clip->Add(Clip::Call{2.1f, "StartMovingCube"});
        return clip;
    }
    // The trigger leads from Idle to Crush. The way back has no condition and waits for the end of
    // the clip, so one trigger gives one pass of 4 s.
    static Ref<AnimatorStates> CompactorStates() {
        Ref<AnimatorStates> states = CreateAsset<AnimatorStates>();
        states->Add({"Crush", AnimatorStates::Kind::Trigger});
        states->Add({"Speed", AnimatorStates::Kind::Float, 1.0f});
        states->Add(AnimatorStates::Layer{{{"Idle"}, {"Crush", Crush(), 1.0f, "Speed"}},
                                          {{"Idle", "Crush", {"Crush"}}, {"Crush", "Idle", {}, true}}});
        return states;
    }
    // The animator goes on the object of the Press, because both the paths of the tracks and the
    // names of the calls are looked up from there.
    Animator& AddAnimator(const Ref<AnimatorStates>& states) {
        Animator& animator = press->GetSceneObject().Add<Animator>();
        animator.SetStates(states);
        return animator;
    }

    // Owned by its scene object, so the pointer dangles once a test destroys that object.
    Press* press;
    // The heights follow from the keys of Crush; whoever changes those keys must work these out
    // again.
    const Heard onceInOrder{"swap 90", "coins 90", "start 215", "finish 340"};
};

}  // namespace

// ---- Curves

TEST(Curve, EasesInAndOutAndHoldsItsEnds) {
    const Curve curve;
    // Times outside 0 to 1 give the value of the nearer end. At 0.25 the easing gives 3 * 0.0625 -
    // 2 * 0.015625 = 0.15625.
    const std::pair<float, float> cases[]{{-1, 0}, {0, 0}, {0.25f, 0.15625f}, {0.5f, 0.5f}, {1, 1}, {7, 1}};
    for (const auto& [time, value] : cases)
        EXPECT_FLOAT_EQ(curve.At(time), value) << time;
    // The line runs from 0 at time 1 to 4 at time 3, a slope of 2, so half a second in it is at 1.
    EXPECT_FLOAT_EQ(Curve::Straight(1, 0, 3, 4).At(1.5f), 1.0f);
    // The last two numbers of a key are the slopes on arriving and on leaving. Halfway to the key
    // at 0.5, the rise alone gives 0.5, and the leaving slope of 4 over 0.5 s adds 4 * 0.5 * 0.125
    // = 0.25.
    const Curve jump{{{0, 0, 0, 4}, {0.5f, 1}, {1, 0, -4, 0}}};
    EXPECT_FLOAT_EQ(jump.At(0.25f), 0.75f);
    EXPECT_FLOAT_EQ(jump.At(0.5f), 1.0f);
    // A curve without keys has the value 0.
    EXPECT_FLOAT_EQ(Curve{{}}.At(1.0f), 0.0f);
}

// ---- Events

namespace {

// One way of cutting time into frames. The tests expect the same calls at each pace.
struct Pace {
    const char* name;
    double frame;
    double hitch;  // a single long frame after one second; 0: none
    float timeScale;
};
// GoogleTest finds this by argument-dependent lookup when it prints a parameter, so it has to stay
// in the namespace of Pace.
void PrintTo(const Pace& pace, std::ostream* out) {
    *out << pace.name;
}

class EventsAt : public AnimationTest, public testing::WithParamInterface<Pace> {
protected:
    // Plays at least this many seconds of game time. Frames are measured in real time, so the span
    // is divided by the time scale: 4.5 s at double speed are 2.25 s of frames. The first run and
    // the long frame come on top of the full span, so a clip has surely ended afterwards, and the
    // tests may not count on an exact time.
    void PlayFor(double seconds) {
        const Pace& pace = GetParam();
        game.GetClock().SetTimeScale(pace.timeScale);
        const double real = seconds / static_cast<double>(pace.timeScale);
        Run(std::min(1.0, real), pace.frame);
        // After about one second of Crush, a frame of 3 s passes over all four of its calls. Their
        // heights are right only if the pose is sampled for each call and not once at the end of
        // the frame.
        if (pace.hitch > 0.0)
            Step(pace.hitch);
        Run(real, pace.frame);
    }
};

}  // namespace

TEST_P(EventsAt, AnAnimatorCallsEachOnceInOrderWhereThingsStandThen) {
    Animator& animator = AddAnimator(CompactorStates());
    // Lets the animator settle in Idle before the trigger is set.
    Step();
    animator.SetTrigger("Crush");
    PlayFor(4.5);
    EXPECT_EQ(press->heard, onceInOrder);
    EXPECT_EQ(animator.StateName(), "Idle");
    // The transition has used up the trigger. Were it still set, Crush would start again by itself
    // and add to the calls.
    EXPECT_FALSE(animator.GetBool("Crush"));
    // A second trigger must give four more calls, which shows that the calls are armed again when
    // the state is entered anew.
    animator.SetTrigger("Crush");
    PlayFor(4.5);
    EXPECT_EQ(press->heard.size(), 8u);
}

TEST_P(EventsAt, AClipPlayerCallsEachOnceInOrderWhereThingsStandThen) {
    ClipPlayer& player = press->GetSceneObject().Add<ClipPlayer>();
    player.Add(Crush(), "Crush");
    Step();
    ASSERT_TRUE(player.Play("Crush"));
    PlayFor(4.5);
    EXPECT_EQ(press->heard, onceInOrder);
    EXPECT_FALSE(player.IsPlaying());
}

TEST_P(EventsAt, ALoopCallsThemOnceInEachPass) {
    // The clip has no tracks, so the plate stays at 3.4 and all heights are 340. Its two calls lie
    // on the seam of the loop, where a call is most easily lost or doubled.
    Ref<Clip> loop = MakeClip("Loop", {}, 0.5f, true);
    loop->Add(Clip::Call{0.0f, "SwapCube"});
    loop->Add(Clip::Call{0.5f, "CoinFountain"});
    ClipPlayer& player = press->GetSceneObject().Add<ClipPlayer>();
    player.Add(loop, "Loop");
    player.Play("Loop");
    PlayFor(6.2);
    // No step comes before Play, so the clock shows how long the loop has been playing, whatever
    // the pace.
    const double played = game.GetClock().Time();
    const auto passes = static_cast<std::size_t>(played / 0.5);
    // A finished pass has made both calls, and the pass under way has made the one at its start.
    // After 7.2 s there are 14 passes and so 2 * 14 + 1 = 29 calls.
    ASSERT_EQ(press->heard.size(), 2 * passes + 1);
    for (std::size_t index = 0; index < press->heard.size(); ++index)
        EXPECT_EQ(press->heard[index], index % 2 == 0 ? "swap 340" : "coins 340");
}

INSTANTIATE_TEST_SUITE_P(Paces, EventsAt,
                         testing::Values(Pace{"10 frames a second", 0.1, 0.0, 1.0f},
                                         Pace{"30 frames a second", 1.0 / 30.0, 0.0, 1.0f},
                                         Pace{"144 frames a second", 1.0 / 144.0, 0.0, 1.0f},
                                         Pace{"a frame of 3 s", 1.0 / 60.0, 3.0, 1.0f},
                                         Pace{"twice as fast", 1.0 / 60.0, 0.0, 2.0f}));

TEST_F(AnimationTest, AnUnknownEventIsAWarningThatNamesTheNearestAndTheClipGoesOn) {
    // The first track names a missing object and the second a missing field. Neither moves the
    // plate, which is why the call at 0.2 still sees 340.
    Ref<Clip> clip =
        MakeClip("Wrong", {{"Pres", "position.y", {{0.0f, 1.0f}}}, {"Press", "postion", {{0.0f, 1.0f}}}});
    clip->Add(Clip::Call{0.1f, "SwapCubes"});
    clip->Add(Clip::Call{0.2f, "CoinFountain"});
    ClipPlayer& player = press->GetSceneObject().Add<ClipPlayer>();
    player.Add(clip, "Wrong");
    // Capturing starts before both calls of Play, since the one with the wrong name warns as well
    // as returning false.
    testing::internal::CaptureStderr();
    EXPECT_FALSE(player.Play("Wring"));
    player.Play("Wrong");
    Run(0.5);
    const std::string warnings = testing::internal::GetCapturedStderr();
    for (const char* expected :
         {"\"Wring\" (did you mean \"Wrong\"?)", "\"Pres\", which is not there (did you mean \"Press\"?)",
          "(did you mean \"position\"?)",
          "\"SwapCubes\", which nothing here has (did you mean \"SwapCube\"?)"})
        EXPECT_NE(warnings.find(expected), std::string::npos) << expected << "\n" << warnings;
    EXPECT_EQ(press->heard, (Heard{"coins 340"}));
}

TEST_F(AnimationTest, AnEventMayEndWhatCallsIt) {
    Animator& animator = AddAnimator(CompactorStates());
    Step();
    animator.SetTrigger("Crush");
    // The first call replaces the states while the animator is working through them. The second
    // one, in the next round, destroys the object with the animator and the Press on it.
    press->then = [&] {
        if (press->heard.size() == 1) {
            animator.SetStates(CompactorStates());
        } else {
            DestroyNow(&press->GetSceneObject());
        }
    };
    Step();
    // This frame also passes the calls at 1.7 and 2.1. They belong to the states that the call at
    // 1.6 replaced, so they must not be heard.
    Step(3.0);
    EXPECT_EQ(press->heard, (Heard{"swap 90"}));
    EXPECT_EQ(animator.StateName(), "Idle");
    animator.SetTrigger("Crush");
    Step();
    // A Ref turns false when its object is destroyed, so it can be asked afterwards, while press
    // itself may no longer be used.
    const Ref<Press> held = press;
    Step(3.0);
    EXPECT_FALSE(held);
}

TEST_F(AnimationTest, KeysThatCannotBeSampledAreMistakesOfTheAuthor) {
    // A key is a time followed by its values. Wrong here are, in turn: an empty key, an empty key
    // after a good one, a time without a value, keys with different numbers of values, and times
    // that go backwards.
    const std::vector<Value::List> cases[]{
        {{}}, {{0.0f, 1.0f}, {}}, {{0.0f}}, {{0.0f, 1.0f}, {1.0f, 1.0f, 2.0f}}, {{1.0f, 1.0f}, {0.0f, 1.0f}}};
    for (const auto& keys : cases)
        EXPECT_THROW(CreateAsset<Clip>()->Add(Clip::Track{"Press", "scale", keys}), ContentError);
}

// ---- Animators

TEST_F(AnimationTest, ParametersAreReadBackAtOnceAlsoWhileInactive) {
    Ref<AnimatorStates> states = CreateAsset<AnimatorStates>();
    for (const char* name : {"Interactable", "Complete"})
        states->Add({name, AnimatorStates::Kind::Bool});
    states->Add({"Speed", AnimatorStates::Kind::Float, 0.5f});
    // The animator is added to an inactive object, so its parameters have to work before it has
    // run at all.
    press->GetSceneObject().SetActive(false);
    Animator& animator = AddAnimator(states);
    EXPECT_EQ(animator.Parameters()[2].name, "Speed");
    EXPECT_EQ(animator.GetFloat("Speed"), 0.5f);
    animator.SetBool("Interactable", true);
    animator.SetTrigger("Complete");
    EXPECT_TRUE(animator.GetBool("Interactable"));
    EXPECT_TRUE(animator.GetBool("Complete"));
    EXPECT_EQ(animator.NameOf(Animator::IdOf("Complete")), "Complete");
    press->GetSceneObject().SetActive(true);
    Step();
    EXPECT_TRUE(animator.GetBool("Interactable"));

    // Deactivating puts the parameters back to their defaults, false and 0.5, unless the animator
    // is told to keep its state.
    press->GetSceneObject().SetActive(false);
    EXPECT_FALSE(animator.GetBool("Interactable"));
    EXPECT_EQ(animator.GetFloat("Speed"), 0.5f);
    animator.SetKeepsState(true);
    press->GetSceneObject().SetActive(true);
    animator.SetBool("Interactable", true);
    press->GetSceneObject().SetActive(false);
    EXPECT_TRUE(animator.GetBool("Interactable"));

    testing::internal::CaptureStderr();
    animator.SetBool("Interactible", true);
    const std::string warning = testing::internal::GetCapturedStderr();
    EXPECT_NE(
        warning.find(
            "Compactor: The animator has no parameter \"Interactible\" (did you mean \"Interactable\"?)"),
        std::string::npos)
        << warning;
}

namespace {

// Scales from 1 to 2 in a second.
class StatesTest : public AnimationTest {
protected:
    // Straight keys keep the expected values simple: from 2 to 4, half a second gives 3.
    static Ref<Clip> Scale(const std::string& name, float from, float to, bool loops = false) {
        return MakeClip(name, {{"Press", "scale", {{0.0f, from}, {1.0f, to}}, Clip::Between::Straight}}, 1.0f,
                        loops);
    }
    float ScaleNow() const { return press->plate->LocalScale().x; }
};

}  // namespace

TEST_F(StatesTest, GoFromOneToTheNextAndBackToWhatWasAuthored) {
    Ref<AnimatorStates> states = CreateAsset<AnimatorStates>();
    states->Add({"Locked", AnimatorStates::Kind::Bool});
    states->Add({"Instantly", AnimatorStates::Kind::Trigger});
    // An empty name as the origin stands for whatever state is current. The last numbers of a
    // transition are the length of the fade in seconds and the point at which the new state
    // starts, as a share of its clip; 1 starts it at its end.
    states->Add(AnimatorStates::Layer{{{"Closed"}, {"Open", Scale("Open", 2, 4)}},
                                      {{"", "Open", {"Instantly"}, false, 0.0f, 1.0f},
                                       {"Closed", "Open", {"!Locked"}},
                                       {"Open", "Closed", {"Locked"}, false, 0.5f}}});
    Animator& animator = AddAnimator(states);
    animator.SetBool("Locked", true);
    Step(0.1);
    EXPECT_EQ(animator.StateName(), "Closed");
    EXPECT_EQ(ScaleNow(), 1.0f);

    animator.SetBool("Locked", false);
    Step(0.1);  // enters the state
    EXPECT_FLOAT_EQ(ScaleNow(), 2.0f);
    Step(0.5);
    EXPECT_FLOAT_EQ(ScaleNow(), 3.0f);
    Step(2.0);
    EXPECT_FLOAT_EQ(ScaleNow(), 4.0f);
    // The time goes on past the end of the clip, 0.5 + 2.0 s over a length of 1 s, while the scale
    // holds the last key.
    EXPECT_FLOAT_EQ(animator.NormalisedTime(), 2.5f);
    press->plate->SetLocalScale({7, 7, 7});  // at rest, the animator does not write the field
    Step(0.1);
    EXPECT_FLOAT_EQ(ScaleNow(), 7.0f);

    animator.SetBool("Locked", true);
    // Starts the fade of 0.5 s, which the next two steps take to its middle and its end.
    Step(0.1);
    Step(0.25);
    EXPECT_FLOAT_EQ(ScaleNow(), 2.5f);  // halfway from 4 to 1
    Step(0.25);
    // Closed has no clip, so the field returns to the 1 it had before the animator, not to the 7
    // written in between.
    EXPECT_FLOAT_EQ(ScaleNow(), 1.0f);

    animator.SetBool("Locked", false);
    // Both ways to Open are free now. A scale of 4 shows that the one with the trigger was taken,
    // since the other would start the clip at 2.
    animator.SetTrigger("Instantly");
    Step(0.1);
    EXPECT_FLOAT_EQ(ScaleNow(), 4.0f);
}

TEST_F(StatesTest, MixClipsByAParameterAndLayersLieOverOneAnother) {
    Ref<AnimatorStates> states = CreateAsset<AnimatorStates>();
    states->Add({"IdleMode", AnimatorStates::Kind::Float});
    states->Add({"Carrying", AnimatorStates::Kind::Float});
    AnimatorStates::State idle{"Idle"};
    idle.mixBy = "IdleMode";
    // The numbers are the places of the clips along the parameter. At 0.25 the scale is 0.75 * 1 +
    // 0.25 * 3 = 1.5, and a value past the last place, such as 2, gives the last clip alone.
    idle.mix = {{Scale("Stand", 1, 1, true), 0.0f}, {Scale("Sit", 3, 3, true), 1.0f}};
    states->Add(AnimatorStates::Layer{{idle}, {}});
    const Ref<Clip> arms = MakeClip("Arms", {{"Press", "rotation.x", {{0.0f, 90.0f}}}}, 1.0f);
    // The second layer turns the plate while the first scales it, so neither may undo the other's
    // field.
    states->Add(AnimatorStates::Layer{{{"Down"}, {"Up", arms}}, {{"Down", "Up", {"Carrying >= 1"}}}});
    Animator& animator = AddAnimator(states);
    Step();
    EXPECT_FLOAT_EQ(ScaleNow(), 1.0f);
    animator.SetFloat("IdleMode", 0.25f);
    animator.SetFloat("Carrying", 1.0f);
    Step();
    EXPECT_FLOAT_EQ(ScaleNow(), 1.5f);
    EXPECT_NEAR(press->plate->LocalEuler().x, 90.0f, 0.1f);
    animator.SetFloat("IdleMode", 2.0f);
    press->plate->SetLocalRotation(NoTurn);  // what other code turns comes back, though the clip stands still
    Step();
    EXPECT_FLOAT_EQ(ScaleNow(), 3.0f);
    EXPECT_NEAR(press->plate->LocalEuler().x, 90.0f, 0.1f);
    press->GetSceneObject().SetActive(false);  // which resets the parameters, and so the mix
    press->GetSceneObject().SetActive(true);
    Step();
    EXPECT_FLOAT_EQ(ScaleNow(), 1.0f);
}

TEST_F(StatesTest, AMixMovesOnWhileOneOfItsClipsLoops) {
    Ref<AnimatorStates> states = CreateAsset<AnimatorStates>();
    states->Add({"Mode", AnimatorStates::Kind::Float, 0.25f});
    AnimatorStates::State both{"Both"};
    both.mixBy = "Mode";
    both.mix = {{Scale("Once", 1, 1), 0.0f}, {Scale("Round", 1, 3, true), 1.0f}};
    states->Add(AnimatorStates::Layer{{both}, {}});
    AddAnimator(states);
    Step(1.25);
    // The looping clip is 0.25 s into its second round, at 1.5, and the other holds 1: 0.75 * 1 +
    // 0.25 * 1.5 = 1.125. A quarter of a second later the loop is at 2, which gives 1.25.
    EXPECT_FLOAT_EQ(ScaleNow(), 1.125f);
    Step(0.25);
    EXPECT_FLOAT_EQ(ScaleNow(), 1.25f);
}

// While the time stands still, or in an event of the first clip.
TEST_F(StatesTest, AMixThatHasEndedShowsTheEndOfAClipThatIsChosenLater) {
    Ref<AnimatorStates> states = CreateAsset<AnimatorStates>();
    states->Add({"Mode", AnimatorStates::Kind::Float});
    const Ref<Clip> first = Scale("First", 1, 1);
    first->Add(Clip::Call{1.0f, "SwapCube"});
    AnimatorStates::State both{"Both"};
    both.mixBy = "Mode";
    // The second clip is twice as long as the first. The mix ends with the first, after 1 s, and
    // the second then has to show its end, 3, and not the 2.25 it would have at 1.25 s.
    both.mix = {
        {first, 0.0f},
        {MakeClip("Second", {{"Press", "scale", {{0.0f, 1.0f}, {2.0f, 3.0f}}, Clip::Between::Straight}}),
         1.0f}};
    states->Add(AnimatorStates::Layer{{both}, {}});
    Animator& animator = AddAnimator(states);
    const auto chooseSecond = [&] { animator.SetFloat("Mode", 1.0f); };
    Step(1.25);
    game.GetClock().SetTimeScale(0.0f);
    chooseSecond();
    Step();
    EXPECT_FLOAT_EQ(ScaleNow(), 3.0f);

    game.GetClock().SetTimeScale(1.0f);
    animator.SetFloat("Mode", 0.0f);
    animator.Play("Both");
    // Now the choice is made in the middle of a frame, by the call at 1.0, with a quarter of a
    // second of that frame left.
    press->then = chooseSecond;
    Step(1.25);
    EXPECT_FLOAT_EQ(ScaleNow(), 3.0f);
}

TEST_F(StatesTest, WrongNamesAreMistakesOfTheAuthorAndTheRestWorks) {
    testing::internal::CaptureStderr();
    Ref<AnimatorStates> states = CreateAsset<AnimatorStates>();
    states->Add({"Speed", AnimatorStates::Kind::Float});
    // Three of the transitions are wrong: an unknown state, an unknown parameter and an unknown
    // comparison. The error is thrown, yet the layer stays with its good transition, which the
    // step below takes.
    EXPECT_THROW(states->Add(AnimatorStates::Layer{{{"Stand"}, {"Walk", Scale("Walk", 2, 2)}},
                                                   {{"Stand", "Wlak", {"Speed > 0.1"}},
                                                    {"Stand", "Walk", {"Sped > 0.1"}},
                                                    {"Stand", "Walk", {"Speed >> 0.1"}},
                                                    {"Stand", "Walk", {"Speed > 0.1"}}}}),
                 ContentError);
    testing::internal::GetCapturedStderr();
    Animator& animator = AddAnimator(states);
    animator.SetFloat("Speed", 1.0f);
    Step();
    EXPECT_EQ(animator.StateName(), "Walk");
}

// ---- Fields

TEST_F(AnimationTest, AnyFieldIsMovedByItsPath) {
    // The tracks cover a switch on the object, angles, one axis of a vector and, through the empty
    // path, a component on the playing object itself. Angles are mixed as numbers; as rotations, 0
    // and 360 would be the same and nothing would turn.
    const Ref<Clip> clip =
        MakeClip("All", {{"Press", "active", {{0.0f, true}, {0.5f, false}}},
                         {"Press", "rotation", {{0.0f, 0, 0, 0}, {1.0f, 0, 360, 0}}, Clip::Between::Straight},
                         {"Press", "Transform.scale.z", {{0.0f, 1.0f}, {1.0f, 5.0f}}, Clip::Between::Step},
                         {"", "Press.turnedOn", {{0.0f, 1}, {0.2f, 0}}}});
    ClipPlayer& player = press->GetSceneObject().Add<ClipPlayer>();
    player.SetClip(clip);
    player.Play();
    Step(0.25);
    EXPECT_TRUE(press->plate->GetSceneObject().IsActive());
    EXPECT_FALSE(press->IsTurnedOn());
    EXPECT_NEAR(press->plate->LocalEuler().y, 90.0f, 0.1f);
    // Between::Step holds the first value up to the next key, so z is still 1 here and jumps to 5
    // at 1.0.
    EXPECT_EQ(press->plate->LocalScale(), (Vector3{1, 1, 1}));
    Step(0.8);
    EXPECT_FALSE(press->plate->GetSceneObject().IsActive());
    EXPECT_EQ(press->plate->LocalScale(), (Vector3{1, 1, 5}));
}

TEST_F(AnimationTest, AClipIsSampledWithoutBeingPlayed) {
    ClipPlayer& player = press->GetSceneObject().Add<ClipPlayer>();
    player.SetClip(Crush());
    ClipPlayer::Playing* crush = player.Find("Crush");
    ASSERT_TRUE(crush);
    crush->enabled = true;
    // 0.4 of 4 s is 1.6 s, when the plate is down. A call lies at exactly that time, but sampling
    // sets the pose without calling anything.
    crush->SetNormalisedTime(0.4f);
    player.Sample();
    EXPECT_FLOAT_EQ(press->plate->LocalPosition().y, 0.9f);
    player.Rewind();
    player.Sample();
    player.Stop();
    EXPECT_FLOAT_EQ(press->plate->LocalPosition().y, 3.4f);
    Step(3.0);
    EXPECT_EQ(press->heard, Heard{});
}

TEST_F(AnimationTest, AClipGoesOnWhereItWasWhenItsObjectComesBack) {
    ClipPlayer& player = press->GetSceneObject().Add<ClipPlayer>();
    player.Add(Crush(), "Crush");
    player.Play("Crush");
    // Stops between the calls at 1.6 and 1.7. The 5 s without the object must not count: going on
    // from 1.65 for 0.2 s reaches the call at 1.7 but not the one at 2.1.
    Run(1.65);
    press->GetSceneObject().SetActive(false);
    Run(5.0);
    EXPECT_TRUE(player.IsPlaying());
    press->GetSceneObject().SetActive(true);
    Run(0.2);
    EXPECT_EQ(press->heard, (Heard{"swap 90", "coins 90"}));
}
