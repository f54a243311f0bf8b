/*
 * Changes a small scene step by step and tests that the window, which is repainted in parts, still
 * looks like a complete repaint. The fixture builds the yard, and the tests change it through its
 * helpers and through the camera. Check then steps the game once, captures the window and compares
 * it with a frame from a new Painter that has no earlier picture. Frames have to be stepped before
 * a change, because the running game needs an older picture to build on.
 */
#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Light.h"
#include "engine/drawing/MeshRenderer.h"
#include "engine/drawing/ShapeRenderer.h"
#include "engine/drawing/SpriteRenderer.h"
#include "engine/drawing/painting/Painter.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <SDL2/SDL_video.h>
#include <gtest/gtest.h>

#include <cmath>
#include <cstdlib>

using namespace Engine;

namespace {

// A small yard in a window without a GPU.
class PartsTest : public testing::Test {
protected:
    static constexpr Colour Red{0.9f, 0.1f, 0.1f}, Green{0.1f, 0.8f, 0.1f}, Blue{0.1f, 0.2f, 0.9f};

    // The camera stands 12 m high and 12 m back with a pitch of 45 degrees, so it looks at the
    // origin.
    PartsTest() : game(WithWindow()) {
        SDL_SetWindowSize(game.GetDrawing().GetWindow()->Handle(), 400, 300);
        SceneObject& sun = CreateObject("Sun");
        sun.GetTransform().SetEuler({45.0f, 60.0f, 0.0f});
        sun.Add<Light>();
        SceneObject& eye = CreateObject("Camera");
        eye.GetTransform().SetPose({0.0f, 12.0f, -12.0f}, FromEuler({45.0f, 0.0f, 0.0f}));
        camera = &eye.Add<Camera>();
        AddBox({0.0f, -0.5f, 4.0f}, {60.0f, 1.0f, 14.0f}, {0.8f, 0.8f, 0.8f});
        AddBox({3.0f, 1.0f, 2.0f}, Vector3(2.0f), Green);
    }

    static Surroundings WithWindow() {
        // WithWindow runs as the argument of game's constructor, so the driver is chosen before
        // the Runtime opens its window.
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        Surroundings given;
        given.time = std::make_unique<SteppedTime>(1.8e9);
        return given;
    }

    Transform& AddBox(const Vector3& place, const Vector3& size, const Colour& colour) {
        SceneObject& object = CreateObject("Box");
        object.GetTransform().SetPosition(place);
        ShapeRenderer& box = object.Add<ShapeRenderer>();
        box.SetSize(size);
        box.SetColour(colour);
        return object.GetTransform();
    }
    // A board in the world, of two metres.
    Image& AddSign(const Colour& colour) {
        SceneObject& board = CreateRectObject("Sign");
        board.Add<Canvas>().SetMode(CanvasMode::World);
        board.GetTransform().SetPose({-3.0f, 3.0f, 4.0f}, NoTurn);
        // With 0.02 m per unit, the board's two metres are 100 units.
        board.GetTransform().SetLocalScale(Vector3(0.02f));
        Image& image = CreateRectObject("Image", &board).Add<Image>();
        image.SetColour(colour);
        return image;
    }
    static Ref<Texture> Plain(const Colour& colour) {
        const Ref<Texture> texture = CreateAsset<Texture>();
        texture->SetPicture(Picture(64, 64, colour));
        return texture;
    }

    // Compares what the window shows with a picture that is painted for the first time.
    void Check(const char* change) {
        // The game's own painter draws the change here, on top of what earlier frames left.
        game.Step();
        const Picture inParts = game.GetDrawing().Capture();
        Painter painter(game, game.GetDrawing().GetWindow());
        painter.MakeFrame();  // the first one is less sharp, as if the camera had moved
        const Picture whole = painter.MakeFrame();
        // The loop reads both pictures with one index, so unequal sizes must end Check here. The
        // calling test still goes on after it.
        ASSERT_EQ(inParts.pixels.size(), whole.pixels.size()) << change;
        int different = 0;
        for (std::size_t pixel = 0; pixel < whole.pixels.size(); ++pixel) {
            const Colour8 &a = inParts.pixels[pixel], &b = whole.pixels[pixel];
            // The differences of the three channels are added: 8 + 8 + 8 is still accepted, 9 + 8
            // + 8 is not. Alpha is left out.
            different += std::abs(a.r - b.r) + std::abs(a.g - b.g) + std::abs(a.b - b.b) > 24;
        }
        EXPECT_LT(different, 20) << change;
    }

    Runtime game;
    Camera* camera;
};

}  // namespace

