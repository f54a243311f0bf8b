/*
 * Measures and places the children of a group in one line. Measure adds up the children's sizes
 * along the line, takes the largest across it, and stores the result with SetWanted. Arrange reads
 * the stored sum back along the line, so Measure has to run first for that axis.
 */
#include "engine/canvas/layout/AxisLayout.h"

#include "engine/base/Change.h"
#include "engine/objects/SceneObject.h"

#include <algorithm>

namespace Engine {

void AxisLayout::SetSpacing(float spacing) {
    if (Change(m_spacing, spacing))
        Mark();
}

LayoutSize AxisLayout::SizeOf(const RectTransform& child, Axis axis) const {
    LayoutSize size;
    if (Controls(axis)) {
        size = SizeWanted(child.GetSceneObject(), axis);
    } else {
        // A child that keeps its own size cannot shrink, since its minimum and preferred size are
        // the same.
        size.least = size.preferred = child.Size()[static_cast<int>(axis)];
    }
    if (Expands(axis))
        size.flexible = std::max(size.flexible, 1.0f);
    return size;
}

void AxisLayout::Measure(Axis axis) {
    LayoutSize all;
    const std::vector<RectTransform*> children = Participants();
    for (const RectTransform* child : children) {
        const LayoutSize size = SizeOf(*child, axis);
        if (axis == Along()) {
            all.least += size.least;
            all.preferred += size.preferred;
            all.flexible += size.flexible;
        } else {
            all.least = std::max(all.least, size.least);
            all.preferred = std::max(all.preferred, size.preferred);
            all.flexible = std::max(all.flexible, size.flexible);
        }
    }
    float free = Padding().Both(axis);
    // Three children have two gaps. Without the check for none, size() - 1 would wrap round.
    if (axis == Along() && !children.empty())
        free += m_spacing * static_cast<float>(children.size() - 1);
    all.least += free;
    all.preferred += free;
    SetWanted(axis, all);
}

void AxisLayout::Arrange(Axis axis) {
    if (axis == Along()) {
        ArrangeAlong();
    } else {
        ArrangeAcross(axis);
    }
}

// Between minimum and preferred size, all children shrink in proportion. Space beyond that goes to the
// flexible ones.
void AxisLayout::ArrangeAlong() {
    const Axis along = Along();
    const float room = RectOf(*this).Size()[static_cast<int>(along)];
    const LayoutSize& all = Wanted(along);
    const float range = all.preferred - all.least;
    // With a minimum of 100, a preferred size of 300 and room for 200, this is 0.5, so a child of
    // 20 to 60 gets 40. A range of zero must not be divided by.
    const float given = range > 0.0f ? std::clamp((room - all.least) / range, 0.0f, 1.0f) : 1.0f;
    const float left = std::max(room - all.preferred, 0.0f);
    const float perShare = all.flexible > 0.0f ? left / all.flexible : 0.0f;
    float position = Padding().Before(along);
    // Without flexible children the block can be shorter or longer than the room, so the alignment
    // decides where it begins. Wanted includes the padding, but StartOf expects a length without
    // it.
    if (all.flexible <= 0.0f)
        position = StartOf(along, std::min(all.preferred, std::max(room, all.least)) - Padding().Both(along));
    for (RectTransform* child : Participants()) {
        const LayoutSize size = SizeOf(*child, along);
        const float length = size.least + (size.preferred - size.least) * given + size.flexible * perShare;
        if (Controls(along)) {
            Put(*child, along, position, length);
        } else {
            // The child is aligned within its slot: a size of 40 in a slot of 100, centred, starts
            // 30 further on.
            const float own = child->Size()[static_cast<int>(along)];
            Put(*child, along, position + (length - own) * Share(along));
        }
        position += length + m_spacing;
    }
}

void AxisLayout::ArrangeAcross(Axis axis) {
    const float room = RectOf(*this).Size()[static_cast<int>(axis)] - Padding().Both(axis);
    for (RectTransform* child : Participants()) {
        const LayoutSize size = SizeOf(*child, axis);
        if (!Controls(axis)) {
            Put(*child, axis, StartOf(axis, size.preferred));
            continue;
        }
        // With room for 100, a child of 50 to 120 gets 100. With room for 30 it gets 50 and sticks
        // out.
        const float length =
            std::max(size.least, size.flexible > 0.0f ? room : std::min(room, size.preferred));
        Put(*child, axis, StartOf(axis, length), length);
    }
}

}  // namespace Engine
