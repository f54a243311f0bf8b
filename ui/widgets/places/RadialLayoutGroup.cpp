/*
 * Children become spokes: each is pinned with its lower middle to the group's centre and then
 * rotated. Calculate() does all of this in one pass, and inactive children take up no angle.
 */
#include "ui/widgets/places/RadialLayoutGroup.h"

#include "engine/objects/SceneObject.h"

#include <algorithm>

namespace Corvane {

int RadialLayoutGroup::ChildCount() const {
    return static_cast<int>(GetSceneObject().Children().size());
}

int RadialLayoutGroup::ActiveChildCount() const {
    return static_cast<int>(std::ranges::count_if(GetSceneObject().Children(), &SceneObject::IsActive));
}

int RadialLayoutGroup::SegmentCount() const {
    // A full circle has as many gaps as children, an arc one less: four children are 90 degrees
    // apart on 360, but 30 apart on 90. The minimum of 1 prevents a division by zero in
    // Calculate().
    return std::max(Complete() ? ActiveChildCount() : ActiveChildCount() - 1, 1);
}

RectTransform& RadialLayoutGroup::GetChild(int index) const {
    // Throws std::bad_cast if the child has no RectTransform.
    return dynamic_cast<RectTransform&>(
        GetSceneObject().Children().at(static_cast<std::size_t>(index))->GetTransform());
}

void RadialLayoutGroup::Calculate() {
    const float step = angle / static_cast<float>(SegmentCount());
    // A ratio of 1 gives anchors from 0.25 to 0.75 of the group's width.
    const float half = segmentRatio * 0.25f;
    float turn = angleOffset;
    for (int index = 0; index < ChildCount(); ++index) {
        RectTransform& child = GetChild(index);
        if (!child.GetSceneObject().IsActive())
            continue;
        child.SetAnchors({0.5f - half, 0.5f}, {0.5f + half, 1.0f});
        child.SetPivot({0.5f, 0.0f});
        child.SetLocalPosition(Vector3(0.0f));
        child.SetLocalEuler({0.0f, 0.0f, -turn});
        turn += step;
    }
}

void RadialLayoutGroup::TurnedOn() {
    LayoutGroup::TurnedOn();
    Calculate();
}

}  // namespace Corvane
