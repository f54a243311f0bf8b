/*
 * Tests how mouse and finger events from SDL become the touches of the game's input. Events are
 * pushed into SDL's own queue and taken up by the next step, so a test pushes, steps and then
 * reads. SDL counts y downwards from the top, the game upwards from the bottom, which is why
 * expected heights are 400 minus the pushed ones.
 */
#include "engine/drawing/Drawing.h"
#include "engine/drawing/Window.h"
#include "engine/input/Input.h"
#include "engine/running/Runtime.h"

#include <SDL2/SDL.h>
#include <gtest/gtest.h>

#include <cstdlib>

using namespace Engine;

namespace {

// A window of 200 x 400 on a virtual display.
class DevicesTest : public testing::Test {
protected:
    static Surroundings Given() {
        // SDL reads this when its video starts, so it must be set before the game is built.
        setenv("SDL_VIDEODRIVER", "offscreen", 1);
        Surroundings given;
        given.time = std::make_unique<SteppedTime>(1.8e9);
        return given;
    }
    DevicesTest() : game(Given()) {
        SDL_SetWindowSize(game.GetDrawing().GetWindow()->Handle(), 200, 400);
        // Lets the game take up the new size before any event is converted with it.
        game.Step();
    }
    // The modifier keys are global to SDL and would otherwise still be held in the next test.
    ~DevicesTest() override { SDL_SetModState(KMOD_NONE); }

    static void Mouse(std::uint32_t type, int x, int y, std::uint8_t button = SDL_BUTTON_LEFT) {
        SDL_Event event{};
        event.type = type;
        // SDL_Event is a union, so the position has to go into the member that fits the type.
        if (type == SDL_MOUSEMOTION) {
            event.motion.x = x;
            event.motion.y = y;
        } else {
            event.button.button = button;
            event.button.x = x;
            event.button.y = y;
        }
        SDL_PushEvent(&event);
    }
    static void Finger(std::uint32_t type, SDL_FingerID id, float x, float y) {
        SDL_Event event{};
        event.type = type;
        event.tfinger.fingerId = id;
        // Finger positions are shares of the window: 0.25 is 50 of 200 across and 100 of 400 down,
        // which is a height of 300.
        event.tfinger.x = x;
        event.tfinger.y = y;
        SDL_PushEvent(&event);
    }

    // Must stay above input, which is initialised from it.
    Runtime game;
    Input& input = game.GetInput();
};

}  // namespace

TEST_F(DevicesTest, TheMousePointsFromTheLowerLeft) {
    Mouse(SDL_MOUSEMOTION, 0, 0);
    game.Step();
    // A mouse position means the middle of its pixel, hence the halves.
    EXPECT_EQ(input.PointerPosition(), Vector2(0.5f, 399.5f));
    Mouse(SDL_MOUSEBUTTONDOWN, 50, 399, SDL_BUTTON_RIGHT);
    game.Step();
    EXPECT_TRUE(input.Touches().empty());
    Mouse(SDL_MOUSEBUTTONDOWN, 50, 399);
    game.Step();
    ASSERT_EQ(input.Touches().size(), 1u);
    EXPECT_EQ(input.Touches().front().position, Vector2(50.5f, 0.5f));
}

TEST_F(DevicesTest, AMousePinchesWithControl) {
    SDL_SetModState(KMOD_LCTRL);
    Mouse(SDL_MOUSEBUTTONDOWN, 50, 100);
    game.Step();
    Mouse(SDL_MOUSEMOTION, 60, 110);
    game.Step();
    ASSERT_EQ(input.Touches().size(), 2u);
    // The second touch mirrors the mouse through the middle of the window, (100, 200), so the two
    // add up to twice that and move in opposite directions.
    EXPECT_EQ(input.Touches()[0].position + input.Touches()[1].position, Vector2(200.0f, 400.0f));
    EXPECT_EQ(input.Touches()[1].movement, Vector2(-10.0f, 10.0f));
    Mouse(SDL_MOUSEBUTTONUP, 60, 110);
    game.Step();
    game.Step();
    EXPECT_TRUE(input.Touches().empty());
}

TEST_F(DevicesTest, FingersAreNumberedFromZero) {
    Finger(SDL_FINGERDOWN, 7001, 0.25f, 0.25f);
    Finger(SDL_FINGERDOWN, 7002, 0.5f, 0.5f);
    game.Step();
    ASSERT_EQ(input.Touches().size(), 2u);
    EXPECT_EQ(input.Touches()[0].position, Vector2(50.0f, 300.0f));
    EXPECT_EQ(input.Touches()[1].finger, 1);
    Finger(SDL_FINGERUP, 7001, 0.25f, 0.25f);
    // A finger that was not down is lifted; this must not disturb the others.
    Finger(SDL_FINGERUP, 9999, 0.25f, 0.25f);
    game.Step();
    Finger(SDL_FINGERDOWN, 7003, 0.25f, 0.25f);
    game.Step();
    ASSERT_EQ(input.Touches().size(), 2u);
    // The new finger gets the number that 7001 gave back, though it is listed after the one still
    // down.
    EXPECT_EQ(input.Touches()[1].finger, 0);
    EXPECT_EQ(input.Touches()[1].taps, 1);
    Finger(SDL_FINGERUP, 7003, 0.25f, 0.25f);
    game.Step();
    // Lands 2 pixels beside the last tap, which is near enough to count as the second.
    Finger(SDL_FINGERDOWN, 7004, 0.26f, 0.25f);
    game.Step();
    EXPECT_EQ(input.Touches()[1].taps, 2);
}
