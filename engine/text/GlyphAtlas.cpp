/*
 * Packs glyph pictures into one texture, row by row, and remembers where each went. A glyph is
 * drawn on its first lookup. If it does not fit below the earlier rows, the texture starts again
 * empty and the generation number rises; places found before are then invalid, as are references
 * to them.
 */
#include "engine/text/GlyphAtlas.h"

#include "engine/objects/Objects.h"
#include "engine/text/FontFace.h"

#include <algorithm>

namespace Engine {

GlyphAtlas::GlyphAtlas() : m_texture(CreateAsset<Texture>()) {
    Begin();
}

void GlyphAtlas::Begin() {
    m_texture->SetPicture(Picture(Size, Size, {255, 255, 255, 0}));
    m_places.clear();
    m_faces.clear();
    m_x = m_y = m_rowHeight = 0;
    ++m_generation;
    const Rect solid = Put(Picture(8, 8, {255, 255, 255, 255}));
    // Both corners are the same point in the middle of the square, so sampling there stays clear
    // of its neighbours.
    const Vector2 middle = solid.Centre() / static_cast<float>(Size);
    m_solid = {middle.x, middle.y, middle.x, middle.y};
}

Rect GlyphAtlas::Put(const Picture& picture) {
    if (m_x + picture.width > Size) {
        m_x = 0;
        m_y += m_rowHeight + 1;
        m_rowHeight = 0;
    }
    // This also resets the position, so the place must be read afterwards.
    if (m_y + picture.height > Size)
        Begin();
    const Rect place{static_cast<float>(m_x), static_cast<float>(m_y), static_cast<float>(picture.width),
                     static_cast<float>(picture.height)};
    m_texture->Change(m_x, m_y, picture);
    m_x += picture.width + 1;
    m_rowHeight = std::max(m_rowHeight, picture.height);
    return place;
}

const GlyphAtlas::Place& GlyphAtlas::Find(const FontFace& face, std::uint32_t glyph) {
    if (const auto known = m_places.find({&face, glyph}); known != m_places.end())
        return known->second;
    const FontFace::Bitmap drawn = face.Draw(glyph);
    Place place{};
    if (drawn.width > 0) {
        Picture picture(drawn.width, drawn.height);
        std::ranges::transform(drawn.distances, picture.pixels.begin(), [](std::uint8_t distance) {
            return Colour8{255, 255, 255, distance};
        });
        const Rect rect = Put(picture);
        constexpr float size = Size, pixels = FontFace::BitmapSize;
        place.uv = {rect.x / size, rect.y / size, rect.Right() / size, rect.Top() / size};
        place.box = {drawn.left / pixels, drawn.bottom / pixels, rect.width / pixels, rect.height / pixels};
    }
    // Stored only after Put, which may clear both containers. Holding the face keeps its address,
    // a part of the key, from being reused by another font.
    m_faces.insert(face.shared_from_this());
    return m_places[{&face, glyph}] = place;
}

}  // namespace Engine
