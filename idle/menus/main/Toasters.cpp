/*
 * Shows and hides two toasters at the top of the menu, one for the next car and one for an order.
 * Both sit in a shared toasterLayout and share the Toaster state of the top menu, while each has
 * its own layout and toggle. Showing one leaves the other as it is, so both can be open together.
 * Hiding one touches only its own parts; HideToaster closes the shared ones.
 */
#include "idle/menus/main/MainMenuPanel.h"

#include <fmt/format.h>

namespace Template {

void IdleTemplateGameManager::MainMenuPanel::ShowToasterNextCar(const Ref<Texture>& iconTexture, float fill,
                                                                bool warning, int badges) {
    constexpr float NearlyThere = 0.85f;
    // The shared layout has to be expanded along with the toaster's own, because HideToaster may
    // have folded it.
    PanelData->toasterLayout->expanded.SetValue(true);
    PanelData->toasterNextCarLayout->expanded.SetValue(true);
    PanelData->topMenuSelector->SetState(MenuLayout::Toaster);
    PanelData->toasterNextCarToggle->SetCurrentBooleanState(true);
    PanelData->toasterNextCarIcon->texture.SetValue(iconTexture);
    PanelData->toasterNextCarProgress->fillAmount.SetValue(fill);
    // The toggle is on below the threshold and off from it onwards: a fill of 0.84 gives true,
    // 0.85 gives false.
    PanelData->toasterNextCarProgressColorToggle->SetCurrentBooleanState(fill < NearlyThere);
    PanelData->toasterNextCarBadgeToggle->SetCurrentBooleanState(badges > 0);
    // The text is written even when the toggle above is off; with 0 badges it becomes "+0" behind
    // a badge that is switched off.
    PanelData->toasterNextCarBadgeText->text.SetValue(fmt::format("+{}", badges));
    PanelData->toasterNextCarWarningBadgeToggle->SetCurrentBooleanState(warning);
}

// The toaster itself shows the first order, so the badge only counts the others.
void IdleTemplateGameManager::MainMenuPanel::ShowToasterOrder(const Ref<Texture>& iconTexture,
                                                              const Colour& bgColor, int qty, int badges) {
    PanelData->toasterLayout->expanded.SetValue(true);
    PanelData->toasterOrderLayout->expanded.SetValue(true);
    PanelData->topMenuSelector->SetState(MenuLayout::Toaster);
    PanelData->toasterOrderToggle->SetCurrentBooleanState(true);
    PanelData->toasterOrderQTYText->text.SetValue(fmt::format("x{}", qty));
    PanelData->toasterOrderIcon->texture.SetValue(iconTexture);
    PanelData->toasterOrderBackground->colour.SetValue(bgColor);
    // With three orders the badge is on and reads "+2". With a single order it is off, since no
    // others are waiting.
    PanelData->toasterOrderBadgeToggle->SetCurrentBooleanState(badges > 1);
    PanelData->toasterOrderBadgeText->text.SetValue(fmt::format("+{}", badges - 1));
}

void IdleTemplateGameManager::MainMenuPanel::HideToasterNextCar() {
    // The shared layout and the Toaster state stay set, because the order toaster may still need
    // them.
    PanelData->toasterNextCarLayout->expanded.SetValue(false);
    PanelData->toasterNextCarToggle->SetCurrentBooleanState(false);
}

void IdleTemplateGameManager::MainMenuPanel::HideToasterOrder() {
    // As with the next car, the shared parts are left alone here.
    PanelData->toasterOrderLayout->expanded.SetValue(false);
    PanelData->toasterOrderToggle->SetCurrentBooleanState(false);
}

// A game without toasters calls this in every frame, so that none stays open.
void IdleTemplateGameManager::MainMenuPanel::HideToaster() {
    // Both toggles are switched off without asking which toaster was open. The values written are
    // fixed, so repeated calls end in the same state.
    PanelData->toasterLayout->expanded.SetValue(false);
    PanelData->toasterNextCarToggle->SetCurrentBooleanState(false);
    PanelData->toasterOrderToggle->SetCurrentBooleanState(false);
    PanelData->topMenuSelector->UnsetState(MenuLayout::Toaster);
}

}  // namespace Template
