/*
 * Tests what rays hit and how bodies move, in a game that is stepped by hand. The ray tests place
 * boxes, cast down onto them and compare what was hit; things are moved between casts without a
 * step, so a change must count at once. The body tests let time pass and compare heights with
 * those of a free fall. The last ones hang a car by a hinge from a kinematic hook, drive the hook
 * frame by frame, or take the joint or the hook away.
 */
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/HingeJoint.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "tests/engine/SteppedGame.h"

#include <algorithm>
#include <cmath>

using namespace Engine;

namespace {

constexpr int Ground = 8, Tap = 9;
constexpr Vector3 Down{0.0f, -1.0f, 0.0f};

class PhysicsTest : public SteppedGame {
protected:
    BoxCollider& Box(const std::string& name, const Vector3& position, const Vector3& size, int layer = 0) {
        return Make<BoxCollider>(name, position, [&](BoxCollider& box) {
            box.SetBox(Vector3{0.0f}, size);
            box.GetSceneObject().SetLayer(layer);
        });
    }
    std::string Under(const Vector3& point, LayerMask layers = AllLayers) {
        const auto hit = game.GetPhysics().Cast({point, Down}, layers);
        return hit ? hit->object->Name() : "nothing";
    }
};

}  // namespace

TEST_F(PhysicsTest, ARayFindsTheNearestInItsLayersWhereItStandsNow) {
    Box("Ground", {0, -0.5f, 0}, {400, 1, 400}, Ground);
    // Covers x from -1 to 1 and z from -2 to 2 with its top at 2, so the ray at x 1.5 passes
    // beside it. Being a trigger must not hide it from rays.
    BoxCollider& car = Box("Car", {0, 1, 0}, {2, 2, 4}, Tap);
    car.SetTrigger(true);
    const LayerMask ground{1u << Ground};
    EXPECT_EQ(Under({0, 30, 0}), "Car");
    EXPECT_EQ(Under({0, 30, 0}, ground), "Ground");
    EXPECT_EQ(Under({1.5f, 30, 0}), "Ground");

    car.GetTransform().SetPosition({5, 1, 0});
    EXPECT_EQ(Under({0, 30, 0}), "Ground");
    EXPECT_EQ(Under({5, 30, 1.9f}), "Car");
    // A quarter turn lays the length of 4 along x: the car now covers x from 3 to 7 and z from -1
    // to 1, so z 1.9 misses and x 6.9 hits.
    car.GetTransform().SetEuler({0, 90, 0});
    EXPECT_EQ(Under({5, 30, 1.9f}), "Ground");
    EXPECT_EQ(Under({6.9f, 30, 0}), "Car");
    // Scales along the car's own z, which lies along x since the turn: a length of 8 covers x from
    // 1 to 9.
    car.GetTransform().SetLocalScale({1, 1, 2});
    EXPECT_EQ(Under({8.9f, 30, 0}), "Car");
    car.GetSceneObject().SetLayer(Ground);
    EXPECT_EQ(Under({5, 30, 0}, ground), "Car");
    car.Turn(false);
    EXPECT_EQ(Under({5, 30, 0}), "Ground");
    EXPECT_FALSE(game.GetPhysics().Cast({{0, 30, 0}, Down}, AllLayers, 29.0f));
}

// A box without volume cannot be hit, yet the physics must notice when a later scale gives it one.
// The default size is 1, so x 0.1 lies well inside.
TEST_F(PhysicsTest, WhatIsShrunkToNothingIsHitWhenItGrows) {
    SceneObject& icon = CreateObject("Icon");
    icon.GetTransform().SetLocalScale(Vector3{0.0f});
    icon.Add<BoxCollider>();
    EXPECT_EQ(Under({0.1f, 30, 0}), "nothing");
    icon.GetTransform().SetLocalScale(Vector3{1.0f});
    EXPECT_EQ(Under({0.1f, 30, 0}), "Icon");
}

