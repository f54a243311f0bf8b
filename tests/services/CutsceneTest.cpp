/*
 * Plays one cutscene with many kinds of playables and checks what is seen at chosen times. SetUp
 * writes the clip, the animator states and the scene, starts the game and listens for the begin
 * and end notifications before a test calls Play. The tests reach the end by small steps, by one
 * huge frame, and by jumps back and forth. A frame lasts 0.02 seconds, so 25 steps are half a
 * second.
 */
#include "core/notifications/NotificationManager.h"
#include "engine/animation/Animator.h"
#include "services/ServicesClasses.h"
#include "services/cutscenes/CutsceneDirector.h"
#include "services/cutscenes/ScenePlayables.h"
#include "services/cutscenes/ScreenPlayables.h"
#include "tests/core/FrameworkGame.h"

using namespace Corvane;

namespace {

// The last playable starts at 4 and lasts 0.5, so the cutscene is 4.5 seconds long. The bars, the
// fade and the text overlap from the start, while the playables that start at 1 are due in the
// middle of them.
constexpr const char* Scene = R"({"objects": [
    {"name": "Start", "components": [{"type": "Initialiser"}]},
    {"name": "Door", "components": [{"type": "Animator", "states": "open", "turnedOn": false}]},
    {"name": "Gate", "active": false, "components": [{"type": "Animator", "states": "open"}]},
    {"name": "Flag", "components": [
        {"type": "ClipPlayer", "playsAtOnce": false, "clips": [{"name": "wave", "clip": "rise"}]}]},
    {"name": "Wreck"},
    {"name": "Screen", "rect": {"at": "Centre"}, "components": ["Canvas"], "children": [
        {"name": "Bars", "active": false, "rect": {"at": "Fill"}, "children": [
            {"name": "Top", "rect": {"at": "Top", "size": [100, 40]}},
            {"name": "Bottom", "rect": {"at": "Bottom", "size": [100, 20]}}]},
        {"name": "Fade", "active": false, "rect": {"at": "Fill"}, "children": [
            {"name": "Black", "rect": {"at": "Fill"}, "components": ["Image"]}]},
        {"name": "Words", "rect": {"at": "Fill"}, "components": ["Label"]}]},
    {"name": "Intro", "components": [
        {"type": "CutsceneDirector", "playsAtOnce": false},
        {"type": "NotificationTriggerPlayable", "initialiser": "#Start", "notification": "TimelineStart"},
        {"type": "AnimatorEnablePlayable", "animatorBehaviour": "#Door", "toEnable": true},
        {"type": "CutsceneBarsPlayable", "duration": 3, "easingType": "Linear", "barsRoot": "#Bars"},
        {"type": "FadeToBlackPlayable", "duration": 2, "fadeType": "FadeToFrom", "fadeUi": "#Black",
         "destinationColor": "#FFFFFF", "resetColor": "#FF0000"},
        {"type": "FadeTypewritePlayable", "duration": 4, "textUi": "#Words", "localisedText": "Good morning",
         "parameters": {"letterPause": -1, "fadeInTime": 1, "readDelay": 1, "fadeOutTime": 1}},
        {"type": "DestroyObjectsPlayable", "start": 1, "objectsToDestroy": ["#Wreck"]},
        {"type": "LegacyAnimationPlayable", "start": 1, "legacyAnimation": "#Flag", "animationName": "wave"},
        {"type": "SetAnimatorStatePlayable", "start": 1, "states": [
            {"animator": "#Gate", "stateName": "Open", "setAndDisable": true}]}],
     "children": [{"name": "End", "components": [
        {"type": "NotificationTriggerPlayable", "initialiser": "#Start", "notification": "TimelineEnd",
         "start": 4, "duration": 0.5}]}]}
]})";

