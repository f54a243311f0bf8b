#pragma once

#include "engine/drawing/Picture.h"
#include "engine/objects/AssetObject.h"

#include <cstdint>
#include <memory>

namespace Engine {

class PictureFile;

enum class TextureWrap { Clamp, Repeat };
ENUMERATION(TextureWrap, Clamp, Repeat)

// A picture that materials, sprites and canvases draw with. It comes from a PNG or SVG file, or from pixels:
//
//     Ref<Texture> glyphs = CreateAsset<Texture>();
//     glyphs->SetPicture(Picture(512, 512));
//     glyphs->Change(x, y, glyph);
//
// Its size is that of the drawing. An SVG is drawn as finely as it is shown, whatever its size here.
class Texture : public AssetObject {
public:
    Texture();
    ~Texture() override;

    int Width() const { return m_width; }
    int Height() const { return m_height; }

    void SetPicture(Picture picture);
    void SetFile(std::shared_ptr<const PictureFile> file);
    void Change(int x, int y, const Picture& part);  // from that lower left corner on
    virtual const Picture& GetPicture() const;       // at the size of the drawing
    Picture DrawnAt(int width) const;                // as finely as that, when it is a drawing
    bool IsDrawing() const;
    float AlphaAt(const Vector2& uv) const;  // blended between the four nearest pixels

    TextureWrap Wrap() const { return m_wrap; }
    void SetWrap(TextureWrap wrap);
    bool IsSmooth() const { return m_smooth; }
    void SetSmooth(bool smooth);  // false: hard pixels

    // Changes with the pixels, and with how they are read.
    std::uint32_t Version() const { return m_version; }

protected:
    std::int32_t m_width = 0, m_height = 0;
    mutable Picture m_picture;
    std::uint32_t m_version = 0;

private:
    FIELDS(AssetObject, m_width, m_height, m_wrap, m_smooth)

    TextureWrap m_wrap = TextureWrap::Clamp;
    bool m_smooth = true;
    std::shared_ptr<const PictureFile> m_file;
};

// What a camera draws into. Headless nothing is drawn, and its pixels are transparent.
class RenderTexture : public Texture {
public:
    void SetSize(int width, int height);  // forgets what was drawn
    const Picture& GetPicture() const override;

private:
    FIELDS(Texture)
};

}  // namespace Engine
