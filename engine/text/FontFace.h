#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// One font file. All measures are shares of the font's size.
class FontFace : public std::enable_shared_from_this<FontFace> {
public:
    // An Error names a file that cannot be read.
    explicit FontFace(const std::string& file, bool slanted = false);
    ~FontFace();

    float Ascent() const { return m_ascent; }    // of a line above its base line
    float Descent() const { return m_descent; }  // below it, as a positive number
    float LineHeight() const { return m_lineHeight; }

    struct Glyph {
        std::uint32_t number;    // 0: the font has no such character
        std::uint32_t place;     // of its first byte in the text
        float advance;           // to the next one
        float offsetX, offsetY;  // from where it would stand
    };
    // The glyphs of a text that has one direction, with kerning and ligatures.
    std::vector<Glyph> Shape(std::string_view text) const;

    // A glyph as a distance field: 128 is its edge, more is inside.
    struct Bitmap {
        int width = 0, height = 0;
        std::vector<std::uint8_t> distances;  // from the lower left corner
        float left = 0.0f, bottom = 0.0f;     // of that corner, in pixels from where the glyph stands
    };
    static constexpr int BitmapSize = 44;  // pixels for the font's size
    Bitmap Draw(std::uint32_t glyph) const;

private:
    struct Tools;
    std::unique_ptr<Tools> m_tools;
    bool m_isSlanted;
    float m_ascent = 0.0f, m_descent = 0.0f, m_lineHeight = 0.0f;
};

}  // namespace Engine
