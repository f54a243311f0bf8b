#include "ui/widgets/places/ScaledLayoutElement.h"

namespace Corvane {

float ReferenceScale(const Ref<RectTransform>& referenceTransform, ReferenceSide side, float targetSize) {
    if (!referenceTransform || side == ReferenceSide::Unscaled || targetSize == 0.0f)
        return 1.0f;
    const Vector2 size = referenceTransform->Size();
    return (side == ReferenceSide::Width ? size.x : size.y) / targetSize;
}

}  // namespace Corvane
