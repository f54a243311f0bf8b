#pragma once

#include "engine/objects/Component.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioMixer.h"
#include "engine/sound/Sounds.h"

#include <memory>
#include <optional>

namespace Engine {

// Plays one clip at a time, at the position of its object.
class AudioSource : public Component {
public:
    void SetClip(const Ref<AudioClip>& clip) { m_clip = clip; }
    void SetPlayOnAwake(bool plays) { m_playOnAwake = plays; }     // each time it starts running
    void SetLooped(bool looped) { m_looped = looped; }             // from the next Play on
    void SetVolume(float volume) { m_volume = volume; }            // from 0 to 1
    void SetSpatialBlend(float blend) { m_spatialBlend = blend; }  // 0: the same everywhere, 1: positional
    void SetGroup(const Ref<AudioMixerGroup>& group) { m_group = group; }

    void Play(float delay = 0.0f);  // restarts the clip; does nothing without one
    void Stop();
    bool IsPlaying() const { return m_beginsAt || m_voice; }  // true during the delay too

protected:
    void TurnedOn() override;
    void LateFrame() override;
    void TurnedOff() override { Stop(); }
    void Paused(bool paused) override;

private:
    FIELDS(Component, m_clip, m_playOnAwake, m_looped, m_volume, m_spatialBlend, m_group)

    void Begin();
    void Place();

    Ref<AudioClip> m_clip;
    bool m_playOnAwake = true;
    bool m_looped = false;
    float m_volume = 1.0f;
    float m_spatialBlend = 0.0f;
    Ref<AudioMixerGroup> m_group;  // null: only its own volume applies

    std::optional<double> m_beginsAt;
    std::unique_ptr<Sounds::Voice> m_voice;
};

}  // namespace Engine
