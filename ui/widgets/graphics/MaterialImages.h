#pragma once

#include "core/Namespaces.h"
#include "engine/canvas/Image.h"

// Images that are drawn with a material of their kind, unless they are given another one.
namespace Corvane {

// Blends from one tint at the bottom to another at the top.
class GradientImage : public Image {
public:
    Ref<Material> MaterialForDrawing() const override;
    Rect Rectangle() const;  // where it is on its canvas

protected:
    void Destroyed() override;

private:
    FIELDS(Image, primaryTint, secondaryTint)

    Colour primaryTint, secondaryTint;
    mutable Ref<Material> clonedMaterial;  // its own, since each image has its own tints
};

class GreyscaleImage : public Image {
public:
    Ref<Material> MaterialForDrawing() const override;

private:
    FIELDS(Image)
};

}  // namespace Corvane
