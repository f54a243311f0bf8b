#pragma once

#include "core/notifications/INotification.h"
#include "engine/classes/Enumeration.h"

#include <map>
#include <set>
#include <string>

namespace Corvane {

enum class AudioCategory { Sfx, Music, All };
ENUMERATION(AudioCategory, Sfx, Music, All)

std::string GetKeyForCategory(AudioCategory category);  // of the store
// What the master mixer calls its volume and its group.
std::string GetMasterMixerVolumeParameterKey(AudioCategory category);
std::string GetMasterMixerGroupName(AudioCategory category);

struct NotificationUpdateAudioMuteStatus : BaseNotification {
    NotificationUpdateAudioMuteStatus(AudioCategory category, bool muted)
        : audioCategory(category), mute(muted) {}
    AudioCategory audioCategory;
    bool mute;
};

// Why each category of sounds is muted: it is for as long as there is any reason. The player's own wish is
// one of them and is stored. The running game has one: Current().Keep<AudioMuting>().
class AudioMuting {
public:
    static constexpr const char* PlayerPreferences = "PlayerPreferences";

    AudioMuting();
    bool IsMuted(AudioCategory category) const { return !m_reasons.at(category).empty(); }
    bool IsMuted(AudioCategory category, const std::string& reason) const {
        return m_reasons.at(category).contains(reason);
    }
    bool Set(AudioCategory category, const std::string& reason, bool muted);  // whether that changed anything
    static void Store(AudioCategory category, bool muted);

private:
    std::map<AudioCategory, std::set<std::string>> m_reasons;
};

}  // namespace Corvane
