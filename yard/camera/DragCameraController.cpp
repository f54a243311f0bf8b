/*
 * Turns touches, the wheel and taps into movements of one point, mainFollow, and of the virtual
 * camera's offset from it. Each frame filters the fingers, moves the point, changes the zoom and
 * then looks for a tap. Menus and pans drive the same point and offset through routines held in
 * trackCoroutine, and m_wasInputEnabled keeps the input state to put back afterwards. zOffset is
 * the distance in use, while nonMenuZoom is the one to return to after a menu. FirstFrame must
 * fetch the camera parts before the rest can run.
 */
#include "yard/camera/DragCameraController.h"

#include "engine/canvas/RectTransform.h"
#include "engine/drawing/Camera.h"
#include "engine/drawing/Screen.h"
#include "engine/input/EventSystem.h"
#include "engine/motion/CameraBrain.h"
#include "engine/motion/FollowOffset.h"
#include "engine/motion/FollowZoom.h"
#include "engine/motion/VirtualCamera.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/running/Runtime.h"
#include "yard/camera/TapTrigger.h"
#include "yard/cars/Car.h"
#include "yard/game/DataManager.h"
#include "yard/game/IdleGameManager.h"
#include "yard/stations/Station.h"
#include "yard/tools/ExtensionMethods.h"

#include <glm/common.hpp>
#include <glm/geometric.hpp>
#include <glm/trigonometric.hpp>

#include <algorithm>
#include <cmath>

