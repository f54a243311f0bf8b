/*
 * Feeds finger input into a running game frame by frame and checks which touch notifications and
 * object touches result. Many listeners write a word through Tell, and comparing those words with
 * an exact list catches unexpected notifications as well as missing ones. The fixture's scene
 * brings a touch manager, acquired by an initialiser, and a main camera in front of which
 * touchable objects are placed. Tests change the input first and then step, so the number of
 * frames between changes is part of what they check.
 */
#include "core/TypeHelper.h"
#include "core/notifications/NotificationManager.h"
#include "engine/drawing/Camera.h"
#include "engine/input/Input.h"
#include "engine/physics/BoxCollider.h"
#include "services/touch/TouchNotifications.h"
#include "services/touch/TouchableObject.h"
#include "services/touch/TouchableObjectNotifications.h"
#include "tests/core/FrameworkGame.h"

using namespace Corvane;

namespace {

// The scene lists no TouchManager; acquiring it here is what brings it into the game.
class TouchInitialiser : public Initialiser {
public:
    void OnInitialise() override {
        Initialiser::OnInitialise();
        AcquireManager<TouchManager>();
    }

private:
    FIELDS(Initialiser)
};

// Does not implement ITouchableBehaviour, so a touch on it is told on the bus, while IronGate gets
// a direct call to OnTouched.
class Gate : public EngineBehaviour {
    FIELDS(EngineBehaviour)
};
class IronGate : public Gate, public ITouchableBehaviour {
public:
    void OnTouched() override {
        Tell("gate");
        // Does nothing unless a test sets the reference. It lets one touched object remove another
        // while the same tap is still being handled.
        if (m_destroys)
            DestroyNow(m_destroys.Get());
    }
    BackRef<SceneObject> m_destroys;

private:
    FIELDS(Gate)
};

class TouchTest : public FrameworkGame, public INotificationListener {
protected:
    void SetUp() override {
        WriteScene("Start", R"({"name": "Start", "components": [{"type": "TouchInitialiser"}]},
                               {"name": "Camera", "tag": "MainCamera", "components": [{"type": "Camera"}]})");
        Start("Start", [](Engine::Classes& classes) {
            classes.Add<TouchManager>();
            classes.Add<TouchableObject>();
            // Registered with the prefix "Test." although the scene file uses the short name.
            classes.Add<TouchInitialiser>("Test.TouchInitialiser");
            classes.Add<Gate>("Test.Gate");
            classes.Add<IronGate>("Test.IronGate");
        });
        // The manager comes into being while the scene runs, so some frames must pass before it
        // can be found.
        Step(3);
        touches = Engine::FindComponent<TouchManager>();
        ASSERT_TRUE(touches);
    }
    ~TouchTest() override {
        // Listeners in the tests refer to local variables that are gone by now, so they are
        // removed here. The pointer is null if SetUp ended before finding the manager.
        if (touches)
            touches->StopListener(this);
    }

    // Listens to each type in the list and tells its name without the leading "Notification", so
    // NotificationNoTouches becomes "NoTouches". The words appear in the order in which the
    // notifications are sent, whatever the order of the list.
    template <class... TNotifications>
    void Write() {
        (touches->Listen<TNotifications>(this,
                                         [](const TNotifications&) {
                                             Tell(TypeHelper::ShortName(typeid(TNotifications))
                                                      .substr(std::string("Notification").size()));
                                         }),
         ...);
    }
    Heard Frame() {
        Step();
        return Told();
    }

    // An object of one metre in front of the camera, at the centre of the screen.
    template <class TBehaviour>
    TouchableObject& MakeTouchable(const std::function<void(TouchableObject&)>& author = {}) {
        SceneObject& object = CreateObject("Thing");
        object.GetTransform().SetPosition({0.0f, 0.0f, 10.0f});
        object.Add<BoxCollider>();
        auto& touchable = object.Add<TouchableObject>();
        touchable.SetLinkedBehaviour(&object.Add<TBehaviour>());
        // Must follow the BoxCollider above, or there would be no collider of this object to
        // collect.
        touchable.CacheAllChildColliders();
        if (author)
            author(touchable);
        // Registered last, so the manager meets the object with its behaviour, its colliders and
        // the changes made by author in place.
        touches->RegisterAsset(&object);
        return touchable;
    }
    // Two frames down and one after the lift, without movement. Two calls in a row are close
    // enough for a double tap.
    void TapMiddle() {
        game->GetInput().Press(Middle);
        Step(2);
        game->GetInput().Release(Middle);
        Step();
    }