// Dragging the camera uses the difference of two hits, so inaccuracies would cause jitter.
TEST_F(PhysicsTest, AHitIsExactFromFarAway) {
    Box("Ground", {0, -0.5f, 0}, {400, 1, 400});
    for (const float tilt : {0.3f, 0.8f, 1.4f}) {
        // The squared length is 0.01 + 1 = 1.01 at every tilt, hence the root below. The flattest
        // ray travels about 136 before it lands.
        const Ray ray{{3, 40, 30}, {0.1f, -std::sin(tilt), -std::cos(tilt)}};
        const Ray unit{ray.origin, ray.direction / std::sqrt(1.01f)};
        const auto hit = game.GetPhysics().Cast(unit);
        ASSERT_TRUE(hit);
        EXPECT_NEAR(hit->point.y, 0.0f, 0.002f);
        EXPECT_NEAR(hit->normal.y, 1.0f, 0.001f);
        EXPECT_NEAR(hit->distance, 40.0f / -unit.direction.y, 0.01f);
    }
}

TEST_F(PhysicsTest, EveryShapeHasItsOwnBounds) {
    const Vector3 at{3, 2, 1};
    EXPECT_EQ(Make<BoxCollider>("", at).WorldBounds(), (Bounds{at, {0.5f, 0.5f, 0.5f}}));
    EXPECT_EQ(Make<CapsuleCollider>("", at).WorldBounds(), (Bounds{at, {0.5f, 1.0f, 0.5f}}));
    BoxCollider& turned = Box("", at, {2, 2, 4});
    turned.GetTransform().SetEuler({0, 90, 0});
    const Vector3 extents = turned.WorldBounds().extents;
    EXPECT_NEAR(extents.x, 2.0f, 1e-4f);
    EXPECT_NEAR(extents.z, 1.0f, 1e-4f);
}

namespace {

class Early : public Component {
public:
    std::string under;

protected:
    void Created() override {
        const auto hit = Current().GetPhysics().Cast({{0, 5, 0}, Down});
        under = hit ? hit->object->Name() : "nothing";
    }
    FIELDS(Component)
};

}  // namespace

TEST(Physics, CollidersAreThereBeforeTheFirstHookOfTheirScene) {
    const Harness::BareEngine game([](Classes& classes) { classes.Add<Early>("Test.Early"); });
    SceneObject& yard = CreateObject("Yard");
    // Holds the hooks back until the whole yard stands. Early is added before the ground, so its
    // ray would find nothing if objects were made ready one after the other.
    yard.SetActive(false);
    Early& early = CreateObject("Early", &yard).Add<Early>();
    CreateObject("Ground", &yard).Add<BoxCollider>();
    yard.SetActive(true);
    EXPECT_EQ(early.under, "Ground");
}

TEST_F(PhysicsTest, ABodyFallsOntoTheGroundUnlessSomethingHoldsIt) {
    Box("Ground", {0, -0.5f, 0}, {40, 1, 40});
    RigidBody& free = Box("Free", {0, 3, 0}, {1, 1, 1}).GetSceneObject().Add<RigidBody>();
    RigidBody& kinematic = Box("Kinematic", {3, 3, 0}, {1, 1, 1}).GetSceneObject().Add<RigidBody>();
    kinematic.SetKinematic(true);
    RigidBody& dragged = Box("Dragged", {6, 3, 0}, {1, 1, 1}).GetSceneObject().Add<RigidBody>();
    dragged.SetDrag(1'000'000.0f);
    RigidBody& trigger = Box("Trigger", {9, 3, 0}, {1, 1, 1}).GetSceneObject().Add<RigidBody>();
    trigger.GetSceneObject().Get<BoxCollider>()->SetTrigger(true);
    Run(0.4);
    // A free fall of 0.4 s covers 0.785, so y is about 2.215. The tolerance leaves room for the
    // error of moving in steps.
    EXPECT_NEAR(free.GetTransform().Position().y, 3.0f - 9.81f * 0.4f * 0.4f / 2.0f, 0.1f);
    EXPECT_NEAR(free.Velocity().y, -9.81f * 0.4f, 0.01f);
    Run(2.0);
    EXPECT_NEAR(free.GetTransform().Position().y, 0.5f, 0.02f);
    EXPECT_EQ(kinematic.GetTransform().Position().y, 3.0f);
    EXPECT_EQ(dragged.GetTransform().Position().y, 3.0f);
    EXPECT_LT(trigger.GetTransform().Position().y, -10.0f);
}