namespace Game {
namespace {

// Limits the finger numbers to 0 and 1, and is also the number of touches that Pinch waits for.
constexpr int MaxTouches = 2;
constexpr float TapRange = 100.0f;  // metres from the camera
constexpr float NearPlane = 1.0f;
constexpr float MenuNearPlane = 15.0f;  // hides roofs and the crane in front of a menu's station

bool IsOverWidget(int finger) {
    const EventSystem* system = EventSystem::Current();
    return system && system->IsPointerOverObject(finger);
}

float ScreenWidth() {
    return static_cast<float>(Current().GetScreen().Width());
}

// Eased progress from 0 to 1. A duration of 0 gives 1 at once, so a movement ends in its first
// pass; smoothstep is undefined when both of its edges are equal.
float ShareOf(float time, float duration) {
    return duration > 0.0f ? glm::smoothstep(0.0f, duration, time) : 1.0f;
}

// A template because the lists hold different types of station. Returns -1 if the station is not
// in the list.
template <class S>
int IndexOf(const std::vector<Ref<S>>& stations, const Ref<Station>& station) {
    const auto found = std::ranges::find_if(stations, [&](const Ref<S>& one) { return one == station; });
    return found == stations.end() ? -1 : static_cast<int>(found - stations.begin());
}

}  // namespace

std::string DragCameraController::AuthorsMistake() const {
    const SceneObject& object = GetSceneObject();
    const auto* camera = object.Get<VirtualCamera>();
    if (!camera || !camera->Follow() || !object.Get<FollowZoom>() || !object.Get<FollowOffset>())
        return "it needs a VirtualCamera that follows something, a FollowZoom and a FollowOffset beside it";
    if (touchLayer == LayerMask{} || tapLayer == LayerMask{})
        return "its touchLayer and its tapLayer must not be empty";
    return mainCam->GetSceneObject().Get<CameraBrain>() ? "" : "its mainCam needs a CameraBrain beside it";
}

void DragCameraController::Init(IdleGameManager& gameManager) {
    m_GameManager = gameManager;
}

// The order matters: UpdateZoom needs the offset component and brings the authored distances into
// their range, and KeepInBounds then measures the picture with that offset.
void DragCameraController::FirstFrame() {
    m_InputEnabled = true;
    brain = mainCam->GetSceneObject().Get<CameraBrain>();
    vCam = GetSceneObject().Get<VirtualCamera>();
    zoom = GetSceneObject().Get<FollowZoom>();
    zoom->SetWidth(vCam->GetLens().orthographicSize);
    transposer = GetSceneObject().Get<FollowOffset>();
    mainFollow = vCam->Follow();
    UpdateZoom();
    KeepInBounds();
}

Vector3 DragCameraController::FollowPosition() const {
    return mainFollow->Position();
}

// Before Init there is no manager, so no menu counts as shown.
bool DragCameraController::IsMenuShown() const {
    return m_GameManager && m_GameManager->showingStationMenu;
}

void DragCameraController::Frame() {
    // Forgets the drag and the tap, so that a finger still down when the view comes back does not
    // go on with either; it has to begin again.
    if (IsMenuShown() || brain->Live() != vCam) {
        active = false;
        touches.clear();
        touchTimer.reset();
        return;
    }
    UpdateTouches();
    MoveView();
    Pinch();
    DetectTap();
}

// ---- Fingers

void DragCameraController::UpdateTouches() {
    touches.clear();
    if (!m_InputEnabled)
        return;
    for (const Touch& touch : Current().GetInput().Touches()) {
        if (touch.finger >= MaxTouches || touch.IsOver())
            continue;
        // Only a finger that lands outside the interface starts a drag. Once one has, a second
        // finger joins in wherever it lands.
        if (touch.phase == Touch::Phase::Began && !IsOverWidget(touch.finger))
            active = true;
        if (active)
            touches.push_back(touch);
    }
    // The drag lasts until the last finger is gone. A finger that began on a widget leaves this
    // false and stays ignored while it slides off.
    active = !touches.empty();
}

void DragCameraController::MoveView() {
    // The followed object may be gone; the view then returns to the player's own point.
    if (!vCam->Follow())
        vCam->SetFollow(mainFollow.Get());
    // While something else is followed, the player's point goes along with it. Drags have no
    // effect, and a later return starts from where the view already is.
    if (vCam->Follow() != mainFollow.Get()) {
        mainFollow->SetPosition(vCam->Follow()->Position());
        return;
    }
    const float seconds = Current().GetClock().DeltaTime();
    if (!touches.empty()) {
        Drag();
    } else {
        // Lets the view coast after the release. With a glide of 0.7 and raycasting, about a third
        // of the speed is left after three frames (0.7 * 0.7 * 0.7 = 0.343).
        mainFollow->SetPosition(FollowPosition() + releaseVelocity * seconds);
        releaseVelocity *= useRaycasting ? Vector3{glide} : Vector3{glide, 0.0f, glide * mainCam->Aspect()};
    }
    KeepInBounds();
}

void DragCameraController::Drag() {
    Vector2 position{0.0f}, movement{0.0f};
    for (const Touch& touch : touches) {
        // Works with the centre of the fingers. A resting finger counts too: if one of two moves
        // by 10 pixels, the centre moves by 5.
        position += touch.position / static_cast<float>(touches.size());
        if (touch.phase == Touch::Phase::Moved)
            movement += touch.movement / static_cast<float>(touches.size());
    }
    if (movement == Vector2{0.0f})
        return;

    Vector3 step{0.0f};
    if (useRaycasting) {
        // Both rays go through the same camera, so their difference comes from the finger alone.
        // If the finger goes from x = 4 to x = 6 on the ground, the step is -2, which brings the
        // old spot back under it. A ray that misses the ground gives no step.
        const std::optional<Vector3> now = GetRaycastPosition(position);
        const std::optional<Vector3> before = GetRaycastPosition(position - movement);
        if (!now || !before)
            return;
        step = *before - *now;
    } else {
        const float range = zoom->MaxFieldOfView() - zoom->MinFieldOfView();
        // Without raycasting, the speed depends on the zoom. With the default scales, a share of 0
        // gives 15, 0.5 gives 31.5 and 1 gives 48. A range of zero counts as a share of 0 instead
        // of dividing by it.
        const float share = range > 0.0f ? (zoom->Width() - zoom->MinFieldOfView()) / range : 0.0f;
        const float scale = glm::mix(maxZoomtouchScale, minZoomtouchScale, glm::clamp(share, 0.0f, 1.0f));
        const Vector2 shares = movement / ScreenWidth() * scale;
        step = mainFollow->DirectionToWorld({-shares.x, 0.0f, -shares.y / mainCam->Aspect()});
    }
    // The step is dropped whole, not shortened, and the release speed stays that of the last
    // accepted step.
    if (glm::length(step) >= maxDistance)
        return;
    mainFollow->SetPosition(FollowPosition() + step);
    // A stopped clock would divide by zero. Otherwise a step of 0.5 metres in 0.02 seconds gives
    // 25 metres per second, which MoveView carries on with after the release.
    if (const float seconds = Current().GetClock().DeltaTime(); seconds > 0.0f)
        releaseVelocity = step / seconds;
}

// The bounds hold everything that the picture shows, so that they suit each zoom and each shape of the
// screen. A picture that shows more has their middle in its own.
Vector3 DragCameraController::InBounds(const Vector3& point) const {
    if (!limitCollider)
        return point;
    const Bounds bounds = ExtensionMethods::TotalBounds(*limitCollider);
    const float tilt = glm::radians(GetTransform().Euler().x);
    const float half = glm::radians(vCam->GetLens().fieldOfView) / 2.0f;
    const Vector3 camera = transposer->Offset();
    // From the follow point to the edges of the picture, on the ground.
    const float aside = std::tan(half) * zOffset * mainCam->Aspect();
    // The camera stands at +z of the follow point and looks down by the tilt, so the far edge of
    // the picture is at -z and the near one at +z. With a tilt of 45 degrees, a half angle of 15
    // and a distance of 20, y and z are 14.1, the far edge is 10.3 ahead and the near edge 6.0
    // back. The tilt must exceed the half angle, or the upper edge never meets the ground.
    const float ahead = camera.y / std::tan(tilt - half) - camera.z;
    const float back = camera.z - camera.y / std::tan(tilt + half);
    const Vector3 low = bounds.Low() + Vector3{aside, 0.0f, ahead};
    Vector3 high = bounds.High() - Vector3{aside, 0.0f, back};
    // If the picture is larger than the bounds, low passes high, and the middle replaces both
    // limits. With bounds from 0 to 10 and a margin of 8, low is 8, high is 2 and the point stays
    // at 5. It is taken before high.x grows, so the extra room does not shift it.
    const Vector3 middle = (low + high) / 2.0f;
    // On a wide screen, the offers lie over the left end of the yard: it can be dragged out from behind them.
    if (mainCam->Aspect() > 1.0f)
        high.x += aside / 4.0f;
    Vector3 position = glm::clamp(point, glm::min(low, middle), glm::max(high, middle));
    // The point keeps one height, whatever height the ray or the target had.
    position.y = bounds.centre.y;
    return position;
}

void DragCameraController::KeepInBounds() {
    mainFollow->SetPosition(InBounds(FollowPosition()));
}

std::optional<Vector3> DragCameraController::GetRaycastPosition(const Vector2& screenPoint) const {
    const std::optional<RayHit> hit =
        Current().GetPhysics().Cast(mainCam->ScreenPointToRay(screenPoint), touchLayer);
    return hit ? std::optional(hit->point) : std::nullopt;
}

// ---- Zoom

void DragCameraController::Pinch() {
    // 0 stands for anything but two counted fingers.
    const float pinch =
        touches.size() == MaxTouches ? glm::distance(touches[0].position, touches[1].position) : 0.0f;
    // Needs two fingers in this frame and in the last, so a second finger landing causes no jump.
    // Closing from 300 to 270 pixels on a screen 1080 wide, at a sensitivity of 40, moves the
    // camera 30 * 40 / 1080 = 1.1 metres away.
    if (pinch > 0.0f && lastPinch > 0.0f)
        UpdateZoom((lastPinch - pinch) * pinchSensitivity / ScreenWidth());
    lastPinch = pinch;

    const float wheel = Current().GetInput().Wheel().y;
    // The wheel does not pass through UpdateTouches, so the input flag and the widgets are checked
    // here.
    if (wheel != 0.0f && m_InputEnabled && !IsOverWidget(0))
        UpdateZoom(-wheel * mouseWheelScale);
}

// Changes the player's own zoom along with the current one. The menu movements call SetZoom
// instead, which leaves nonMenuZoom alone for the way back.
void DragCameraController::UpdateZoom(float pinch) {
    SetZoom(zOffset + pinch);
    nonMenuZoom = std::clamp(nonMenuZoom + pinch, zoomMin, zoomMax);
}

// Places the camera on the line that the tilt gives, so the follow point stays in the centre as
// the distance changes. A tilt of 30 degrees and a distance of 20 give y = 10 and z = 17.3.
// Distances asked for by menus are limited here too.
void DragCameraController::SetZoom(float distance) {
    zOffset = std::clamp(distance, zoomMin, zoomMax);
    const float tilt = glm::radians(GetTransform().Euler().x);
    transposer->SetOffset({transposer->Offset().x, std::sin(tilt) * zOffset, std::cos(tilt) * zOffset});
}

// ---- Taps

void DragCameraController::DetectTap() {
    // Reads the input's own list, because UpdateTouches leaves out touches that are over, and a
    // tap is decided in just that frame.
    const std::vector<Touch>& all = Current().GetInput().Touches();
    if (all.empty())
        return;
    const double now = Current().GetClock().UnscaledTime();  // a speed boost makes no finger faster
    const Touch& touch = all.front();
    const float dpi = Current().GetScreen().Dpi();  // changes when the window moves to another screen
    // Scales the limit so that it means the same length on each screen: at 200 dpi it is half the
    // authored value. If the dpi is not known (0), the authored value is used as it is.
    const float tapDeadZone = (dpi > 0.0f ? dpi / 400.0f : 1.0f) * tapDeadZoneIosAndroid.y;
    // For a new touch this still compares with the previous tap's position, so the branch for
    // Began has to come before the one that uses it.
    const bool slips = glm::distance(touch.position, lastTapPosition) > tapDeadZone;
    if (touch.phase == Touch::Phase::Began && !IsOverWidget(touch.finger)) {
        touchTimer = now;
        lastTapPosition = touch.position;
    } else if (touch.phase == Touch::Phase::Cancelled || slips || all.size() > 1) {
        // Once reset, the same finger cannot become a tap again; only a new Began sets the timer.
        touchTimer.reset();
    } else if (touch.phase == Touch::Phase::Ended) {
        if (touchTimer && now - *touchTimer < tapThreshold.y)
            PerformRaycast(touch.position);
        touchTimer.reset();
    }
}

void DragCameraController::PerformRaycast(const Vector2& position) {
    // The widgets were checked when the finger landed, but one may lie under it by the time it
    // lifts.
    if (!m_GameManager || !mainCam->GetSceneObject().IsActiveInTree() || IsOverWidget(0))
        return;
    const std::optional<RayHit> hit =
        Current().GetPhysics().Cast(mainCam->ScreenPointToRay(position), tapLayer, TapRange);
    if (!hit)
        return;
    // A tap on anything but a car deselects the current one and then goes on to the station. A car
    // that SelectCar turns down also goes on, so a station or trigger above it in the tree still
    // gets the tap.
    Car* car = hit->object->GetAbove<Car>();
    if (!car)
        m_GameManager->DeselectCar();
    else if (m_GameManager->SelectCar(*car))
        return;
    // A station that is turned off does not end the search: a TapTrigger above the same object can
    // still react.
    Station* station = hit->object->GetAbove<Station>();
    if (station && station->IsTurnedOn())  // otherwise it only stands there
        OpenMenuOf(station);
    else if (const TapTrigger* trigger = hit->object->GetAbove<TapTrigger>())
        trigger->OnTap();
}

// Areas with a menu of their own are told apart by areaID. The two storages share one menu, and
// its second argument selects raw (0) or crafted (1).
void DragCameraController::OpenMenuOf(const Ref<Station>& station) {
    switch (station->areaID) {
        case AreaId::Area_CarLot:
            return m_GameManager->OpenMenu("CarLot");
        case AreaId::Area_Orders:
            return m_GameManager->OpenMenu("Orders");
        case AreaId::Area_Crane:
            return m_GameManager->OpenMenu("Crane");
        case AreaId::Area_Compactor:
            return m_GameManager->OpenMenu("Compactor");
        case AreaId::Area_Storage_Raw:
            return m_GameManager->OpenMenu("Warehouse", 0);
        case AreaId::Area_Storage_Crafted:
            return m_GameManager->OpenMenu("Warehouse", 1);
        default:
            break;
    }
    // The other stations are known by their place in the manager's lists, and that index tells the
    // menu which one to show. A station in none of them opens nothing.
    const DataManager& yard = *m_GameManager->dataManager;
    if (const int extractor = IndexOf(yard.m_ExtractionStations, station); extractor >= 0)
        m_GameManager->OpenMenu("Extractor", extractor);
    else if (const int breaker = IndexOf(yard.breakers, station); breaker >= 0)
        m_GameManager->OpenMenu("Breaker", breaker);
    else if (const int workshop = IndexOf(yard.craftingStations, station); workshop >= 0)
        m_GameManager->OpenMenu("Crafting", workshop);
}

// ---- Camera movements. Only one runs at a time; it blocks touch input.

void DragCameraController::MenuOpenPanZoomToTarget(Transform& target, RectTransform& focusPoint, float zoom,
                                                   float duration) {
    StopMovement();
    // Has to come after StopMovement, which puts the input flag back. Before it, this could save
    // the false of the interrupted movement, and input would stay off at the end.
    m_wasInputEnabled = m_InputEnabled;
    trackCoroutine = StartRoutine(MoveToMenu(&target, &focusPoint, zoom, duration));
}

// A stopped routine never reaches its own last lines, so the input flag is restored here. For the
// same reason, the completion of a stopped pan is not called.
void DragCameraController::StopMovement() {
    if (!trackCoroutine.IsRunning())
        return;
    trackCoroutine.Stop();
    m_InputEnabled = m_wasInputEnabled;
}

Routine DragCameraController::MoveToMenu(Ref<Transform> target, Ref<RectTransform> focusPoint, float zoom,
                                         float duration) {
    co_await Seconds(0.25f);  // wait for the menu to slide in
    m_InputEnabled = false;
    // Read after the wait, since the view may have moved in the meantime.
    const Vector3 start = FollowPosition();
    const float startZoom = zOffset, startPlane = vCam->GetLens().nearClip;
    Vector3 offset{0.0f};
    // The first pass has a share of 0 and the last one exactly 1, so the movement ends on its
    // goal. Unscaled time keeps its length the same at each game speed. It also ends if the target
    // disappears.
    for (float time = 0.0f, share = 0.0f; share < 1.0f && target;
         time += Current().GetClock().UnscaledDeltaTime()) {
        share = ShareOf(time, duration);
        // Finds how far the follow point must be from the target for the target to appear at the
        // focus point. If the camera now looks at x = 10 and the focus point shows x = 13, the
        // offset is -3, and a target at 20 puts the follow point at 17. It changes with the zoom,
        // so each pass measures it again; if the ray misses, the last one is kept.
        if (const auto ground = GetRaycastPosition(focusPoint->Position()))
            // The camera lags behind its target.
            offset = mainCam->GetTransform().Position() - transposer->Offset() - *ground;
        mainFollow->SetPosition(glm::mix(start, target->Position() + offset, share));
        SetZoom(glm::mix(startZoom, zoom, share));
        vCam->GetLens().nearClip = glm::mix(startPlane, MenuNearPlane, share);
        co_await EndOfFrame();
        if (!IsMenuShown()) {  // closed meanwhile
            // CloseMenuZoom does nothing while this routine runs, so the way back has to start
            // from here.
            co_await ZoomBack(0.5f);
            co_return;
        }
    }
    m_InputEnabled = m_wasInputEnabled;
}

// A running movement is left alone because it restores the zoom itself: MoveToMenu notices that
// the menu has closed, and Pan calls LeaveMenu in each pass.
void DragCameraController::CloseMenuZoom(float duration) {
    if (!trackCoroutine.IsRunning())
        trackCoroutine = StartRoutine(ZoomBack(duration));
}

// The player gets control back at once, not at the end. Both flags are set, so that a StopMovement
// halfway does not turn input off again. nonMenuZoom is read in each pass, so a pinch on the way
// moves the goal.
Routine DragCameraController::ZoomBack(float duration) {
    m_InputEnabled = m_wasInputEnabled = true;
    const float startZoom = zOffset, startPlane = vCam->GetLens().nearClip;
    for (float time = 0.0f, share = 0.0f; share < 1.0f; time += Current().GetClock().UnscaledDeltaTime()) {
        share = ShareOf(time, duration);
        LeaveMenu(startZoom, startPlane, share);
        co_await NextFrame();
    }
}

// One step of the way back, shared by ZoomBack and Pan. Halfway from a near plane of 15 to 1, it
// is at 8.
void DragCameraController::LeaveMenu(float startZoom, float startPlane, float share) {
    SetZoom(glm::mix(startZoom, nonMenuZoom, share));
    vCam->GetLens().nearClip = glm::mix(startPlane, NearPlane, share);
}

// While a menu is shown, the request is dropped and its completion is not called.
void DragCameraController::PanToTarget(Transform& target, float duration, std::function<void()> completion) {
    if (IsMenuShown())
        return;
    StopMovement();
    trackCoroutine = StartRoutine(Pan(&target, duration, false, std::move(completion)));
}

Routine DragCameraController::Pan(Ref<Transform> target, float duration, bool follows,
                                  std::function<void()> completion) {
    // Saves the flag and turns input off in one step; the callers make sure that no other movement
    // is running by then.
    m_wasInputEnabled = std::exchange(m_InputEnabled, false);
    const Vector3 start = FollowPosition();
    const float startZoom = zOffset, startPlane = vCam->GetLens().nearClip;
    for (float time = 0.0f, share = 0.0f; share < 1.0f && target;
         time += Current().GetClock().UnscaledDeltaTime()) {
        share = ShareOf(time, duration);
        LeaveMenu(startZoom, startPlane, share);  // it may have stopped the way back from one
        // Worked out in each pass, because the target may move and the bounds depend on the zoom
        // that LeaveMenu has just set.
        const Vector3 end = follows ? target->Position() : InBounds(target->Position());
        mainFollow->SetPosition(glm::mix(start, end, share));
        co_await NextFrame();
    }
    // Comes before the completion, so that whatever the callback does to the input flag lasts. The
    // completion also runs when the target disappeared on the way.
    m_InputEnabled = m_wasInputEnabled;
    // If the target is gone, this clears the followed object, and MoveView goes back to mainFollow
    // in its next run.
    if (follows)
        vCam->SetFollow(target.Get());
    if (completion)
        completion();
}

void DragCameraController::FollowTransform(Transform& target, bool overwrite) {
    if (vCam->Follow() == mainFollow.Get() || overwrite)
        vCam->SetFollow(&target);
}

void DragCameraController::FollowTransform(Transform& target, float duration, bool overwrite) {
    if (vCam->Follow() != mainFollow.Get() && !overwrite)
        return;
    // The pan moves mainFollow, so the camera has to follow that until Pan hands over to the
    // target. MoveView has kept it at the object followed so far. Unlike PanToTarget, this does
    // not interrupt a running movement.
    vCam->SetFollow(mainFollow.Get());
    if (!trackCoroutine.IsRunning())
        trackCoroutine = StartRoutine(Pan(&target, duration, true, {}));
}

void DragCameraController::StopFollowing() {
    // Takes over the place but not the height: (3, 2, 5) becomes (3, 0, 5).
    if (const Transform* followed = vCam->Follow())
        mainFollow->SetPosition(followed->Position() * Vector3{1.0f, 0.0f, 1.0f});
    vCam->SetFollow(mainFollow.Get());
}

// ---- Settings

void DragCameraController::SetExperimentValues(float maxFov, float nearClip, float farClip,
                                               const Vector3& followOffset, const Vector3& followDamping) {
    // Needs the components that FirstFrame fetches. The next SetZoom works out y and z of the
    // offset anew, so only its x and the damping outlast a zoom.
    zoom->SetMaxFieldOfView(maxFov);
    vCam->GetLens().nearClip = nearClip;
    vCam->GetLens().farClip = farClip;
    transposer->SetOffset(followOffset);
    transposer->SetDamping(followDamping);
}

void DragCameraController::SetOrthographic(bool orthographic) {
    mainCam->SetOrthographic(orthographic);
}

}  // namespace Game
