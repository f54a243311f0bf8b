/*
 * Plays tweeners in a test game and compares the events they report, their state and their factor
 * with what the play mode should give. Make creates a tweener whose handlers append words to one
 * shared string, so the order of events can be checked as text. The last test stands apart and
 * checks how a radial layout spreads its children.
 */
#include "engine/objects/Objects.h"
#include "tests/harness/TestGame.h"
#include "ui/widgets/places/RadialLayoutGroup.h"
#include "yard/tweens/TweenScale.h"

#include <gtest/gtest.h>

using namespace std::chrono_literals;
using Game::Tweener;

namespace {

struct TweenerTest : testing::Test {
    TweenerTest() { game.Step(); }
    // The handlers are added before Play, so that the start is recorded too. They write to the
    // fixture's text, which a test with several tweeners has to clear in between.
    Tweener& Make(Tweener::PlayMode mode, float delay, float duration) {
        Tweener& tweener = Engine::CreateObject("Sign").Add<Game::TweenScale>();
        tweener.OnStarted.Add([this] { told += "started "; });
        tweener.OnLoop.Add([this] { told += "loop "; });
        tweener.OnChangeDirection.Add([this] { told += "turn "; });
        tweener.OnFinished.Add([this] { told += "finished "; });
        tweener.SetPlayMode(mode);
        tweener.SetDelay(delay);
        tweener.SetDuration(duration);
        tweener.Play();
        return tweener;
    }

    Harness::TestGame game;
    std::string told;
};

}  // namespace

TEST_F(TweenerTest, EachModeEndsInItsWay) {
    struct Case {
        Tweener::PlayMode mode;
        const char* told;
        Tweener::State state;
        float factor;
    };
    // With a delay of 0.5 s and passes of 1 s, the passes end at 1.5 s and 2.5 s. At 3.05 s a
    // looping tweener is 0.55 into its third pass, which the tolerance of 0.2 accepts as 0.5. The
    // ping-pong loop runs forward again after its two turns.
    for (const Case& one :
         {Case{Tweener::PlayMode::Once, "started finished ", Tweener::State::Off, 1.0f},
          Case{Tweener::PlayMode::PingPongOnce, "started turn finished ", Tweener::State::Off, 0.0f},
          Case{Tweener::PlayMode::Loop, "started loop loop ", Tweener::State::Forward, 0.5f},
          Case{Tweener::PlayMode::PingPongLoop, "started turn turn ", Tweener::State::Forward, 0.5f}}) {
        told.clear();
        Tweener& tweener = Make(one.mode, 0.5f, 1.0f);
        game.Run(3050ms);
        EXPECT_EQ(told, one.told) << Engine::NameOf(one.mode);
        EXPECT_EQ(tweener.GetState(), one.state) << Engine::NameOf(one.mode);
        EXPECT_NEAR(tweener.Factor(), one.factor, 0.2f) << Engine::NameOf(one.mode);
        Engine::Destroy(&tweener.GetSceneObject());
    }
}

TEST_F(TweenerTest, ReversedItStaysAtItsBeginning) {
    Tweener& tweener = Make(Tweener::PlayMode::Once, 0.0f, 0.5f);
    game.Run(1s);
    tweener.PlayReverse();
    game.Run(2s);
    // Two seconds are four times the duration, yet the state remains Reverse and no second finish
    // is reported.
    EXPECT_EQ(tweener.GetState(), Tweener::State::Reverse);
    EXPECT_EQ(tweener.Factor(), 0.0f);
    EXPECT_EQ(told, "started finished started ");
}

TEST_F(TweenerTest, WithoutADurationItIsAtItsEndAtOnceAndAtItsBeginningWhenReversed) {
    Tweener& tweener = Make(Tweener::PlayMode::Once, 0.0f, 0.0f);
    game.Run(200ms);
    EXPECT_EQ(tweener.Factor(), 1.0f);
    tweener.PlayReverse();
    game.Run(200ms);
    EXPECT_EQ(tweener.Factor(), 0.0f);
    // The cast is valid because Make adds a TweenScale.
    EXPECT_EQ(static_cast<Game::TweenScale&>(tweener).GetValue(), Engine::Vector3(1.0f));
}

TEST(RadialLayout, TurnsItsActiveChildrenByEqualSteps) {
    Harness::TestGame game;
    game.Step();
    auto& group = Engine::CreateRectObject("Dial").Add<Corvane::RadialLayoutGroup>();
    for (int child = 0; child < 4; ++child)
        Engine::CreateRectObject("Spoke", &group.GetSceneObject());
    struct Case {
        float angle;
        int active;
        std::vector<float> turns;
    };
    // A full circle is divided by the number of children, 360 / 4 = 90, since otherwise the last
    // would lie on the first. An open arc has a child at both ends, so 180 / (3 - 1) = 90 too. The
    // turns go down from 0, and -90 reads as 270. The inactive fourth child is not counted.
    for (const Case& one : {Case{360.0f, 4, {0, 270, 180, 90}}, Case{180.0f, 3, {0, 270, 180}}}) {
        group.angle = one.angle;
        group.GetChild(3).GetSceneObject().SetActive(one.active == 4);
        group.Calculate();
        for (std::size_t child = 0; child < one.turns.size(); ++child)
            EXPECT_NEAR(group.GetChild(static_cast<int>(child)).LocalEuler().z, one.turns[child], 0.01f);
    }
}
