/*
 * Checks the helpers that draw debug lines and generate solid meshes, and the camera rig that
 * looks at a centre from a given distance. Lines are read back from the list of the running
 * engine, meshes are measured by vertex counts, bounds and enclosed volume, and the rig by its
 * pose and projections. A last test renders the solids under a light and looks for lit pixels,
 * which joins mesh, renderer and camera.
 */
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Light.h"
#include "engine/drawing/Mesh.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/Screen.h"
#include "engine/objects/Objects.h"
#include "services/cameras/SphericalCameraControl.h"
#include "services/drawing/DebugHelper.h"
#include "services/drawing/MeshHelper.h"
#include "tests/harness/BareEngine.h"
#include "tests/harness/Near.h"

#include <glm/geometric.hpp>
#include <gtest/gtest.h>

#include <functional>

using namespace Corvane;
using Harness::ExpectNear;

namespace {

// Gives each test a bare engine of its own, so debug lines, objects and the main camera do not
// carry over. The rig's class is registered because the tests add it to scene objects.
class DrawingAidsTest : public testing::Test {
protected:
    Harness::BareEngine engine{
        [](Engine::Classes& classes) { classes.Add<SphericalCameraControl>("Test.SphericalCameraControl"); }};
};

// The enclosed volume; negative when the triangles face inwards.
float VolumeOf(const Engine::Mesh& mesh) {
    float volume = 0.0f;
    const auto& at = mesh.Positions();
    const auto& corners = mesh.Parts().front().indices;
    // Each triangle spans a tetrahedron with the coordinate origin. For a closed mesh the parts
    // outside the surface cancel out, so the origin may lie anywhere, even outside the solid.
    for (std::size_t corner = 0; corner < corners.size(); corner += 3) {
        const Vector3 &a = at[corners[corner]], &b = at[corners[corner + 1]], &c = at[corners[corner + 2]];
        // The sign follows the order of the corners: (1,0,0), (0,1,0), (0,0,1) give 1/6, and
        // swapping two of them gives -1/6.
        volume += glm::dot(a, glm::cross(b, c)) / 6.0f;
    }
    return volume;
}

}  // namespace

TEST_F(DrawingAidsTest, ArrowsHaveTheirTipWhereTheyPoint) {
    // This refers to the live list, so its size grows with each call below.
    const auto& lines = Engine::Current().GetDrawing().Lines().All();
    DebugHelper::DrawArrow(Vector3(0.0f), {0.0f, 0.0f, 10.0f}, {{1.0f, 0.0f, 0.0f}, 5.0f});
    // One shaft and four barbs, all starting at the tip.
    ASSERT_EQ(lines.size(), 5u);
    for (const auto& line : lines) {
        ExpectNear(line.from, {0.0f, 0.0f, 10.0f});
        EXPECT_EQ(line.secondsLeft, 5.0f);
    }
    for (std::size_t barb = 1; barb < 5; ++barb) {
        // The barbs end 2.5 behind the tip at z = 10 and 1 away from the shaft.
        EXPECT_FLOAT_EQ(lines[barb].to.z, 7.5f);
        EXPECT_NEAR(glm::length(Vector2(lines[barb].to)), 1.0f, 1e-4f);
    }
    DebugHelper::DrawSphere({1.0f, 0.0f, 0.0f}, 2.0f, 4);
    // Three circles of 4 segments add 12 lines to the 5 of the arrow.
    ASSERT_EQ(lines.size(), 17u);
    // The first circle starts one radius along z from the centre, and the last one closes one
    // radius along y.
    ExpectNear(lines[5].from, {1.0f, 0.0f, 2.0f});
    ExpectNear(lines.back().to, {1.0f, 2.0f, 0.0f});
    // Neither a sphere without segments nor a strip of a single point has a line to draw.
    DebugHelper::DrawSphere(Vector3(0.0f), 1.0f, 0);
    DebugHelper::DrawLineStrip(std::vector<Vector3>{Vector3(1.0f)});
    EXPECT_EQ(lines.size(), 17u);
}

