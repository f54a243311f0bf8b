#include "engine/canvas/Image.h"

#include "engine/canvas/Canvas.h"
#include "engine/canvas/ImageMesh.h"

#include <algorithm>

namespace Engine {

void Image::SetSprite(const Ref<Sprite>& sprite) {
    if (sprite == m_sprite)
        return;
    m_sprite = sprite;
    MarkAll();
}

void Image::SetOverrideSprite(const Ref<Sprite>& sprite) {
    if (sprite == m_override)
        return;
    m_override = sprite;
    MarkAll();
}

void Image::SetType(ImageType type) {
    m_type = type;
    MarkMesh();
}

void Image::SetFill(const ImageFill& fill) {
    m_fill = fill;
    m_fill.amount = std::clamp(fill.amount, 0.0f, 1.0f);
    MarkMesh();
}

void Image::SetFillAmount(float amount) {
    amount = std::clamp(amount, 0.0f, 1.0f);
    if (amount == m_fill.amount)
        return;
    m_fill.amount = amount;
    MarkMesh();
}

void Image::SetPreservesAspect(bool preserves) {
    m_preservesAspect = preserves;
    MarkMesh();
}

Ref<Texture> Image::MainTexture() const {
    return ActiveSprite() ? ActiveSprite()->GetTexture() : nullptr;
}

float Image::PixelsPerUnit() const {
    const Canvas* canvas = GetCanvas();
    return ActiveSprite()->PixelsPerUnit() / (canvas ? canvas->Root().PixelsPerUnit() : 100.0f);
}

void Image::SetNativeSize() {
    if (!ActiveSprite())
        return;
    RectTransform& rect = RectOf(*this);
    const Vector2 size = ActiveSprite()->GetRect().Size() / PixelsPerUnit();
    rect.SetAnchors(rect.AnchorMin(), rect.AnchorMin());
    rect.SetSizeDelta(size);
}

float Image::PreferredSize(Axis axis) const {
    if (!ActiveSprite())
        return 0.0f;
    const bool hasOwnSize = m_type == ImageType::Simple || m_type == ImageType::Filled;
    const Vector2 pixels = hasOwnSize ? ActiveSprite()->GetRect().Size() : ActiveSprite()->MinSize();
    return pixels[static_cast<int>(axis)] / PixelsPerUnit();
}

bool Image::IsHitAt(const Vector2& ownPoint) const {
    if (m_leastAlphaHit <= 0.0f || !ActiveSprite())
        return true;
    const Rect rect = GetRectTransform().GetRect();
    const UvRect uv = ActiveSprite()->OuterUv();
    const Vector2 share = (ownPoint - Vector2(rect.x, rect.y)) / rect.Size();
    return ActiveSprite()->GetTexture()->AlphaAt(
               {uv.left + (uv.right - uv.left) * share.x, uv.bottom + (uv.top - uv.bottom) * share.y}) >=
           m_leastAlphaHit;
}

void Image::BuildMesh(MeshBuilder& mesh) {
    if (!ActiveSprite())
        return Graphic::BuildMesh(mesh);
    const Sprite& sprite = *ActiveSprite();
    const Colour8 colour = GetColour();
    Rect rect = GetRectTransform().GetRect();
    const Vector2 pixels = sprite.GetRect().Size();
    if (m_preservesAspect && pixels.x > 0.0f && pixels.y > 0.0f) {
        const float scale = std::min(rect.width / pixels.x, rect.height / pixels.y);
        const Vector2 size = pixels * scale, centre = rect.Centre();
        rect = {centre.x - size.x / 2.0f, centre.y - size.y / 2.0f, size.x, size.y};
    }
    float perUnit = PixelsPerUnit() * m_pixelsPerUnitFactor;
    if (m_autoPixelsPerUnit && rect.height > 0.0f)
        perUnit = std::max(perUnit, pixels.y / rect.height);
    switch (m_type) {
        case ImageType::Simple:
            return ImageMesh::AddSimple(mesh, rect, sprite.OuterUv(), colour);
        case ImageType::Sliced: {
            const Margins& border = sprite.Border();
            return ImageMesh::AddSliced(mesh, rect, sprite,
                                        {border.left / perUnit, border.bottom / perUnit,
                                         border.right / perUnit, border.top / perUnit},
                                        m_fillsCentre, colour);
        }
        case ImageType::Tiled:
            return ImageMesh::AddTiled(mesh, rect, sprite, pixels / perUnit, colour);
        case ImageType::Filled:
            return ImageMesh::AddFilled(mesh, rect, sprite.OuterUv(), m_fill, colour);
    }
}

}  // namespace Engine
