#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// One font file. All measurements are relative to the font size.
class FontFace : public std::enable_shared_from_this<FontFace> {
public:
    // Throws an Error with the file's name when it cannot be read.
    explicit FontFace(const std::string& file, bool slanted = false);
    ~FontFace();

    float Ascent() const { return m_ascent; }    // from the baseline to the top of a line
    float Descent() const { return m_descent; }  // below the baseline, as a positive number
    float LineHeight() const { return m_lineHeight; }

    struct Glyph {
        std::uint32_t number;    // 0: missing in this font
        std::uint32_t place;     // index of its first byte in the text
        float advance;           // distance to the next glyph
        float offsetX, offsetY;  // relative to the pen position
    };
    // The glyphs of a text in a single direction, with kerning and ligatures.
    std::vector<Glyph> Shape(std::string_view text) const;

    // A glyph as a distance field: 128 is the edge, larger values are inside.
    struct Bitmap {
        int width = 0, height = 0;
        std::vector<std::uint8_t> distances;  // starts at the lower left corner
        float left = 0.0f, bottom = 0.0f;     // of that corner, in pixels from the pen position
    };
    static constexpr int BitmapSize = 44;  // pixels per font size
    Bitmap Draw(std::uint32_t glyph) const;

private:
    struct Tools;
    std::unique_ptr<Tools> m_tools;
    bool m_isSlanted;
    float m_ascent = 0.0f, m_descent = 0.0f, m_lineHeight = 0.0f;
};

}  // namespace Engine
