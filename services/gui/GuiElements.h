/*
 * Defines the elements of developer screens and the groups that arrange them. `BaseGuiElement`
 * holds the format and the switch and leaves the drawing to `RenderElement`; the two kinds of
 * group differ only in `UpdatePositioning`. `Create` builds an element and adds it to a group in
 * one step. A group needs a new layout after elements have been added, because rendering uses the
 * stored rectangles.
 */
#pragma once

#include "engine/base/Event.h"
#include "services/gui/GuiFormat.h"
#include "services/gui/GuiPositioning.h"

#include <memory>
#include <utility>
#include <vector>

namespace Corvane {

// The elements of a developer screen form a tree, which is created once. Each frame, first calculate its
// layout, then render it:
//
//     root.CalculateBounds(GuiPositioning({10, 10, 300, 400}));
//     root.Render();
class BaseGuiElement {
public:
    explicit BaseGuiElement(GuiFormat look) : format(std::move(look)) {}
    virtual ~BaseGuiElement() = default;

    bool enabled = true;  // independent of the group's own switch
    const GuiPadding& padding() const { return format.padding; }
    const std::optional<GuiAlignment>& alignment() const { return format.alignment; }

    virtual Rect CalculateBounds(const GuiPositioning& positioning);
    // Not virtual: it wraps `RenderElement`, so that the element's own `enabled` applies whatever
    // its class.
    bool Render(const Rect& position);  // returns whether the player has changed a value

protected:
    virtual bool RenderElement(const Rect& position) = 0;
    virtual GuiContent label() const { return format.content; }
    virtual GuiStyle defaultStyle() const { return ImmediateGui::Instance().skin.label; }
    // The skin is read at each call and not stored, so a changed skin takes effect without
    // creating the elements again, unless the format sets a style.
    GuiStyle style() const { return format.style.value_or(defaultStyle()); }

    GuiFormat format;
};

// Lays out its elements in the order they were added. It draws at the rectangle from its own
// layout and ignores the one handed to `RenderElement`.
class BaseGuiElementGroup : public BaseGuiElement {
public:
    explicit BaseGuiElementGroup(GuiFormat look = {}) : BaseGuiElement(std::move(look)) {}

    // Raised at most once per rendering, after the elements are drawn. For a change in a nested
    // group, the inner event comes first.
    Event<> onElementsChanged;

    template <class TElement>
    TElement& AddElement(std::unique_ptr<TElement> element) {
        // Taken before the move empties `element`. The reference is good for as long as the
        // element lives.
        TElement& added = *element;
        m_elements.push_back(std::move(element));
        return added;
    }
    // Keeps the old rectangles, so calculate the layout again before rendering new elements.
    void Reset() { m_elements.clear(); }

    Rect CalculateBounds(const GuiPositioning& positioning) override;
    // Hides the base method that takes a rectangle. A parent group still calls that one, as it
    // holds its elements as `BaseGuiElement`.
    bool Render() { return BaseGuiElement::Render(m_bounds); }  // at the position of the last layout

protected:
    bool RenderElement(const Rect& position) override;
    // Returns the element's rectangle and moves on to the next one.
    virtual Rect UpdatePositioning(GuiPositioning& positioning, BaseGuiElement& element) const = 0;

private:
    // Shared, so that the copy made while rendering keeps them alive through a `Reset()`.
    std::vector<std::shared_ptr<BaseGuiElement>> m_elements;
    // Matched to `m_elements` by index.
    std::vector<Rect> m_elementBounds;
    Rect m_bounds;
};

// Creates an element in a group.
template <class TElement>
struct GuiElementIn {
    // Each element class inherits this for itself: `GuiElementLabel::Create(group, look)` makes a
    // label, hands it to the group and returns a reference to it.
    template <class... Arguments>
    static TElement& Create(BaseGuiElementGroup& group, Arguments&&... arguments) {
        return group.AddElement(std::make_unique<TElement>(std::forward<Arguments>(arguments)...));
    }
};

class GuiElementVerticalGroup : public BaseGuiElementGroup, public GuiElementIn<GuiElementVerticalGroup> {
public:
    using BaseGuiElementGroup::BaseGuiElementGroup;

protected:
    Rect UpdatePositioning(GuiPositioning& positioning, BaseGuiElement& element) const override;
};

// An element without an alignment takes up the rest of the row.
class GuiElementHorizontalGroup : public BaseGuiElementGroup, public GuiElementIn<GuiElementHorizontalGroup> {
public:
    using BaseGuiElementGroup::BaseGuiElementGroup;

protected:
    Rect UpdatePositioning(GuiPositioning& positioning, BaseGuiElement& element) const override;
};

class GuiElementLabel : public BaseGuiElement, public GuiElementIn<GuiElementLabel> {
public:
    using BaseGuiElement::BaseGuiElement;

protected:
    bool RenderElement(const Rect& position) override;
};

class GuiElementButton : public BaseGuiElement, public GuiElementIn<GuiElementButton> {
public:
    GuiElementButton(GuiFormat look, std::function<void()> pressed) : BaseGuiElement(std::move(look)) {
        // An empty function is left out, since calling one throws.
        if (pressed)
            onPressed.Add(std::move(pressed));
    }
    Event<> onPressed;

protected:
    bool RenderElement(const Rect& position) override;
    GuiStyle defaultStyle() const override { return ImmediateGui::Instance().skin.button; }
};

class GuiElementToggle : public BaseGuiElement, public GuiElementIn<GuiElementToggle> {
public:
    GuiElementToggle(GuiFormat look, bool initialValue, std::function<void(bool)> changed = {})
        : BaseGuiElement(std::move(look)), m_value(initialValue) {
        if (changed)
            onValueChanged.Add(std::move(changed));
    }
    Event<bool> onValueChanged;  // receives the new value; `value` still holds the old one
    bool value() const { return m_value; }

protected:
    bool RenderElement(const Rect& position) override;
    // The base class measures this for the layout, so the size comes from the content for the
    // current value and not from the bare text.
    GuiContent label() const override { return ImmediateGui::ToggleContent(m_value, format.content); }
    GuiStyle defaultStyle() const override { return ImmediateGui::Instance().skin.toggle; }

private:
    bool m_value;
};

class GuiElementSpacing : public BaseGuiElement, public GuiElementIn<GuiElementSpacing> {
public:
    static constexpr Vector2 Default{4.0f, 4.0f};

    // Sets an alignment because a horizontal group would stretch an element without one over the
    // rest of the row.
    explicit GuiElementSpacing(const Vector2& size = Default)
        : BaseGuiElement({"", {}, {}, GuiAlignment::FixedSize(size)}), m_spacing(size) {}
    // The spacing itself is the size; no text is measured and no padding added.
    Rect CalculateBounds(const GuiPositioning& positioning) override {
        return {positioning.position().x, positioning.position().y, m_spacing.x, m_spacing.y};
    }

protected:
    bool RenderElement(const Rect&) override { return false; }

private:
    Vector2 m_spacing;
};

}  // namespace Corvane
