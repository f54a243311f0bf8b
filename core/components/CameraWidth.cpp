/*
 * Turns a fixed width into the height-based value set on the camera, using the height-to-width
 * ratio of its pixel area.
 */
#include "core/components/CameraWidth.h"

#include "engine/drawing/Camera.h"
#include "engine/objects/SceneObjectLookups.h"

#include <cmath>

namespace Corvane {

void CameraWidth::Created() {
    EngineBehaviour::Created();
    m_camera = GetSceneObject().Get<Camera>();
    // FitToScreen() dereferences the camera unchecked, so the component turns itself off without
    // one.
    if (!m_camera)
        Turn(false);
}

void CameraWidth::FitToScreen() {
    const Rect area = m_camera->PixelArea();
    if (area.width > 0.0f && area.height > 0.0f)  // zero for a minimised window
        Fit(*m_camera, area.height / area.width);
}

void HorizontalFov::Fit(Camera& camera, float heightByWidth) {
    const float half = fieldOfView / 2.0f / DegreesPerRadian;
    // The ratio applies to the tangents of the half angles, not to the angles: 90 degrees at a
    // ratio of 0.5 gives about 53.1, not 45.
    camera.SetFieldOfView(2.0f * std::atan(std::tan(half) * heightByWidth) * DegreesPerRadian);
}

void HorizontalSize::Fit(Camera& camera, float heightByWidth) {
    camera.SetOrthographicSize(size * heightByWidth);
}

}  // namespace Corvane
