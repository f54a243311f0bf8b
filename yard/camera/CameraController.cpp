/*
 * Moves a camera rig by dragging and zooms the camera on it. In each frame Drag() changes
 * targetPos, Zoom() sets the camera's local z, and Follow() draws the rig towards targetPos, so a
 * drag already acts in the same frame. Init() takes the starting zoom from where the camera
 * stands.
 */
#include "yard/camera/CameraController.h"

#include "engine/drawing/Camera.h"
#include "engine/drawing/Light.h"
#include "engine/input/Input.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Transform.h"
#include "engine/running/Runtime.h"

#include <glm/geometric.hpp>

#include <algorithm>
#include <cmath>

namespace Game {

void CameraController::Init() {
    m_ZoomDistance = m_Camera->GetTransform().LocalPosition().z;
}

void CameraController::ShowCamera(bool shown) {
    m_Camera->GetSceneObject().SetActive(shown);
}

void CameraController::SwitchLight(bool on) {
    m_DirectionalLight->Turn(on);
}

void CameraController::Frame() {
    const float seconds = Current().GetClock().DeltaTime();
    Drag(seconds);
    Zoom();
    Follow(seconds);
}

void CameraController::Drag(float seconds) {
    const Input& input = Current().GetInput();
    const Vector2 pointer = input.PointerPosition();
    // Old minus new, so the rig moves against the pointer: from 100 to 110 gives -10.
    const Vector2 way = mouse - pointer;
    // Stored before the early returns, so that the next drag does not begin with a jump.
    mouse = pointer;
    if (!m_Camera->GetSceneObject().IsActiveInTree() || input.WasPressed()) {
        // Drops the rest of the way to the old target; velocity is kept, so the rig may still
        // coast a little.
        targetPos = GetTransform().Position();
        return;
    }
    if (!input.IsPressed() && !input.WasReleased())
        return;
    const float swing = input.WasReleased() ? 2.0f : 1.0f;  // keeps moving slightly after the release
    targetPos +=
        GetTransform().DirectionToWorld(Vector3{way.x, 0.0f, way.y} * (seconds * m_ScrollSpeed * swing));
    targetPos.x = std::clamp(targetPos.x, m_MinTrack, m_MaxTrack);
    targetPos.y = 0.0f;
    targetPos.z = std::clamp(targetPos.z, m_MinDistance, m_MaxDistance);
}

void CameraController::Zoom() {
    const Input& input = Current().GetInput();
    const std::vector<Touch>& touches = input.Touches();
    if (touches.size() == 2) {
        const Vector2 now = touches[0].position - touches[1].position;
        const Vector2 before = now - touches[0].movement + touches[1].movement;
        // Fingers that were 100 apart and are now 120 give -20, so spreading them lowers the
        // distance.
        m_ZoomDistance += (glm::length(before) - glm::length(now)) * m_ZoomSpeed;
    } else {
        m_ZoomDistance += input.Wheel().y * m_MouseZoomSpeed;
    }
    m_ZoomDistance = std::clamp(m_ZoomDistance, m_MinZoom, m_MaxZoom);
    Vector3 place = m_Camera->GetTransform().LocalPosition();
    place.z = m_ZoomDistance;
    m_Camera->GetTransform().SetLocalPosition(place);
}

// Critically damped spring.
void CameraController::Follow(float seconds) {
    // The lower bound prevents a division by zero. A smooth time of 0.5 gives a pull of 4, so left
    // is about 0.37 after 0.25 seconds.
    const float pull = 2.0f / std::max(m_SmoothTime, 0.0001f);
    const float left = std::exp(-pull * seconds);
    const Vector3 away = GetTransform().Position() - targetPos;
    // Solves the spring exactly for the step, so with a resting target two short frames end where
    // one long frame would.
    const Vector3 drive = (velocity + pull * away) * seconds;
    velocity = (velocity - pull * drive) * left;
    GetTransform().SetPosition(targetPos + (away + drive) * left);
}

}  // namespace Game
