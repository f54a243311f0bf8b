/*
 * Breaks styled runs into lines and places their glyphs, underlines and strike-throughs. Runs are
 * first cut into pieces, each shaped and measured. Lines are then filled with pieces from the top
 * down, with y growing more negative, and are shifted sideways at the end, once the widest is
 * known. The setter holds the working state and writes straight into the layout. Glyphs point to
 * their faces without owning them, so the layout stores the faces as well.
 */
#include "engine/text/TextLayout.h"

#include "engine/base/Text.h"
#include "engine/text/FontFace.h"

#include <algorithm>

namespace Engine {

// A piece of text that is never broken: a word with the spaces after it, or part of one in a different style.
struct TextLayout::Piece {
    const FontFace* face;
    TextStyle style;
    std::vector<FontFace::Glyph> glyphs;
    float width = 0.0f;       // including the spaces
    float inkWidth = 0.0f;    // without the spaces
    bool mayEndLine = false;  // a line break is allowed after it
    bool endsLine = false;    // followed by an explicit line break

    float Ascent() const { return face->Ascent() * style.size; }
    float Descent() const { return face->Descent() * style.size; }
    float LineHeight() const { return face->LineHeight() * style.size; }
};

// Holds references to the layout, font and settings, so it must not outlive the constructor call
// that creates it.
class TextLayout::Setter {
public:
    Setter(TextLayout& layout, const Font& font, const Settings& settings)
        : m_layout(layout), m_font(font), m_settings(settings) {}

    void Set(const std::vector<TextRun>& runs) {
        for (const TextRun& run : runs)
            Cut(run);
        // Each line takes at least one piece, so this loop ends.
        while (m_next < m_pieces.size())
            SetLine(EndOfLine());
        // A final line break opens one more line: a letter and a break make two lines. No text at
        // all makes none.
        if (!m_pieces.empty() && m_pieces.back().endsLine)
            SetEmptyLine(m_pieces.back());
        m_layout.m_size.y = m_height;
        Align();
    }

private:
    void Cut(const TextRun& run) {
        const FontFace& face = Use(m_font.Face(run.style.bold, run.style.italic));
        std::string_view text = run.text;
        while (!text.empty()) {
            // A piece ends after a hyphen, a line break or a row of spaces: "well-known fact"
            // becomes "well-", "known " and "fact".
            const std::size_t end = std::min(text.find_first_of(" -\n"), text.size());
            std::size_t next = end;
            while (next < text.size() && text[next] == ' ')
                ++next;
            if (next == end && next < text.size())
                ++next;
            Add(face, run.style, text.substr(0, next));
            text.remove_prefix(next);
        }
    }

    // Compares pointers, so a face is stored once however many runs share it.
    const FontFace& Use(const std::shared_ptr<const FontFace>& face) {
        if (std::ranges::find(m_layout.m_faces, face) == m_layout.m_faces.end())
            m_layout.m_faces.push_back(face);
        return *face;
    }

    void Add(const FontFace& face, const TextStyle& style, std::string_view text) {
        Piece piece{&face, style, {}};
        piece.endsLine = text.ends_with('\n');
        piece.mayEndLine = piece.endsLine || text.ends_with(' ') || text.ends_with('-');
        const std::string_view whole = text;
        // The break is already recorded above and must not be shaped as a character.
        if (piece.endsLine)
            text.remove_suffix(1);
        piece.glyphs = face.Shape(text);
        const auto missing = std::ranges::find(piece.glyphs, 0u, &FontFace::Glyph::number);
        if (missing != piece.glyphs.end()) {
            const FontFace& spare = Use(m_font.SpareFace());
            // What the spare font lacks too stays a missing glyph; without this test the split
            // would repeat forever. The text is passed on with its line break, so that the last
            // part still ends the line.
            if (&spare != &face)
                return AddAround(missing->place, face, spare, style, whole);
        }
        // A byte index, like the place of a glyph. For spaces alone, nothing is found and the sum
        // wraps to 0, which leaves the ink width at 0.
        const std::size_t ink = text.find_last_not_of(' ') + 1;
        for (const FontFace::Glyph& glyph : piece.glyphs) {
            piece.width += glyph.advance * style.size;
            if (glyph.place < ink)
                piece.inkWidth = piece.width;
        }
        m_pieces.push_back(std::move(piece));
    }

    // Uses the fallback font for a single character of a word.
    void AddAround(std::size_t place, const FontFace& face, const FontFace& spare, const TextStyle& style,
                   std::string_view text) {
        // The parts go through Add in text order, and the rest may be split again for further
        // missing characters.
        const std::size_t end = place + FirstCharacter(text.substr(place)).size();
        if (place > 0)
            Add(face, style, text.substr(0, place));
        Add(spare, style, text.substr(place, end - place));
        if (end < text.size())
            Add(face, style, text.substr(end));
    }

