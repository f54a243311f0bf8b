#include "ui/model/places/RectTransformExtensions.h"

#include "core/maths/RectExtensions.h"
#include "engine/base/Error.h"
#include "engine/canvas/Canvas.h"

#include <fmt/format.h>
#include <glm/common.hpp>

namespace Corvane {
namespace {

constexpr Vector2 Middle{0.5f};

// Returns zero when the camera's ray misses the plane, so that the rectangle stays where it is.
Vector2 ToLocal(const RectTransform& transform, const Canvas* canvas, const Vector2& point) {
    if (!canvas)
        return Vector2(transform.ToLocal(Vector3(point, 0.0f)));
    return canvas->PointOn(transform, point).value_or(Vector2(0.0f));
}

Vector2 ToScreen(const Camera* camera, const Vector3& point) {
    return Vector2(camera ? camera->WorldToScreen(point) : point);
}

// The distance is in the rectangle's own space, which may be turned and scaled.
void MoveBy(RectTransform& transform, const Vector2& distance) {
    const Vector3 way = transform.LocalRotation() * (transform.LocalScale() * Vector3(distance, 0.0f));
    transform.SetLocalPosition(transform.LocalPosition() + way);
}

}  // namespace

Camera* RectTransformExtensions::GetWorldCamera(const Canvas* canvas) {
    if (!canvas || !canvas->IsInWorld())
        return nullptr;
    Camera* own = canvas->Root().GetCamera();
    return own ? own : Camera::Main();
}

std::array<Vector2, 4> RectTransformExtensions::GetScreenCorners(const RectTransform& transform,
                                                                 const Canvas* canvas) {
    const Camera* camera = GetWorldCamera(canvas);
    const std::array<Vector3, 4> corners = transform.WorldCorners();
    std::array<Vector2, 4> points;
    for (std::size_t corner = 0; corner < corners.size(); ++corner)
        points[corner] = ToScreen(camera, corners[corner]);
    return points;
}

Rect RectTransformExtensions::GetScreenRectangle(const RectTransform& transform, const Canvas* canvas) {
    const std::array<Vector2, 4> corners = GetScreenCorners(transform, canvas);
    Rect rectangle{corners[0].x, corners[0].y, 0.0f, 0.0f};
    for (const Vector2& corner : corners)
        rectangle = RectExtensions::AddPoint(rectangle, corner);
    return rectangle;
}

Vector2 RectTransformExtensions::GetScreenPosition(const RectTransform& transform, const Canvas* canvas) {
    return GetScreenPosition(transform, canvas, transform.Pivot());
}

Vector2 RectTransformExtensions::GetScreenPosition(const RectTransform& transform, const Canvas* canvas,
                                                   const Vector2& pivot) {
    const Rect rect = transform.GetRect();
    const Vector2 point = Vector2(rect.x, rect.y) + rect.Size() * glm::clamp(pivot, 0.0f, 1.0f);
    return ToScreen(GetWorldCamera(canvas), transform.ToWorld(Vector3(point, 0.0f)));
}

void RectTransformExtensions::SetScreenRectangle(RectTransform& transform, const Canvas* canvas,
                                                 const Rect& rectangle) {
    transform.SetAnchors(Middle, Middle);
    transform.SetPivot(Middle);
    const Vector2 low = ToLocal(transform, canvas, {rectangle.x, rectangle.y});
    const Vector2 high = ToLocal(transform, canvas, {rectangle.Right(), rectangle.Top()});
    MoveBy(transform, (low + high) / 2.0f);
    transform.SetSizeDelta(high - low);
}

void RectTransformExtensions::SetScreenPosition(RectTransform& transform, const Canvas* canvas,
                                                const Vector2& position) {
    SetScreenPosition(transform, canvas, position, transform.Pivot());
}

void RectTransformExtensions::SetScreenPosition(RectTransform& transform, const Canvas* canvas,
                                                const Vector2& position, const Vector2& pivot) {
    transform.SetPivot(pivot);
    MoveBy(transform, ToLocal(transform, canvas, position));
}

void RectTransformExtensions::SetScreenPosition(RectTransform& transform, const Canvas* canvas,
                                                const Vector2& position, Alignment alignment) {
    switch (alignment) {
        case Alignment::BottomLeft:
            return SetScreenPosition(transform, canvas, position, Vector2(0.0f, 0.0f));
        case Alignment::TopLeft:
            return SetScreenPosition(transform, canvas, position, Vector2(0.0f, 1.0f));
        case Alignment::TopRight:
            return SetScreenPosition(transform, canvas, position, Vector2(1.0f, 1.0f));
        case Alignment::BottomRight:
            return SetScreenPosition(transform, canvas, position, Vector2(1.0f, 0.0f));
        case Alignment::Centre:
            return SetScreenPosition(transform, canvas, position, Middle);
    }
    throw NotImplemented(fmt::format("There is no alignment {}", NameOf(alignment)));
}

}  // namespace Corvane