class CutsceneTest : public FrameworkGame {
protected:
    void SetUp() override {
        // Rises from 0 to 5 in one second at an even speed, so half a second into the clip the
        // height is 2.5.
        Write("rise.json", R"({"type": "Clip", "length": 1, "tracks": [
            {"field": "position", "between": "Straight", "keys": [[0, 0, 0, 0], [1, 0, 5, 0]]}]})");
        Write("open.json", R"({"type": "AnimatorStates", "layers": [
            {"states": [{"name": "Shut"}, {"name": "Open", "clip": "rise"}]}]})");
        Write("scenes/Start.json", Scene);
        Start("Start", RegisterServicesClasses);
        Step(3);
        auto* bus = Engine::FindComponent<NotificationManager>();
        // Both listeners must be in place before Play, or the first notification would be missed.
        bus->Listen<NotificationTimelineStart>(bus,
                                               [](const auto& begun) { Tell("begins " + begun.timelineId); });
        bus->Listen<NotificationTimelineEnd>(bus,
                                             [](const auto& ended) { Tell("ends " + ended.timelineId); });
        director = Engine::FindComponent<CutsceneDirector>();
        ASSERT_TRUE(director);
    }

    // Also finds inactive objects, which the checks on the bars and the fade need after the end.
    // Returns the first match, or null if there is none, which is how the tests see that the wreck
    // is destroyed.
    static SceneObject* Find(const std::string& name) {
        for (SceneObject* root : Engine::Current().GetScenes().AllRoots()) {
            for (const Transform* place : root->AllBelow<Transform>(true)) {
                if (place->ObjectName() == name)
                    return &place->GetSceneObject();
            }
        }
        return nullptr;
    }
    // Checks the offset of the upper bar, the grey level of the image, and the visibility of the text.
    void ExpectSeen(float bar, float grey, float words) {
        // Adds the director's time to a failure message, since this check is used at several
        // moments of one test.
        SCOPED_TRACE(director->Time());
        EXPECT_NEAR(static_cast<RectTransform&>(Find("Top")->GetTransform()).AnchoredPosition().y, bar, 1.0f);
        EXPECT_NEAR(Find("Black")->Get<Image>()->GetColour().g, grey, 0.05f);
        EXPECT_NEAR(Find("Words")->Get<Label>()->GetColour().a, words, 0.05f);
    }
    // Reads and empties the list of notifications, so it suits only a run in which the cutscene
    // began and ended once since the last reading.
    void ExpectOver() {
        EXPECT_FALSE(director->IsPlaying());
        EXPECT_FALSE(Find("Bars")->IsActive());
        EXPECT_FALSE(Find("Fade")->IsActive());
        // The image ends on the reset colour, red, and not on white, the colour that it fades to.
        EXPECT_EQ(Find("Black")->Get<Image>()->GetColour(), (Colour{1.0f, 0.0f, 0.0f, 1.0f}));
        EXPECT_EQ(Find("Wreck"), nullptr);
        EXPECT_TRUE(Find("Door")->Get<Engine::Animator>()->IsTurnedOn());
        EXPECT_TRUE(Find("Gate")->IsActive());
        // The gate was inactive at first. It must have been turned on and set to the end of its
        // clip, at height 5, rather than to the beginning.
        EXPECT_FLOAT_EQ(Find("Gate")->GetTransform().Position().y, 5.0f);
        EXPECT_EQ(Told(), (Heard{"begins Intro", "ends Intro"}));
    }

    CutsceneDirector* director = nullptr;
};

}  // namespace

TEST_F(CutsceneTest, PlaysStepByStep) {
    director->Play();
    EXPECT_TRUE(Find("Bars")->IsActive());
    // At time 0 the upper bar is off by its full height of 40, and the text is invisible.
    ExpectSeen(40.0f, 0.0f, 0.0f);
    Step(25);
    // After 0.5 seconds the bar has come in by half, from 40 to 20, and the image and the text are
    // halfway through their first second.
    ExpectSeen(20.0f, 0.5f, 0.5f);
    EXPECT_NE(Find("Wreck"), nullptr);
    Step(25);
    ExpectSeen(0.0f, 1.0f, 1.0f);
    Step(25);
    ExpectSeen(0.0f, 0.5f, 1.0f);
    // The flag's clip starts at 1, so at 1.5 seconds it is half done, at a height of about 2.5.
    EXPECT_NEAR(Find("Flag")->GetTransform().Position().y, 2.5f, 0.3f);
    Step(50);
    // At 2.5 seconds the fade, which lasts 2, is over. The bars are halfway out again, and the
    // text, after one second of fading in and one of reading, is half faded out.
    ExpectSeen(20.0f, 0.0f, 0.5f);
    // Brings the total to 235 frames, or 4.7 seconds, just past the end at 4.5.
    Step(110);
    ExpectOver();
}

TEST_F(CutsceneTest, OneLongFrameLeavesNothingOut) {
    director->Play();
    // One frame of 0.02 seconds now counts as 10, more than the whole cutscene. Playables that
    // start and end within a single frame must still have their full effect.
    game->GetClock().SetTimeScale(500.0f);
    Step(2);
    ExpectOver();
}

TEST_F(CutsceneTest, GoesOnAfterAJumpBack) {
    director->Play();
    Step(125);
    EXPECT_EQ(Find("Wreck"), nullptr);
    // From 2.5 seconds back to 0.5, the seen values must equal those of a first pass, and the
    // fade, already over, must be active again. The begin is also told a second time.
    director->Evaluate(0.5);
    ExpectSeen(20.0f, 0.5f, 0.5f);
    EXPECT_TRUE(Find("Fade")->IsActive());
    // Jumps past the end of the bars at 3 seconds and into the last playable, which starts at 4,
    // so the end is told although the time between was skipped.
    director->Evaluate(4.2);
    EXPECT_FALSE(Find("Bars")->IsActive());
    EXPECT_EQ(Find("Words")->Get<Label>()->GetColour().a, 0.0f);
    EXPECT_EQ(Told(), (Heard{"begins Intro", "begins Intro", "ends Intro"}));
    director->Evaluate(0.0);
    // The cutscene plays on by itself after the jump to the start; 300 frames are 6 seconds,
    // enough for one full run with one begin and one end.
    Step(300);
    EXPECT_EQ(Told(), (Heard{"begins Intro", "ends Intro"}));
}
