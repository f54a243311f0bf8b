/*
 * Renders small scenes and tests the colours of single pixels. The fixture's camera looks straight
 * down on the ground, whose top is at y = 0, so x runs to the right in the picture and z runs
 * upwards. A test adds its objects, calls Look to capture a picture and asks SeenAt for the pixel
 * that shows a place in the world. SeenAt reads the last captured picture, so a change to the
 * scene is not seen until the next Look. Is and Brightness judge colours roughly, since light and
 * shade alter them.
 */
#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Light.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/Screen.h"
#include "engine/drawing/ShapeRenderer.h"
#include "engine/drawing/SortingGroup.h"
#include "engine/drawing/SpriteRenderer.h"
#include "engine/objects/Objects.h"
#include "tests/harness/BareEngine.h"

#include <GLES3/gl3.h>
#include <gtest/gtest.h>

using namespace Engine;

namespace {

// A small yard with sunlight from the left, rendered without a display.
class SceneTest : public testing::Test {
protected:
    static constexpr Colour Red{0.9f, 0.1f, 0.1f}, Green{0.1f, 0.8f, 0.1f}, Blue{0.1f, 0.2f, 0.9f};

    SceneTest() {
        game->GetScreen().Resize(200, 200);
        SceneObject& sun = CreateObject("Sun");
        // Light falls towards +x at 45 degrees, so a shadow on the ground is as long as its object
        // is high.
        sun.GetTransform().SetEuler({45.0f, 90.0f, 0.0f});
        sun.Add<Light>();
        SceneObject& eye = CreateObject("Camera");
        eye.GetTransform().SetPose({0.0f, 20.0f, 0.0f}, FromEuler({90.0f, 0.0f, 0.0f}));
        camera = &eye.Add<Camera>();
        camera->SetOrthographic(true);
        // The size is half the height of the view: 200 pixels show 10 m, from -5 to 5 in x and z.
        camera->SetOrthographicSize(5.0f);  // 20 pixels per metre
        ShapeRenderer& ground = Add(Shape::Box, {0.0f, -0.5f, 0.0f}, {0.8f, 0.8f, 0.8f});
        ground.SetSize({40.0f, 1.0f, 40.0f});
    }

    ShapeRenderer& Add(Shape shape, const Vector3& position, const Colour& colour) {
        SceneObject& object = CreateObject("Shape");
        object.GetTransform().SetPosition(position);
        ShapeRenderer& renderer = object.Add<ShapeRenderer>();
        renderer.SetShape(shape);
        renderer.SetColour(colour);
        return renderer;
    }

    void Look() {
        picture = game->GetDrawing().Capture();
        // The flag may stem from an earlier GL call than Capture's, so a wrong call while the
        // scene was set up fails here, too.
        EXPECT_EQ(glGetError(), GLenum{GL_NO_ERROR});
    }
    // The place must lie in the camera's view, within 5 m of the origin in x and z, or the pixel
    // is outside the picture.
    Colour8 SeenAt(const Vector3& place) {
        const Vector3 pixel = camera->WorldToScreen(place);
        return picture.At(static_cast<int>(pixel.x), static_cast<int>(pixel.y));
    }

    Harness::BareEngine game;
    Camera* camera = nullptr;
    // Empty until the first Look.
    Picture picture;
};

// Compares which channels are above 110 and ignores how far. Red is strong, weak, weak, so a
// shaded pixel of 150, 20, 20 still matches, while a grey one does not.
bool Is(const Colour8& seen, const Colour& colour) {
    const Colour8 wanted = colour;
    const auto strong = [](int part) { return part > 110; };
    return strong(seen.r) == strong(wanted.r) && strong(seen.g) == strong(wanted.g) &&
           strong(seen.b) == strong(wanted.b);
}

int Brightness(const Colour8& colour) {
    return colour.r + colour.g + colour.b;
}

}  // namespace

TEST_F(SceneTest, EveryShapeShowsItsColourWhereItStands) {
    const Shape shapes[] = {Shape::Box, Shape::Cylinder, Shape::Sphere, Shape::Cone, Shape::Quad};
    // The shapes stand at x = -4, -2, 0, 2 and 4. The quad is flat and must be turned to face the
    // camera above.
    for (int index = 0; index < 5; ++index)
        Add(shapes[index], {index * 2.0f - 4.0f, 0.5f, 0.0f}, Red)
            .GetTransform()
            .SetEuler({shapes[index] == Shape::Quad ? 90.0f : 0.0f, 0.0f, 0.0f});
    Look();
    for (int index = 0; index < 5; ++index) {
        EXPECT_TRUE(Is(SeenAt({index * 2.0f - 4.0f, 0.5f, 0.1f}), Red)) << NameOf(shapes[index]);
        EXPECT_FALSE(Is(SeenAt({index * 2.0f - 4.0f, 0.5f, 0.8f}), Red)) << NameOf(shapes[index]);
    }
}