    static constexpr Vector2 Middle{270.0f, 480.0f};
    TouchManager* touches = nullptr;
};

}  // namespace

TEST_F(TouchTest, ATapIsToldFromBeginningToEnd) {
    Write<NotificationIsTouchingScreen, NotificationNoTouches, NotificationFirstTouchBegun,
          NotificationAdditionalTouchBegun, NotificationSingleTouchContinues, NotificationMultiTouchContinues,
          NotificationTouchedLifted, NotificationSingleTouchAndLift, NotificationInputSwipe>();
    game->GetInput().Press({100.0f, 100.0f});
    // The first finger is told both as the first and as an additional touch. In the same way the
    // next frame tells both kinds of continuing.
    EXPECT_EQ(Frame(), (Heard{"IsTouchingScreen", "FirstTouchBegun", "AdditionalTouchBegun"}));
    EXPECT_EQ(Frame(), (Heard{"IsTouchingScreen", "SingleTouchContinues", "MultiTouchContinues"}));
    // Lifted one unit from where it was pressed, which still counts as a tap and not as a swipe.
    game->GetInput().Release({101.0f, 100.0f});
    EXPECT_EQ(Frame(), (Heard{"TouchedLifted", "NoTouches", "SingleTouchAndLift"}));
    // The lift is told once, but the absence of touches is repeated in the frame after it.
    EXPECT_EQ(Frame(), Heard{"NoTouches"});
}

TEST_F(TouchTest, AQuickStrokeIsASwipeAndNoTap) {
    Write<NotificationSingleTouchAndLift>();
    touches->Listen<NotificationInputSwipe>(
        this, [](const auto& swipe) { Tell(Engine::NameOf(swipe.SwipeData.SwipeDirection())); });
    // Holds the movement, the frames before the lift and the expected words. The larger axis
    // decides, so (-20, 5) is Left and (3, -20) is Down. A movement of 14 is too short for a
    // swipe, and 40 over 20 frames is too slow, yet neither counts as a tap, which would be heard
    // as "SingleTouchAndLift".
    struct {
        Vector2 way;
        int frames;
        Heard heard;
    } const cases[] = {
        {{20.0f, 0.0f}, 1, {"Right"}}, {{-20.0f, 5.0f}, 1, {"Left"}}, {{0.0f, 20.0f}, 1, {"Up"}},
        {{3.0f, -20.0f}, 1, {"Down"}}, {{14.0f, 0.0f}, 1, {}},        {{40.0f, 0.0f}, 20, {}},
    };
    for (const auto& [way, frames, heard] : cases) {
        game->GetInput().Press(Middle);
        Step();
        game->GetInput().Move(Middle + way);
        Step(frames);
        game->GetInput().Release(Middle + way);
        EXPECT_EQ(Frame(), heard) << way.x << ", " << way.y;
    }
}

TEST_F(TouchTest, TwoFingersTiltZoomAndRotate) {
    float tilt = 0.0f, zoom = 0.0f, allZoom = 0.0f, turn = 0.0f;
    touches->Listen<NotificationInputTilt>(this, [&](const auto& told) { tilt = told.TiltData.DeltaTilt(); });
    touches->Listen<NotificationInputZoom>(this, [&](const auto& told) {
        zoom = told.ZoomData.DeltaZoom();
        allZoom = told.ZoomData.LifespanDeltaZoom();
    });
    touches->Listen<NotificationInputRotate>(this,
                                             [&](const auto& told) { turn = told.RotateData.DeltaRotate(); });
    Write<NotificationSingleTouchAndLift>();
    // Both fingers move before the same step. With a step between them, the half-finished position
    // would be taken for a gesture of its own.
    const auto moveTo = [&](const Vector2& first, const Vector2& second) {
        game->GetInput().Move(first, 0);
        game->GetInput().Move(second, 1);
        Step();
    };
    game->GetInput().Press({100.0f, 300.0f}, 0);
    game->GetInput().Press({200.0f, 300.0f}, 1);
    Step(2);
    EXPECT_EQ(zoom, 0.0f);
    // The fingers go from 100 to 110 apart, hence a zoom of 10.
    moveTo({95.0f, 300.0f}, {205.0f, 300.0f});
    EXPECT_FLOAT_EQ(zoom, 10.0f);
    // Both rise by 7 and stay 110 apart, so this is pure tilt and the zoom over the whole gesture
    // remains 10.
    moveTo({95.0f, 307.0f}, {205.0f, 307.0f});
    EXPECT_FLOAT_EQ(tilt, 7.0f);
    EXPECT_FLOAT_EQ(allZoom, 10.0f);
    // The midpoint (150, 307) and the distance of 110 are kept. Only the line from the first
    // finger to the second turns, from pointing right to pointing up.
    moveTo({150.0f, 252.0f}, {150.0f, 362.0f});
    EXPECT_NEAR(turn, 90.0f, 0.01f);

    // Neither is a tap, and the remaining finger keeps its record although its index has changed.
    game->GetInput().Release({150.0f, 252.0f}, 0);
    Step();
    game->GetInput().Release({150.0f, 362.0f}, 1);
    EXPECT_TRUE(Frame().empty());
}

