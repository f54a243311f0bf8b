/*
 * Moves the yard's camera with simulated fingers, the wheel and calls to its controller, and
 * checks what the picture shows afterwards. Input is handled when the game steps, so the tests
 * step between a press, a move and a release, and let the game run on until the view has come to
 * rest. The result is read as the ground under a point of the screen, as the position the camera
 * follows, or as its distance from there. Whether something can be seen is decided by its place on
 * the screen and by what the event system finds there.
 */
#include "engine/canvas/RectTransform.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/input/Input.h"
#include "engine/objects/Layers.h"
#include "engine/physics/Physics.h"
#include "tests/harness/Sight.h"
#include "tests/yard/PlayedYard.h"
#include "yard/camera/DragCameraController.h"
#include "yard/crafting/CraftingStation.h"
#include "yard/orders/ManagementStation.h"
#include "yard/stations/Station.h"

#include <glm/geometric.hpp>

using namespace Game;
using namespace std::chrono_literals;

namespace {

struct CameraTest : PlayedYard {
    CameraTest() { game.Run(1s); }
    Input& Fingers() { return game.Runtime().GetInput(); }
    DragCameraController& Controller() { return *yard->cameraController; }
    // The ray meets only the layer "Ground", so cars and buildings in between do not count. The
    // hit is used without asking whether there is one, so the point must have ground behind it.
    Vector3 GroundAt(const Vector2& screenPoint) {
        const LayerMask ground{1u << LayerOf("Ground")};
        return game.Runtime().GetPhysics().Cast(Camera::Main()->ScreenPointToRay(screenPoint), ground)->point;
    }
    // Swipes from the middle of the safe area 30 times, far enough to reach the limit of the view:
    // with 150 per swipe that is 4500 points. Each event gets a step of its own, and the last
    // second lets the view settle.
    void SwipeToTheEnd(const Vector2& way) {
        const Vector2 middle = game.Runtime().GetScreen().SafeArea().Centre();
        for (int swipe = 0; swipe < 30; ++swipe) {
            Fingers().Press(middle);
            game.Step();
            Fingers().Move(middle + way);
            game.Step();
            Fingers().Release(middle + way);
            game.Step();
        }
        game.Run(1s);
    }
    float Distance() const {  // between the camera and its target
        return glm::distance(manager->MainCam()->GetTransform().Position(),
                             yard->cameraController->FollowPosition());
    }

    const Vector2 finger{270.0f, 300.0f};
};

}  // namespace

TEST_F(CameraTest, TheGroundStaysUnderTheFinger) {
    const Vector3 ground = GroundAt(finger);
    Fingers().Press(finger);
    game.Step();
    for (int step = 1; step <= 10; ++step) {
        // Ten moves of (-6, 1) add up to (-60, 10), where the ground first touched is looked for
        // below. The finger stays down.
        Fingers().Move(finger + Vector2{-6.0f, 1.0f} * static_cast<float>(step));
        game.Step();
    }
    game.Run(1s);
    EXPECT_LT(glm::distance(GroundAt(finger + Vector2{-60.0f, 10.0f}), ground), 0.5f);
}

// However one drags, zooms or shapes the window, the picture ends soon behind the yard's fences, which stand
// at x 25.6, z 20.4 and z -18.6.
TEST_F(CameraTest, ThePictureStaysInTheYard) {
    EXPECT_EQ(Controller().FollowPosition(), Vector3(14.0f, 0.0f, 2.9f));
    for (const auto& [width, height] : {std::pair(540, 960), {1280, 720}}) {
        const Vector2 size(width, height);
        game.Runtime().GetScreen().Resize(width, height);
        // The first round rolls by nothing and the second zooms in, so the limits are tried at
        // more than one distance.
        for (const float notches : {0.0f, 5.0f}) {
            Fingers().Happen({.kind = InputEvent::Kind::Wheel, .position = {0.0f, notches}});
            for (const Vector2& way : {Vector2{150.0f, 150.0f}, {-150.0f, -150.0f}}) {
                SwipeToTheEnd(way);
                SCOPED_TRACE(testing::Message() << width << ", " << notches << ", " << way.x);
                // The middle of the left, lower and upper edge of the picture. Against the fences
                // that allows 35 - 25.6 = 9.4 on the left, 22.5 - 20.4 = 2.1 below and 33.5 - 18.6
                // = 14.9 above.
                EXPECT_LT(GroundAt(size * Vector2{0.0f, 0.5f}).x, 35.0f);
                EXPECT_LT(GroundAt(size * Vector2{0.5f, 0.0f}).z, 22.5f);
                EXPECT_GT(GroundAt(size * Vector2{0.5f, 1.0f}).z, -33.5f);
            }
        }
    }
}

