/*
 * Extends the canvas raycast with one filter shared through the current runtime, and tells the
 * owning panel when its raycaster is created or destroyed.
 */
#include "ui/model/input/GraphicRaycaster.h"

#include "engine/running/Runtime.h"
#include "ui/model/panels/UiPanel.h"

namespace Corvane {
namespace {

struct RaycastFilter {
    GraphicRaycaster::Filter filter;
};

}  // namespace

void GraphicRaycaster::SetFilter(Filter filter) {
    Current().Keep<RaycastFilter>().filter = std::move(filter);
}

void GraphicRaycaster::Raycast(const Vector2& screenPoint, std::vector<PointerHit>& hits) const {
    CanvasRaycaster::Raycast(screenPoint, hits);
    // Runs after the base raycast on the caller's own list, so the filter can drop or reorder
    // hits.
    if (const Filter& filter = Current().Keep<RaycastFilter>().filter)
        filter(hits);
}

void GraphicRaycaster::Created() {
    CanvasRaycaster::Created();
    if (uiPanel)
        uiPanel->OnRaycasterAdded(*this);
}

void GraphicRaycaster::Destroyed() {
    // The panel is told before the base class tears the raycaster down.
    if (uiPanel)
        uiPanel->OnRaycasterRemoved(*this);
    CanvasRaycaster::Destroyed();
}

}  // namespace Corvane
