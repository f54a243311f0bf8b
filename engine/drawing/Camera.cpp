/*
 * Converts points between the world, the camera's viewport and pixels of its target, and supplies
 * the matrices for drawing. Screen conversions go through viewport fractions, with PixelArea
 * linking the two. While turned on, a camera is in Drawing's list, where Main looks for it.
 */
#include "engine/drawing/Camera.h"

#include "engine/drawing/Drawing.h"
#include "engine/drawing/Screen.h"
#include "engine/objects/SceneObject.h"
#include "engine/objects/Transform.h"
#include "engine/running/Runtime.h"

#include <glm/ext/matrix_clip_space.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {

Camera* Camera::Main() {
    for (Camera* camera : Current().GetDrawing().Cameras()) {
        if (camera->GetSceneObject().Tag() == "MainCamera")
            return camera;
    }
    return nullptr;
}

Rect Camera::PixelArea() const {
    const Screen& screen = Current().GetScreen();
    const Vector2 whole =
        m_target ? Vector2(m_target->Width(), m_target->Height()) : Vector2(screen.Width(), screen.Height());
    // A viewport of {0.5, 0, 0.5, 1} on 1920 x 1080 pixels gives {960, 0, 960, 1080}. At least one
    // pixel each way keeps Aspect and ScreenToWorld from dividing by zero.
    return {m_viewport.x * whole.x, m_viewport.y * whole.y, std::max(m_viewport.width * whole.x, 1.0f),
            std::max(m_viewport.height * whole.y, 1.0f)};
}

float Camera::Aspect() const {
    const Rect area = PixelArea();
    return area.width / area.height;
}

Matrix4 Camera::View() const {
    // The object's scale must not affect the view.
    const glm::mat3 turn = glm::mat3_cast(glm::conjugate(GetTransform().Rotation()));
    Matrix4 view(turn);
    // The inverse of the object's placement: for an unturned camera at z = -10, the world's origin
    // is at z = 10 in the view.
    view[3] = Vector4(turn * -GetTransform().Position(), 1.0f);
    return view;
}

Matrix4 Camera::Projection() const {
    if (!m_orthographic)
        return glm::perspectiveLH_NO(m_fieldOfView / DegreesPerRadian, Aspect(), m_near, m_far);
    const float height = m_orthographicSize, width = height * Aspect();
    // Left-handed like the perspective above, with depth from -1 to 1. The size is half the
    // height, hence the range from -height to height.
    return glm::orthoLH_NO(-width, width, -height, height, m_near, m_far);
}

Vector3 Camera::WorldToViewport(const Vector3& point) const {
    const Vector4 seen = View() * Vector4(point, 1.0f);
    const Vector4 cut = Projection() * seen;
    // The absolute value keeps points behind the camera on their own side instead of mirroring
    // them, and the minimum avoids dividing by zero in the camera's plane. Orthographic views
    // don't shrink with distance.
    const float depth = m_orthographic ? 1.0f : std::max(std::abs(seen.z), 1e-6f);
    return {cut.x / depth / 2.0f + 0.5f, cut.y / depth / 2.0f + 0.5f, seen.z};
}

Vector3 Camera::ViewportToWorld(const Vector3& point) const {
    // Half the visible height at the point's distance: at 60 degrees and 10 metres about 5.77, so
    // with an aspect of 2 the right edge is about 11.5 metres from the middle.
    const float height =
        m_orthographic ? m_orthographicSize : std::tan(m_fieldOfView / DegreesPerRadian / 2.0f) * point.z;
    const Vector3 seen{(point.x * 2.0f - 1.0f) * height * Aspect(), (point.y * 2.0f - 1.0f) * height,
                       point.z};
    return GetTransform().Position() + GetTransform().Rotation() * seen;
}

Vector3 Camera::WorldToScreen(const Vector3& point) const {
    const Vector3 share = WorldToViewport(point);
    const Rect area = PixelArea();
    return {area.x + share.x * area.width, area.y + share.y * area.height, share.z};
}

Vector3 Camera::ScreenToWorld(const Vector3& point) const {
    const Rect area = PixelArea();
    return ViewportToWorld({(point.x - area.x) / area.width, (point.y - area.y) / area.height, point.z});
}

Ray Camera::ScreenPointToRay(const Vector2& point) const {
    const Vector3 origin = ScreenToWorld({point, m_near});
    // The second point is one metre deeper at the same pixel, so rays spread out in perspective
    // and run parallel in an orthographic view.
    return {origin, glm::normalize(ScreenToWorld({point, m_near + 1.0f}) - origin)};
}

void Camera::Render() {
    Current().GetDrawing().Paint(*this);
}

void Camera::TurnedOn() {
    Current().GetDrawing().m_cameras.push_back(this);
}

void Camera::TurnedOff() {
    // The list holds plain pointers, so a camera has to leave it when it is turned off.
    std::erase(Current().GetDrawing().m_cameras, this);
}

}  // namespace Engine
