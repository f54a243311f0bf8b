/*
 * Plays clips through OpenAL, with or without a real device. A voice owns a source and its buffer,
 * and calls Enter before using them, which opens the device at first use and makes this game's
 * context current. Without a real device, sound advances only as EndFrame renders it. A Voice
 * refers to its Sounds and so must be destroyed before it.
 */
#define AL_ALEXT_PROTOTYPES
#include "engine/sound/Sounds.h"

#include "engine/base/Error.h"
#include "engine/running/Runtime.h"
#include "engine/sound/AudioClip.h"

#include <al.h>
#include <alc.h>
#include <alext.h>

#include <cmath>

namespace Engine {

// ---- Voices

Sounds::Voice::Voice(Sounds& sounds, const AudioClip& clip, bool looped) : m_sounds(sounds) {
    m_sounds.Enter();
    // Clears any older error, so that the check below sees only the result of alGenSources.
    alGetError();
    alGenSources(1, &m_source);
    if (alGetError() != AL_NO_ERROR) {
        m_source = 0;  // too many at once: this one is silent
        return;
    }
    alGenBuffers(1, &m_buffer);
    alBufferData(m_buffer, clip.Channels() == 1 ? AL_FORMAT_MONO16 : AL_FORMAT_STEREO16,
                 clip.Samples().data(), static_cast<ALsizei>(clip.Samples().size() * sizeof(std::int16_t)),
                 clip.Rate());
    alSourcei(m_source, AL_BUFFER, static_cast<ALint>(m_buffer));
    alSourcei(m_source, AL_LOOPING, looped ? AL_TRUE : AL_FALSE);
    alSourcei(m_source, AL_SOURCE_RELATIVE, AL_TRUE);
    ++m_sounds.m_voices;
}

Sounds::Voice::~Voice() {
    if (!m_source)
        return;
    m_sounds.Enter();
    // OpenAL refuses to delete a buffer that is still attached to a source, so the source goes
    // first.
    alDeleteSources(1, &m_source);
    alDeleteBuffers(1, &m_buffer);
    --m_sounds.m_voices;
}

void Sounds::Voice::Begin() {
    m_sounds.Enter();
    if (m_source)
        alSourcePlay(m_source);
}

void Sounds::Voice::Pause(bool paused) {
    m_sounds.Enter();
    // alSourcePlay would start a finished clip again from the beginning, so a voice that is over
    // is left alone.
    if (m_source && !IsOver())
        paused ? alSourcePause(m_source) : alSourcePlay(m_source);
}

bool Sounds::Voice::IsOver() const {
    if (!m_source)
        return true;
    m_sounds.Enter();
    ALint state = AL_STOPPED;
    alGetSourcei(m_source, AL_SOURCE_STATE, &state);
    // A source that has not begun or is paused has another state, so it does not count as over.
    return state == AL_STOPPED;
}

void Sounds::Voice::Place(const Vector3& position, float gain) {
    if (!m_source)
        return;
    m_sounds.Enter();
    // OpenAL's z axis points backwards.
    alSource3f(m_source, AL_POSITION, position.x, position.y, -position.z);
    alSourcef(m_source, AL_GAIN, gain);
}

// ---- The device

void Sounds::Enter() {
    if (!m_context) {
        if (!Current().IsHeadless())
            m_device = alcOpenDevice(nullptr);
        m_isUnheard = !m_device;
        if (m_isUnheard)
            m_device = alcLoopbackOpenDeviceSOFT(nullptr);
        const ALCint unheard[] = {ALC_FORMAT_CHANNELS_SOFT,
                                  ALC_STEREO_SOFT,
                                  ALC_FORMAT_TYPE_SOFT,
                                  ALC_FLOAT_SOFT,
                                  ALC_FREQUENCY,
                                  Rate,
                                  0};
        m_context = m_device ? alcCreateContext(m_device, m_isUnheard ? unheard : nullptr) : nullptr;
        if (!m_context)
            throw InvalidOperation("The sound library has no device at all");
    }
    // another game in this process has its own context
    if (alcGetCurrentContext() != m_context)
        alcMakeContextCurrent(m_context);
}

Sounds::~Sounds() {
    if (m_context) {
        // A context must not be current when it is destroyed, and the device can close only after
        // its context is gone.
        if (alcGetCurrentContext() == m_context)
            alcMakeContextCurrent(nullptr);
        alcDestroyContext(m_context);
    }
    if (m_device)
        alcCloseDevice(m_device);
}

void Sounds::EndFrame() {
    if (!m_isUnheard || !m_context)
        return;
    // Only whole samples can be rendered: a frame of 0.0101 s is 484.8 samples, so 484 are
    // rendered and 0.8 is added to the next frame.
    m_owed += static_cast<double>(Current().GetClock().UnscaledDeltaTime()) * Rate;
    const auto samples = static_cast<std::size_t>(m_owed);
    m_owed -= static_cast<double>(samples);
    m_lastFrame.resize(samples * 2);
    alcRenderSamplesSOFT(m_device, m_lastFrame.data(), static_cast<ALCsizei>(samples));
}

}  // namespace Engine
