/*
 * Turns the fingers of each frame into touch records, notifications and calls to touchable
 * objects. Frame first refreshes m_touches, then reports lifted, continuing and new touches, and
 * finally passes two fingers to the gesture or a single one to the tap and swipe handling. The
 * m_valid flags outlive the frame: a press sets them, and movement, a second finger or contact
 * with the UI can clear them before the release is judged. Touchable objects are found by casting
 * rays from a camera and are notified through Interact.
 */
#include "services/touch/TouchManager.h"

#include "core/logging/DebugLogging.h"
#include "core/managers/IInputHandlerManager.h"
#include "core/managers/Initialiser.h"
#include "core/scenes/IScene.h"
#include "core/scenes/SceneNotifications.h"
#include "engine/drawing/Camera.h"
#include "engine/input/EventSystem.h"
#include "engine/running/Runtime.h"
#include "services/touch/TouchNotifications.h"
#include "services/touch/TouchableObject.h"

#include <fmt/format.h>

#include <algorithm>

namespace Corvane {

void TouchManager::OnInitialise() {
    Manager::OnInitialise();
    Listen<NotificationAssetSceneLoaded>(
        this, [this](const NotificationAssetSceneLoaded& arrived) { RegisterScene(arrived.loadedScene); });
}

void TouchManager::SetRayCamera(Camera* camera) {
    m_rayCamera = camera;
}

// ---- Touchable objects

void TouchManager::RegisterScene(const IScene& scene) {
    for (SceneObject* root : scene.RootGameObjectList())
        RegisterAsset(root);
}

namespace {

std::vector<TouchableObject*> TouchablesOf(Object* object) {
    // A component stands for its whole scene object. Anything that is neither yields an empty
    // list.
    if (const auto* component = dynamic_cast<Component*>(object))
        object = &component->GetSceneObject();
    const auto* sceneObject = dynamic_cast<SceneObject*>(object);
    return sceneObject ? sceneObject->AllBelow<TouchableObject>(true) : std::vector<TouchableObject*>();
}

}  // namespace

void TouchManager::RegisterAsset(Object* object) {
    for (TouchableObject* touchable : TouchablesOf(object)) {
        // Allows an object to be registered repeatedly, for instance with its scene and again on
        // its own.
        if (touchable->Owner() != this)
            RegisterManagedBehaviour(touchable);
    }
}

void TouchManager::DeregisterAsset(Object* object) {
    for (TouchableObject* touchable : TouchablesOf(object))
        ReleaseManagedObject(*touchable);
}

TouchManager::TouchedObjectsInfo TouchManager::CheckForTouchableObjectHit(const TouchData& touch,
                                                                          bool forceMatchingTouchAndLift) {
    TouchedObjectsInfo info;
    // The main camera steps in when no ray camera is set or it no longer exists.
    const Camera* camera = m_rayCamera ? m_rayCamera.Get() : Camera::Main();
    if (!camera)
        return info;
    const std::vector<TouchableObject*> objects = GetManagedObjects<TouchableObject>();
    // Collects each mask once, so that five objects sharing two masks need two casts, not five.
    std::vector<LayerMask> masks;
    for (const TouchableObject* object : objects) {
        if (std::ranges::find(masks, object->TouchLayerMask()) == masks.end())
            masks.push_back(object->TouchLayerMask());
    }
    // Finds all objects before notifying the first one, which may destroy the others.
    const Ray ray = camera->ScreenPointToRay(touch.Position());
    for (const LayerMask mask : masks) {
        const std::optional<RayHit> hit = Current().GetPhysics().Cast(ray, mask);
        if (!hit)
            continue;
        for (TouchableObject* object : objects) {
            // The mask must match too: an object with another mask is judged by the cast for its
            // own mask.
            if (object->TouchLayerMask() == mask && object->IsLinkedToCollider(hit->collider))
                info.TouchedObjects.push_back({object, *hit});
        }
    }
    for (const TouchedObjectsInfo::Touched& touched : info.TouchedObjects) {
        // Null if a previously notified object has destroyed this one.
        if (touched.object)
            Interact(*touched.object, touch, touched.hit,
                     forceMatchingTouchAndLift || m_validSingleTapObjectAndLift);
    }
    return info;
}

void TouchManager::Interact(TouchableObject& object, const TouchData& touch, const RayHit& hit,
                            bool isCleanTap) {
    // TellTouchDown may destroy the object, so the reference must not be used again before this
    // has been checked.
    const BackRef<TouchableObject> stillThere = object;
    if (touch.Phase() == Touch::Phase::Began)
        object.TellTouchDown();
    // Touch down has been reported by now, whatever the mode and phase of the object; only the
    // actual touch is filtered.
    if (!stillThere || object.ValidTouchMode() == TouchableObject::TouchMode::Pressure ||
        object.ValidTouchPhase() != touch.Phase())
        return;
    // A release counts only as a clean tap, unless the object waives this.
    if (touch.Phase() == Touch::Phase::Ended && !object.DoesNotRequireSingleTapAndLift() && !isCleanTap)
        return;
    const double now = Current().GetClock().Time();
    // The first tap only stores its time. With a threshold of 0.5, a tap at 10.0 is stored; at
    // 10.3 the test 10.0 < 9.8 fails, and the touch is reported.
    if (object.RequiresDoubleTap() && object.LastValidInteractionTime() < now - doubleTapTimeThreshold) {
        object.SetLastValidInteractionTime(now);
        return;
    }
    object.TellTouched({touch, hit});
}

// ---- Updates

void TouchManager::Frame() {
    // Must come first, since everything below reads m_touches.
    UpdateTouchDetection();
    const bool isSingle = m_touches.size() == 1;
    // The first finger decides: once it has left the UI, or if it began elsewhere, the frame is no
    // longer a UI frame, even if it moves back.
    const bool isUiFrame = !m_touches.empty() && m_touches.front()->HasAlwaysBeenOverUi();
    if (isUiFrame && isSingle) {
        const TouchData& touch = *m_touches.front();
        if (touch.Phase() == Touch::Phase::Began)
            Trigger(NotificationFirstTouchBegunOverUi(touch));
        else if (touch.Phase() != Touch::Phase::Ended)
            Trigger(NotificationSingleTouchContinuesOverUi(touch));
    }
    TellOfLiftedTouches();
    TellOfActivity();
    // In a UI frame new touches are reported only once a second finger is down.
    if (!isUiFrame || Count(&TouchData::IsActive) > 1)
        TellOfNewTouches();
    if (!isUiFrame)
        FollowTouches();
    // The next pair then begins with its own starting values instead of a jump from the old
    // positions.
    if (Count(&TouchData::IsPersistent) < 2)
        m_gesture.reset();
    if (isUiFrame) {
        if (isSingle)
            HandleSingleUiTouch();
        m_validSingleTapObjectAndLift = false;
    } else if (isSingle) {
        HandleSingleTouch();
    }
}

// Fingers keep their record even if their index in the input has changed.
void TouchManager::UpdateTouchDetection() {
    const std::vector<Touch>& fingers = Current().GetInput().Touches();
    TouchList touches;
    for (const Touch& finger : fingers) {
        // Further fingers are ignored.
        if (touches.size() == maxTouches)
            break;
        const bool isOverUi = IsUiTouched(finger.finger);
        // One finger over the UI is enough to rule out a clean tap on an object.
        m_validSingleTapObjectAndLift = m_validSingleTapObjectAndLift && !isOverUi;
        const auto known =
            std::ranges::find(m_touches, finger.finger, [](const auto& touch) { return touch->FingerId(); });
        if (known == m_touches.end()) {
            touches.push_back(std::make_shared<TouchData>(finger, m_touchOffset, isOverUi));
        } else {
            (*known)->UpdateTouchData(finger, m_touchOffset, isOverUi);
            touches.push_back(*known);
        }
    }
    // Drops the records of fingers that the input no longer lists.
    m_touches = std::move(touches);
}

bool TouchManager::IsUiTouched(int pointerId) const {
    // Either source suffices: a manager that claims the pointer, or the event system.
    for (const IInputHandlerManager* manager :
         GetInitialiser()->GetManagerImplementerList<IInputHandlerManager>()) {
        if (manager->IsHandlingInput(pointerId))
            return true;
    }
    const EventSystem* events = EventSystem::Current();
    return events && events->IsPointerOverObject(pointerId);
}

int TouchManager::Count(bool (TouchData::*condition)() const) const {
    return static_cast<int>(
        std::ranges::count_if(m_touches, [&](const auto& touch) { return ((*touch).*condition)(); }));
}

void TouchManager::TellOfLiftedTouches() {
    // Nothing was lifted if all touches are still active.
    if (Count(&TouchData::IsActive) == static_cast<int>(m_touches.size()))
        return;
    Trigger(NotificationTouchedLifted(m_touches));
    for (const auto& touch : m_touches) {
        if (!touch->IsActive())
            OnTouchEnd(*touch);
    }
}

void TouchManager::TellOfActivity() {
    if (Count(&TouchData::IsActive) == 0) {
        // Reported before this frame is added: with frames of 0.02 seconds, the first idle frame
        // reports 0 and the third 0.04. Unscaled time keeps this independent of the game speed.
        Trigger(NotificationNoTouches(m_inactivityTime));
        m_inactivityTime += Current().GetClock().UnscaledDeltaTime();
        return;
    }
    Trigger(NotificationIsTouchingScreen());
    for (const auto& touch : m_touches) {
        // Touches that have just begun are left to TellOfNewTouches.
        if (touch->IsPersistent())
            OnTouchContinues(*touch);
    }
    m_inactivityTime = 0.0f;
}

void TouchManager::TellOfNewTouches() {
    bool isAnyNew = false;
    for (const auto& touch : m_touches) {
        if (touch->Phase() != Touch::Phase::Began)
            continue;
        isAnyNew = true;
        OnTouchBegin(*touch);
    }
    if (!isAnyNew || Count(&TouchData::IsActive) < 2)
        return;
    // A second finger ends every pending tap, before the listeners hear of it.
    m_validSingleTapAndLift = m_validSingleUiTapAndLift = m_validSingleTapObjectAndLift = false;
    Trigger(NotificationAdditionalTouchBegun(m_touches));
}

void TouchManager::FollowTouches() {
    if (Count(&TouchData::IsActive) == 1) {
        const TouchData& touch = *m_touches.front();
        if (touch.HasBeenIntentionallyMovedDuringLifespan())
            m_validSingleTapAndLift = m_validSingleTapObjectAndLift = false;
        // HandleSingleTouch checks for objects on press and release; doing it here as well would
        // notify them twice.
        if (touch.Phase() != Touch::Phase::Began && touch.Phase() != Touch::Phase::Ended)
            Trigger(NotificationSingleTouchContinues(touch, CheckForTouchableObjectHit(touch)));
    }
    if (Count(&TouchData::IsPersistent) > 0)
        Trigger(NotificationMultiTouchContinues(m_touches));
    if (Count(&TouchData::IsPersistent) > 1)
        UpdateTiltZoomRotate();
}

// ---- Two fingers

TouchManager::Gesture::Gesture(const Vector2& first, const Vector2& second)
    : tilt(first, second), zoom(Vector3(first, 0.0f), Vector3(second, 0.0f)), rotate(first, second) {}

void TouchManager::Gesture::Update(const Vector2& first, const Vector2& second) {
    // These pointers refer to members of the same Gesture, so it must stay where it is; a copy
    // would still point into the original.
    tilt.UpdateTilt(first, second, &zoom, &rotate);
    zoom.UpdateZoom(Vector3(first, 0.0f), Vector3(second, 0.0f), &tilt, &rotate);
    rotate.UpdateRotate(first, second, &tilt, &zoom);
}

void TouchManager::UpdateTiltZoomRotate() {
    // Called only with two persistent touches, on which the indices 0 and 1 below rely.
    std::vector<Vector2> fingers;
    for (const auto& touch : m_touches) {
        if (touch->IsActive())
            fingers.push_back(touch->Position());
    }
    // A new gesture only records the starting positions: its first notifications carry changes of
    // 0 and no links to the other gestures.
    if (m_gesture)
        m_gesture->Update(fingers[0], fingers[1]);
    else
        m_gesture.emplace(fingers[0], fingers[1]);
    // All three are up to date before the first is announced, so a listener can compare them
    // within the same frame.
    Trigger(NotificationInputTilt(m_gesture->tilt));
    Trigger(NotificationInputZoom(m_gesture->zoom));
    Trigger(NotificationInputRotate(m_gesture->rotate));
}

// ---- One finger

void TouchManager::HandleSingleUiTouch() {
    const TouchData& touch = *m_touches.front();
    if (touch.Phase() == Touch::Phase::Began) {
        m_validSingleUiTapAndLift = true;
    } else if (touch.Phase() == Touch::Phase::Ended && m_validSingleUiTapAndLift &&
               !touch.HasBeenIntentionallyMovedDuringLifespan()) {
        Trigger(NotificationSingleUiTouchAndLift(touch));
        // The next tap needs a new press.
        m_validSingleUiTapAndLift = false;
    }
}

void TouchManager::HandleSingleTouch() {
    const TouchData& touch = *m_touches.front();
    if (touch.Phase() == Touch::Phase::Began) {
        m_swipe = InputSwipeData();
        m_swipe.AddPosition(touch.Position());
        const TouchedObjectsInfo info = CheckForTouchableObjectHit(touch);
        // Remembered until the release, where CheckForTouchableObjectHit reads it to recognise a
        // clean tap.
        m_validSingleTapObjectAndLift = m_validSingleTapObjectAndLift || info.hasTouchedObject();
        Trigger(NotificationFirstTouchBegun(touch, info));
        Trigger(NotificationAdditionalTouchBegun(m_touches));
        m_validSingleTapAndLift = true;
    } else if (touch.Phase() == Touch::Phase::Moved && m_swipe.IsInTime()) {
        m_swipe.AddPosition(touch.Position());
    } else if (touch.Phase() == Touch::Phase::Ended) {
        // Needed even if the tap is no longer valid, because this call also notifies the objects
        // that wait for the release.
        const bool touchedObject = CheckForTouchableObjectHit(touch).hasTouchedObject();
        if (m_validSingleTapAndLift && !touch.HasBeenIntentionallyMovedDuringLifespan()) {
            DebugLogging::Log(LogCategory, fmt::format("Triggering NotificationSingleTouchAndLift: Frame: {}",
                                                       Current().GetClock().FrameNumber()));
            Trigger(NotificationSingleTouchAndLift(touch, touchedObject));
        }
        if (m_swipe.IsSwipe())
            Trigger(NotificationInputSwipe(m_swipe));
    }
    // Added last, so the frame of the release does not count: with frames of 0.1 seconds, press,
    // move and release are judged at 0.2, within the limit of 0.3.
    m_swipe.Advance(Current().GetClock().DeltaTime());
}

}  // namespace Corvane
