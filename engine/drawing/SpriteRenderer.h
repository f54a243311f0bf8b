#pragma once

#include "engine/drawing/Renderer.h"
#include "engine/drawing/Sprite.h"

namespace Engine {

// Draws an unlit sprite in the world, facing against its object's z axis. Its size follows from the sprite's
// pixels per unit. At the same position, the one with the highest order is on top.
class SpriteRenderer : public Renderer {
public:
    const Ref<Sprite>& GetSprite() const { return m_sprite; }
    void SetSprite(Ref<Sprite> sprite) { m_sprite = std::move(sprite); }
    int Order() const { return m_order; }
    void SetOrder(int order) { m_order = order; }

    Ref<Material> GetMaterial(int index = 0) const override;
    void SetMaterial(Ref<Material> material) { m_material = std::move(material); }

    Bounds LocalBounds() const override;

protected:
    void Show(Scenery& scenery) const override;

private:
    FIELDS(Renderer, m_sprite, m_order, m_material)

    Ref<Sprite> m_sprite;
    std::int32_t m_order = 0;
    Ref<Material> m_material;
};

}  // namespace Engine
