/*
 * Keeps the player's sound and vibration choices in the preferences, both on by default, and
 * applies a change at once. Sound is switched off by holding a mute handle and on again by
 * dropping it.
 */
#include "data/storage/PreferenceStoreHelper.h"
#include "idle/economy/IdleTemplateGameManager.h"
#include "services/HapticFeedback.h"

namespace Template {
namespace {

constexpr std::string_view SoundEnabledKey = "IdleGameManager_SoundEnabled";
constexpr std::string_view HapticKey = "IdleGameManager_Haptic";

}  // namespace

bool IdleTemplateGameManager::SoundEnabled() const {
    return PreferenceStoreHelper::GetBoolean(SoundEnabledKey, true);
}

void IdleTemplateGameManager::SetSoundEnabled(bool enabled) {
    PreferenceStoreHelper::SetBoolean(SoundEnabledKey, enabled);
    if (enabled) {
        // At most one handle is held: switching off twice keeps the first, so a single switch-on
        // is enough to drop it.
        m_soundEnabledMute = nullptr;
    } else if (!m_soundEnabledMute) {
        m_soundEnabledMute = MuteSound();
    }
}

bool IdleTemplateGameManager::HapticEnabled() const {
    return PreferenceStoreHelper::GetBoolean(HapticKey, true);
}

// Vibrates once as confirmation.
void IdleTemplateGameManager::SetHapticEnabled(bool enabled) {
    // Applied before the comparison, so that the device setting is brought in line even when the
    // stored choice is already the same.
    HapticFeedback::SetEnabled(enabled);
    if (enabled == HapticEnabled())
        return;
    PreferenceStoreHelper::SetBoolean(HapticKey, enabled);
    HapticFeedback::SelectionVibrate();
}

}  // namespace Template
