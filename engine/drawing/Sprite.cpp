/*
 * Cuts sprites out of textures and converts their pixel margins to texture coordinates.
 */
#include "engine/drawing/Sprite.h"

#include "engine/objects/Objects.h"

namespace Engine {

// On a texture 200 pixels wide, a sprite over its whole width with a left margin of 20 begins at
// 0.1. Without a texture or size, the full range avoids a division by zero.
UvRect Sprite::UvInside(const Margins& margins) const {
    if (!m_texture || m_texture->Width() == 0 || m_texture->Height() == 0)
        return {0.0f, 0.0f, 1.0f, 1.0f};
    const auto width = static_cast<float>(m_texture->Width());
    const auto height = static_cast<float>(m_texture->Height());
    return {(m_rect.x + margins.left) / width, (m_rect.y + margins.bottom) / height,
            (m_rect.Right() - margins.right) / width, (m_rect.Top() - margins.top) / height};
}

Vector2 Sprite::MinSize() const {
    return {m_border.left + m_border.right, m_border.bottom + m_border.top};
}

// Resets the rectangle, so SetRect has to come afterwards. Border and pivot stay.
void Sprite::SetTexture(Ref<Texture> texture) {
    m_texture = std::move(texture);
    m_rect = {};
    if (m_texture)
        m_rect = {0.0f, 0.0f, static_cast<float>(m_texture->Width()),
                  static_cast<float>(m_texture->Height())};
}

Ref<Sprite> Sprite::Of(const Ref<Texture>& texture) {
    Ref<Sprite> sprite = CreateAsset<Sprite>();
    sprite->SetTexture(texture);
    return sprite;
}

}  // namespace Engine
