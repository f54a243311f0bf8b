/*
 * Pins down the edge cases of the maths types: limits of blend factors, tolerances, rounding, and
 * input that is empty, inverted or out of order. The tests need no game and share no state, so
 * they can run in any order.
 */
#include "core/maths/EulerAngles.h"
#include "core/maths/FixedPoint.h"
#include "core/maths/HermiteSpline3.h"
#include "core/maths/NewtonianMotion.h"
#include "core/maths/QuaternionExtensions.h"
#include "core/maths/RectExtensions.h"
#include "engine/base/Error.h"
#include "tests/harness/Near.h"

#include <glm/geometric.hpp>
#include <gtest/gtest.h>

using namespace Corvane;
using Engine::Rect;
using Engine::Vector3;
using Harness::ExpectNear;

TEST(AngleTest, IsNeverBroughtIntoARange) {
    EXPECT_FLOAT_EQ(Angle::FromDegrees(360.0f).ToDegrees(), 360.0f);
    EXPECT_NE(Angle::degrees360, Angle::zero);
    // The plain numbers are blended: (350 + 10) / 2 is 180, not the 0 of the short way round.
    const Angle blend = Angle::Lerp(Angle::FromDegrees(350.0f), Angle::FromDegrees(10.0f), 0.5f);
    EXPECT_NEAR(blend.ToDegrees(), 180.0f, 1e-3f);
    // A factor above 1 stops at the end value.
    EXPECT_EQ(Angle::Lerp(Angle::zero, Angle::radiansPi, 3.0f), Angle::radiansPi);
    EXPECT_EQ(Angle::degrees90.Normalise(Angle::zero, true), 1.0f);
    EXPECT_EQ(Angle::degrees90.ToString(), "90.0°");
}

TEST(NormalTest, HasTheLengthOneOrNone) {
    ExpectNear(Normal::FromNonNormalisedVector(0.0f, 0.0f, 7.0f), {0.0f, 0.0f, 1.0f});
    // A vector this short has no usable direction and becomes zero, whereas the call that expects
    // a normalised vector throws on zero.
    ExpectNear(Normal::FromNonNormalisedVector(0.0f, 1e-6f, 0.0f), Vector3(0.0f));
    ExpectNear(Normal::FromNormalisedVector(0.0f, 0.0f, 1.0004f), {0.0f, 0.0f, 1.0f});
    EXPECT_THROW(Normal::FromNormalisedVector(0.0f, 0.0f, 0.0f), Engine::OutOfRange);
    ExpectNear(Normal::Cross(Normal::up, Normal::up), Vector3(0.0f));
    // Equality has a tolerance: a tilt of one millionth still equals up, one thousandth does not.
    EXPECT_EQ(Normal::FromNonNormalisedVector(1e-6f, 1.0f, 0.0f), Normal::up);
    EXPECT_NE(Normal::FromNonNormalisedVector(1e-3f, 1.0f, 0.0f), Normal::up);
}

TEST(NormalTest, TurnsAndProjects) {
    ExpectNear(QuaternionExtensions::GetForward(Engine::FromEuler({0.0f, 90.0f, 0.0f})), Normal::right);
    ExpectNear(Normal::Slerp(Normal::right, Normal::forward, 0.5f),
               Normal::FromNonNormalisedVector(1.0f, 0.0f, 1.0f));
    ExpectNear(Normal::Slerp(Normal::right, Normal::forward, 2.0f), Normal::forward);
    // Opposite directions have no single way between them, so the test asks only that the middle
    // is perpendicular to both.
    EXPECT_NEAR(Normal::Dot(Normal::Slerp(Normal::up, Normal::down, 0.5f), Normal::up), 0.0f, 1e-5f);
    ExpectNear(Normal::ProjectOnPlane(Normal::FromNonNormalisedVector(1.0f, 1.0f, 0.0f), Normal::up),
               Normal::right);
    EXPECT_NEAR(Angle::CalculateAngleBetween({1.0f, 0.0f, 1.0f}, {1.0f, 0.0f}).ToDegrees(), 45.0f, 1e-3f);
    // Rounding can lift the dot product of equal normals slightly above 1, where an arc cosine
    // gives NaN; hence the sweep over many directions.
    for (float x = 0.1f; x < 3.0f; x += 0.1f) {
        const Normal way = Normal::FromNonNormalisedVector(x, 1.0f, 0.3f);
        EXPECT_NEAR(Normal::AngleBetween(way, way).ToDegrees(), 0.0f, 0.1f) << x;
    }
    ExpectNear(EulerAngles::FromDegrees(0.0f, 90.0f, 0.0f).ToQuaternion() * Normal::forward, Normal::right);
    EXPECT_EQ(EulerAngles::FromDegrees(90.0f, 0.0f, 45.0f).ToString(), "{90.0°, 0.0°, 45.0°}");
}

