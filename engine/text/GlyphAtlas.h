#pragma once

#include "engine/drawing/Sprite.h"

#include <cstdint>
#include <map>
#include <memory>
#include <set>
#include <utility>

namespace Engine {

class FontFace;

// The texture with all glyphs on screen, stored as distance fields, so that one picture of a glyph works at
// every size. When it is full, it is cleared, and everything built with it must be rebuilt.
class GlyphAtlas {
public:
    GlyphAtlas();

    struct Place {
        UvRect uv;
        Rect box;  // relative to the pen position and font size; empty: invisible
    };
    const Place& Find(const FontFace& face, std::uint32_t glyph);
    const UvRect& Solid() const { return m_solid; }  // a filled area, for underlines

    const Ref<Texture>& GetTexture() const { return m_texture; }
    std::uint32_t Generation() const { return m_generation; }

private:
    static constexpr int Size = 1024;
    void Begin();
    Rect Put(const Picture& picture);

    Ref<Texture> m_texture;
    std::map<std::pair<const FontFace*, std::uint32_t>, Place> m_places;
    std::set<std::shared_ptr<const FontFace>> m_faces;  // of the stored glyphs; keeps them alive
    UvRect m_solid;
    int m_x = 0, m_y = 0, m_rowHeight = 0;  // the next free position
    std::uint32_t m_generation = 0;
};

}  // namespace Engine
