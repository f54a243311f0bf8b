#pragma once

#include "engine/text/Font.h"
#include "engine/text/Markup.h"

#include <limits>
#include <memory>
#include <vector>

namespace Engine {

class FontFace;

enum class HorizontalAlignment { Left, Centre, Right };
ENUMERATION(HorizontalAlignment, Left, Centre, Right)
enum class VerticalAlignment { Top, Middle, Bottom };
ENUMERATION(VerticalAlignment, Top, Middle, Bottom)

// A text broken into lines. It uses the real font headless too, so that layouts are the same as in a window.
class TextLayout {
public:
    struct Settings {
        float width = std::numeric_limits<float>::max();  // maximum line width
        float lineSpacing = 1.0f;
        HorizontalAlignment alignment = HorizontalAlignment::Left;
    };
    struct Glyph {
        const FontFace* face;
        std::uint32_t number;
        Vector2 position;  // on the baseline, from the upper left corner; y is negative
        float size;
        Colour colour;
    };
    struct Bar {  // an underline or strike-through
        Rect rect;
        Colour colour;
    };

    TextLayout() = default;
    TextLayout(const std::vector<TextRun>& runs, const Font& font, const Settings& settings);

    const std::vector<Glyph>& Glyphs() const { return m_glyphs; }
    const std::vector<Bar>& Bars() const { return m_bars; }
    Vector2 Size() const { return m_size; }
    int LineCount() const { return m_lineCount; }

private:
    struct Piece;
    class Setter;

    std::vector<std::shared_ptr<const FontFace>> m_faces;
    std::vector<Glyph> m_glyphs;
    std::vector<Bar> m_bars;
    Vector2 m_size{0.0f};
    int m_lineCount = 0;
};

}  // namespace Engine
