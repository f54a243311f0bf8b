/*
 * Shows whether a button is enabled and calls Feedback, in which derived classes report to their
 * nodes. Setup finds the button and calls Initialise, which binds the enabled state and the looks
 * to the node; Refresh then writes the values in force to the button and its graphics.
 */
#include "ui/widgets/controls/UiInteractablePopulator.h"

#include "engine/canvas/Graphic.h"
#include "engine/controls/Button.h"

namespace Corvane {

void UiFeedbackPopulator::TurnedOn() {
    UiPopulator::TurnedOn();
    if (WasSetup())
        Feedback();
}

void UiFeedbackPopulator::LateFrame() {
    if (WasSetup())
        Feedback();
}

// ---- Enabled or disabled

bool UiInteractablePopulator::Setup() {
    if (!Node() || !FindWidget(button))
        return false;
    Initialise();
    return true;
}

void UiInteractablePopulator::Initialise() {
    // Must come before BindLook, which checks the flags. An explicit choice wins over
    // allowImageChanges.
    if (allowImageChanges && imageChangeFlags == ImageChangeFlags::None)
        imageChangeFlags = ImageChangeFlags::Both;
    Bind(interactableValue, Node()->pressEnabled, button->IsInteractable());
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
    UiDataStorageNodeInteractable& node = *Node();
    // The enumerators count from 0 to 3, so Both (3) has the bits of Colour (1) and Material (2).
    // Show tests the same flags and thus reads only values that were bound here.
    if (Changes(ImageChangeFlags::Colour)) {
        Bind(look.colourValue, node.colour, look.graphic->OwnColour());
        Bind(look.disabledColourValue, node.disabledColour, look.graphic->OwnColour());
    }
    if (Changes(ImageChangeFlags::Material)) {
        const Ref<Material> material = look.graphic->GetMaterial();
        Bind(look.materialValue, isText ? node.textMaterial : node.material, material);
        Bind(look.disabledMaterialValue, isText ? node.disabledTextMaterial : node.disabledMaterial,
             material);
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
        look.graphic->SetColour((enabled ? look.colourValue : look.disabledColourValue).Value());
    if (Changes(ImageChangeFlags::Material))
        look.graphic->SetMaterial((enabled ? look.materialValue : look.disabledMaterialValue).Value());
}

std::optional<PointerData> UiInteractablePopulator::TakeClick() {
    // Taken out before the check, so that a click on a disabled button is dropped and does not
    // come up after it is enabled.
    const std::optional<PointerData> click = std::exchange(pointerData, std::nullopt);
    return button->CanBeUsed() ? click : std::nullopt;
}

void UiInteractablePopulator::TurnedOff() {
    // Otherwise TurnedOn, which may call Feedback at once, could report a click from before.
    pointerData.reset();
    UiFeedbackPopulator::TurnedOff();
}

}  // namespace Corvane
