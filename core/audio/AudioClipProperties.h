#pragma once

#include "core/Namespaces.h"
#include "engine/classes/Fields.h"

#include <string>

namespace Engine {
class AudioMixer;
class AudioMixerGroup;
}  // namespace Engine

namespace Corvane {

// A sound to play, as an author describes it.
struct AudioClipProperties {
    AudioClipProperties() = default;
    explicit AudioClipProperties(std::string name, float blend = 1.0f, bool loop = false)
        : clipName(std::move(name)), looped(loop), spatialBlend(blend) {}

    std::string clipName;
    bool playOnAwake = true;
    bool looped = false;
    float volume = 1.0f;
    float spatialBlend = 1.0f;         // 0: the same everywhere, 1: from its place in the world
    bool releaseClipOnCancel = false;  // the sound source lets go of the clip too
    Ref<AudioMixer> audioMixer;
    Ref<AudioMixerGroup> audioMixerGroup;

    std::string AudioMixerKey() const;  // the mixer's name; an error without one
    std::string ToString() const { return "[AudioClipProperties]"; }

    RECORD(clipName, playOnAwake, looped, volume, spatialBlend, releaseClipOnCancel, audioMixer,
           audioMixerGroup)
};

// A piece of music, which fades by a parameter of its mixer.
struct MusicAudioClipProperties : AudioClipProperties {
    MusicAudioClipProperties() = default;
    explicit MusicAudioClipProperties(std::string name) : AudioClipProperties(std::move(name)) {}

    std::string exposedVolumeParameter;
    float regularVolumeValue = 0.0f;  // decibels at full level

    std::string ToString() const { return "[MusicAudioClipProperties]"; }

    RECORD_OF(AudioClipProperties, exposedVolumeParameter, regularVolumeValue)
};

}  // namespace Corvane