TEST_F(CameraTest, TheButtonsHideNoStationOfAWideYard) {
    game.Runtime().GetScreen().Resize(1280, 720);
    yard->UnlockExtension();
    game.Run(1s);
    for (const Ref<Station>& station : yard->Stations()) {
        const Vector2 place = Harness::MiddleOnScreen(station->GetSceneObject());
        // An empty list means that nothing on the canvas lies over the middle of the station, so a
        // tap there reaches it.
        EXPECT_TRUE(EventSystem::Current()->RaycastAll(place).empty()) << station->ObjectName();
    }
}

TEST_F(CameraTest, TheOffersHideNoStationOfAWideYard) {
    game.Runtime().GetScreen().Resize(1280, 720);
    yard->UnlockExtension();
    // Drags the picture to the right as far as it goes. The stations must then stand clear of the
    // window's left edge, by 100 at this zoom and by 250 when zoomed out fully.
    SwipeToTheEnd({150.0f, 0.0f});
    EXPECT_GT(Harness::MiddleOnScreen(yard->rawWarehouse->GetSceneObject()).x, 100.0f);
    Fingers().Happen({.kind = InputEvent::Kind::Wheel, .position = {0.0f, -100.0f}});
    game.Run(1s);
    EXPECT_GT(Harness::MiddleOnScreen(yard->ordersStation->GetSceneObject()).x, 250.0f);
}

TEST_F(CameraTest, OnlyAShortTapOnTheSpotChooses) {
    const Ref<Car> car = yard->carParkStation->GetNextCar();
    const Vector2 there = Harness::MiddleOnScreen(car->GetSceneObject());
    Fingers().Press(there);
    // Too long for a tap, although the finger does not move.
    game.Run(900ms);
    Fingers().Release(there);
    game.Run(200ms);
    EXPECT_FALSE(manager->SelectedCar());

    Fingers().Press(there);
    game.Step();
    // Quick enough, but 30 points away from where it went down.
    Fingers().Move(there + Vector2{30.0f, 0.0f});
    game.Step();
    Fingers().Release(there + Vector2{30.0f, 0.0f});
    game.Run(1s);
    EXPECT_FALSE(manager->SelectedCar());

    // Measured again, because the drag before may have moved the picture under the car.
    const Vector2 now = Harness::MiddleOnScreen(car->GetSceneObject());
    Fingers().Press(now);
    game.Step();
    Fingers().Release(now);
    game.Run(200ms);
    EXPECT_EQ(manager->SelectedCar(), car);
}

TEST_F(CameraTest, ASpeedBoostMakesNoFingerFaster) {
    game.Runtime().GetClock().SetTimeScale(2.0f);
    game.Step();
    const Vector2 there = Harness::MiddleOnScreen(yard->carParkStation->GetNextCar()->GetSceneObject());
    Fingers().Press(there);
    // At double speed this would be a whole second of game time, longer than the 900 ms that are
    // refused above. The length of a press must therefore be taken from real time.
    game.Run(500ms);
    Fingers().Release(there);
    game.Run(200ms);
    EXPECT_TRUE(manager->SelectedCar());
}

TEST_F(CameraTest, TwoFingersAndTheWheelZoom) {
    const float before = Distance();
    Fingers().Press({100.0f, 300.0f}, 0);
    Fingers().Press({300.0f, 300.0f}, 1);
    game.Step();
    // The fingers go from 200 to 308 apart. Those 108 points are a fifth of a width of 540 and
    // bring the camera 8 nearer, so a whole width would be worth 40.
    Fingers().Move({46.0f, 300.0f}, 0);
    Fingers().Move({354.0f, 300.0f}, 1);
    game.Step();
    Fingers().Release({46.0f, 300.0f}, 0);
    Fingers().Release({354.0f, 300.0f}, 1);
    game.Run(1s);
    EXPECT_NEAR(Distance(), before - 8.0f, 0.1f);  // a fifth of the screen

    const auto roll = [&](float notches) {
        Fingers().Happen({.kind = InputEvent::Kind::Wheel, .position = {0.0f, notches}});
        game.Run(500ms);
    };
    roll(1.0f);
    EXPECT_LT(Distance(), before - 9.0f);
    // Far more notches than the range has, so the distance must stop at its limits: 20 at the near
    // end and 60 at the far one.
    roll(100.0f);
    EXPECT_NEAR(Distance(), 20.0f, 0.1f);
    roll(-100.0f);
    EXPECT_NEAR(Distance(), 60.0f, 0.1f);
}

TEST_F(CameraTest, AMovementOfNoTimeEndsWhereASlowOneEnds) {
    const auto pan = [&](Station& station, float seconds) {
        Controller().PanToTarget(station.GetTransform(), seconds);
        game.Run(1s);
        return Controller().FollowPosition();
    };
    const Vector3 office = pan(*yard->ordersStation, 0.5f);
    // Leads the view away, so that the movement without time really has a way to go. It must end
    // at exactly the same position as the slow one.
    pan(*yard->rawWarehouse, 0.5f);
    EXPECT_EQ(pan(*yard->ordersStation, 0.0f), office);
}

