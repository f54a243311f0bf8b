/*
 * Shows the sound and haptic settings and adds handlers that flip them. SetupSettings is meant to
 * run once: nothing here clears m_always, so after a second call one press would flip a setting
 * twice.
 */
#include "menus/main/MainMenuPanel.h"

namespace Template {

void IdleTemplateGameManager::MainMenuPanel::SetupSettings() {
    PanelData->settingSelector->SetState(SettingsLayout::Haptic);
    PanelData->settingSelector->SetState(SettingsLayout::Sound, gameManager->SupportsSound());
    PanelData->soundEnabledSelector->SetCurrentBooleanState(gameManager->SoundEnabled());
    PanelData->hapticEnabledSelector->SetCurrentBooleanState(gameManager->HapticEnabled());

    m_always.Add(*PanelData->soundButton, PanelData->soundButton->pressedAction, [this] {
        // The selector is then set from the manager's own value, not from the one requested.
        gameManager->SetSoundEnabled(!gameManager->SoundEnabled());
        PanelData->soundEnabledSelector->SetCurrentBooleanState(gameManager->SoundEnabled());
    });
    m_always.Add(*PanelData->hapticButton, PanelData->hapticButton->pressedAction, [this] {
        gameManager->SetHapticEnabled(!gameManager->HapticEnabled());
        PanelData->hapticEnabledSelector->SetCurrentBooleanState(gameManager->HapticEnabled());
    });
}

}  // namespace Template
