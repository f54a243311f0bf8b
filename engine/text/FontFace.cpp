/*
 * Opens a font file with FreeType, shapes text with HarfBuzz and renders single glyphs as distance
 * fields. Both libraries work on one face, which is set to the bitmap size once; shaping divides
 * its results by that size. The glyph numbers from shaping are what drawing takes. Both methods
 * are const but reuse a buffer or glyph slot in the shared tools, so calls on one face must not
 * overlap.
 */
#include "engine/text/FontFace.h"

#include "engine/base/Error.h"
#include "engine/text/DistanceField.h"

#include <fmt/format.h>
#include <ft2build.h>
#include FT_FREETYPE_H
#include FT_OUTLINE_H
#include <hb-ft.h>

namespace Engine {
namespace {

constexpr float UnitsPerPixel = 64.0f;

}  // namespace

struct FontFace::Tools {
    FT_Library library = nullptr;
    FT_Face face = nullptr;
    hb_font_t* shaper = nullptr;
    hb_buffer_t* buffer = hb_buffer_create();

    // The face goes before its library, which would otherwise discard it first. After a failed
    // constructor some pointers are still null, which these functions tolerate.
    ~Tools() {
        hb_buffer_destroy(buffer);
        hb_font_destroy(shaper);
        FT_Done_Face(face);
        FT_Done_FreeType(library);
    }
};

FontFace::FontFace(const std::string& file, bool slanted)
    : m_tools(std::make_unique<Tools>()), m_isSlanted(slanted) {
    if (FT_Init_FreeType(&m_tools->library) || FT_New_Face(m_tools->library, file.c_str(), 0, &m_tools->face))
        throw Error(
            fmt::format("The font {} cannot be read; tools/packages lists what the game needs", file));
    FT_Face face = m_tools->face;
    FT_Set_Pixel_Sizes(face, 0, BitmapSize);
    // Takes its scale from the face, so the pixel size must be set before.
    m_tools->shaper = hb_ft_font_create_referenced(face);
    // Hinting would fit the glyphs to the 44-pixel grid, which is wrong at other sizes.
    hb_ft_font_set_load_flags(m_tools->shaper, FT_LOAD_NO_HINTING);
    const float size = face->units_per_EM;
    m_ascent = static_cast<float>(face->ascender) / size;
    m_descent = static_cast<float>(-face->descender) / size;
    m_lineHeight = static_cast<float>(face->height) / size;
}

FontFace::~FontFace() = default;

std::vector<FontFace::Glyph> FontFace::Shape(std::string_view text) const {
    hb_buffer_t* buffer = m_tools->buffer;
    hb_buffer_clear_contents(buffer);
    hb_buffer_add_utf8(buffer, text.data(), static_cast<int>(text.size()), 0, static_cast<int>(text.size()));
    hb_buffer_guess_segment_properties(buffer);
    hb_shape(m_tools->shaper, buffer, nullptr, 0);
    unsigned count = 0;
    const hb_glyph_info_t* glyphs = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* places = hb_buffer_get_glyph_positions(buffer, &count);
    // Positions are in 64ths of a pixel: an advance of 1408 is 22 pixels, or 0.5 of the font size.
    constexpr float share = 1.0f / (UnitsPerPixel * BitmapSize);
    std::vector<Glyph> shaped;
    shaped.reserve(count);
    for (unsigned index = 0; index < count; ++index) {
        shaped.push_back({glyphs[index].codepoint, glyphs[index].cluster,
                          static_cast<float>(places[index].x_advance) * share,
                          static_cast<float>(places[index].x_offset) * share,
                          static_cast<float>(places[index].y_offset) * share});
    }
    return shaped;
}

FontFace::Bitmap FontFace::Draw(std::uint32_t glyph) const {
    const FT_GlyphSlot slot = m_tools->face->glyph;
    Bitmap bitmap;
    if (FT_Load_Glyph(m_tools->face, glyph, FT_LOAD_NO_HINTING) || slot->outline.n_points == 0)
        return bitmap;  // a space has no outline
    if (m_isSlanted) {
        // In 16.16 fixed point, x grows by 0x3000 / 0x10000 = 0.1875 of y: a point 32 pixels above
        // the baseline moves 6 to the right, and the baseline stays.
        const FT_Matrix slant{0x10000, 0x3000, 0, 0x10000};
        FT_Outline_Transform(&slot->outline, &slant);
    }
    if (FT_Render_Glyph(slot, FT_RENDER_MODE_NORMAL))
        return bitmap;
    const auto width = static_cast<int>(slot->bitmap.width), height = static_cast<int>(slot->bitmap.rows);
    std::vector<std::uint8_t> drawing;  // from the lower left corner
    // The first row in the buffer is the top one. Rows can be padded to the pitch, so only the
    // width is copied.
    for (int row = height - 1; row >= 0; --row) {
        const std::uint8_t* start = slot->bitmap.buffer + row * slot->bitmap.pitch;
        drawing.insert(drawing.end(), start, start + width);
    }
    bitmap.distances = DistanceField(drawing, width, height);
    bitmap.width = width + 2 * DistanceFieldReach;
    bitmap.height = height + 2 * DistanceFieldReach;
    bitmap.left = static_cast<float>(slot->bitmap_left - DistanceFieldReach);
    // A glyph 35 pixels high whose top is 30 above the baseline starts at 30 - 35 - 8 = -13.
    bitmap.bottom = static_cast<float>(slot->bitmap_top - height - DistanceFieldReach);
    return bitmap;
}

}  // namespace Engine
