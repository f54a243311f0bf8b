#pragma once

#include "engine/canvas/layout/Layout.h"

#include <vector>

namespace Engine {

enum class ChildAlignment {
    UpperLeft,
    UpperCentre,
    UpperRight,
    MiddleLeft,
    MiddleCentre,
    MiddleRight,
    LowerLeft,
    LowerCentre,
    LowerRight,
};
ENUMERATION(ChildAlignment, UpperLeft, UpperCentre, UpperRight, MiddleLeft, MiddleCentre, MiddleRight,
            LowerLeft, LowerCentre, LowerRight)

// The space between a group's edges and its children.
struct GroupPadding {
    std::int32_t left = 0, right = 0, top = 0, bottom = 0;
    RECORD(left, right, top, bottom)
    bool operator==(const GroupPadding&) const = default;

    float Before(Axis axis) const { return static_cast<float>(axis == Axis::Horizontal ? left : top); }
    float Both(Axis axis) const {
        return static_cast<float>(axis == Axis::Horizontal ? left + right : top + bottom);
    }
};

// Arranges the children of its object, and reports the size that they need.
class LayoutGroup : public Component, public LayoutSource, public LayoutArranger {
public:
    const GroupPadding& Padding() const { return m_padding; }
    void SetPadding(const GroupPadding& padding);
    ChildAlignment Alignment() const { return m_alignment; }
    void SetAlignment(ChildAlignment alignment);

    float MinSize(Axis axis) const override { return Wanted(axis).least; }
    float PreferredSize(Axis axis) const override { return Wanted(axis).preferred; }
    float FlexibleSize(Axis axis) const override { return Wanted(axis).flexible; }

protected:
    std::vector<RectTransform*> Participants() const;
    void SetWanted(Axis axis, const LayoutSize& size) { m_wanted[static_cast<int>(axis)] = size; }
    const LayoutSize& Wanted(Axis axis) const { return m_wanted[static_cast<int>(axis)]; }
    // Where the first child starts when there is space left; the vertical axis is measured from the top.
    float StartOf(Axis axis, float needed) const;
    float Share(Axis axis) const;  // of the free space, before the first child
    // The position is measured from the upper left corner.
    static void Put(RectTransform& child, Axis axis, float position);
    static void Put(RectTransform& child, Axis axis, float position, float size);

    void Mark();
    void TurnedOn() override { Mark(); }
    void TurnedOff() override { Mark(); }
    void RectChanged() override { Mark(); }
    void ChildrenChanged() override { Mark(); }
    void FieldsChanged() override { Mark(); }

private:
    FIELDS(Component, m_padding, m_alignment)

    GroupPadding m_padding;
    ChildAlignment m_alignment = ChildAlignment::UpperLeft;
    LayoutSize m_wanted[2];
};

}  // namespace Engine