TEST_F(SceneTest, AShadowIsDarkerThanTheGroundBesideIt) {
    Add(Shape::Box, {0.0f, 0.5f, 0.0f}, Red);
    Look();
    // The box is 1 m high and ends at x = 0.5, so its shadow reaches to x = 1.5 and covers 0.9.
    const int shadow = Brightness(SeenAt({0.9f, 0.0f, 0.0f}));  // right of the box
    const int sunny = Brightness(SeenAt({-1.5f, 0.0f, 0.0f}));
    EXPECT_LT(shadow, sunny * 0.85);
    EXPECT_GT(shadow, sunny * 0.3);  // it is still lit by the sky
    EXPECT_NEAR(Brightness(SeenAt({3.0f, 0.0f, 2.0f})), sunny, 30);
}

TEST_F(SceneTest, ATintedCopyKeepsItsTintWhenTheOriginalChanges) {
    ShapeRenderer& original = Add(Shape::Box, {-2.0f, 0.5f, 0.0f}, Red);
    // Copied while the original is red. If the two shared their tint, the next SetColour would
    // turn both blue.
    ShapeRenderer& copy = Copy(original);
    copy.GetTransform().SetPosition({2.0f, 0.5f, 0.0f});
    original.SetColour(Blue);
    Look();
    EXPECT_TRUE(Is(SeenAt({2.0f, 1.0f, 0.0f}), Red));
    EXPECT_TRUE(Is(SeenAt({-2.0f, 1.0f, 0.0f}), Blue));
}

TEST_F(SceneTest, ACameraSeesItsLayersOnly) {
    Add(Shape::Box, {0.0f, 0.5f, 0.0f}, Red).GetSceneObject().SetLayer(3);
    // Clears bit 3 and leaves the other layers visible.
    camera->SetLayers({~(1u << 3)});
    Look();
    EXPECT_FALSE(Is(SeenAt({0.0f, 1.0f, 0.0f}), Red));
    camera->SetLayers(AllLayers);
    Look();
    EXPECT_TRUE(Is(SeenAt({0.0f, 1.0f, 0.0f}), Red));
}

TEST_F(SceneTest, EachPartOfAMeshHasItsMaterial) {
    const Ref<Mesh> mesh = CreateAsset<Mesh>();
    // Two squares side by side that share vertices 2 and 3, the edge at x = 0. Their triangles run
    // clockwise as seen from the camera.
    mesh->SetPositions({{-2, 0, -1}, {-2, 0, 1}, {0, 0, 1}, {0, 0, -1}, {2, 0, 1}, {2, 0, -1}});
    mesh->SetTriangles({0, 1, 2, 0, 2, 3}, 0);
    mesh->SetTriangles({3, 2, 4, 3, 4, 5}, 1);
    mesh->RecomputeNormals();
    MeshRenderer& renderer = CreateObject("Mesh").Add<MeshRenderer>();
    renderer.GetTransform().SetPosition({0.0f, 1.0f, 0.0f});
    renderer.SetMesh(mesh);
    renderer.SetMaterial(CreateAsset<Material>(), 0);
    renderer.SetMaterial(CreateAsset<Material>(), 1);
    // One part is coloured through its material and the other through the renderer, to show that
    // neither way reaches the other part.
    renderer.GetMaterial(0)->SetColour(Green);
    renderer.SetColour(Blue, 1);
    Look();
    EXPECT_TRUE(Is(SeenAt({-1.0f, 1.0f, 0.0f}), Green));
    EXPECT_TRUE(Is(SeenAt({1.0f, 1.0f, 0.0f}), Blue));
}

