#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Fields.h"

#include <string>

namespace Engine {
class AudioMixer;
class AudioMixerGroup;
}  // namespace Engine

namespace Corvane {

// The authored description of a sound.
struct AudioClipProperties {
    AudioClipProperties() = default;
    explicit AudioClipProperties(std::string name, float blend = 1.0f, bool loop = false)
        : clipName(std::move(name)), looped(loop), spatialBlend(blend) {}

    std::string clipName;
    bool playOnAwake = true;
    bool looped = false;
    float volume = 1.0f;
    float spatialBlend = 1.0f;         // 0: the same everywhere, 1: positional
    bool releaseClipOnCancel = false;  // the sound source also drops its reference to the clip
    Ref<AudioMixer> audioMixer;
    Ref<AudioMixerGroup> audioMixerGroup;

    std::string AudioMixerKey() const;  // the mixer's name; an error without a mixer
    std::string ToString() const { return "[AudioClipProperties]"; }

    RECORD(clipName, playOnAwake, looped, volume, spatialBlend, releaseClipOnCancel, audioMixer,
           audioMixerGroup)
};

// A piece of music, which is faded through a parameter of its mixer.
struct MusicAudioClipProperties : AudioClipProperties {
    MusicAudioClipProperties() = default;
    explicit MusicAudioClipProperties(std::string name) : AudioClipProperties(std::move(name)) {}

    std::string exposedVolumeParameter;
    float regularVolumeValue = 0.0f;  // decibels at full volume

    std::string ToString() const { return "[MusicAudioClipProperties]"; }

    RECORD_OF(AudioClipProperties, exposedVolumeParameter, regularVolumeValue)
};

}  // namespace Corvane
