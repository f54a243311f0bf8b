/*
 * Picks the material with which an image is drawn: its own if it has one, else the default of its
 * kind. GradientImage copies that default once, and writes its tints and its place on the canvas
 * into the copy at each call.
 */
#include "ui/widgets/graphics/MaterialImages.h"

#include "engine/canvas/Canvas.h"
#include "engine/content/Resources.h"
#include "engine/objects/Objects.h"
#include "engine/objects/SceneObjectLookups.h"
#include "engine/running/Runtime.h"

namespace Corvane {

Ref<Material> GradientImage::MaterialForDrawing() const {
    if (const Ref<Material> authored = GetMaterial())
        return authored;
    if (!clonedMaterial) {
        const auto shared = Current().GetResources().Load<Material>("material_ui_defaultgradient");
        if (!shared)
            return nullptr;
        // The loaded material is shared, so writing one image's tints into it would change the
        // others.
        clonedMaterial = Copy(*shared);
    }
    const Rect place = Rectangle();
    clonedMaterial->SetColour("_Color", primaryTint);
    clonedMaterial->SetColour("_SecondaryColor", secondaryTint);
    clonedMaterial->SetVector("_Rectangle", {place.x, place.y, place.width, place.height});
    return clonedMaterial;
}

Rect GradientImage::Rectangle() const {
    const Canvas* canvas = GetCanvas();
    while (canvas && !canvas->HasOwnOrder())  // it is drawn as a part of the one above
        canvas = canvas->GetSceneObject().Parent()->GetAbove<Canvas>();
    const Rect rect = PixelRect();
    if (!canvas)
        return rect;
    // Goes through world space to the space of the canvas found above; two opposite corners then
    // give position and size.
    const auto onCanvas = [&](float x, float y) {
        return Vector2(canvas->GetTransform().ToLocal(GetRectTransform().ToWorld({x, y, 0.0f})));
    };
    const Vector2 low = onCanvas(rect.x, rect.y), high = onCanvas(rect.Right(), rect.Top());
    return {low.x, low.y, high.x - low.x, high.y - low.y};
}

void GradientImage::Destroyed() {
    // The copy belongs to this image alone.
    Destroy(clonedMaterial);
    Image::Destroyed();
}

// Needs no copy, since nothing is written into the shared material.
Ref<Material> GreyscaleImage::MaterialForDrawing() const {
    const Ref<Material> authored = GetMaterial();
    return authored ? authored : Current().GetResources().Load<Material>("material_ui_defaultgreyscale");
}

}  // namespace Corvane
