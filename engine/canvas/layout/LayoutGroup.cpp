/*
 * Gives layout groups their common parts: choosing the children, turning the alignment into a
 * position, and placing a child on one axis. Changes in settings mark the layout instead of moving
 * children at once.
 */
#include "engine/canvas/layout/LayoutGroup.h"

#include "engine/base/Change.h"
#include "engine/canvas/Canvases.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Runtime.h"

namespace Engine {

void LayoutGroup::SetPadding(const GroupPadding& padding) {
    if (Change(m_padding, padding))
        Mark();
}

void LayoutGroup::SetAlignment(ChildAlignment alignment) {
    if (Change(m_alignment, alignment))
        Mark();
}

void LayoutGroup::Mark() {
    Current().GetCanvases().MarkLayout(*this);
}

std::vector<RectTransform*> LayoutGroup::Participants() const {
    std::vector<RectTransform*> children;
    for (const SceneObject* child : GetSceneObject().Children()) {
        if (TakesPartInLayout(*child))
            children.push_back(static_cast<RectTransform*>(&child->GetTransform()));
    }
    return children;
}

// Relies on the order of ChildAlignment, three per row: MiddleRight is 5, so it gives 5 % 3 = 2,
// or 1.0, horizontally and 5 / 3 = 1, or 0.5, vertically.
float LayoutGroup::Share(Axis axis) const {
    const int index = static_cast<int>(m_alignment);
    return static_cast<float>(axis == Axis::Horizontal ? index % 3 : index / 3) / 2.0f;
}

// If more is needed than there is room, the difference is negative, and centred children stick out
// equally on both sides of the padded area.
float LayoutGroup::StartOf(Axis axis, float needed) const {
    const float room = RectOf(*this).Size()[static_cast<int>(axis)] - m_padding.Both(axis);
    return m_padding.Before(axis) + (room - needed) * Share(axis);
}

void LayoutGroup::Put(RectTransform& child, Axis axis, float position) {
    const int i = static_cast<int>(axis);
    Put(child, axis, position, child.Size()[i]);
}

void LayoutGroup::Put(RectTransform& child, Axis axis, float position, float size) {
    child.SetInsetAndSize(axis == Axis::Horizontal ? Edge::Left : Edge::Top, position, size);
}

}  // namespace Engine
