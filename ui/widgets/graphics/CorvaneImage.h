#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/Image.h"

#include <optional>

namespace Corvane {

// The framework's image. Its looks can be overridden for a while without touching what the author gave it:
// what is set here wins over the sprite, colour and material of the image, until it is taken back.
class CorvaneImage : public Image {
public:
    bool overrideEmptySprite() const { return useEmptySprite; }
    void SetOverrideEmptySprite(bool empty);  // as if it had no sprite: a plain rectangle
    const std::optional<Colour>& overrideColour() const { return m_OverrideColour; }
    void SetOverrideColour(const std::optional<Colour>& colour);
    const Ref<Material>& overrideMaterial() const { return m_OverrideMaterial; }
    void SetOverrideMaterial(const Ref<Material>& material);

    void SetFillMethod(ImageFill::Method method);  // another one begins at its first origin

    Ref<Sprite> ActiveSprite() const override;
    const Colour& GetColour() const override;
    Ref<Material> GetMaterial() const override;

private:
    FIELDS(Image, useEmptySprite, alpha)

    bool useEmptySprite = false;
    float alpha = 1.0f;  // on top of that of the colour

    std::optional<Colour> m_OverrideColour;
    Ref<Material> m_OverrideMaterial;
    mutable Colour m_activeColour;
};

}  // namespace Corvane
