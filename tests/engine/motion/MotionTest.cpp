/*
 * Tests tweens and the camera rig by stepping the game and reading positions and lens values at
 * chosen moments. The tween tests move one panel and watch its x. In the rig tests, a virtual
 * camera follows a target through FollowOffset and FollowZoom, and a CameraBrain applies the live
 * virtual camera to the real one, from which the results are read.
 */
#include "engine/drawing/Camera.h"
#include "engine/motion/CameraBrain.h"
#include "engine/motion/FollowOffset.h"
#include "engine/motion/FollowZoom.h"
#include "engine/motion/Tween.h"
#include "engine/motion/VirtualCamera.h"
#include "tests/engine/SteppedGame.h"

#include <cmath>

using namespace Engine;

namespace {

class TweenTest : public SteppedGame {
protected:
    float X() const { return panel.LocalPosition().x; }
    Transform& panel = CreateObject("Panel").GetTransform();
};

}  // namespace

// For example, a menu's panel slides out on one side and back in on the other, even if the menu is closed in
// between.
TEST_F(TweenTest, GoOnWhileTheirObjectIsInactiveOneAfterTheOther) {
    // Each tween starts the next when it finishes: 0.3 s out, a jump to the other side in no time,
    // 0.3 s back. After 0.16 s the first is past its half, at 0.42 s the third is not yet at its
    // half, and at 0.72 s all are done.
    TweenLocalX(panel, -100.0f, 0.3f)->Finished.Add([&] {
        EXPECT_EQ(X(), -100.0f);
        TweenLocalX(panel, 100.0f, 0.0f)->Finished.Add([&] {
            EXPECT_EQ(X(), 100.0f);
            TweenLocalX(panel, 0.0f, 0.3f);
        });
    });
    panel.GetSceneObject().SetActive(false);
    Run(0.16);
    EXPECT_LT(X(), -50.0f);
    Run(0.26);
    EXPECT_GT(X(), 50.0f);
    Run(0.3);
    EXPECT_EQ(X(), 0.0f);
}

TEST_F(TweenTest, EndWithTheirObject) {
    int finished = 0;
    TweenLocalX(panel, 10.0f, 0.1f)->Finished.Add([&] { ++finished; });
    Step();
    // The panel is gone from here on, so X must not be called again.
    Destroy(&panel.GetSceneObject());
    Run(1.0);
    EXPECT_EQ(finished, 0);
}

TEST_F(TweenTest, FollowTheTimeScale) {
    game.GetClock().SetTimeScale(2.0f);
    Step();
    TweenLocalX(panel, 1.0f, 1.0f);
    // At double speed 0.48 s count as 0.96 s, just short of the tween's one second, and the next
    // 0.02 s complete it.
    Run(0.48);
    EXPECT_LT(X(), 1.0f);
    Run(0.02);
    EXPECT_EQ(X(), 1.0f);
}

namespace {

class CameraRigTest : public SteppedGame {
protected:
    // The objects are created by the initialisers of the members below, which run before this
    // body.
    CameraRigTest() {
        SceneObject& rig = virtualCamera.GetSceneObject();
        rig.GetTransform().SetEuler({50, 180, 0});
        offset = &rig.Add<FollowOffset>();
        offset->SetOffset({0, 32, 27});
        offset->SetDamping(Vector3{0.2f});
        zoom = &rig.Add<FollowZoom>();
        // Equal limits fix the field of view at 40 degrees.
        zoom->SetMinFieldOfView(40.0f);
        zoom->SetMaxFieldOfView(40.0f);
        virtualCamera.SetFollow(&target);
        virtualCamera.GetLens().nearClip = 1.0f;
        brain.GetSceneObject().Add<Camera>();
    }
    Vector3 Eye() const { return brain.GetTransform().Position(); }

    Transform& target = CreateObject("Follow").GetTransform();
    VirtualCamera& virtualCamera = Make<VirtualCamera>("VCam");
    CameraBrain& brain = Make<CameraBrain>("MainCamera");
    FollowOffset* offset;
    FollowZoom* zoom;
};

}  // namespace

TEST_F(CameraRigTest, FollowsItsTargetWithDampingAndANewOffsetAtOnce) {
    Step();
    EXPECT_EQ(brain.Live(), &virtualCamera);
    // The offset is added along the world's axes: the rig's yaw of 180 degrees does not turn 27
    // into -27.
    EXPECT_EQ(Eye(), (Vector3{0, 32, 27}));
    EXPECT_NEAR(brain.GetTransform().Forward().z, -std::cos(50.0f / DegreesPerRadian), 1e-4f);
    const auto* camera = brain.GetSceneObject().Get<Camera>();
    EXPECT_EQ(camera->FieldOfView(), 40.0f);
    EXPECT_EQ(camera->Near(), 1.0f);

    target.SetPosition({10, 0, 0});
    game.GetClock().SetTimeScale(0.0f);  // the camera uses unscaled time
    Step(0.1);
    // One hundredth of the gap is left after the damping time of 0.2 s, so half that time leaves a
    // tenth: 10 m shrink to 1 m, then to 0.1 m.
    EXPECT_NEAR(Eye().x, 9.0f, 0.01f);
    Step(0.1);
    EXPECT_NEAR(Eye().x, 9.9f, 0.01f);
    offset->SetOffset({0, 16, 13.5f});
    // No time passes, so a damped offset would still be at 32.
    Step(0.0);
    EXPECT_EQ(Eye().y, 16.0f);
}

TEST_F(CameraRigTest, KeepsTheWidthThatItIsToldWithinItsLens) {
    zoom->SetWidth(20.0f);
    zoom->SetDamping(0.0f);
    const auto fieldAt = [&](float distance, float most) {
        zoom->SetMinFieldOfView(10.0f);
        zoom->SetMaxFieldOfView(most);
        offset->SetOffset({0, distance, 0});
        Step();
        return brain.GetSceneObject().Get<Camera>()->FieldOfView();
    };
    // A width of 20 m at 10 m takes 2 * atan(10 / 10) = 90 degrees. At 1000 m it would be about
    // 1.1 degrees, so the minimum of 10 holds.
    EXPECT_NEAR(fieldAt(10.0f, 120.0f), 90.0f, 0.01f);
    EXPECT_NEAR(fieldAt(10.0f, 60.0f), 60.0f, 0.01f);
    EXPECT_NEAR(fieldAt(1000.0f, 60.0f), 10.0f, 0.01f);
}

TEST_F(CameraRigTest, TheHighestPriorityIsLive) {
    // Neither camera has been given a priority yet, and the one made later wins.
    VirtualCamera& hero = Make<VirtualCamera>("Hero", {1, 2, 3});
    EXPECT_EQ(brain.Live(), &hero);
    virtualCamera.SetPriority(11);
    EXPECT_EQ(brain.Live(), &virtualCamera);
    virtualCamera.Turn(false);
    Step();
    EXPECT_EQ(Eye(), (Vector3{1, 2, 3}));
}
