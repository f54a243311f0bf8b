/*
 * Stores size overrides per axis and marks the layout when one changes.
 */
#include "engine/canvas/layout/LayoutElement.h"

#include "engine/base/Change.h"
#include "engine/canvas/Canvases.h"
#include "engine/running/Runtime.h"

namespace Engine {

void LayoutElement::SetMinSize(Axis axis, float size) {
    // The conditional yields the chosen member itself rather than a copy, so Change works on the
    // field. The other two setters do the same.
    if (Change(axis == Axis::Horizontal ? m_minWidth : m_minHeight, size))
        Mark();
}

void LayoutElement::SetPreferredSize(Axis axis, float size) {
    if (Change(axis == Axis::Horizontal ? m_preferredWidth : m_preferredHeight, size))
        Mark();
}

void LayoutElement::SetFlexibleSize(Axis axis, float size) {
    if (Change(axis == Axis::Horizontal ? m_flexibleWidth : m_flexibleHeight, size))
        Mark();
}

void LayoutElement::Mark() {
    Current().GetCanvases().MarkLayout(*this);
}

}  // namespace Engine
