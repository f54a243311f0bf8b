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

// The player's eyes and hands in the yard. A finger drags the ground along, two of them or the wheel zoom,
// and a short tap chooses a car or opens the menu of what it hits. It stands beside the yard's virtual
// camera, which follows a point on the ground. While a station menu is shown it leaves touches alone; the
// menus move the view.
class DragCameraController : public EngineBehaviour {
public:
    void Init(IdleGameManager& gameManager);

    bool InputEnabled() const { return m_InputEnabled; }
    void SetInputEnabled(bool enabled) { m_InputEnabled = enabled; }
    void UpdateZoom(float pinch = 0.0f);  // further away, in metres

    // For a station menu that opens: brings the target under that point of the screen, and the view closer.
    void MenuOpenPanZoomToTarget(Transform& target, RectTransform& focusPoint, float zoom, float duration);
    // Back to the zoom that the player has chosen.
    void CloseMenuZoom(float duration = 0.5f);
    void PanToTarget(Transform& target, float duration, std::function<void()> completion = {});

    // Follows something else than the player's fingers. Unless told to overwrite, the first one stays.
    void FollowTransform(Transform& target, bool overwrite = false);
    void FollowTransform(Transform& target, float duration, bool overwrite = false);
    void StopFollowing();
    Transform& MainTransform() const { return *mainFollow; }  // that the fingers move
    Vector3 FollowPosition() const;

    void SetExperimentValues(float maxFov, float nearClip, float farClip, const Vector3& followOffset,
                             const Vector3& followDamping);
    void SetOrthographic(bool orthographic);

protected:
    void FirstFrame() override;
    void Frame() override;

private:
    FIELDS(EngineBehaviour, useRaycasting, touchLayer, tapLayer, minZoomtouchScale, maxZoomtouchScale,
           pinchSensitivity, mouseWheelScale, maxDistance, glide, limitCollider, mainCam, zoomMin, zoomMax,
           tapThreshold, tapDeadZoneIosAndroid, zOffset, nonMenuZoom)

    bool IsMenuShown() const;
    void UpdateTouches();
    void MoveView();
    void Drag();
    void KeepInBounds();
    void Pinch();
    void DetectTap();
    void PerformRaycast(const Vector2& position);
    void OpenMenuOf(const Ref<Station>& station);
    std::optional<Vector3> GetRaycastPosition(const Vector2& screenPoint) const;
    void SetZoom(float zoom);

    void StartMove(Routine move);
    Routine MoveToMenu(Ref<Transform> target, Ref<RectTransform> focusPoint, float zoom, float duration);
    Routine ZoomBack(float duration);
    Routine Pan(Ref<Transform> target, float duration, bool follows, std::function<void()> completion);

    bool useRaycasting = true;  // the ground stays under the finger; else the screen's scale counts
    LayerMask touchLayer;       // the ground
    LayerMask tapLayer;
    float minZoomtouchScale = 48.0f, maxZoomtouchScale = 15.0f;
    float pinchSensitivity = 40.0f;
    float mouseWheelScale = 0.7f;  // metres for each notch
    float maxDistance = 10.0f;     // metres in a frame; more is no drag
    float glide = 0.7f;            // what is left of its speed, frame by frame, after the fingers have gone
    Ref<BoxCollider> limitCollider;
    Ref<Camera> mainCam;
    float zoomMin = 20.0f, zoomMax = 60.0f;
    Vector2 tapThreshold{0.2f, 0.7f};  // y: the longest tap, in seconds
    Vector2 tapDeadZoneIosAndroid{0.1f,
                                  0.1f};  // y: how far a tap may slip, in pixels of a screen with 400 dpi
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
    bool m_wasInputEnabled = true;  // before that movement

    std::vector<Touch> touches;  // of the present drag
    bool active = false;         // one has begun, outside the widgets
    float lastPinch = 0.0f;      // how far the fingers were apart; 0: there were not two
    Vector3 releaseVelocity{0.0f};

    float tapDeadZone = 6.0f;
    std::optional<double> touchTimer;  // when the tap began; null: it is none
    Vector2 lastTapPosition{0.0f};
};

}  // namespace Game
