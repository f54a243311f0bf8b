/*
 * Turns a clip and its settings into one sounding voice. Play begins at once or notes a time on
 * the unscaled clock; LateFrame begins the clip when that time comes, drops a finished voice and
 * moves a sounding one. Place needs a voice, so its callers check for one or have just made it.
 */
#include "engine/sound/AudioSource.h"

#include "engine/drawing/Camera.h"
#include "engine/objects/Transform.h"
#include "engine/running/Runtime.h"
#include "engine/sound/AudioListener.h"

namespace Engine {

void AudioSource::Play(float delay) {
    Stop();
    if (!m_clip || !IsRunning())
        return;
    if (delay > 0.0f)
        m_beginsAt = Current().GetClock().UnscaledTime() + static_cast<double>(delay);
    else
        Begin();
}

void AudioSource::Stop() {
    m_beginsAt.reset();
    m_voice.reset();
}

void AudioSource::Begin() {
    m_beginsAt.reset();
    if (!m_clip)
        return;
    m_voice = std::make_unique<Sounds::Voice>(Current().Keep<Sounds>(), *m_clip, m_looped);
    // Placed before it starts, so that the first samples already have the right position and
    // volume.
    Place();
    m_voice->Begin();
}

void AudioSource::Place() {
    const Camera* ear = Camera::Main();
    // A blend of 0.5 brings a sound 4 metres to the right to 2 metres.
    const Vector3 here = GetTransform().Position();
    m_voice->Place((ear ? ear->GetTransform().ToLocal(here) : here) * m_spatialBlend,
                   m_volume * AudioListener::Instance().volume * (m_group ? m_group->Gain() : 1.0f));
}

void AudioSource::TurnedOn() {
    if (m_playOnAwake)
        Play();
}

void AudioSource::LateFrame() {
    if (m_beginsAt && Current().GetClock().UnscaledTime() >= *m_beginsAt)
        Begin();
    if (m_voice && m_voice->IsOver())
        m_voice.reset();
    if (m_voice)
        Place();
}

void AudioSource::Paused(bool paused) {
    if (m_voice)
        m_voice->Pause(paused);
}

}  // namespace Engine