TEST_F(TouchTest, TouchedBehavioursAreCalledOrNamedOnTheBus) {
    touches->Listen<NotificationTouchableObjectTouched>(
        this, [](const auto&) { Tell("a gate on the bus"); }, NotificationTouchableObjectTouched::Of<Gate>);
    const auto listenTo = [&](auto* kind) {
        touches->Listen<NotificationTouchableObjectTouched>(
            this, [](const auto&) { FAIL(); }, kind);
    };
    listenTo(NotificationTouchableObjectTouched::Of<IronGate>);
    // The same listener already has a subscription for Gate, and a second one for that kind is
    // refused. IronGate was accepted because it is a different kind.
    EXPECT_THROW(listenTo(NotificationTouchableObjectTouched::Of<Gate>), Engine::ArgumentError);
    touches->Listen<NotificationTouchDownOnTouchableObject>(
        this, [](const auto& down) { Tell(down.BehaviourClass.Name()); });
    TouchableObject& gate = MakeTouchable<Gate>();
    TapMiddle();
    // The first word comes from the touch going down and the second from the completed touch. The
    // IronGate listener would have failed the test.
    EXPECT_EQ(Told(), (Heard{"Gate", "a gate on the bus"}));

    game->GetInput().Press({10.0f, 10.0f});  // outside of it
    Step();
    // Sliding onto the object and lifting there is not a touch, because the press began elsewhere.
    game->GetInput().Move(Middle);
    Step();
    game->GetInput().Release(Middle);
    EXPECT_TRUE(Frame().empty());

    Destroy(&gate.GetSceneObject());
    Step();
    TapMiddle();
    EXPECT_TRUE(Told().empty());
    // The manager must also drop its record of the destroyed object, not merely stop reporting it.
    EXPECT_TRUE(touches->GetManagedObjects<TouchableObject>().empty());
}

TEST_F(TouchTest, OneTouchedThingMayDestroyTheOther) {
    TouchableObject& first = MakeTouchable<IronGate>();
    TouchableObject& second = MakeTouchable<IronGate>();
    // Both objects stand in the same place and each is linked to the other's collider, so one tap
    // concerns both whichever collider it meets.
    second.AddColliderLink(*first.Colliders().front());
    first.AddColliderLink(*second.Colliders().front());
    dynamic_cast<IronGate*>(first.LinkedBehaviour())->m_destroys = second.GetSceneObject();
    TapMiddle();
    // The first destroys the second before its turn, so the second must be skipped without being
    // used.
    EXPECT_EQ(Told(), Heard{"gate"});
}

TEST_F(TouchTest, ADoubleTapIsTwoTapsInShortOrder) {
    // Sets the field through the class description. The cast holds only as long as
    // requiresDoubleTap is a bool.
    TouchableObject& gate = MakeTouchable<IronGate>([&](TouchableObject& touchable) {
        *static_cast<bool*>(touchable.GetClass().FindField("requiresDoubleTap")->In(touchable)) = true;
    });
    ASSERT_TRUE(gate.RequiresDoubleTap());
    Step(30);
    TapMiddle();
    EXPECT_TRUE(Told().empty());
    // Thirty frames are too long a gap, so the next tap begins a new pair, which the one straight
    // after it completes.
    Step(30);
    TapMiddle();
    EXPECT_TRUE(Told().empty());
    TapMiddle();
    EXPECT_EQ(Told(), Heard{"gate"});
}
