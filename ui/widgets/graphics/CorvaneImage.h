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
    const std::optional<Colour>& overrideColour() const { return m_OverrideColour; }
    void SetOverrideColour(const std::optional<Colour>& colour);
    const Ref<Material>& overrideMaterial() const { return m_OverrideMaterial; }
    void SetOverrideMaterial(const Ref<Material>& material);

    void SetFillMethod(ImageFill::Method method);  // also resets the origin

    Ref<Sprite> ActiveSprite() const override;
    const Colour& GetColour() const override;
    Ref<Material> GetMaterial() const override;

private:
    FIELDS(Image, useEmptySprite, alpha)

    bool useEmptySprite = false;
    float alpha = 1.0f;  // multiplied with the colour's alpha

    std::optional<Colour> m_OverrideColour;
    Ref<Material> m_OverrideMaterial;
    mutable Colour m_activeColour;
};

}  // namespace Corvane