TEST_F(SceneTest, ASpriteStandsUprightAndTheHigherOrderIsOnTop) {
    Picture halves(2, 2, Colour(Blue));
    halves.At(0, 1) = halves.At(1, 1) = Colour(Green);  // the upper half
    const Ref<Texture> texture = CreateAsset<Texture>();
    texture->SetPicture(halves);
    // Smoothing would blend the two colours where the halves meet.
    texture->SetSmooth(false);
    const auto add = [&](int order, const Colour& tint, float height) {
        SpriteRenderer& renderer = CreateObject("Sprite").Add<SpriteRenderer>();
        renderer.SetSprite(Sprite::Of(texture));
        // One pixel per metre makes the sprite reach from z = -1 to 1, so z = 0.5 lies in the
        // green half and -0.5 in the blue one.
        renderer.GetSprite()->SetPixelsPerUnit(1.0f);
        renderer.SetOrder(order);
        renderer.SetColour(tint);
        renderer.GetTransform().SetPose({0.0f, height, 0.0f}, FromEuler({90.0f, 0.0f, 0.0f}));
        return &renderer;
    };
    add(2, {1.0f, 1.0f, 1.0f}, 1.0f);
    // The black sprite is nearer to the camera, at 1.1 m, but its order is lower, so it must be
    // hidden.
    const SpriteRenderer* black = add(1, {0.0f, 0.0f, 0.0f}, 1.1f);
    Look();
    EXPECT_TRUE(Is(SeenAt({0.0f, 1.0f, 0.5f}), Green));
    EXPECT_TRUE(Is(SeenAt({0.0f, 1.0f, -0.5f}), Blue));
    // The group's order counts instead of the sprite's own 1. Both are now at 2, and the nearer
    // one, the black sprite, is seen.
    black->GetSceneObject().Add<SortingGroup>().SetOrder(2);
    Look();
    EXPECT_TRUE(Is(SeenAt({0.0f, 1.0f, 0.5f}), {0.0f, 0.0f, 0.0f}));
}

TEST_F(SceneTest, ACameraDrawsIntoATextureThatAnotherOneShows) {
    // At x = 30 the box is far outside the main camera's view, so red can get there through the
    // texture alone.
    Add(Shape::Box, {30.0f, 0.5f, 0.0f}, Red);
    SceneObject& object = CreateObject("Hidden camera");
    object.GetTransform().SetPose({30.0f, 5.0f, 0.0f}, FromEuler({90.0f, 0.0f, 0.0f}));
    Camera& hidden = object.Add<Camera>();
    const Ref<RenderTexture> texture = CreateAsset<RenderTexture>();
    texture->SetSize(64, 64);
    hidden.SetTarget(texture);
    // From 4 m above the box's top, 8 degrees show about 0.56 m, so the box fills the texture.
    hidden.SetFieldOfView(8.0f);
    SpriteRenderer& screen = CreateObject("Screen").Add<SpriteRenderer>();
    screen.SetSprite(Sprite::Of(texture));
    screen.GetSprite()->SetPixelsPerUnit(32.0f);
    screen.GetTransform().SetPose({0.0f, 1.0f, 0.0f}, FromEuler({90.0f, 0.0f, 0.0f}));
    // A single Look has to do, so the hidden camera must draw before the main one shows its
    // texture.
    Look();
    EXPECT_TRUE(Is(SeenAt({0.0f, 1.0f, 0.0f}), Red));
    EXPECT_TRUE(Is(texture->GetPicture().At(32, 32), Red));
}

TEST_F(SceneTest, ALampLightsWhatIsNear) {
    Look();
    const int before = Brightness(SeenAt({2.0f, 0.0f, 0.0f})),
              farBefore = Brightness(SeenAt({-4.0f, 0.0f, 0.0f}));
    Light& lamp = CreateObject("Lamp").Add<Light>();
    lamp.SetKind(LightKind::Lamp);
    // The lamp stands at x = 2 and reaches no further than x = -2. The ground at x = -4 must
    // therefore keep exactly the same brightness.
    lamp.SetRange(4.0f);
    lamp.GetTransform().SetPosition({2.0f, 1.0f, 0.0f});
    Look();
    EXPECT_GT(Brightness(SeenAt({2.0f, 0.0f, 0.0f})), before + 30);
    EXPECT_EQ(Brightness(SeenAt({-4.0f, 0.0f, 0.0f})), farBefore);
}

TEST_F(SceneTest, WhatIsHalfTransparentShowsWhatLiesBelow) {
    Add(Shape::Box, {0.0f, 0.5f, 0.0f}, Red);
    Add(Shape::Quad, {0.0f, 2.0f, 0.0f}, {0.1f, 0.2f, 0.9f, 0.5f})
        .GetTransform()
        .SetEuler({90.0f, 0.0f, 0.0f});
    Look();
    // With an alpha of 0.5, the blue quad and the red box below it both contribute, so both
    // channels are clearly present.
    const Colour8 seen = SeenAt({0.0f, 2.0f, 0.0f});
    EXPECT_GT(seen.r, 90);
    EXPECT_GT(seen.b, 90);
}

TEST_F(SceneTest, DebugLinesAreSeenForTheirTime) {
    game->GetDrawing().Lines().Add({-5.0f, 1.0f, 0.02f}, {5.0f, 1.0f, 0.02f}, Red);
    Look();
    EXPECT_TRUE(Is(SeenAt({1.0f, 1.0f, 0.02f}), Red));
    game.Step();
    Look();
    EXPECT_FALSE(Is(SeenAt({1.0f, 1.0f, 0.02f}), Red));
}
