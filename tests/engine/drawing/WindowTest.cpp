#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Light.h"
#include "engine/drawing/Screen.h"
#include "engine/drawing/ShapeRenderer.h"
#include "engine/drawing/Window.h"
#include "engine/objects/Objects.h"
#include "engine/running/Runtime.h"

#include <GLES3/gl3.h>
#include <SDL2/SDL_video.h>
#include <gtest/gtest.h>

#include <chrono>
#include <cstdlib>

using namespace Engine;

// Uses a virtual display, so that it runs everywhere.
TEST(Window, ShowsEveryFrameAndTheScreenFollowsItsSize) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    Surroundings given;
    given.time = std::make_unique<SteppedTime>(1.8e9);
    given.title = "A game";
    Runtime game(std::move(given));
    SceneObject& object = CreateObject("Camera");
    Camera& camera = object.Add<Camera>();
    camera.SetBackdrop(Backdrop::Colour, {1.0f, 0.0f, 0.0f});
    game.Step();

    SDL_Window* window = game.GetDrawing().GetWindow()->Handle();
    EXPECT_STREQ(SDL_GetWindowTitle(window), "A game");
    Colour8 pixel;
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glReadPixels(10, 10, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &pixel);
    EXPECT_EQ(pixel, Colour8(255, 0, 0));

    SDL_SetWindowSize(window, 300, 200);
    game.Step();
    EXPECT_EQ(game.GetScreen().Width(), 300);
    EXPECT_EQ(game.GetScreen().Height(), 200);
    EXPECT_EQ(camera.Aspect(), 1.5f);

    // The frame rate must be limited even if the driver does not wait for the display.
    const auto begun = std::chrono::steady_clock::now();
    for (int frame = 0; frame < 5; ++frame)
        game.Step();
    EXPECT_GT(std::chrono::steady_clock::now() - begun, std::chrono::milliseconds(4 * 30));
}

// Without a GPU, only the changed parts of a picture are redrawn. The result must look the same as a complete
// redraw.
TEST(Window, APictureThatIsPaintedInPartsLooksLikeAWholeOne) {
    setenv("SDL_VIDEODRIVER", "offscreen", 1);
    Surroundings given;
    given.time = std::make_unique<SteppedTime>(1.8e9);
    Runtime game(std::move(given));
    game.GetScreen().Resize(300, 300);
    SceneObject& sun = CreateObject("Sun");
    sun.GetTransform().SetEuler({45.0f, 60.0f, 0.0f});
    sun.Add<Light>();
    SceneObject& eye = CreateObject("Camera");
    eye.GetTransform().SetPose({0.0f, 12.0f, -12.0f}, FromEuler({45.0f, 0.0f, 0.0f}));
    Camera& camera = eye.Add<Camera>();
    const auto add = [](const Vector3& place, const Vector3& size, const Colour& colour) -> Transform& {
        SceneObject& object = CreateObject("Box");
        object.GetTransform().SetPosition(place);
        ShapeRenderer& box = object.Add<ShapeRenderer>();
        box.SetSize(size);
        box.SetColour(colour);
        return object.GetTransform();
    };
    add({0.0f, -0.5f, 0.0f}, {60.0f, 1.0f, 60.0f}, {0.8f, 0.8f, 0.8f});
    add({3.0f, 1.0f, 2.0f}, Vector3(2.0f), {0.2f, 0.7f, 0.3f});
    Transform& truck = add({-5.0f, 0.5f, 0.0f}, Vector3(1.0f), {0.9f, 0.1f, 0.1f});
    Transform& balloon = add({0.0f, 4.0f, 3.0f}, Vector3(0.8f), {0.1f, 0.2f, 0.9f});
    for (int frame = 0; frame < 12; ++frame) {
        truck.SetPosition(truck.Position() + Vector3(0.7f, 0.0f, -0.1f));
        balloon.SetPosition(balloon.Position() + Vector3(-0.2f, 0.1f, 0.0f));
        game.Step();
    }
    const Picture inParts = game.GetDrawing().Capture();
    camera.SetFieldOfView(camera.FieldOfView() + 5.0f);
    game.Step();
    camera.SetFieldOfView(camera.FieldOfView() - 5.0f);
    game.Step();  // less sharp, since everything moves
    const Picture whole = game.GetDrawing().Capture();
    ASSERT_EQ(inParts.pixels.size(), whole.pixels.size());
    int different = 0;
    for (std::size_t pixel = 0; pixel < whole.pixels.size(); ++pixel)
        different += std::abs(inParts.pixels[pixel].g - whole.pixels[pixel].g) > 12;
    EXPECT_LT(different, 20);
}
