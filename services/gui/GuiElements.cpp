/*
 * Measures, places and draws the elements of an immediate-mode screen. The layout goes down the
 * tree: a group asks each element for its size, gives it a rectangle through `UpdatePositioning`
 * and remembers it. Rendering hands these rectangles back to the elements, which draw themselves
 * and call their handlers on input. The news of a changed value travels up through the return
 * values, and each group on the way raises `onElementsChanged`.
 */
#include "services/gui/GuiElements.h"

#include "core/maths/RectExtensions.h"
#include "engine/base/Error.h"

#include <algorithm>

namespace Corvane {

Rect BaseGuiElement::CalculateBounds(const GuiPositioning& positioning) {
    const Vector2 size = format.CalculatePaddedSize(ImmediateGui::Instance().CalcSize(label(), style()));
    return {positioning.position().x, positioning.position().y, size.x, size.y};
}

bool BaseGuiElement::Render(const Rect& position) {
    ImmediateGui& gui = ImmediateGui::Instance();
    // The switch belongs to the whole GUI, so its old state is put back for whatever is drawn
    // next.
    const bool wasEnabled = std::exchange(gui.enabled, enabled);
    const bool hasChanged = RenderElement(position);
    gui.enabled = wasEnabled;
    return hasChanged;
}

// ---- Groups

Rect BaseGuiElementGroup::CalculateBounds(const GuiPositioning& positioning) {
    const Rect& outer = positioning.position();
    GuiPositioning inner({outer.x, outer.y, outer.width - padding().right, outer.height - padding().bottom});
    inner.Move(padding().topLeft());
    m_elementBounds.clear();
    // Starts as the upper left padding, so an empty group still measures its padding. With 5 on
    // all sides at (10, 10), an element of 100 by 20 at (15, 15) extends this to 105 by 25, and
    // the remaining padding to 110 by 30.
    m_bounds = {outer.x, outer.y, padding().left, padding().top};
    for (const auto& element : m_elements) {
        m_elementBounds.push_back(UpdatePositioning(inner, *element));
        m_bounds = RectExtensions::Union(m_bounds, m_elementBounds.back());
    }
    m_bounds.width += padding().right;
    m_bounds.height += padding().bottom;
    return m_bounds;
}

bool BaseGuiElementGroup::RenderElement(const Rect&) {
    if (m_elements.empty())
        return false;
    // An element added since the last layout has no rectangle yet.
    if (m_elementBounds.size() != m_elements.size())
        throw InvalidOperation("A group has to be laid out before it is rendered");
    if (format.style)
        ImmediateGui::Instance().Box(m_bounds, format.content, *format.style);
    // A press may change the group.
    const auto elements = m_elements;
    // The copied pointers also keep the elements alive when a handler calls `Reset()` during the
    // loop.
    const auto bounds = m_elementBounds;
    bool hasChanged = false;
    // `|=` does not stop at the first change, so the elements after it are still drawn.
    for (std::size_t index = 0; index < elements.size(); ++index)
        hasChanged |= elements[index]->Render(bounds[index]);
    if (hasChanged)
        onElementsChanged();
    return hasChanged;
}

Rect GuiElementVerticalGroup::UpdatePositioning(GuiPositioning& positioning, BaseGuiElement& element) const {
    const Rect wanted = element.CalculateBounds(positioning);
    const Rect room = positioning.position();
    positioning.MoveVertical(wanted.height);
    // At least as wide as the room: 80 wanted in 200 gives 200, while 250 wanted gives 250.
    return {room.x, room.y, std::max(room.width, wanted.width), wanted.height};
}

Rect GuiElementHorizontalGroup::UpdatePositioning(GuiPositioning& positioning,
                                                  BaseGuiElement& element) const {
    const Rect wanted = element.CalculateBounds(positioning);
    const Rect room = positioning.position();
    const float width = element.alignment() ? element.alignment()->CalculateWidth(wanted.width)
                                            : std::max(room.width, wanted.width);
    positioning.MoveHorizontal(width);
    return {room.x, room.y, width, wanted.height};
}

// ---- Elements

bool GuiElementLabel::RenderElement(const Rect& position) {
    ImmediateGui::Instance().Label(position, format.content, style());
    return false;
}

bool GuiElementButton::RenderElement(const Rect& position) {
    // A press is not a changed value: it raises `onPressed`, but not the group's
    // `onElementsChanged`.
    if (ImmediateGui::Instance().Button(position, format.content, style()))
        onPressed();
    return false;
}

bool GuiElementToggle::RenderElement(const Rect& position) {
    const bool shown = ImmediateGui::Instance().Toggle(position, m_value, format.content, style());
    if (shown == m_value)
        return false;
    onValueChanged(shown);
    // Stored before returning, so that handlers of the group's `onElementsChanged` read the new
    // value.
    m_value = shown;
    return true;
}

}  // namespace Corvane
