#include "engine/input/CanvasRaycaster.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/CanvasContent.h"
#include "engine/canvas/CanvasGroup.h"
#include "engine/canvas/Graphic.h"
#include "engine/objects/SceneObjectLookups.h"

#include <ranges>

namespace Engine {

void CanvasRaycaster::Raycast(const Vector2& screenPoint, std::vector<PointerHit>& hits) const {
    Canvas* canvas = Holder().Get<Canvas>();
    if (!canvas || !canvas->IsRunning())
        return;
    for (const CanvasContent::Item& item : std::views::reverse(canvas->Content().Items())) {
        const Graphic* graphic = item.graphic.Get();
        if (!graphic || !graphic->TakesPointers() || item.mask == CanvasMask::End)
            continue;
        const auto point = canvas->PointOn(graphic->GetRectTransform(), screenPoint);
        if (point && graphic->GetRectTransform().GetRect().Contains(*point) && graphic->IsHitAt(*point) &&
            CanvasContent::IsInside(item.clip, *canvas, screenPoint) &&
            CanvasGroup::AllowsPointers(graphic->Holder()))
            hits.push_back({graphic->Holder(), *canvas, screenPoint});
    }
}

}  // namespace Engine
