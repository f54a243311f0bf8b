#pragma once

#include "core/managers/Manager.h"
#include "engine/base/Event.h"
#include "engine/physics/Physics.h"
#include "services/touch/InputGestures.h"
#include "services/touch/InputSwipeData.h"
#include "services/touch/TouchData.h"

#include <optional>
#include <string_view>
#include <vector>

namespace Engine {
class Camera;
}

namespace Corvane {

class TouchableObject;

// Recognises taps, swipes and gestures, and reports them by notifications and to touchable objects. Touches
// on the interface are ignored. Touchable objects are registered when their scene is loaded; call
// RegisterAsset for objects that are created later.
class TouchManager : public Manager {
public:
    static constexpr std::string_view LogCategory = "TouchManager";
    static constexpr int maxTouches = 5;
    static constexpr float doubleTapTimeThreshold = 0.4f;

    // The objects under a finger.
    struct TouchedObjectsInfo {
        struct Touched {
            BackRef<TouchableObject> object;
            RayHit hit;
        };
        std::vector<Touched> TouchedObjects;

        bool hasTouchedObject() const { return !TouchedObjects.empty(); }
    };

    Event<const TouchData&> OnTouchBegin, OnTouchContinues, OnTouchEnd;

    // Added to the position of every touch, from the next frame on.
    const Vector2& TouchOffset() const { return m_touchOffset; }
    void SetTouchOffset(const Vector2& offset) { m_touchOffset = offset; }
    void ResetTouchOffset() { m_touchOffset = Vector2(0.0f); }

    void SetRayCamera(Camera* camera);  // null: the main camera

    void RegisterScene(const IScene& scene);
    // Registers all touchable objects on and below a scene object, or on the object of a component.
    void RegisterAsset(Object* object);
    void DeregisterAsset(Object* object);

    // Notifies the objects under the finger. Some require a clean tap; pass whether it is one.
    TouchedObjectsInfo CheckForTouchableObjectHit(const TouchData& touch,
                                                  bool forceMatchingTouchAndLift = false);

    void OnInitialise() override;

protected:
    void Frame() override;

private:
    FIELDS(Manager)

    struct Gesture {
        Gesture(const Vector2& first, const Vector2& second);
        void Update(const Vector2& first, const Vector2& second);

        InputTiltData tilt;
        InputZoomData zoom;
        InputRotateData rotate;
    };

    void UpdateTouchDetection();
    bool IsUiTouched(int pointerId) const;
    int Count(bool (TouchData::*condition)() const) const;
    void TellOfLiftedTouches();
    void TellOfActivity();
    void TellOfNewTouches();
    void FollowTouches();
    void UpdateTiltZoomRotate();
    void HandleSingleUiTouch();
    void HandleSingleTouch();
    void Interact(TouchableObject& object, const TouchData& touch, const RayHit& hit, bool isCleanTap);

    TouchList m_touches;  // in the current frame, in the order of the input
    BackRef<Camera> m_rayCamera;
    Vector2 m_touchOffset{0.0f};
    float m_inactivityTime = 0.0f;
    std::optional<Gesture> m_gesture;  // while two fingers are on the screen
    InputSwipeData m_swipe;

    // Whether the only finger on the screen can still produce a tap.
    bool m_validSingleTapAndLift = false;
    bool m_validSingleUiTapAndLift = false;
    bool m_validSingleTapObjectAndLift = false;
};

}  // namespace Corvane