namespace {

class HangingCar : public PhysicsTest {
protected:
    // The hook is a member, so it exists before this body runs. The car stays inactive until its
    // box, body and hinge are set up.
    HangingCar() {
        hook.SetKinematic(true);
        SceneObject& object = CreateObject("Car");
        object.SetActive(false);
        object.GetTransform().SetPosition({0, 1.4f, 0});
        BoxCollider& box = object.Add<BoxCollider>();
        box.SetBox({0, 0.8f, 0}, {2, 1.6f, 4.4f});
        box.SetTrigger(true);
        car = &object.Add<RigidBody>();
        joint = &object.Add<HingeJoint>();
        joint->SetHinge({0, 2.6f, 0}, {1, 0, 0});
        object.SetActive(true);
        joint->Connect(&hook);
    }
    // The order matters: the hook moves after the physics step, and ShowHanging comes last so that
    // the car is shown at the hook's new place and not at the one before.
    void Drive(double frame, float speed) {
        Step(frame);
        hook.GetTransform().SetPosition(hook.GetTransform().Position() +
                                        Vector3{0, 0, speed * static_cast<float>(frame)});
        game.GetPhysics().ShowHanging();
    }
    // Brings the angle into -180 to 180, so that 350 counts as -10 and a swing through zero makes
    // no jump.
    float Swing() const { return std::remainder(car->GetTransform().Euler().x, 360.0f); }

    RigidBody& hook = Make<RigidBody>("Hook", {0, 1.4f, 0});
    RigidBody* car;
    HingeJoint* joint;
};

}  // namespace

class HangingCarAt : public HangingCar, public testing::WithParamInterface<int> {};

// Physics steps and frames have different lengths, and the truck moves once per frame. Neither may be
// visible.
TEST_P(HangingCarAt, SwingsBehindItsTruckWithoutATremble) {
    const double frame = 1.0 / GetParam();
    const Vector3 hinge{0, 2.6f, 0};
    float before = 0.0f, last = 0.0f, most = 0.0f;
    for (int step = 0; step < 4 * GetParam(); ++step) {
        // The speed equals the seconds passed, an acceleration of 1. A pendulum then settles at
        // atan(1 / 9.81), about 5.8 degrees, and swings past it at first, hence the limits of 5
        // and 30.
        Drive(frame, std::min(4.5f, static_cast<float>(step * frame)));
        const float now = Swing();
        // How much the swing's speed changes from frame to frame: 1.0, 1.1, 1.2 gives 0, while a
        // tremble like 1.0, 1.2, 1.1 gives -0.3 and fails.
        EXPECT_LT(std::abs(now - 2.0f * last + before), 0.15f);
        EXPECT_NEAR(car->GetTransform().ToWorld(hinge).z, hook.GetTransform().ToWorld(hinge).z, 0.001f);
        most = std::max(most, std::abs(now));
        before = std::exchange(last, now);
    }
    EXPECT_GT(most, 5.0f);
    EXPECT_LT(most, 30.0f);
}
INSTANTIATE_TEST_SUITE_P(FramesASecond, HangingCarAt, testing::Values(30, 60, 144));

TEST_F(HangingCar, IsLetGoOfWhenTheJointIsDestroyed) {
    Run(0.5);
    EXPECT_NEAR(car->GetTransform().Position().y, 1.4f, 0.05f);
    DestroyNow(joint);
    Run(0.5);
    // Half a second of free fall is about 1.2, which takes the car from 1.4 to about 0.2.
    EXPECT_LT(car->GetTransform().Position().y, 1.0f);
}

TEST_F(HangingCar, FallsWhenWhatItHangsOnIsDestroyed) {
    Run(0.1);
    DestroyNow(&hook.GetSceneObject());
    Run(0.5);
    EXPECT_LT(car->GetTransform().Position().y, 1.0f);
}
