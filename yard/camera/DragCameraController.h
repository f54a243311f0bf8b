#pragma once

#include "core/EngineBehaviour.h"
#include "engine/input/Input.h"
#include "engine/running/Routine.h"

#include <functional>
#include <optional>
#include <vector>

namespace Engine {
class BoxCollider;
class Camera;
class CameraBrain;
class FollowOffset;
class FollowZoom;
class RectTransform;
class VirtualCamera;
}  // namespace Engine

namespace Game {

class IdleGameManager;
class Station;

// The player's view of the yard. One finger drags the ground, two fingers or the wheel zoom, and a short tap
// selects a car or opens a station's menu. It belongs on the object of the yard's virtual camera, which
// follows a point on the ground. Touches are ignored while a station menu is open; the menus then move the
// view.
class DragCameraController : public EngineBehaviour {
public:
    void Init(IdleGameManager& gameManager);

    bool InputEnabled() const { return m_InputEnabled; }
    void SetInputEnabled(bool enabled) { m_InputEnabled = enabled; }
    void UpdateZoom(float pinch = 0.0f);  // positive values move away, in metres

    // For an opening station menu: moves the target to this point of the screen, and zooms in.
    void MenuOpenPanZoomToTarget(Transform& target, RectTransform& focusPoint, float zoom, float duration);
    // Restores the player's zoom.
    void CloseMenuZoom(float duration = 0.5f);
    // Shows the target, as far as the bounds allow. It replaces another movement, but leaves the view to an
    // open menu.
    void PanToTarget(Transform& target, float duration, std::function<void()> completion = {});

    // Follows another object instead of the player's drags. Without `overwrite`, an existing target is kept.
    void FollowTransform(Transform& target, bool overwrite = false);
    void FollowTransform(Transform& target, float duration, bool overwrite = false);
    void StopFollowing();
    Transform& MainTransform() const { return *mainFollow; }  // the point that drags move
    Vector3 FollowPosition() const;

    void SetExperimentValues(float maxFov, float nearClip, float farClip, const Vector3& followOffset,
                             const Vector3& followDamping);
    void SetOrthographic(bool orthographic);

    std::string AuthorsMistake() const override;

protected:
    void FirstFrame() override;
    void Frame() override;

private:
    FIELDS(EngineBehaviour, useRaycasting, touchLayer, tapLayer, minZoomtouchScale, maxZoomtouchScale,
           pinchSensitivity, mouseWheelScale, maxDistance, glide, limitCollider, mainCam, zoomMin, zoomMax,
           tapThreshold, tapDeadZoneIosAndroid, zOffset, nonMenuZoom)
    NEEDS(mainCam)

    bool IsMenuShown() const;
    void UpdateTouches();
    void MoveView();
    void Drag();
    Vector3 InBounds(const Vector3& point) const;
    void KeepInBounds();
    void Pinch();
    void DetectTap();
    void PerformRaycast(const Vector2& position);
    void OpenMenuOf(const Ref<Station>& station);
    std::optional<Vector3> GetRaycastPosition(const Vector2& screenPoint) const;
    void SetZoom(float zoom);

    void StopMovement();
    void LeaveMenu(float startZoom, float startPlane, float share);
    Routine MoveToMenu(Ref<Transform> target, Ref<RectTransform> focusPoint, float zoom, float duration);
    Routine ZoomBack(float duration);
    Routine Pan(Ref<Transform> target, float duration, bool follows, std::function<void()> completion);

    bool useRaycasting = true;  // keeps the ground under the finger; otherwise uses the screen's scale
    LayerMask touchLayer;       // the ground
    LayerMask tapLayer;
    float minZoomtouchScale = 48.0f, maxZoomtouchScale = 15.0f;
    float pinchSensitivity = 40.0f;
    float mouseWheelScale = 0.7f;    // metres per notch
    float maxDistance = 10.0f;       // metres per frame; larger movements are not drags
    float glide = 0.7f;              // fraction of the speed kept per frame after the release
    Ref<BoxCollider> limitCollider;  // none: no bounds
    Ref<Camera> mainCam;
    float zoomMin = 20.0f, zoomMax = 60.0f;
    Vector2 tapThreshold{0.2f, 0.7f};           // y: maximum duration in seconds
    Vector2 tapDeadZoneIosAndroid{0.1f, 0.1f};  // y: maximum movement of a tap, in pixels at 400 dpi
    float zOffset = 20.0f;
    float nonMenuZoom = 20.0f;

    Ref<IdleGameManager> m_GameManager;
    Ref<CameraBrain> brain;
    Ref<VirtualCamera> vCam;
    Ref<FollowZoom> zoom;
    Ref<FollowOffset> transposer;
    Ref<Transform> mainFollow;
    bool m_InputEnabled = false;
    RoutineHandle trackCoroutine;
    bool m_wasInputEnabled = true;  // before the current movement

    std::vector<Touch> touches;  // of the current drag
    bool active = false;         // a drag has begun outside the interface
    float lastPinch = 0.0f;      // distance between the fingers; 0: there were not two
    Vector3 releaseVelocity{0.0f};

    std::optional<double> touchTimer;  // start of the tap; nullopt: not a tap
    Vector2 lastTapPosition{0.0f};
};

}  // namespace Game