TEST_F(DrawingAidsTest, SolidsFaceOutwardsAndFillTheirSpace) {
    const Vector3 origin{1.0f, 2.0f, 3.0f};
    const struct {
        const char* name;
        std::function<void(Engine::Mesh&)> make;
        // The cube has 4 vertices of its own for each of its 6 faces, hence 24 rather than 8, and
        // 6 faces * 2 triangles * 3 corners = 36 indices.
        std::size_t vertices, indices;
        // With 4 sides the cylinder stands on a square with diagonal 2 and area 2, so height 2
        // gives 4. The frustum has squares of area 2 and 8 at distance 1, so (2 + 8 + 4) / 3 =
        // 14/3. Flat triangles keep the sphere below the exact 4.1888.
        float volume;
        // The bounds also fix what the origin means: the centre of cube, torus and sphere, the
        // middle of the cylinder's base, and the tip the frustum would run to. That is why the
        // frustum starts at y = 2 + 1 and ends at 2 + 2.
        Vector3 low, high;
    } cases[] = {
        {"Cube",
         [&](auto& mesh) {
             MeshHelper::GenerateCuboid(mesh, {2.0f, 4.0f, 6.0f}, origin);
         },
         24,
         36,
         48.0f,
         {0.0f, 0.0f, 0.0f},
         {2.0f, 4.0f, 6.0f}},
        {"Cylinder",
         [&](auto& mesh) { MeshHelper::GenerateCylinder(mesh, 2.0f, 1.0f, 4, origin); },
         20,
         51,
         4.0f,
         {0.0f, 2.0f, 2.0f},
         {2.0f, 4.0f, 4.0f}},
        {"Cylinder",
         [&](auto& mesh) { MeshHelper::GenerateCylinder(mesh, 2.0f, 1.0f, 4, origin, Normal::right); },
         20,
         51,
         4.0f,
         {1.0f, 1.0f, 2.0f},
         {3.0f, 3.0f, 4.0f}},
        {"Frustum",
         [&](auto& mesh) { MeshHelper::GenerateFrustum(mesh, 1.0f, 2.0f, Angle::degrees90, origin); },
         20,
         51,
         14.0f / 3.0f,
         {-1.0f, 3.0f, 1.0f},
         {3.0f, 4.0f, 5.0f}},
        {"Torus",
         [&](auto& mesh) { MeshHelper::GenerateTorus(mesh, origin); },
         475,
         2700,
         1.7210f,
         {-0.3f, 1.70456f, 1.7f},
         {2.3f, 2.29544f, 4.3f}},
        {"Sphere",
         [&](auto& mesh) { MeshHelper::GenerateSphere(mesh, 1.0f, origin); },
         402,
         2304,
         4.1058f,
         {0.0042f, 1.0f, 2.0042f},
         {1.9958f, 3.0f, 3.9958f}},
    };
    // One mesh serves all cases, so each generator has to replace whatever the previous one left
    // in it.
    const Ref<Engine::Mesh> mesh = Engine::CreateAsset<Engine::Mesh>();
    for (const auto& solid : cases) {
        SCOPED_TRACE(solid.name);
        solid.make(*mesh);
        EXPECT_EQ(mesh->ObjectName(), solid.name);
        EXPECT_EQ(mesh->Positions().size(), solid.vertices);
        EXPECT_EQ(mesh->Uvs().size(), solid.vertices);
        EXPECT_EQ(mesh->Parts().front().indices.size(), solid.indices);
        EXPECT_NEAR(std::fabs(VolumeOf(*mesh)), solid.volume, 0.01f);
        // The size was compared without its sign; this line alone fails when the triangles face
        // inwards.
        EXPECT_GT(VolumeOf(*mesh), 0.0f);
        EXPECT_LT(glm::distance(mesh->GetBounds().Low(), solid.low), 0.01f);
        EXPECT_LT(glm::distance(mesh->GetBounds().High(), solid.high), 0.01f);
    }
    EXPECT_THROW(MeshHelper::GenerateCylinder(*mesh, 1.0f, 1.0f, 0), Engine::OutOfRange);
    // The refused call leaves the name given by the last case in the table, so the order of the
    // cases matters here.
    EXPECT_EQ(mesh->ObjectName(), "Sphere");
    EXPECT_EQ(MeshHelper::GenerateCylinder(2.0f, 1.0f, 4, origin)->Positions().size(), 20u);
}

