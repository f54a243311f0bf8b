#pragma once

#include "engine/drawing/Sprite.h"

#include <cstdint>
#include <map>
#include <memory>
#include <set>
#include <utility>

namespace Engine {

class FontFace;

// The texture with all glyphs that are on the screen, as distances to their edges: one picture of a glyph
// serves every size. When it is full it begins anew, and everything that was built with it is out of date.
class GlyphAtlas {
public:
    GlyphAtlas();

    struct Place {
        UvRect uv;
        Rect box;  // around where the glyph stands, in shares of the font's size; empty: nothing to see
    };
    const Place& Find(const FontFace& face, std::uint32_t glyph);
    const UvRect& Solid() const { return m_solid; }  // for bars

    const Ref<Texture>& GetTexture() const { return m_texture; }
    std::uint32_t Generation() const { return m_generation; }

private:
    static constexpr int Size = 1024;
    void Begin();
    Rect Put(const Picture& picture);

    Ref<Texture> m_texture;
    std::map<std::pair<const FontFace*, std::uint32_t>, Place> m_places;
    std::set<std::shared_ptr<const FontFace>> m_faces;  // of those
    UvRect m_solid;
    int m_x = 0, m_y = 0, m_rowHeight = 0;  // where there is room
    std::uint32_t m_generation = 0;
};

}  // namespace Engine
