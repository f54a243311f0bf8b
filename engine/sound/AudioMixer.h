#pragma once

#include "engine/objects/AssetObject.h"

#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Engine {

// Sounds that are made louder and softer together, and with those of the group above.
class AudioMixerGroup : public AssetObject {
public:
    static constexpr float Silence = -80.0f;  // decibels, and everything below

    const std::string& VolumeParameter() const { return m_volumeParameter; }
    float Volume() const { return m_volume; }  // decibels
    void SetVolume(float decibels) { m_volume = decibels; }
    float Gain() const;  // by which its sounds are multiplied, the groups above included

private:
    FIELDS(AssetObject, m_parent, m_volumeParameter, m_volume)

    Ref<AudioMixerGroup> m_parent;
    std::string m_volumeParameter;  // its name in the mixer; empty: the volume stays as it is
    float m_volume = 0.0f;
};

// The groups of a game's sounds, and their volumes by name.
class AudioMixer : public AssetObject {
public:
    bool SetFloat(std::string_view parameter, float decibels);  // false: there is no such parameter
    std::optional<float> GetFloat(std::string_view parameter) const;
    AudioMixerGroup* FindGroup(std::string_view name) const;  // null: there is none

private:
    FIELDS(AssetObject, m_groups)

    AudioMixerGroup* FindParameter(std::string_view parameter) const;

    std::vector<Ref<AudioMixerGroup>> m_groups;
};

}  // namespace Engine
