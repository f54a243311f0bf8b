/*
 * Turns a sprite and its display settings into triangles, a preferred size and an answer to
 * whether a press hits. They work on ActiveSprite, so an override sprite replaces the regular one
 * throughout. PixelsPerUnit links sprite pixels to canvas units and feeds the borders, the tiles
 * and the preferred size alike. BuildMesh picks the way of drawing and leaves the geometry to
 * ImageMesh; MapCoordinate goes the opposite way, from a pressed point to a pixel of the sprite.
 */
#include "engine/canvas/Image.h"

#include "engine/base/Change.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/ImageMesh.h"
#include "engine/running/Runtime.h"
#include "engine/system/Logger.h"

#include <fmt/format.h>
#include <glm/common.hpp>

#include <algorithm>
#include <cmath>
#include <limits>

namespace Engine {

void Image::SetSprite(const Ref<Sprite>& sprite) {
    if (Change(m_sprite, sprite))
        MarkAll();
}

void Image::SetOverrideSprite(const Ref<Sprite>& sprite) {
    if (Change(m_overrideSprite, sprite))
        MarkAll();
}

void Image::SetType(ImageType type) {
    if (Change(m_type, type))
        MarkMesh();
}

void Image::SetPreserveAspect(bool preserve) {
    if (Change(m_preserveAspect, preserve))
        MarkMesh();
}

void Image::SetFillCenter(bool fill) {
    if (Change(m_fillCenter, fill))
        MarkMesh();
}

ImageFill Image::Fill() const {
    // The stored origin may not suit the method, as SetFillOrigin takes any number, so it is
    // checked here at each reading. Origin 3 holds for the radial methods, but with Horizontal,
    // which has two origins, it falls back to 0.
    const bool isStraight =
        m_fillMethod == ImageFill::Method::Horizontal || m_fillMethod == ImageFill::Method::Vertical;
    const bool isKnown = m_fillOrigin >= 0 && m_fillOrigin < (isStraight ? 2 : 4);
    return {m_fillMethod, isKnown ? m_fillOrigin : 0, m_fillClockwise, FillAmount()};
}

float Image::FillAmount() const {
    return std::min(std::max(0.0f, m_fillAmount), 1.0f);  // in this order, NaN becomes 0
}

void Image::SetFillAmount(float amount) {
    // Compares the clamped amounts: going from 1 to 1.5 stores the new value but looks the same,
    // so the triangles stay.
    const float before = FillAmount();
    m_fillAmount = amount;
    if (FillAmount() != before)
        MarkMesh();
}

void Image::SetFillMethod(ImageFill::Method method) {
    if (!Change(m_fillMethod, method))
        return;
    // The same number names another place under another method: 1 is Right for Horizontal but
    // TopLeft for Radial90.
    m_fillOrigin = 0;
    MarkMesh();
}

void Image::SetFillOrigin(int origin) {
    if (Change(m_fillOrigin, origin))
        MarkMesh();
}

void Image::SetFillClockwise(bool clockwise) {
    if (Change(m_fillClockwise, clockwise))
        MarkMesh();
}

Ref<Texture> Image::MainTexture() const {
    if (const Ref<Sprite> sprite = ActiveSprite())
        return sprite->GetTexture();
    const Ref<Material> material = GetMaterial();
    return material ? material->GetTexture() : nullptr;
}

bool Image::HasBorder() const {
    const Ref<Sprite> sprite = ActiveSprite();
    return sprite && !sprite->Border().IsNone();
}

float Image::PixelScale() const {
    // PixelsPerUnit divides by this, so zero, negative values and NaN count as 1.
    return m_spritePixelScale > std::numeric_limits<float>::epsilon() ? m_spritePixelScale : 1.0f;
}

float Image::PixelsPerUnit() const {
    constexpr float usual = 100.0f;
    const Ref<Sprite> sprite = ActiveSprite();
    if (m_autoPixelsPerUnit && sprite) {
        // A 200 by 100 sprite in a 100 by 25 rectangle gives 2 and 4, so at a pixel scale of 1 a
        // unit holds 4 pixels and a border of 20 pixels shrinks to 5 units. A zero width or height
        // divides to infinity, which falls through to the usual density.
        const Vector2 times = sprite->GetRect().Size() / PixelRect().Size();
        const float most = std::max(times.x, times.y);
        if (std::isfinite(most) && most > 1.0f)
            return most / PixelScale();
    }
    const Canvas* canvas = GetCanvas();
    const float pixels = sprite && !m_autoPixelsPerUnit ? sprite->PixelsPerUnit() : usual;
    return pixels / (canvas ? canvas->Root().PixelsPerUnit() : usual) / PixelScale();
}

void Image::SetNativeSize() {
    const Ref<Sprite> sprite = ActiveSprite();
    if (!sprite)
        return;
    RectTransform& rect = RectOf(*this);
    // Must be computed before the rectangle changes, since PixelsPerUnit can depend on its present
    // size. Both anchors then go to one point, so that the size delta alone decides the size.
    const Vector2 size = sprite->GetRect().Size() / PixelsPerUnit();
    rect.SetAnchors(rect.AnchorMin(), rect.AnchorMin());
    rect.SetSizeDelta(size);
    MarkAll();
}

float Image::PreferredSize(Axis axis) const {
    const Ref<Sprite> sprite = ActiveSprite();
    if (!sprite)
        return 0.0f;
    const bool hasOwnSize = m_type == ImageType::Simple || m_type == ImageType::Filled;
    const Vector2 pixels = hasOwnSize ? sprite->GetRect().Size() : sprite->MinSize();
    return pixels[static_cast<int>(axis)] / PixelsPerUnit();
}

// ---- Presses

bool Image::IsHitAt(const Vector2& ownPoint) const {
    const float threshold = m_alphaHitTestMinimumThreshold;
    if (threshold <= 0.0f || threshold > 1.0f)
        return threshold <= 0.0f;
    const Ref<Sprite> sprite = ActiveSprite();
    if (!sprite)
        return true;
    const Ref<Texture> texture = sprite->GetTexture();
    if (!texture || texture->GetPicture().pixels.empty()) {
        Current().GetLogger().Write(
            LogLevel::Error,
            "Using alphaHitTestMinimumThreshold greater than 0 on Image whose sprite texture cannot be read. "
            "It has no pixels. Also make sure to disable sprite packing for this sprite.",
            this);
        return true;
    }
    const Rect rect = PixelRect(), pixels = sprite->GetRect();
    // The point becomes a pixel of the sprite, then a share of the whole texture: pixel 16 of a
    // sprite that begins at 64 in a texture 256 wide is looked up at 80 / 256 = 0.3125.
    const Vector2 pixel =
        Vector2(pixels.x, pixels.y) + MapCoordinate(ownPoint - Vector2(rect.x, rect.y), rect);
    return texture->AlphaAt(pixel / Vector2(texture->Width(), texture->Height())) >= threshold;
}

// The pixel of the sprite at a point of the image, from the sprite's lower left corner.
Vector2 Image::MapCoordinate(const Vector2& point, const Rect& rect) const {
    const Ref<Sprite> sprite = ActiveSprite();
    const Vector2 size = sprite->GetRect().Size();
    if (m_type == ImageType::Simple || m_type == ImageType::Filled)
        return point * size / rect.Size();
    const Margins& border = sprite->Border();
    const Margins drawn =
        ImageMesh::AdjustedBorders(*sprite, PixelsPerUnit(), GetRectTransform().Size(), rect.Size());
    const auto along = [&](float place, float length, float pixels, float low, float high, float drawnLow,
                           float drawnHigh) {
        // The borders are tested first, so if they take up the whole length, the division for the
        // centre is not reached.
        if (place <= drawnLow)
            return place;
        if (length - place <= drawnHigh)
            return place - (length - pixels);
        // With length 100, 32 pixels and borders of 8 on both sides, place 50 is halfway through
        // the centre: a sliced image gives mix(8, 24, 0.5) = 16, a tiled one 8 + fmod(42, 16) =
        // 18.
        if (m_type == ImageType::Sliced)
            return glm::mix(low, pixels - high, (place - drawnLow) / (length - drawnLow - drawnHigh));
        const float tile = pixels - low - high;
        return tile > 0.0f ? low + std::fmod(place - drawnLow, tile) : low;
    };
    return {along(point.x, rect.width, size.x, border.left, border.right, drawn.left, drawn.right),
            along(point.y, rect.height, size.y, border.bottom, border.top, drawn.bottom, drawn.top)};
}

// ---- Drawing

UvRect Image::GetUv() const {
    const Ref<Sprite> sprite = ActiveSprite();
    return sprite ? sprite->OuterUv() : UvRect{};
}

UvRect Image::GetInnerUv() const {
    const Ref<Sprite> sprite = ActiveSprite();
    return sprite ? sprite->InnerUv() : UvRect{};
}

void Image::BuildMesh(MeshBuilder& mesh) {
    const Ref<Sprite> sprite = ActiveSprite();
    if (!sprite)
        return Graphic::BuildMesh(mesh);
    const Colour8 colour = GetColour();
    const Rect rect = PixelRect();
    const Vector2& pivot = GetRectTransform().Pivot();
    if (m_type == ImageType::Filled) {
        const Rect drawn = ImageMesh::DrawnRect(rect, pivot, *sprite, m_preserveAspect);
        return ImageMesh::AddFilled(mesh, drawn, sprite->OuterUv(), Fill(), colour);
    }
    // Without borders, slicing comes down to one stretched rectangle; the aspect setting is
    // ignored for it, as it belongs to simple and filled images.
    if (m_type == ImageType::Simple || (m_type == ImageType::Sliced && !HasBorder())) {
        const bool preserves = m_preserveAspect && m_type == ImageType::Simple;
        return mesh.AddRect(ImageMesh::DrawnRect(rect, pivot, *sprite, preserves), GetUv(), colour);
    }
    const Margins borders =
        ImageMesh::AdjustedBorders(*sprite, PixelsPerUnit(), GetRectTransform().Size(), rect.Size());
    if (m_type == ImageType::Sliced)
        return ImageMesh::AddSliced(mesh, rect, *sprite, borders, PixelsPerUnit(), m_fillCenter, colour);
    // On false the tiles have been added already, only larger than asked for, so there is nothing
    // to do but log.
    if (!ImageMesh::AddTiled(mesh, rect, *sprite, borders, PixelsPerUnit(), m_fillCenter, colour)) {
        Current().GetLogger().Write(
            LogLevel::Error,
            fmt::format(
                "Too many sprite tiles on Image \"{}\". The tile size will be increased. To remove the "
                "limit on the number of tiles, convert the Sprite to an Advanced texture, remove the "
                "borders, clear the Packing tag and set the Wrap mode to Repeat.",
                ObjectName()),
            this);
    }
}

}  // namespace Engine
