#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/Image.h"

#include <optional>

namespace Corvane {

// An image whose look can be overridden temporarily. Overrides take precedence over the authored sprite,
// colour and material until they are removed.
class CorvaneImage : public Image {
public:
    bool overrideEmptySprite() const { return useEmptySprite; }
    void SetOverrideEmptySprite(bool empty);  // displays a plain rectangle, as if there was no sprite
    // Reading these gives what is in force, overridden or not.
    std::optional<Colour> overrideColour() const { return GetColour(); }
    void SetOverrideColour(const std::optional<Colour>& colour);
    Ref<Material> overrideMaterial() const { return GetMaterial(); }
    void SetOverrideMaterial(const Ref<Material>& material);

    // The same threshold from the other end: how much a pixel may lack and still take presses.
    float eventAlphaThreshold() const { return 1.0f - AlphaHitTestMinimumThreshold(); }
    void SetEventAlphaThreshold(float lack) { SetAlphaHitTestMinimumThreshold(1.0f - lack); }

    Ref<Sprite> ActiveSprite() const override;
    const Colour& GetColour() const override;
    Ref<Material> GetMaterial() const override;
    float PixelScale() const override;

private:
    FIELDS(Image, useEmptySprite, alpha, pixelScale)

    bool useEmptySprite = false;
    float alpha = 1.0f;       // multiplied with the colour's alpha
    float pixelScale = 1.0f;  // an older form of the scale: its reciprocal, used where that is not set

    std::optional<Colour> m_OverrideColour;
    Ref<Material> m_OverrideMaterial;
    mutable Colour m_activeColour;
};

}  // namespace Corvane