    // Fits as many pieces as possible, but at least up to the first allowed line break.
    std::size_t EndOfLine() const {
        float width = 0.0f;
        std::size_t end = m_next;
        for (std::size_t index = m_next; index < m_pieces.size(); ++index) {
            const Piece& piece = m_pieces[index];
            // Trailing spaces may hang over the limit: at a width of 100, a piece 60 wide can be
            // followed by 40 of ink, but not by 45. Going back to the last allowed break keeps a
            // word in several styles together.
            if (end > m_next && width + piece.inkWidth > m_settings.width)
                return end;
            width += piece.width;
            if (piece.mayEndLine)
                end = index + 1;
            if (piece.endsLine)
                return end;
        }
        return m_pieces.size();
    }

    void SetLine(std::size_t end) {
        float ascent = 0.0f, descent = 0.0f, lineHeight = 0.0f;
        for (std::size_t index = m_next; index < end; ++index) {
            ascent = std::max(ascent, m_pieces[index].Ascent());
            descent = std::max(descent, m_pieces[index].Descent());
            lineHeight = std::max(lineHeight, m_pieces[index].LineHeight());
        }
        // The tallest piece sets the baseline for the whole line, so that different sizes stand on
        // one level.
        const float baseLine = m_top - ascent;
        float x = 0.0f;
        Line line{m_layout.m_glyphs.size(), m_layout.m_bars.size(), 0.0f};
        for (; m_next < end; ++m_next) {
            const Piece& piece = m_pieces[m_next];
            const bool isLast = m_next + 1 == end;
            // Bars run on through the spaces between pieces, but not through those after the last
            // one.
            Write(piece, {x, baseLine}, isLast ? piece.inkWidth : piece.width);
            line.width = x + piece.inkWidth;
            x += piece.width;
        }
        m_lines.push_back(line);
        Finish(ascent + descent, lineHeight, line.width);
    }

    void SetEmptyLine(const Piece& last) {
        m_lines.push_back({m_layout.m_glyphs.size(), m_layout.m_bars.size(), 0.0f});
        Finish(last.Ascent() + last.Descent(), last.LineHeight(), 0.0f);
    }

    void Finish(float height, float lineHeight, float width) {
        m_height = height - m_top;
        m_top -= lineHeight * m_settings.lineSpacing;
        m_layout.m_size.x = std::max(m_layout.m_size.x, width);
        ++m_layout.m_lineCount;
    }

    void Write(const Piece& piece, Vector2 position, float barWidth) {
        const TextStyle& style = piece.style;
        // At size 50, the underline is placed 7 below the baseline and the strike-through 13 above
        // it, both 4 thick.
        const auto bar = [&](float above) {
            const float thickness = style.size * 0.08f;
            m_layout.m_bars.push_back(
                {{position.x, position.y + above * style.size, barWidth, thickness}, style.colour});
        };
        if (style.underline)
            bar(-0.14f);
        if (style.strike)
            bar(0.26f);
        for (const FontFace::Glyph& glyph : piece.glyphs) {
            const Vector2 offset = Vector2(glyph.offsetX, glyph.offsetY) * style.size;
            m_layout.m_glyphs.push_back(
                {piece.face, glyph.number, position + offset, style.size, style.colour});
            position.x += glyph.advance * style.size;
        }
    }

    // Aligns lines within the widest line, or within the available width.
    void Align() {
        if (m_settings.alignment == HorizontalAlignment::Left)
            return;
        const float share = m_settings.alignment == HorizontalAlignment::Centre ? 0.5f : 1.0f;
        for (std::size_t index = 0; index < m_lines.size(); ++index) {
            const Line& line = m_lines[index];
            const bool isLast = index + 1 == m_lines.size();
            // A line ends where the next one begins, and the last one at the end of the list.
            const std::size_t glyphs = isLast ? m_layout.m_glyphs.size() : m_lines[index + 1].glyph;
            const std::size_t bars = isLast ? m_layout.m_bars.size() : m_lines[index + 1].bar;
            // If the widest line is 200, one of 120 moves by 40 when centred and by 80 when
            // aligned to the right.
            const float shift = (m_layout.m_size.x - line.width) * share;
            for (std::size_t glyph = line.glyph; glyph < glyphs; ++glyph)
                m_layout.m_glyphs[glyph].position.x += shift;
            for (std::size_t bar = line.bar; bar < bars; ++bar)
                m_layout.m_bars[bar].rect.x += shift;
        }
    }

    struct Line {
        std::size_t glyph, bar;  // indices of the first ones in the line
        float width;
    };

    TextLayout& m_layout;
    const Font& m_font;
    const Settings& m_settings;
    std::vector<Piece> m_pieces;
    std::size_t m_next = 0;  // the first piece of the next line
    std::vector<Line> m_lines;
    float m_top = 0.0f;  // of the next line
    float m_height = 0.0f;
};

TextLayout::TextLayout(const std::vector<TextRun>& runs, const Font& font, const Settings& settings) {
    Setter(*this, font, settings).Set(runs);
}

}  // namespace Engine