TEST(FixedPointTest, CutsOffTowardZero) {
    EXPECT_EQ(FixedPoint16<8>(1.5f).value, 384);
    // -1.999 * 256 is -511.744. Cut toward zero that leaves -511, and -511 / 256 is -1.99609375.
    EXPECT_EQ(FixedPoint16<8>(-1.999f).ToFloat(), -1.99609375f);
    EXPECT_EQ(FixedPoint32<8>(0.001).value, 0);
    EXPECT_EQ(FixedPoint16<8>(1.5f).ToString(), "1.500");
}

TEST(SplineTest, PassesItsNodes) {
    const Vector3 along{0.0f, 0.0f, 1.0f};
    const HermiteSpline3 spline({{{0.0f, 0.0f, 2.0f}, along, 1.0f},
                                 {{0.0f, 0.0f, 0.0f}, along, 0.0f},
                                 {{0.0f, 0.0f, 1.0f}, along, 0.5f}});
    // The nodes are given out of time order. The distances in the given order are 2 + 1 = 3; in
    // time order they would be 1 + 1 = 2.
    EXPECT_EQ(spline.Length(), 3.0f);
    for (const HermiteSpline3::Node& node : spline.Nodes())
        ExpectNear(spline.CalculateValue(node.NormalisedTime), node.Value);

    const Vector3 right{1.0f, 0.0f, 0.0f};
    const HermiteSpline3 straight({{Vector3(0.0f), right, 0.0f}, {right, right, 1.0f}});
    ExpectNear(straight.CalculateValue(0.5f), {0.5f, 0.0f, 0.0f});
    // Values go on in a straight line outside the range, whereas the gradient below stops at its
    // end: time 2 gives that of the last node.
    ExpectNear(straight.CalculateValue(-0.5f), {-0.5f, 0.0f, 0.0f});
    const HermiteSpline3 turning({{Vector3(0.0f), along, 0.0f}, {right, right, 1.0f}});
    // The gradient is a linear blend: three quarters of the first and one quarter of the second.
    ExpectNear(turning.CalculateGradient(0.25f), {0.25f, 0.0f, 0.75f});
    ExpectNear(turning.CalculateGradient(2.0f), right);
    EXPECT_THROW(HermiteSpline3({}).CalculateValue(0.0f), Engine::OutOfRange);
}

TEST(NewtonianMotionTest, CoversTheDistance) {
    // Checked by hand: 3 * 2 + 2 * 2² / 2 = 6 + 4 = 10.
    EXPECT_FLOAT_EQ(NewtonianMotion::CalculateInitialVelocity(10.0f, 2.0f, 2.0f), 3.0f);
    EXPECT_FLOAT_EQ(NewtonianMotion::CalculateTime(2.0f, 10.0f, 0.0f), 5.0f);
    EXPECT_THROW(NewtonianMotion::CalculateTime(2.0f, 10.0f, 1.0f), Engine::NotImplemented);
    ExpectNear(
        NewtonianMotion::CalculateFinalPosition(Vector3(0.0f), {1.0f, 0.0f, 0.0f}, Vector3(0.0f), 0.35f),
        {0.35f, 0.0f, 0.0f});
}

TEST(RectTest, CombinesByEdges) {
    // A width of -4 from 10 reaches back to 6, which becomes the new left edge.
    EXPECT_EQ(RectExtensions::NonInverted({10.0f, 0.0f, -4.0f, 2.0f}), (Rect{6.0f, 0.0f, 4.0f, 2.0f}));
    const Rect left{0.0f, 0.0f, 2.0f, 2.0f}, right{2.0f, 1.0f, 2.0f, 2.0f};
    Rect shared;
    // Touching counts as intersecting: both have an edge at x = 2, so the shared area has width 0,
    // and y from 1 to 2 gives height 1.
    EXPECT_TRUE(RectExtensions::Intersect(left, right, shared));
    EXPECT_EQ(shared, (Rect{2.0f, 1.0f, 0.0f, 1.0f}));
    EXPECT_FALSE(RectExtensions::Intersect(left, {3.0f, 0.0f, 1.0f, 1.0f}, shared));
    EXPECT_EQ(RectExtensions::Union(left, right), (Rect{0.0f, 0.0f, 4.0f, 3.0f}));
    // The left edge moves to -1 and the right one stays at 2, so the width grows to 3.
    EXPECT_EQ(RectExtensions::AddPoint(left, {-1.0f, 1.0f}), (Rect{-1.0f, 0.0f, 3.0f, 2.0f}));
    EXPECT_EQ(RectHelper::Lerp(left, right, 1.5f), right);
}
