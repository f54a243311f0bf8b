/*
 * Checks interpolators that turn timed samples into a value for any time, for positions,
 * velocities, directions and rotations. Samples are added with their times, and asking for a time
 * blends the neighbouring ones or continues beyond them. The Interpolation wrapper adds error
 * correction and an update event on top. Times are given in seconds through one helper, so the
 * expected values can be worked out by hand.
 */
#include "engine/drawing/Drawing.h"
#include "services/interpolation/Interpolation.h"
#include "tests/harness/BareEngine.h"
#include "tests/harness/Near.h"

#include <glm/geometric.hpp>
#include <gtest/gtest.h>

using namespace Corvane;
using Harness::ExpectNear;
using namespace std::chrono_literals;

namespace {

using Time = MonotonicInterpolationTime;

Time At(double seconds) {
    // Seconds count from tick zero and may be negative, which gives a time before the first
    // sample.
    return Time(MonotonicTime::FromTicks(0).Add(SpanOfSeconds(seconds)));
}

class InterpolationTest : public testing::Test {
    Harness::BareEngine engine;
};

}  // namespace

TEST_F(InterpolationTest, BlendsTheTwoLatestSamplesAndGoesBeyondThem) {
    Vector3LinearInterpolator<Time> way(At(0.0), Vector3(0.0f));
    // A single sample holds for any time.
    ExpectNear(way.Interpolate(At(7.0)), Vector3(0.0f));
    way.AddDataPoint(At(1.0), {10.0f, 0.0f, 0.0f});
    ExpectNear(way.Interpolate(At(0.5)), {5.0f, 0.0f, 0.0f});
    // Beyond the samples the line goes on at the same 10 per second, forwards here and backwards
    // in the next check.
    ExpectNear(way.Interpolate(At(1.5)), {15.0f, 0.0f, 0.0f});
    ExpectNear(way.Interpolate(At(-1.0)), {-10.0f, 0.0f, 0.0f});

    way.AddDataPoint(At(3.0), {0.0f, 4.0f, 0.0f});
    way.AddDataPoint(At(2.0), {0.0f, 2.0f, 0.0f});    // late, but among the latest three
    way.AddDataPoint(At(-5.0), {99.0f, 0.0f, 0.0f});  // too late
    // The late sample is sorted in between: halfway from 2 at second 2 to 4 at second 3 gives 3.
    ExpectNear(way.Interpolate(At(2.5)), {0.0f, 3.0f, 0.0f});
    way.AddDataPoint(At(3.0), {50.0f, 0.0f, 0.0f});  // the first sample of a given time is kept
    ExpectNear(way.Interpolate(At(3.0)), {0.0f, 4.0f, 0.0f});

    // The end is passed before the current time: (2 - 1) / (3 - 1) = 0.5.
    EXPECT_EQ(At(1.0).CreateNormalisedTime(At(3.0), At(2.0)).ToString(),
              fmt::format("{{startTime={}, currentTime={}, endTime={}, normalisedValue=0.5}}",
                          At(1.0).ToString(), At(2.0).ToString(), At(3.0).ToString()));
    EXPECT_THROW(At(3.0).CreateNormalisedTime(At(1.0), At(2.0)), Engine::ArgumentError);
    // A span of no length cannot be normalised, as it would be divided by zero.
    EXPECT_THROW(NormalisedMonotonicTime(At(1.0), At(1.0), At(1.0)), Engine::ArgumentError);

    // Three removals empty it, although more samples were added: no more than three are kept.
    for (int sample = 0; sample < 3; ++sample)
        way.RemoveFirst();
    EXPECT_THROW(way.Interpolate(At(0.0)), Engine::OutOfRange);
    EXPECT_THROW(way.RemoveFirst(), Engine::OutOfRange);
}

