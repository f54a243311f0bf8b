#include "engine/canvas/Image.h"

#include "engine/base/Change.h"
#include "engine/canvas/Canvas.h"
#include "engine/canvas/ImageMesh.h"
#include "engine/running/Runtime.h"

#include <glm/common.hpp>

#include <algorithm>
#include <cmath>

namespace Engine {

void Image::SetSprite(const Ref<Sprite>& sprite) {
    if (Change(m_sprite, sprite))
        MarkAll();
}

void Image::SetOverrideSprite(const Ref<Sprite>& sprite) {
    if (Change(m_override, sprite))
        MarkAll();
}

void Image::SetType(ImageType type) {
    if (Change(m_type, type))
        MarkMesh();
}

void Image::SetFill(const ImageFill& fill) {
    m_fill = fill;
    m_fill.amount = std::clamp(fill.amount, 0.0f, 1.0f);
    MarkMesh();
}

void Image::SetFillAmount(float amount) {
    amount = std::clamp(amount, 0.0f, 1.0f);
    if (Change(m_fill.amount, amount))
        MarkMesh();
}

void Image::SetFillsCentre(bool fills) {
    if (Change(m_fillsCentre, fills))
        MarkMesh();
}

void Image::SetLeastAlphaHit(float alpha) {
    m_leastAlphaHit = alpha;
}

Ref<Texture> Image::MainTexture() const {
    const Ref<Sprite> sprite = ActiveSprite();
    return sprite ? sprite->GetTexture() : nullptr;
}

float Image::PixelsPerUnit() const {
    constexpr float usual = 100.0f;
    const Ref<Sprite> sprite = ActiveSprite();
    const float scale = m_pixelScale > 0.0f ? m_pixelScale : 1.0f;
    if (m_autoPixelsPerUnit && sprite) {
        const Vector2 times = sprite->GetRect().Size() / PixelRect().Size();
        const float most = std::max(times.x, times.y);
        if (std::isfinite(most) && most > 1.0f)
            return most / scale;
    }
    const Canvas* canvas = GetCanvas();
    const float pixels = sprite && !m_autoPixelsPerUnit ? sprite->PixelsPerUnit() : usual;
    return pixels / (canvas ? canvas->Root().PixelsPerUnit() : usual) / scale;
}

void Image::SetNativeSize() {
    const Ref<Sprite> sprite = ActiveSprite();
    if (!sprite)
        return;
    RectTransform& rect = RectOf(*this);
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
    const Ref<Sprite> sprite = ActiveSprite();
    if (m_leastAlphaHit <= 0.0f || !sprite || !sprite->GetTexture())
        return true;
    const Rect rect = PixelRect(), pixels = sprite->GetRect();
    const Texture& texture = *sprite->GetTexture();
    const Vector2 pixel = Vector2(pixels.x, pixels.y) + PixelAt(ownPoint - Vector2(rect.x, rect.y), rect);
    return texture.AlphaAt(pixel / Vector2(texture.Width(), texture.Height())) >= m_leastAlphaHit;
}

// The pixel of the sprite at a point of the image, from the sprite's lower left corner.
Vector2 Image::PixelAt(const Vector2& point, const Rect& rect) const {
    const Ref<Sprite> sprite = ActiveSprite();
    const Vector2 size = sprite->GetRect().Size();
    if (m_type == ImageType::Simple || m_type == ImageType::Filled)
        return point * size / rect.Size();
    const Margins& border = sprite->Border();
    const Margins drawn = ImageMesh::FittingBorders(*sprite, PixelsPerUnit(), rect.Size());
    const auto along = [&](float place, float length, float pixels, float low, float high, float drawnLow,
                           float drawnHigh) {
        if (place <= drawnLow)
            return place;
        if (length - place <= drawnHigh)
            return place - (length - pixels);
        if (m_type == ImageType::Sliced)
            return glm::mix(low, pixels - high, (place - drawnLow) / (length - drawnLow - drawnHigh));
        return low + std::fmod(place - drawnLow, pixels - low - high);
    };
    return {along(point.x, rect.width, size.x, border.left, border.right, drawn.left, drawn.right),
            along(point.y, rect.height, size.y, border.bottom, border.top, drawn.bottom, drawn.top)};
}

// ---- Drawing

UvRect Image::SimpleUv() const {
    const Ref<Sprite> sprite = ActiveSprite();
    return sprite ? sprite->OuterUv() : UvRect{};
}

void Image::BuildMesh(MeshBuilder& mesh) {
    const Ref<Sprite> sprite = ActiveSprite();
    if (!sprite)
        return Graphic::BuildMesh(mesh);
    const Colour8 colour = GetColour();
    const Rect rect = PixelRect();
    const Vector2& pivot = GetRectTransform().Pivot();
    const bool hasBorder = !sprite->Border().IsNone();
    if (m_type == ImageType::Filled) {
        const Rect drawn = ImageMesh::DrawnRect(rect, pivot, *sprite, m_preservesAspect);
        ImageMesh::AddFilled(mesh, drawn, sprite->OuterUv(), m_fill, colour);
    } else if (m_type == ImageType::Sliced && hasBorder) {
        ImageMesh::AddSliced(mesh, rect, *sprite, PixelsPerUnit(), m_fillsCentre, colour);
    } else if (m_type == ImageType::Tiled) {
        if (!ImageMesh::AddTiled(mesh, rect, *sprite, PixelsPerUnit(), m_fillsCentre, colour))
            Current().Warn("Too many tiles on an image: they are drawn larger", this);
    } else {
        const bool preservesAspect = m_preservesAspect && m_type == ImageType::Simple;
        mesh.AddRect(ImageMesh::DrawnRect(rect, pivot, *sprite, preservesAspect), SimpleUv(), colour);
    }
}

}  // namespace Engine
