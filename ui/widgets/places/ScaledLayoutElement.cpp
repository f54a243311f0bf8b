/*
 * Derives a factor from the current size of a reference rectangle and marks the layout when that
 * factor changes.
 */
#include "ui/widgets/places/ScaledLayoutElement.h"

#include "engine/base/Change.h"

namespace Corvane {

float ReferenceScale(const Ref<RectTransform>& referenceTransform, ReferenceSide side, float targetSize) {
    // Falls back to the authored size, also to avoid dividing by zero. Otherwise 1500 against a
    // target of 1000 gives 1.5.
    if (!referenceTransform || side == ReferenceSide::Unscaled || targetSize == 0.0f)
        return 1.0f;
    const Vector2 size = referenceTransform->Size();
    return (side == ReferenceSide::Width ? size.x : size.y) / targetSize;
}

void ScaledLayoutElement::LateFrame() {
    if (Change(m_scaleBefore, Scale()))
        Mark();
}

}  // namespace Corvane