TEST_F(InterpolationTest, FollowsVelocities) {
    Vector3VelocityLinearMonotonicTimeInterpolator alone(At(0.0), {{1.0f, 0.0f, 0.0f}, {0.0f, 1.0f, 0.0f}});
    // With one sample the velocity carries the position on: (1, 0, 0) + 2 * (0, 1, 0).
    ExpectNear(alone.Interpolate(At(2.0)).position, {1.0f, 2.0f, 0.0f});

    const Vector3 right{1.0f, 0.0f, 0.0f};
    Vector3CubicHermiteInterpolator<Time> curve(At(0.0), {Vector3(0.0f), right});
    curve.AddDataPoint(At(2.0), {right, right});
    // The equal velocities at both ends cancel out in the middle, which leaves half of the way.
    ExpectNear(curve.Interpolate(At(1.0)).position, right * 0.5f);
    ExpectNear(curve.Interpolate(At(1.0)).velocity, right);
    ExpectNear(curve.Interpolate(At(0.0)).velocity, right);
}

TEST_F(InterpolationTest, TurnsTheShortWay) {
    NormalLinearInterpolator<Time> direction(At(0.0), Normal::forward);
    direction.AddDataPoint(At(1.0), Normal::right);
    // The turn goes on past the last sample by another 90 degrees and keeps its length.
    ExpectNear(direction.Interpolate(At(2.0)), Normal::back);
    QuaternionLinearInterpolator<Time> rotation(At(0.0), Engine::FromEuler({0.0f, 350.0f, 0.0f}));
    rotation.AddDataPoint(At(1.0), Engine::FromEuler({0.0f, 10.0f, 0.0f}));
    // From 350 to 10 degrees the way leads through 0; blending the plain angles would give 180.
    ExpectNear(rotation.Interpolate(At(0.5)) * Normal::forward, Normal::forward);
}

TEST_F(InterpolationTest, ANewSampleMakesNoJump) {
    auto shown = Interpolation<Time, Vector3>::Create<Vector3LinearInterpolator<Time>>(
        At(0.0), Vector3(0.0f), std::make_shared<Vector3InterpolatorErrorCorrection>(SpanOfSeconds(1.0)));
    int updates = 0;
    shown.onUpdate.Add([&](const Time&, const Vector3&) { ++updates; });
    const auto at = [&](double seconds) {
        shown.CalculateInterpolatedData(At(seconds));
        return shown.currentData().x;
    };
    shown.AddDataPoint(At(1.0), {10.0f, 0.0f, 0.0f});
    EXPECT_FLOAT_EQ(at(1.5), 15.0f);
    shown.AddDataPoint(At(1.5), {12.0f, 0.0f, 0.0f});
    // The new sample alone would put the value at 12. The 3 missing to the 15 already shown are
    // kept as an error that fades within the second given above.
    shown.ResetErrorCorrection(At(1.5));
    EXPECT_FLOAT_EQ(at(1.5), 15.0f);
    // The samples give 12 + 4 * 0.5 = 14, and half of the error is left: 14 + 1.5.
    EXPECT_FLOAT_EQ(at(2.0), 15.5f);
    EXPECT_FLOAT_EQ(at(2.5), 16.0f);
    EXPECT_FLOAT_EQ(at(3.0), 18.0f);
    // Each of the five calculations reports once; adding a sample or resetting the correction
    // reports nothing.
    EXPECT_EQ(updates, 5);
}

TEST_F(InterpolationTest, ShowsItselfWhenAsked) {
    const auto& lines = Engine::Current().GetDrawing().Lines().All();
    Vector3LinearInterpolator<Time> way(At(0.0), Vector3(0.0f));
    way.AddDataPoint(At(1.0), Vector3(1.0f));
    way.Interpolate(At(0.5));
    EXPECT_TRUE(lines.empty());
    // The switch is kept by the engine, so the interpolator made earlier follows it without being
    // told.
    Engine::Current().Keep<InterpolationLines>().renderDebugLines = true;
    way.Interpolate(At(0.5));
    EXPECT_EQ(lines.size(), 3u);
}
