/*
 * Puts overrides in front of what Image would return, through its virtual getters. The setters
 * return early on an unchanged value, so that only real changes mark the image.
 */
#include "ui/widgets/graphics/CorvaneImage.h"

namespace Corvane {

void CorvaneImage::SetOverrideEmptySprite(bool empty) {
    if (empty == useEmptySprite)
        return;
    useEmptySprite = empty;
    MarkAll();
}

void CorvaneImage::SetOverrideColour(const std::optional<Colour>& colour) {
    if (colour == m_OverrideColour)
        return;
    m_OverrideColour = colour;
    MarkMesh();
}

void CorvaneImage::SetOverrideMaterial(const Ref<Material>& material) {
    if (material == m_OverrideMaterial)
        return;
    m_OverrideMaterial = material;
    MarkMesh();
}

Ref<Sprite> CorvaneImage::ActiveSprite() const {
    return useEmptySprite ? nullptr : Image::ActiveSprite();
}

const Colour& CorvaneImage::GetColour() const {
    // Kept in a member because a reference is returned; the next call overwrites it. alpha also
    // scales an override: 0.5 times 0.5 gives 0.25.
    m_activeColour = m_OverrideColour.value_or(Image::GetColour());
    m_activeColour.a *= alpha;
    return m_activeColour;
}

Ref<Material> CorvaneImage::GetMaterial() const {
    return m_OverrideMaterial ? m_OverrideMaterial : Image::GetMaterial();
}

float CorvaneImage::PixelScale() const {
    const float scale = Image::PixelScale();
    // A scale of exactly 1 from Image counts as not set: then a pixelScale of 4 gives 0.25, while
    // a scale of 2 is kept.
    return scale == 1.0f && pixelScale > 0.0f ? 1.0f / pixelScale : scale;
}

}  // namespace Corvane
