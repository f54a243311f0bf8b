#pragma once

#include "core/notifications/INotification.h"
#include "services/touch/TouchManager.h"

#include <algorithm>

namespace Corvane {

// Notifications of the touch manager. The touch data belongs to the manager and changes in the next frame, so
// copy what you want to keep.

struct NotificationIsTouchingScreen : BaseNotification {};

struct NotificationNoTouches : BaseNotification {
    explicit NotificationNoTouches(float seconds) : InactivityTimeInSeconds(seconds) {}
    float InactivityTimeInSeconds;  // before this frame
};

struct NotificationTouchedLifted : BaseNotification {
    explicit NotificationTouchedLifted(const TouchList& touches) : RemainingTouches(touches) {}
    const TouchList& RemainingTouches;  // includes those released in this frame

    bool NoTouchesRemain() const { return RemainingActiveTouchesCount() == 0; }
    int RemainingActiveTouchesCount() const {
        return static_cast<int>(
            std::ranges::count_if(RemainingTouches, [](const auto& touch) { return touch->IsActive(); }));
    }
    bool WasFingerIdLifted(int fingerId) const {
        return std::ranges::any_of(RemainingTouches, [&](const auto& touch) {
            return touch->FingerId() == fingerId && !touch->IsActive();
        });
    }
};

// ---- One finger

struct NotificationFirstTouchBegun : BaseNotification {
    NotificationFirstTouchBegun(const TouchData& touch, const TouchManager::TouchedObjectsInfo& info)
        : NewTouch(touch), TouchedObjectsInfo(info) {}
    const TouchData& NewTouch;
    const TouchManager::TouchedObjectsInfo& TouchedObjectsInfo;
};

struct NotificationSingleTouchContinues : BaseNotification {
    NotificationSingleTouchContinues(const TouchData& touch, const TouchManager::TouchedObjectsInfo& info)
        : ContinuedTouch(touch), TouchedObjectsInfo(info) {}
    const TouchData& ContinuedTouch;
    const TouchManager::TouchedObjectsInfo& TouchedObjectsInfo;
};

// A tap: the finger was released where it was pressed.
struct NotificationSingleTouchAndLift : BaseNotification {
    NotificationSingleTouchAndLift(const TouchData& touch, bool touchedObject)
        : TapTouchData(touch), TouchedObjectOrUi(touchedObject) {}
    const TouchData& TapTouchData;
    bool TouchedObjectOrUi;
};

struct NotificationInputSwipe : BaseNotification {
    explicit NotificationInputSwipe(const InputSwipeData& swipe) : SwipeData(swipe) {}
    const InputSwipeData& SwipeData;
};

// ---- One finger over the interface

struct NotificationFirstTouchBegunOverUi : BaseNotification {
    explicit NotificationFirstTouchBegunOverUi(const TouchData& touch) : NewTouchOverUi(touch) {}
    const TouchData& NewTouchOverUi;
};

struct NotificationSingleTouchContinuesOverUi : BaseNotification {
    explicit NotificationSingleTouchContinuesOverUi(const TouchData& touch) : ContinuedTouch(touch) {}
    const TouchData& ContinuedTouch;
};

struct NotificationSingleUiTouchAndLift : BaseNotification {
    explicit NotificationSingleUiTouchAndLift(const TouchData& touch) : TapTouchData(touch) {}
    const TouchData& TapTouchData;
};

// ---- Several fingers

// Also sent right after the first touch has begun.
struct NotificationAdditionalTouchBegun : BaseNotification {
    explicit NotificationAdditionalTouchBegun(const TouchList& touches) : CurrentTouches(touches) {}
    const TouchList& CurrentTouches;

    int ActiveTouchesCount() const {
        return static_cast<int>(
            std::ranges::count_if(CurrentTouches, [](const auto& touch) { return touch->IsActive(); }));
    }
};

// Also sent for a single finger.
struct NotificationMultiTouchContinues : BaseNotification {
    explicit NotificationMultiTouchContinues(const TouchList& touches) : Touches(touches) {}
    const TouchList& Touches;
};

struct NotificationInputTilt : BaseNotification {
    explicit NotificationInputTilt(const InputTiltData& tilt) : TiltData(tilt) {}
    const InputTiltData& TiltData;
};

struct NotificationInputZoom : BaseNotification {
    explicit NotificationInputZoom(const InputZoomData& zoom) : ZoomData(zoom) {}
    const InputZoomData& ZoomData;
};

struct NotificationInputRotate : BaseNotification {
    explicit NotificationInputRotate(const InputRotateData& rotate) : RotateData(rotate) {}
    const InputRotateData& RotateData;
};

}  // namespace Corvane
