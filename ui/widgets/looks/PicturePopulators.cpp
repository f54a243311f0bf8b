/*
 * Applies node values to images, raw images, outlines and materials. Setup finds the widget and
 * binds the values, and Refresh writes them to it. The material populator differs: it gives its
 * graphic a material of its own, reads the node's shader values directly, and destroys the
 * material in Shutdown.
 */
#include "ui/widgets/looks/PicturePopulators.h"

#include "engine/canvas/Image.h"
#include "engine/canvas/Outline.h"
#include "engine/canvas/RawImage.h"
#include "engine/objects/Objects.h"

namespace Corvane {

bool UiImagePopulator::Setup() {
    if (!data || !FindWidget(image))
        return false;
    Bind(sprite, data->sprite, image->GetSprite());
    Bind(colour, data->colour, image->OwnColour());
    // The node stores the opposite of the image's state, so the value is negated here and again in
    // Refresh.
    Bind(disabled, data->disabled, !image->IsTurnedOn());
    Bind(material, data->material, image->GetMaterial());
    Bind(fillAmount, data->fillAmount, image->FillAmount());
    return true;
}

void UiImagePopulator::Refresh() {
    image->SetSprite(sprite.Value());
    image->SetColour(colour.Value());
    image->Turn(!disabled.Value());
    image->SetMaterial(material.Value());
    image->SetFillAmount(fillAmount.Value());
}

bool UiRawImagePopulator::Setup() {
    if (!data || !FindWidget(rawImage))
        return false;
    Bind(texture, data->texture, rawImage->MainTexture());
    return true;
}

void UiRawImagePopulator::Refresh() {
    rawImage->SetTexture(texture.Value());
}

bool UiOutlinePopulator::Setup() {
    if (!data || !FindWidget(outline))
        return false;
    Bind(colour, data->colour, outline->GetColour());
    return true;
}

void UiOutlinePopulator::Refresh() {
    outline->SetColour(colour.Value());
}

bool UIMaterialPopulator::Setup() {
    if (!data || !FindWidget(graphics))
        return false;
    const Ref<Material> shared = graphics->MaterialForDrawing();
    // Working on a copy keeps the changes away from other graphics with the same material.
    material = shared ? Copy(*shared) : CreateAsset<Material>();
    graphics->SetMaterial(material);
    return true;
}

void UIMaterialPopulator::Refresh() {
    for (const auto& value : data->colourShaderValue) {
        // Values that were not assigned are skipped, so the material keeps what it has.
        if (value.Assigned())
            material->SetColour(value.ShaderName(), value.Value());
    }
    for (const auto& value : data->floatShaderValue) {
        if (value.Assigned())
            material->SetNumber(value.ShaderName(), value.Value());
    }
}

void UIMaterialPopulator::Shutdown() {
    // This is the material made by Setup, not the shared one.
    Destroy(material);
}

}  // namespace Corvane
