/*
 * Keeps a set of reasons for each audio category and maps categories to their store keys, volume
 * parameters and mixer groups. The player's stored choice is read at construction and becomes one
 * reason among others.
 */
#include "services/sound/AudioMuting.h"

#include "core/Namespaces.h"
#include "engine/base/Error.h"
#include "engine/running/Runtime.h"
#include "engine/system/Store.h"

#include <fmt/format.h>

namespace Corvane {
namespace {

struct CategoryNames {
    AudioCategory category;
    const char *storeKey, *volumeParameter, *mixerGroup;
};

constexpr CategoryNames Categories[] = {
    {AudioCategory::All, "muteAllKey", "MasterVolume", "Master"},
    {AudioCategory::Music, "muteMusicKey", "MasterMusicVolume", "MasterMusic"},
    {AudioCategory::Sfx, "muteSfxKey", "MasterSfxVolume", "MasterSfx"},
};

const CategoryNames& NamesFor(AudioCategory category) {
    for (const CategoryNames& names : Categories) {
        if (names.category == category)
            return names;
    }
    // Reached only by a value without a row in the table, so a new category needs a row there.
    throw ArgumentError(fmt::format("Invalid category={}", static_cast<int>(category)));
}

}  // namespace

std::string GetKeyForCategory(AudioCategory category) {
    return NamesFor(category).storeKey;
}

std::string GetMasterMixerVolumeParameterKey(AudioCategory category) {
    return NamesFor(category).volumeParameter;
}

std::string GetMasterMixerGroupName(AudioCategory category) {
    return NamesFor(category).mixerGroup;
}

AudioMuting::AudioMuting() {
    for (const CategoryNames& names : Categories) {
        // Creates the entry even for an unmuted category, because Set uses at(), which throws for
        // a missing key.
        auto& reasons = m_reasons[names.category];
        if (Current().GetStore().GetInt(names.storeKey, 0) != 0)
            reasons.insert(PlayerPreferences);
    }
}

bool AudioMuting::Set(AudioCategory category, const std::string& reason, bool muted) {
    auto& reasons = m_reasons.at(category);
    // Returns whether the set changed: adding the same reason twice gives true, then false.
    return muted ? reasons.insert(reason).second : reasons.erase(reason) > 0;
}

void AudioMuting::Store(AudioCategory category, bool muted) {
    Current().GetStore().SetInt(GetKeyForCategory(category), muted ? 1 : 0);
}

}  // namespace Corvane
