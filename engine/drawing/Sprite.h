#pragma once

#include "engine/drawing/Texture.h"

namespace Engine {

// Distances from the edges, in pixels of the drawing.
struct Margins {
    float left = 0.0f, bottom = 0.0f, right = 0.0f, top = 0.0f;
    RECORD(left, bottom, right, top)

    bool operator==(const Margins&) const = default;
    bool IsNone() const { return *this == Margins(); }
};

// Part of a texture in normalised coordinates, from the lower left corner.
struct UvRect {
    float left = 0.0f, bottom = 0.0f, right = 0.0f, top = 0.0f;
    bool operator==(const UvRect&) const = default;
};

// A picture or a part of one, for images and for the yard. Every PNG and SVG below `content/` can be loaded
// as a sprite (see PictureAssets.h).
class Sprite : public AssetObject {
public:
    const Ref<Texture>& GetTexture() const { return m_texture; }
    const Rect& GetRect() const { return m_rect; }        // in pixels of the texture
    const Margins& Border() const { return m_border; }    // the parts that do not stretch
    const Margins& Padding() const { return m_padding; }  // transparent pixels that were trimmed
    const Vector2& Pivot() const { return m_pivot; }      // a fraction of the size
    float PixelsPerUnit() const { return m_pixelsPerUnit; }
    bool IsPacked() const { return m_packed; }  // shares its texture with other sprites
    UvRect OuterUv() const { return UvInside(m_padding); }
    UvRect InnerUv() const { return UvInside(m_border); }  // the part inside the borders
    Vector2 MinSize() const;                               // of the borders alone

    void SetTexture(Ref<Texture> texture);  // uses the whole texture
    void SetRect(const Rect& rect) { m_rect = rect; }
    void SetBorder(const Margins& border) { m_border = border; }
    void SetPivot(const Vector2& pivot) { m_pivot = pivot; }
    void SetPixelsPerUnit(float pixels) { m_pixelsPerUnit = pixels; }

    static Ref<Sprite> Of(const Ref<Texture>& texture);

private:
    FIELDS(AssetObject, m_texture, m_rect, m_border, m_padding, m_pivot, m_pixelsPerUnit, m_packed)
    UvRect UvInside(const Margins& margins) const;

    Ref<Texture> m_texture;
    Rect m_rect;
    Margins m_border, m_padding;
    Vector2 m_pivot{0.5f};
    float m_pixelsPerUnit = 100.0f;
    bool m_packed = false;
};

}  // namespace Engine