// From wherever one looks, in any window, and however fast one taps.
TEST_F(CameraTest, ASignpostLeadsToTheOfferAndItToTheWorkshops) {
    manager->SetOrdersLevel(3);
    // In sight means inside the safe area and not covered by anything on the canvas.
    const auto isInSight = [&](const std::string& thing) {
        const Vector2 middle = Harness::MiddleOnScreen(game.Find(thing));
        return game.Runtime().GetScreen().SafeArea().Contains(middle) &&
               EventSystem::Current()->RaycastAll(middle).empty();
    };
    for (const auto& [width, height] : {std::pair(1280, 720), {540, 960}}) {
        game.Runtime().GetScreen().Resize(width, height);
        // Starts each round from a far corner of the yard, so the signpost has to lead all the way
        // back.
        SwipeToTheEnd({150.0f, 150.0f});
        game.Tap("ExtensionOffer/OnScreen/Signpost");
        game.Run(800ms);
        // The glide should have ended by now. If its end lay beyond the limits of the view, the
        // next two seconds would pull the camera back.
        const Vector3 end = Controller().FollowPosition();
        game.Run(2s);
        EXPECT_LT(glm::distance(Controller().FollowPosition(), end), 0.5f) << "the view springs back";
        EXPECT_TRUE(isInSight("ExtensionOffer/Sign")) << width;
    }

    game.Tap("CompactorArea/Compactor");
    game.Run(1s);
    const Vector3 before = Controller().FollowPosition();
    game.Tap("ExtensionOffer/OnScreen/Signpost");
    game.Run(1s);
    EXPECT_EQ(Controller().FollowPosition(), before) << "the view belongs to the menu";
    game.Tap("CompactorMenu(Clone)/Sheet/Close");
    game.Run(400ms);  // the view still moves away from the station
    game.Tap("ExtensionOffer/OnScreen/Signpost");
    game.Run(1s);
    EXPECT_TRUE(isInSight("ExtensionOffer/Sign"));
    // No time passes between these two taps, so the second movement has to take over from the
    // first and still end at the workshops, with the input switched on again.
    game.Tap("ExtensionOffer/OnScreen/Signpost");
    game.Tap("ExtensionOffer/Sign");  // during that glide
    game.Run(5s);
    EXPECT_TRUE(isInSight("Stations/Workshop_Wheel"));
    EXPECT_NEAR(Controller().FollowPosition().x, yard->craftingStations.front()->GetTransform().Position().x,
                0.1f);
    EXPECT_NEAR(Distance(), 48.0f, 0.1f);
    EXPECT_TRUE(Controller().InputEnabled());
}

TEST_F(CameraTest, AMenuBringsItsStationIntoViewAndGivesTheZoomBack) {
    RectTransform& focus = *game.Find("GameMenuController/MenuRoot").Get<RectTransform>();
    Transform& compactor = yard->compactorsStation->GetTransform();
    const float before = Distance();
    // The controller is called directly, without a real menu, so the test sets the flag that says
    // one is showing. It does so before each call, in opening and in closing.
    const auto open = [&] {
        manager->showingStationMenu = true;
        Controller().MenuOpenPanZoomToTarget(compactor, focus, 20.0f, 0.6f);
    };
    const auto close = [&] {
        manager->showingStationMenu = false;
        Controller().CloseMenuZoom();
    };
    open();
    game.Run(2s);
    EXPECT_NEAR(Distance(), 20.0f, 0.1f);
    // The station must appear within 20 points of the place that the menu leaves free for it.
    EXPECT_LT(glm::distance(Vector2(Camera::Main()->WorldToScreen(compactor.Position())),
                            Vector2(focus.Position())),
              20.0f);
    close();
    game.Run(200ms);
    // Rolled 200 ms into the closing. The notch must count from the distance before the menu, so
    // the view ends 3 nearer than that, and the notch back restores it.
    Fingers().Happen({.kind = InputEvent::Kind::Wheel, .position = {0.0f, 1.0f}});
    game.Run(1s);
    EXPECT_NEAR(Distance(), before - 3.0f, 0.1f);  // the player can zoom meanwhile
    Fingers().Happen({.kind = InputEvent::Kind::Wheel, .position = {0.0f, -1.0f}});
    game.Run(1s);
    EXPECT_NEAR(Distance(), before, 0.1f);
    EXPECT_TRUE(Controller().InputEnabled());

    // Closes the menu at any moment of its opening, and opens it again while it is closing.
    for (int moment = 0; moment < 20; ++moment) {
        // The second opening comes 100 ms after the first closing, while the view is still on its
        // way. The distance to return to must remain the one from before the first menu, not the
        // one in passing. The moments go from 0 to 950 ms, so they fall both within the 0.6 s of
        // the opening and after it.
        for (int time = 0; time < 2; ++time) {
            open();
            game.Run(moment * 50ms);
            close();
            game.Run(100ms);
        }
        game.Run(2s);
        EXPECT_NEAR(Distance(), before, 0.1f) << moment;
        EXPECT_TRUE(Controller().InputEnabled()) << moment;
    }
}
