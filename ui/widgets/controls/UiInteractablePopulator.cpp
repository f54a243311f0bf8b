#include "ui/widgets/controls/UiInteractablePopulator.h"

#include "engine/canvas/Graphic.h"
#include "engine/controls/Button.h"

namespace Corvane {

bool UiInteractablePopulator::Setup() {
    if (!data || !FindWidget(button))
        return false;
    Initialise();
    return true;
}

void UiInteractablePopulator::Initialise() {
    Bind(interactableValue, data->pressEnabled, button->IsInteractable());
    m_own.graphic = button->TargetGraphic();
    BindLook(m_own, false);
    for (Look& image : imageList)
        BindLook(image, false);
    for (Look& text : textList)
        BindLook(text, true);
}

void UiInteractablePopulator::BindLook(Look& look, bool isText) {
    if (!look.graphic)
        return;
    UiDataStorageNodeInteractable& node = *data;
    if (Changes(ImageChangeFlags::Colour)) {
        Bind(look.colour, node.colour, look.graphic->GetColour());
        Bind(look.disabledColour, node.disabledColour, look.graphic->GetColour());
    }
    if (Changes(ImageChangeFlags::Material)) {
        const Ref<Material> material = look.graphic->GetMaterial();
        Bind(look.material, isText ? node.textMaterial : node.material, material);
        Bind(look.disabledMaterial, isText ? node.disabledTextMaterial : node.disabledMaterial, material);
    }
}

void UiInteractablePopulator::Refresh() {
    button->SetInteractable(interactableValue.Value());
    if (imageChangeFlags == ImageChangeFlags::None)
        return;
    Show(m_own);
    for (const Look& image : imageList)
        Show(image);
    for (const Look& text : textList)
        Show(text);
}

void UiInteractablePopulator::Show(const Look& look) const {
    if (!look.graphic)
        return;
    const bool enabled = interactableValue.Value();
    if (Changes(ImageChangeFlags::Colour))
        look.graphic->SetColour(enabled ? look.colour.Value() : look.disabledColour.Value());
    if (Changes(ImageChangeFlags::Material))
        look.graphic->SetMaterial(enabled ? look.material.Value() : look.disabledMaterial.Value());
}

void UiInteractablePopulator::TurnedOn() {
    UiPopulatorOf::TurnedOn();
    if (WasSetup())
        Feedback();
}

void UiInteractablePopulator::TurnedOff() {
    pointerData.reset();
    UiPopulatorOf::TurnedOff();
}

void UiInteractablePopulator::LateFrame() {
    if (WasSetup())
        Feedback();
}

}  // namespace Corvane
