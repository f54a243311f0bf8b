/*
 * Turns the decibels of mixer groups into gain factors, and finds groups by their name or by the
 * parameter that controls their volume.
 */
#include "engine/sound/AudioMixer.h"

#include <algorithm>
#include <cmath>

namespace Engine {

// Multiplies the factors up to the topmost group: -20 dB is 0.1, so within a parent of -20 dB it
// gives 0.01. At Silence or below the factor is exactly 0, which mutes the groups beneath as well.
float AudioMixerGroup::Gain() const {
    const float own = m_volume <= Silence ? 0.0f : std::pow(10.0f, m_volume / 20.0f);
    return m_parent ? own * m_parent->Gain() : own;
}

AudioMixerGroup* AudioMixer::FindGroup(std::string_view name) const {
    const auto found = std::ranges::find(
        m_groups, name, [](const auto& group) -> std::string_view { return group->ObjectName(); });
    return found == m_groups.end() ? nullptr : found->Get();
}

AudioMixerGroup* AudioMixer::FindParameter(std::string_view parameter) const {
    const auto found = std::ranges::find(
        m_groups, parameter, [](const auto& group) -> std::string_view { return group->VolumeParameter(); });
    // An empty name finds nothing, even if a group has an empty parameter.
    return found == m_groups.end() || parameter.empty() ? nullptr : found->Get();
}

bool AudioMixer::SetFloat(std::string_view parameter, float decibels) {
    AudioMixerGroup* group = FindParameter(parameter);
    if (group)
        group->SetVolume(decibels);
    // False tells the caller that no group has this parameter and nothing was changed.
    return group != nullptr;
}

std::optional<float> AudioMixer::GetFloat(std::string_view parameter) const {
    const AudioMixerGroup* group = FindParameter(parameter);
    return group ? std::optional(group->Volume()) : std::nullopt;
}

}  // namespace Engine
