/*
 * Holds sizes that take the place of those from other sources on the same object. SizeWanted asks
 * for each size separately, so an element can override the preferred width alone and leave the
 * rest to a layout group beside it.
 */
#pragma once

#include "engine/canvas/layout/Layout.h"

namespace Engine {

// Overrides the layout sizes of its object.
class LayoutElement : public Component, public LayoutSource {
public:
    float MinSize(Axis axis) const override { return axis == Axis::Horizontal ? m_minWidth : m_minHeight; }
    float PreferredSize(Axis axis) const override {
        return axis == Axis::Horizontal ? m_preferredWidth : m_preferredHeight;
    }
    float FlexibleSize(Axis axis) const override {
        return axis == Axis::Horizontal ? m_flexibleWidth : m_flexibleHeight;
    }
    int LayoutPriority() const override { return m_priority; }
    bool IgnoresLayout() const override { return m_ignoresLayout; }

    void SetMinSize(Axis axis, float size);
    void SetPreferredSize(Axis axis, float size);
    void SetFlexibleSize(Axis axis, float size);

protected:
    void Mark();  // call after changing a size
    void TurnedOn() override { Mark(); }
    // Its sizes stop counting once it is turned off, so the layout has to be done again.
    void TurnedOff() override { Mark(); }
    void FieldsChanged() override { Mark(); }

private:
    FIELDS(Component, m_minWidth, m_minHeight, m_preferredWidth, m_preferredHeight, m_flexibleWidth,
           m_flexibleHeight, m_priority, m_ignoresLayout)

    float m_minWidth = -1.0f, m_minHeight = -1.0f;
    float m_preferredWidth = -1.0f, m_preferredHeight = -1.0f;
    float m_flexibleWidth = -1.0f, m_flexibleHeight = -1.0f;
    // Above the 0 that LayoutSource returns by default, so a value set here beats a layout group
    // on the same object, even when it is smaller.
    std::int32_t m_priority = 1;
    bool m_ignoresLayout = false;
};

}  // namespace Engine
