/*
 * Lets presses through where a hole lies, by testing the point in each hole's own space; null
 * holes are skipped.
 */
#include "ui/widgets/graphics/NonDrawingGraphic.h"

#include <algorithm>

namespace Corvane {

bool NonDrawingGraphic::IsHitAt(const Vector2& ownPoint) const {
    const Vector3 point = GetRectTransform().ToWorld({ownPoint, 0.0f});
    return std::ranges::none_of(holeList, [&](const Ref<RectTransform>& hole) {
        return hole && hole->GetRect().Contains(Vector2(hole->ToLocal(point)));
    });
}

}  // namespace Corvane
