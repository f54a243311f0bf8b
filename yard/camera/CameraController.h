#pragma once

#include "core/EngineBehaviour.h"

namespace Engine {
class Camera;
class Light;
}  // namespace Engine

namespace Game {

// A camera rig that follows the pointer within limits, with the camera at a distance behind it. The yard uses
// DragCameraController; this class is for scenes without a virtual camera.
class CameraController : public EngineBehaviour {
public:
    void Init();

    void DisableCamera() { ShowCamera(false); }
    void EnableCamera() { ShowCamera(true); }
    void DisableLight() { SwitchLight(false); }
    void EnableLight() { SwitchLight(true); }

protected:
    void Frame() override;

private:
    FIELDS(EngineBehaviour, m_Camera, m_DirectionalLight, m_MinTrack, m_MaxTrack, m_MinDistance,
           m_MaxDistance, m_ScrollSpeed, m_SmoothTime, m_ZoomSpeed, m_MouseZoomSpeed, m_MinZoom, m_MaxZoom,
           m_ZoomDistance)

    void ShowCamera(bool shown);
    void SwitchLight(bool on);
    void Drag(float seconds);
    void Zoom();
    void Follow(float seconds);

    Ref<Camera> m_Camera;
    Ref<Light> m_DirectionalLight;
    float m_MinTrack = 0.0f, m_MaxTrack = 0.0f;        // limits of x
    float m_MinDistance = 0.0f, m_MaxDistance = 0.0f;  // limits of z
    float m_ScrollSpeed = 1.0f;
    float m_SmoothTime = 0.5f;
    float m_ZoomSpeed = 5.0f, m_MouseZoomSpeed = 5.0f;
    float m_MinZoom = 5.0f, m_MaxZoom = 30.0f;
    float m_ZoomDistance = 0.0f;

    Vector3 targetPos{0.0f}, velocity{0.0f};
    Vector2 mouse{0.0f};  // last position of the pointer
};

}  // namespace Game
