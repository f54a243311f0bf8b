/*
 * Tests helpers around engine components in a game with an empty scene: cameras that keep their
 * horizontal view, an overlap test for boxes that respects rotation, and a clip that is turned
 * into a spline or sampled at a time. The expected numbers follow from simple geometry. After a
 * change of the screen a frame must run before the cameras follow it.
 */
#include "core/components/AnimationHelper.h"
#include "core/components/CameraWidth.h"
#include "core/components/ColliderHelper.h"
#include "engine/animation/Clip.h"
#include "engine/animation/ClipPlayer.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Screen.h"
#include "engine/physics/BoxCollider.h"
#include "tests/core/FrameworkGame.h"

#include <glm/geometric.hpp>

using namespace Corvane;
using Engine::Vector3;

class ComponentsTest : public FrameworkGame {
protected:
    // The scene file has to exist before Start loads it. No classes beyond the core ones are
    // registered.
    void SetUp() override {
        WriteScene("Empty");
        Start("Empty", [](Engine::Classes&) {});
        Step();
    }
    // The size is the full edge length and the yaw is in degrees.
    Engine::BoxCollider& Box(const Vector3& at, const Vector3& size, float yaw = 0.0f) {
        auto& box = Engine::CreateObject("Box").Add<Engine::BoxCollider>();
        box.SetBox(Vector3(0.0f), size);
        box.GetTransform().SetPose(at, Engine::FromEuler({0.0f, yaw, 0.0f}));
        return box;
    }
};

TEST_F(ComponentsTest, ACameraKeepsItsWidth) {
    Engine::SceneObject& object = Engine::CreateObject("Camera");
    auto& camera = object.Add<Engine::Camera>();
    // Resized before the components are added, because they set the camera without waiting for a
    // frame. At half as wide as high, a horizontal angle of 45 degrees needs a vertical one of 2 *
    // atan(tan(22.5) / 0.5), about 79.28 degrees, and half a width of 5 needs half a height of 10.
    game->GetScreen().Resize(1000, 2000);
    object.Add<HorizontalFov>();
    object.Add<HorizontalSize>();
    EXPECT_NEAR(camera.FieldOfView(), 79.28f, 0.01f);
    EXPECT_FLOAT_EQ(camera.OrthographicSize(), 10.0f);
    game->GetScreen().Resize(1000, 1000);
    Step();
    EXPECT_NEAR(camera.FieldOfView(), 45.0f, 0.01f);
    // A screen without an area has no aspect ratio, so the camera must keep its last angle.
    game->GetScreen().Resize(0, 0);
    Step();
    EXPECT_NEAR(camera.FieldOfView(), 45.0f, 0.01f);
    EXPECT_FALSE(Engine::CreateObject("No camera").Add<HorizontalFov>().IsTurnedOn());
}

// Covers a box wholly inside the other, a partial overlap (1.4 is less than 1 + 0.5) and a long
// bar that pierces the box though no corner of either lies in the other. In the rotated case the
// corner of the first box is 1.41 from the origin along the diagonal, while the near face of the
// other is 2.83 - 1 = 1.83 away, so a gap remains.
TEST_F(ComponentsTest, BoxesTouchByTheirVolumes) {
    const Vector3 one(1.0f);
    const Engine::BoxCollider& box = Box(Vector3(0.0f), one * 2.0f);
    EXPECT_TRUE(ColliderHelper::BoxCollidersIntersect(box, Box({0.2f, 0.0f, 0.0f}, one * 0.1f)));
    EXPECT_TRUE(ColliderHelper::BoxCollidersIntersect(box, Box({1.4f, 0.0f, 0.0f}, one)));
    EXPECT_TRUE(ColliderHelper::BoxCollidersIntersect(box, Box({0.0f, 0.0f, 0.0f}, {9.0f, 0.1f, 0.1f})));
    EXPECT_FALSE(ColliderHelper::BoxCollidersIntersect(box, Box({3.0f, 0.0f, 0.0f}, one)));
    // Their bounds overlap at a corner that the rotated box does not reach.
    EXPECT_FALSE(ColliderHelper::BoxCollidersIntersect(box, Box({2.0f, 0.0f, 2.0f}, one * 2.0f, 45.0f)));
}

// The clip moves x from 0 to 4 in two seconds. Four pieces give five nodes half a second apart, so
// the second node lies at x = 1.
TEST_F(ComponentsTest, AClipTellsTheWayOfItsObject) {
    const auto clip = Engine::CreateAsset<Engine::Clip>();
    clip->Add(Engine::Clip::Track{"",
                                  "position",
                                  {{0.0f, 0.0f, 0.0f, 0.0f}, {2.0f, 4.0f, 0.0f, 0.0f}},
                                  Engine::Clip::Between::Straight});
    auto& player = Engine::CreateObject("Car").Add<Engine::ClipPlayer>();
    player.Add(clip, "drive");
    // The end of a looping clip could be taken for its start. The length of 4 shows that the last
    // node stays at the end.
    for (const bool loops : {false, true}) {
        clip->SetLoops(loops);
        const HermiteSpline3 way = AnimationHelper::ConvertAnimationToHermiteSpline(player, "drive", 4);
        ASSERT_EQ(way.Nodes().size(), 5u);
        EXPECT_NEAR(way.Length(), 4.0f, 1e-4f);
        EXPECT_NEAR(way.Nodes()[1].Value.x, 1.0f, 1e-4f);
    }
    // Puts the object where the clip has it after half a second, without starting to play.
    AnimationHelper::SampleAnimationTime(player, "drive", 0.5f);
    EXPECT_NEAR(player.GetTransform().Position().x, 1.0f, 1e-4f);
    EXPECT_FALSE(player.IsPlaying());
    EXPECT_THROW(AnimationHelper::SampleAnimationTime(player, "fly", 0.5f), Engine::ArgumentError);
}
