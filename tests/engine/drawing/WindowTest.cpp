#include "engine/canvas/Canvas.h"
#include "engine/canvas/Image.h"
#include "engine/canvas/RectTransform.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Screen.h"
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

    // The first frame after it has the new form, too: what is on it is not stretched.
    SceneObject& canvas = CreateRectObject("Canvas");
    canvas.Add<Canvas>();
    SceneObject& square = CreateRectObject("Square", &canvas);
    square.Add<Image>().SetColour({0.0f, 0.0f, 1.0f});
    RectTransform& rect = RectOf(*square.Get<Image>());
    rect.SetAnchors(Vector2(0.0f), Vector2(0.0f));
    rect.SetOffsets(Vector2(0.0f), Vector2(100.0f));
    game.Step();
    SDL_SetWindowSize(window, 300, 200);
    game.Step();
    glBindFramebuffer(GL_FRAMEBUFFER, 0);
    glReadPixels(90, 90, 1, 1, GL_RGBA, GL_UNSIGNED_BYTE, &pixel);
    EXPECT_EQ(pixel, Colour8(0, 0, 255));
    EXPECT_EQ(game.GetScreen().Width(), 300);
    EXPECT_EQ(game.GetScreen().Height(), 200);
    EXPECT_EQ(camera.Aspect(), 1.5f);

    // The frame rate must be limited even if the driver does not wait for the display.
    const auto begun = std::chrono::steady_clock::now();
    for (int frame = 0; frame < 5; ++frame)
        game.Step();
    EXPECT_GT(std::chrono::steady_clock::now() - begun, std::chrono::milliseconds(4 * 30));
}
