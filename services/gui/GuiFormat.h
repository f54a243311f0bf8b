/*
 * Holds what an element shows, its style, its padding and its size limits as plain values.
 * GuiPadding and GuiAlignment do the arithmetic on a measured size; GuiFormat forwards the padding
 * and only stores the limits.
 */
#pragma once

#include "services/gui/ImmediateGui.h"

#include <algorithm>
#include <optional>

namespace Corvane {

struct GuiPadding {
    float top = 0.0f, left = 0.0f, bottom = 0.0f, right = 0.0f;

    Vector2 topLeft() const { return {left, top}; }
    Vector2 bottomRight() const { return {right, bottom}; }
    Vector2 size() const { return topLeft() + bottomRight(); }
    // With the default padding of 1 at top and bottom, a size of 100 by 20 becomes 100 by 22.
    Vector2 CalculatePaddedSize(const Vector2& inner) const { return inner + size(); }
};

// Size limits; 0 means no limit.
struct GuiAlignment {
    Vector2 minSize{0.0f}, maxSize{0.0f};

    static GuiAlignment FixedWidth(float width) { return FixedSize({width, 0.0f}); }
    static GuiAlignment FixedHeight(float height) { return FixedSize({0.0f, height}); }
    // The same value serves as lower and upper limit. A side of 0 stays free, which is how
    // FixedWidth leaves the height alone.
    static GuiAlignment FixedSize(const Vector2& size) { return {size, size}; }

    float CalculateWidth(float width) const { return Limit(width, minSize.x, maxSize.x); }
    float CalculateHeight(float height) const { return Limit(height, minSize.y, maxSize.y); }

private:
    static float Limit(float size, float least, float most) {
        // The upper limit is applied last, so it wins if the two contradict: a width of 150 with
        // limits 200 and 180 becomes 180.
        if (least > 0.0f)
            size = std::max(size, least);
        return most > 0.0f ? std::min(size, most) : size;
    }
};

// The text and style of an element. Plain text can be passed too: `GuiElementLabel::Create(group, "Cars")`.
struct GuiFormat {
    static constexpr GuiPadding defaultPadding{1.0f, 0.0f, 1.0f, 0.0f};

    GuiFormat() = default;
    GuiFormat(const char* text) : content(text) {}
    GuiFormat(GuiContent shown, std::optional<GuiStyle> look = {}, const GuiPadding& around = defaultPadding,
              std::optional<GuiAlignment> limits = {})
        : content(std::move(shown)), style(look), padding(around), alignment(limits) {}

    // Copies the skin's box style at this moment; later changes to the skin do not reach the
    // format.
    static GuiFormat box() { return {"", ImmediateGui::Instance().skin.box}; }

    bool hasStyle() const { return style.has_value(); }
    bool hasContent() const { return !content.IsEmpty(); }
    Vector2 CalculatePaddedSize(const Vector2& size) const { return padding.CalculatePaddedSize(size); }

    GuiContent content;
    std::optional<GuiStyle> style;  // nullopt: the default for this kind of element
    GuiPadding padding = defaultPadding;
    std::optional<GuiAlignment> alignment;
};

}  // namespace Corvane
