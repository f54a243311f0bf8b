#pragma once

#include "core/notifications/INotification.h"
#include "engine/classes/Enumeration.h"

#include <map>
#include <set>
#include <string>

namespace Corvane {

enum class AudioCategory { Sfx, Music, All };
ENUMERATION(AudioCategory, Sfx, Music, All)

std::string GetKeyForCategory(AudioCategory category);  // the key in the store
// The names of the volume parameter and the group in the master mixer.
std::string GetMasterMixerVolumeParameterKey(AudioCategory category);
std::string GetMasterMixerGroupName(AudioCategory category);

struct NotificationUpdateAudioMuteStatus : BaseNotification {
    NotificationUpdateAudioMuteStatus(AudioCategory category, bool muted)
        : audioCategory(category), mute(muted) {}
    AudioCategory audioCategory;
    bool mute;
};

// Records why each category of sounds is muted; it stays muted while there is at least one reason. The
// player's own setting is one of them, and is stored. Use Current().Keep<AudioMuting>().
class AudioMuting {
public:
    static constexpr const char* PlayerPreferences = "PlayerPreferences";

    AudioMuting();
    bool IsMuted(AudioCategory category) const { return !m_reasons.at(category).empty(); }
    bool IsMuted(AudioCategory category, const std::string& reason) const {
        return m_reasons.at(category).contains(reason);
    }
    // Returns whether anything has changed.
    bool Set(AudioCategory category, const std::string& reason, bool muted);
    static void Store(AudioCategory category, bool muted);

private:
    std::map<AudioCategory, std::set<std::string>> m_reasons;
};

}  // namespace Corvane
