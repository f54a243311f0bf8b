#pragma once

#include "engine/objects/AssetObject.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// A group of sounds that share a volume, which is combined with that of the parent group.
class AudioMixerGroup : public AssetObject {
public:
    static constexpr float Silence = -80.0f;  // in decibels; anything below is silent too

    const std::string& VolumeParameter() const { return m_volumeParameter; }
    float Volume() const { return m_volume; }  // decibels
    void SetVolume(float decibels) { m_volume = decibels; }
    float Gain() const;  // linear factor, including all parent groups

private:
    FIELDS(AssetObject, m_parent, m_volumeParameter, m_volume)

    Ref<AudioMixerGroup> m_parent;
    std::string m_volumeParameter;  // the name of its volume in the mixer; empty: the volume is fixed
    float m_volume = 0.0f;
};

// The sound groups of a game, and their volumes by parameter name.
class AudioMixer : public AssetObject {
public:
    bool SetFloat(std::string_view parameter, float decibels);  // false when there is no such parameter
    std::optional<float> GetFloat(std::string_view parameter) const;
    AudioMixerGroup* FindGroup(std::string_view name) const;  // null when missing

private:
    FIELDS(AssetObject, m_groups)

    AudioMixerGroup* FindParameter(std::string_view parameter) const;

    std::vector<Ref<AudioMixerGroup>> m_groups;
};

}  // namespace Engine
