/*
 * Declares a group that lays out its children in a line, and two variants that differ only in the
 * axis they return from Along. The shared code compares each axis with Along to choose between
 * summing and taking the largest.
 */
#pragma once

#include "engine/canvas/layout/LayoutGroup.h"

namespace Engine {

// Places children one after the other along its axis.
class AxisLayout : public LayoutGroup {
public:
    float Spacing() const { return m_spacing; }
    void SetSpacing(float spacing);

    void Measure(Axis axis) override;
    void Arrange(Axis axis) override;

protected:
    virtual Axis Along() const = 0;

private:
    // The list begins with the direct base class, since Classes::Enter refuses a class that states
    // another one.
    FIELDS(LayoutGroup, m_spacing, m_controlsWidth, m_controlsHeight, m_expandsWidth, m_expandsHeight)

    bool Controls(Axis axis) const { return axis == Axis::Horizontal ? m_controlsWidth : m_controlsHeight; }
    bool Expands(Axis axis) const { return axis == Axis::Horizontal ? m_expandsWidth : m_expandsHeight; }
    LayoutSize SizeOf(const RectTransform& child, Axis axis) const;
    void ArrangeAlong();
    void ArrangeAcross(Axis axis);

    float m_spacing = 0.0f;
    // When false, children are moved on that axis but keep their size.
    bool m_controlsWidth = true, m_controlsHeight = true;
    bool m_expandsWidth = false, m_expandsHeight = false;  // children share the remaining space
};

class HorizontalLayout : public AxisLayout {
protected:
    Axis Along() const override { return Axis::Horizontal; }

private:
    FIELDS(AxisLayout)
};

class VerticalLayout : public AxisLayout {
protected:
    Axis Along() const override { return Axis::Vertical; }

private:
    FIELDS(AxisLayout)
};

}  // namespace Engine