TEST_F(DrawingAidsTest, TheRigHoldsItsCameraOnASphere) {
    auto& rig = Engine::CreateObject("Rig").Add<SphericalCameraControl>();
    // Adding the control also creates the child object that carries the camera.
    ASSERT_EQ(rig.GetSceneObject().Children().size(), 1u);
    EXPECT_EQ(rig.cameraComponent().ObjectName(), "main_camera");
    rig.UpdateCamera({0.0f, 1.0f, 0.0f}, Normal::right, 10.0f, Angle::degrees90);
    // The camera stands 10 back from the centre against the viewing direction: (0, 1, 0) - 10 *
    // (1, 0, 0).
    ExpectNear(rig.cameraPosition(), {-10.0f, 1.0f, 0.0f});
    ExpectNear(rig.cameraRotation() * Normal::forward, Normal::right);
    EXPECT_FLOAT_EQ(rig.cameraComponent().FieldOfView(), 90.0f);
    // The centre of the sphere is projected to the middle of the view, with its distance as the
    // third value.
    ExpectNear(rig.WorldToViewportPoint({0.0f, 1.0f, 0.0f}), {0.5f, 0.5f, 10.0f});
    // This conversion turns but does not shift: the camera's place at x = -10 has no influence on
    // the result.
    ExpectNear(rig.WorldSpaceToLocalSpace(Normal::right), Normal::forward);
    ExpectNear(rig.LocalSpaceToWorldSpace(rig.WorldSpaceToLocalSpace(Vector3(3.0f))), Vector3(3.0f));

    EXPECT_EQ(Engine::Camera::Main(), nullptr);
    rig.MarkAsMain();
    EXPECT_EQ(Engine::Camera::Main(), &rig.cameraComponent());
    // Triggers are refused until the rig has been marked as animatable.
    EXPECT_THROW(rig.SetAnimationTrigger(1), Engine::InvalidOperation);
    rig.MarkAsAnimatable();

    auto& second = Engine::CreateObject("Second rig").Add<SphericalCameraControl>();
    second.CopyFromCamera(rig.cameraComponent());
    ExpectNear(second.cameraPosition(), rig.cameraPosition());
    EXPECT_EQ(second.cameraFieldOfView(), Angle::degrees90);
}

TEST_F(DrawingAidsTest, SolidsCanBeSeen) {
    engine->GetScreen().Resize(600, 200);
    Engine::SceneObject& eye = Engine::CreateObject("Camera");
    // A slope of 3 down over 10 ahead is about 17 degrees, so the camera looks at the origin.
    eye.GetTransform().SetPose({0.0f, 3.0f, -10.0f}, Engine::FromEuler({17.0f, 0.0f, 0.0f}));
    auto& camera = eye.Add<Engine::Camera>();
    camera.SetFieldOfView(25.0f);
    camera.SetBackdrop(Engine::Backdrop::Colour, {0.0f, 0.0f, 0.0f, 1.0f});
    Engine::SceneObject& sun = Engine::CreateObject("Sun");
    sun.GetTransform().SetEuler({50.0f, 30.0f, 0.0f});
    sun.Add<Engine::Light>();

    const std::function<void(Engine::Mesh&)> solids[] = {
        [](auto& mesh) { MeshHelper::GenerateCuboid(mesh, Vector3(1.4f)); },
        [](auto& mesh) { MeshHelper::GenerateCone(mesh, -0.7f, 0.9f, 0.7f, 0.3f, 24); },
        [](auto& mesh) {
            MeshHelper::GenerateCylinder(mesh, 1.4f, 0.7f, 24, {0.0f, -0.7f, 0.0f});
        },
        [](auto& mesh) {
            MeshHelper::GenerateFrustum(mesh, 0.4f, 1.4f, Angle::FromDegrees(40.0f), {0.0f, -0.9f, 0.0f});
        },
        [](auto& mesh) {
            MeshHelper::GenerateTorus(mesh, {0.0f, 0.0f, 0.0f}, Normal::forward);
        },
        [](auto& mesh) { MeshHelper::GenerateSphere(mesh, 0.8f); },
    };
    std::vector<Vector3> places;
    for (const auto& make : solids) {
        // The size is read before the new place is added, so the six solids stand at x = -5.5,
        // -3.3 and so on up to 5.5, evenly around the middle.
        places.push_back({static_cast<float>(places.size()) * 2.2f - 5.5f, 0.0f, 0.0f});
        Engine::SceneObject& object = Engine::CreateObject("Solid");
        object.GetTransform().SetPosition(places.back());
        const Ref<Engine::Mesh> mesh = Engine::CreateAsset<Engine::Mesh>();
        make(*mesh);
        object.Add<Engine::MeshRenderer>().SetMesh(mesh);
    }
    engine.Step();
    const Engine::Picture seen = engine->GetDrawing().Capture();
    for (std::size_t solid = 0; solid < places.size(); ++solid) {
        SCOPED_TRACE(solid);
        const bool isRing = solid == 4;
        // The torus stands upright and has its hole at the centre, so the pixel is taken 1 higher,
        // where the ring is.
        const Vector3 pixel = camera.WorldToScreen(places[solid] + Vector3(0.0f, isRing ? 1.0f : 0.0f, 0.0f));
        // The backdrop is black, so a red value above 60 can only come from a lit solid.
        EXPECT_GT(seen.At(static_cast<int>(pixel.x), static_cast<int>(pixel.y)).r, 60);
    }
}
