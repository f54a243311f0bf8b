/*
 * Fans out the active children of a layout group around its centre. Calculate does all the work,
 * both when the group is turned on and when the layout asks for an arrangement.
 */
#include "yard/widgets/RadialLayoutGroup.h"

#include "engine/objects/SceneObject.h"

#include <algorithm>

namespace Game {

int RadialLayoutGroup::ChildCount() const {
    return static_cast<int>(Holder().Children().size());
}

int RadialLayoutGroup::ActiveChildCount() const {
    return static_cast<int>(std::ranges::count_if(Holder().Children(), &Engine::SceneObject::IsActive));
}

int RadialLayoutGroup::SegmentCount() const {
    // A full circle has as many gaps as children, an arc one fewer: four children are 90 degrees
    // apart over 360, but 30 apart over 90. The minimum of 1 avoids dividing by zero.
    return std::max(Complete() ? ActiveChildCount() : ActiveChildCount() - 1, 1);
}

Engine::RectTransform& RadialLayoutGroup::GetChild(int index) const {
    // The index counts inactive children too. A bad index or a child without a RectTransform
    // throws.
    return dynamic_cast<Engine::RectTransform&>(
        Holder().Children().at(static_cast<std::size_t>(index))->Place());
}

void RadialLayoutGroup::Calculate() {
    const float step = angle / static_cast<float>(SegmentCount());
    const float half = segmentRatio * 0.25f;
    float turn = angleOffset;
    for (int index = 0; index < ChildCount(); ++index) {
        Engine::RectTransform& child = GetChild(index);
        // Inactive children use up no step, so they leave no gap.
        if (!child.Holder().IsActive())
            continue;
        child.SetAnchors({0.5f - half, 0.5f}, {0.5f + half, 1.0f});
        // The pivot at the bottom centre lies on the group's centre, so the rotation swings the
        // child around it; the angle is negated because positive angles turn anticlockwise.
        child.SetPivot({0.5f, 0.0f});
        child.SetLocalPosition(Engine::Vector3(0.0f));
        child.SetLocalEuler({0.0f, 0.0f, -turn});
        turn += step;
    }
}

void RadialLayoutGroup::TurnedOn() {
    LayoutGroup::TurnedOn();
    Calculate();
}

}  // namespace Game
