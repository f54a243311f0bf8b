#pragma once

#include "engine/drawing/Picture.h"
#include "engine/objects/AssetObject.h"

#include <cstdint>
#include <memory>
#include <vector>

namespace Engine {

class PictureFile;

enum class TextureWrap { Clamp, Repeat };
ENUMERATION(TextureWrap, Clamp, Repeat)

// A picture used by materials, sprites and canvases. It comes from a PNG or SVG file, or from pixels:
//
//     Ref<Texture> glyphs = CreateAsset<Texture>();
//     glyphs->SetPicture(Picture(512, 512));
//     glyphs->Change(x, y, glyph);
//
// An SVG is rendered at the resolution at which it is displayed, whatever its nominal size.
class Texture : public AssetObject {
public:
    Texture();
    ~Texture() override;

    int Width() const { return m_width; }
    int Height() const { return m_height; }

    void SetPicture(Picture picture);
    void SetFile(std::shared_ptr<const PictureFile> file);
    void Change(int x, int y, const Picture& part);  // replaces the pixels from this lower left corner on
    virtual const Picture& GetPicture() const;       // at its nominal size
    Picture DrawnAt(int width) const;                // at this width, if it is a vector drawing
    bool IsDrawing() const;
    float AlphaAt(const Vector2& uv) const;  // interpolated between the four nearest pixels

    TextureWrap Wrap() const { return m_wrap; }
    void SetWrap(TextureWrap wrap);
    bool IsSmooth() const { return m_smooth; }
    void SetSmooth(bool smooth);  // false: no filtering

    // Changes with the pixels and the filtering.
    std::uint32_t Version() const { return m_version; }
    struct Rows {
        int first, end;
    };
    // What has to be drawn again after that version.
    Rows ChangedSince(std::uint32_t version) const;

protected:
    void ChangeAll();

    std::int32_t m_width = 0, m_height = 0;
    mutable Picture m_picture;

private:
    FIELDS(AssetObject, m_width, m_height, m_wrap, m_smooth)

    TextureWrap m_wrap = TextureWrap::Clamp;
    bool m_smooth = true;
    std::shared_ptr<const PictureFile> m_file;
    std::uint32_t m_version = 0;
    std::uint32_t m_lastWhole = 0;             // version that changed everything
    std::vector<std::uint32_t> m_rowVersions;  // of the last change of each row; empty: none since then
};

// A texture that a camera draws to. Headless nothing is drawn, and its pixels are transparent.
class RenderTexture : public Texture {
public:
    void SetSize(int width, int height);  // clears the picture
    const Picture& GetPicture() const override;

private:
    FIELDS(Texture)
};

}  // namespace Engine
