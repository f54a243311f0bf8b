/*
 * Fills the settings part of the main menu and wires its three buttons. Each selector is first set
 * from the game manager; afterwards a press changes the manager and the selector is set from it
 * again, so the manager holds the state and the panel only mirrors it.
 */
#include "data/texts/TemplateDataManager.h"
#include "idle/menus/main/MainMenuPanel.h"
#include "idle/menus/pages/WebView.h"

namespace Template {

void IdleTemplateGameManager::MainMenuPanel::SetupSettings() {
    PanelData->settingSelector->SetState(SettingsLayout::Haptic);
    // Haptic and privacy are switched on without a condition, while the sound option depends on
    // whether the game supports sound.
    PanelData->settingSelector->SetState(SettingsLayout::Sound, gameManager->SupportsSound());
    PanelData->settingSelector->SetState(SettingsLayout::Privacy);
    PanelData->soundEnabledSelector->SetCurrentBooleanState(gameManager->SoundEnabled());
    PanelData->hapticEnabledSelector->SetCurrentBooleanState(gameManager->HapticEnabled());

    m_always.Add(*PanelData->privacyButton, PanelData->privacyButton->pressedAction, [this] {
        // The texts are looked up at the press, not during setup, so they match the language in
        // use at that moment.
        const TemplateDataManager& texts = *gameManager->GetDataManager();
        WebView::OpenWebView("panels/main/privacy",
                             texts.ConvertLocalisationText("loc_template_settings_privacy"),
                             texts.ConvertLocalisationText("loc_template_close"));
    });
    m_always.Add(*PanelData->soundButton, PanelData->soundButton->pressedAction, [this] {
        // The new value is read back from the manager instead of being computed here, so the
        // selector shows what the manager really holds after the call.
        gameManager->SetSoundEnabled(!gameManager->SoundEnabled());
        PanelData->soundEnabledSelector->SetCurrentBooleanState(gameManager->SoundEnabled());
    });
    m_always.Add(*PanelData->hapticButton, PanelData->hapticButton->pressedAction, [this] {
        gameManager->SetHapticEnabled(!gameManager->HapticEnabled());
        PanelData->hapticEnabledSelector->SetCurrentBooleanState(gameManager->HapticEnabled());
    });
}

void IdleTemplateGameManager::MainMenuPanel::ShowGdpr() {
    gameManager->ShowGdprSettings();
    CloseMenu();
}

}  // namespace Template