// Without a GPU, only the changed parts of a picture are redrawn. The result must look the same as a complete
// redraw.
TEST_F(PartsTest, ThingsMove) {
    Transform& truck = AddBox({-5.0f, 0.5f, 0.0f}, Vector3(1.0f), Red);
    Transform& balloon = AddBox({0.0f, 4.0f, 3.0f}, Vector3(0.8f), Blue);
    // The truck goes from x = -5 to 3.4 and ends nearer to the camera than the green box, which
    // spans x = 2 to 4.
    for (int frame = 0; frame < 12; ++frame) {
        truck.SetPosition(truck.Position() + Vector3(0.7f, 0.0f, -0.1f));
        balloon.SetPosition(balloon.Position() + Vector3(-0.2f, 0.1f, 0.0f));
        game.Step();
    }
    Check("a truck and a balloon");

    Transform& kite = AddBox({-17.0f, 8.0f, 0.0f}, Vector3(1.0f), Red);
    game.Step();
    // The kite has to be left of the picture, so that its shadow alone can change what is seen.
    // The sun carries that shadow 8 m along the ground, from x = -17 to about -10.
    ASSERT_LT(camera->WorldToScreen(kite.Position()).x, -50.0f);
    kite.SetPosition(kite.Position() + Vector3(0.0f, 0.0f, 3.0f));
    Check("the shadow of a kite beside the picture");
}

TEST_F(PartsTest, PicturesAndMeshesChange) {
    SpriteRenderer& sprite = CreateObject("Sprite").Add<SpriteRenderer>();
    sprite.GetTransform().SetPosition({0.0f, 2.0f, 2.0f});
    const auto show = [&](const Ref<Texture>& texture) {
        sprite.SetSprite(Sprite::Of(texture));
        // 64 pixels at 32 per unit make the sprite two metres wide, whichever texture it shows.
        sprite.GetSprite()->SetPixelsPerUnit(32.0f);
    };
    show(Plain(Red));
    const Ref<Mesh> mesh = CreateAsset<Mesh>();
    // Rewrites the mesh in place while the renderer keeps using it, so the change has to be
    // noticed in the mesh itself.
    const auto shape = [&](float size, float corner) {
        mesh->SetPositions(
            {{-size, 0, -size}, {-size, 0, size}, {corner, 0, corner}, {size, 0, -size}, {size, 0, size}});
        mesh->SetTriangles({0, 1, 2, 0, 2, 3});
        mesh->RecomputeNormals();
    };
    shape(1.0f, 1.0f);
    CreateObject("Mesh").Add<MeshRenderer>().SetMesh(mesh);
    game.Step();
    game.Step();

    const Ref<Texture> green = Plain(Green);
    show(green);
    Check("another sprite of the same size");
    green->Change(0, 0, Picture(40, 40, Colour(Blue)));
    Check("its pixels");
    // The corner moves from (1, 1) to the centre and dents the square, but the other vertices
    // still span -1 to 1.
    shape(1.0f, 0.0f);
    Check("a mesh within its bounds");
    shape(3.0f, 3.0f);
    Check("a larger mesh");
}

TEST_F(PartsTest, SignsChange) {
    Image* sign = &AddSign(Blue);
    game.Step();
    game.Step();
    sign->GetSceneObject().Parent()->SetLayer(3);
    camera->SetLayers({~(1u << 3)});
    Check("a sign that the camera does not show");
    camera->SetLayers(AllLayers);
    Check("a sign that it shows again");
    const Ref<Material> material = sign->UseOwnMaterial();
    Check("a material");
    material->SetColour(Green);
    Check("the material's colour");
    const Ref<Texture> texture = Plain(Red);
    sign->SetSprite(Sprite::Of(texture));
    Check("a sprite");
    texture->Change(0, 0, Picture(40, 40, Colour(Green)));
    Check("its pixels");
    Destroy(sign->GetSceneObject().Parent());
    // A frame without the sign is drawn before another one appears in the same place.
    game.Step();
    AddSign(Red);
    Check("another sign");
}

TEST_F(PartsTest, CamerasChange) {
    game.Step();
    game.Step();
    camera->SetBackdrop(Backdrop::Colour, Red);
    Check("a backdrop");
    camera->Turn(false);
    Check("no camera");
    camera->Turn(true);
    Check("a camera again");
    Camera& other = Copy(*camera);
    other.SetViewport({0.0f, 0.0f, 0.5f, 0.5f});
    other.SetOrder(1);
    Check("two cameras");
    // The copy has an object of its own, so the first camera stays.
    Destroy(&other.GetSceneObject());
    game.Step();
    Check("one camera again");
    // Both forms have 120,000 pixels, so the size test in Check cannot tell them apart and the
    // comparison of pixels has to.
    SDL_SetWindowSize(game.GetDrawing().GetWindow()->Handle(), 300, 400);
    game.Step();
    game.Step();
    Check("a window of another form");
}
