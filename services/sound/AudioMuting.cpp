#include "services/sound/AudioMuting.h"

#include "engine/running/Runtime.h"
#include "engine/system/Store.h"

namespace Corvane {
namespace {

std::string StoreKeyOf(AudioCategory category) {
    return "mute" + Engine::NameOf(category) + "Key";
}

}  // namespace

AudioMuting::AudioMuting() {
    for (const AudioCategory category : {AudioCategory::All, AudioCategory::Music, AudioCategory::Sfx}) {
        m_reasons[category];
        if (Engine::Current().GetStore().GetInt(StoreKeyOf(category), 0) != 0)
            m_reasons[category].insert(PlayerPreferences);
    }
}

bool AudioMuting::Set(AudioCategory category, const std::string& reason, bool muted) {
    auto& reasons = m_reasons.at(category);
    return muted ? reasons.insert(reason).second : reasons.erase(reason) > 0;
}

void AudioMuting::Store(AudioCategory category, bool muted) {
    Engine::Current().GetStore().SetInt(StoreKeyOf(category), muted ? 1 : 0);
}

}  // namespace Corvane
