/*
 * Finds which graphics of a canvas lie under a screen point. Raycast walks the canvas's items from
 * last to first and tests each against its own shape, then against the masks above it, then
 * against its groups. Hits are appended without clearing the list, so that several canvases can
 * share one.
 */
#include "engine/input/CanvasRaycaster.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasContent.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/canvas/Masks.h"
#include "engine/objects/SceneObjectLookups.h"

#include <ranges>

namespace Engine {
namespace {

bool IsOn(const RectTransform& rect, const Canvas& canvas, const Vector2& screenPoint) {
    // The point is converted to the rectangle's own coordinates; if there is no such point, it
    // counts as outside.
    const std::optional<Vector2> point = canvas.PointOn(rect, screenPoint);
    return point && rect.GetRect().Contains(*point);
}

bool IsHit(const Graphic& graphic, const Canvas& canvas, const Vector2& screenPoint) {
    const std::optional<Vector2> point = canvas.PointOn(graphic.GetRectTransform(), screenPoint);
    // The rectangle is tested first, and IsHitAt then decides within it.
    return point && graphic.GetRectTransform().GetRect().Contains(*point) && graphic.IsHitAt(*point);
}

// Parts hidden by a mask cannot be pressed.
bool IsShown(const Graphic& graphic, const Canvas& canvas, const Vector2& screenPoint) {
    if (!graphic.IsMaskable())
        return true;
    // The walk begins at the parent, so a mask does not clip the graphic on its own object, and it
    // ends after checking the canvas's object. The graphic must be on that object or below it, or
    // the walk would run out of parents.
    for (const SceneObject* next = &graphic.GetSceneObject(); next != &canvas.GetSceneObject();) {
        next = next->Parent();
        const auto* rect = next->Get<RectMask>();
        if (rect && rect->IsRunning() && !IsOn(rect->GetRectTransform(), canvas, screenPoint))
            return false;
        const auto* form = next->Get<FormMask>();
        // A FormMask clips by the shape of the Graphic beside it and has no effect without one.
        const auto* shape = form && form->IsRunning() ? next->Get<Graphic>() : nullptr;
        if (shape && !IsHit(*shape, canvas, screenPoint))
            return false;
    }
    return true;
}

}  // namespace

void CanvasRaycaster::Raycast(const Vector2& screenPoint, std::vector<PointerHit>& hits) const {
    Canvas* canvas = GetSceneObject().Get<Canvas>();
    if (!canvas || !canvas->IsRunning() || canvas->TextureCamera())
        return;  // what is seen on a texture is not at this point of the screen
    for (const CanvasContent::Item& item : std::views::reverse(canvas->Content().Items())) {
        const Graphic* graphic = item.graphic.Get();
        if (graphic && graphic->TakesPointers() && item.mask != CanvasMask::End &&
            IsHit(*graphic, *canvas, screenPoint) && IsShown(*graphic, *canvas, screenPoint) &&
            CanvasGroup::AllowsPointers(graphic->GetSceneObject()))
            hits.push_back({graphic->GetSceneObject(), *canvas, screenPoint});
    }
}

}  // namespace Engine
