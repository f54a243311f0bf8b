#pragma once

#include "engine/base/Maths.h"

#include <alc.h>

#include <vector>

namespace Engine {

class AudioClip;

// The sound output. Without a sound device, and in a headless game, clips still play and end on time, but can
// only be examined through `LastFrame`. Use Current().Keep<Sounds>().
class Sounds {
public:
    static constexpr int Rate = 48000;

    // One playing clip. It stops when destroyed.
    class Voice {
    public:
        Voice(Sounds& sounds, const AudioClip& clip, bool looped);
        ~Voice();
        Voice(const Voice&) = delete;
        Voice& operator=(const Voice&) = delete;

        void Begin();
        void Pause(bool paused);
        bool IsOver() const;
        // Relative to the listener: right, up and forward, in metres.
        void Place(const Vector3& position, float gain);

    private:
        Sounds& m_sounds;
        unsigned m_source = 0, m_buffer = 0;
    };

    Sounds() = default;
    ~Sounds();

    void EndFrame();
    int VoiceCount() const { return m_voices; }
    // The samples of the last frame when there is no sound device: interleaved stereo, from -1 to 1.
    const std::vector<float>& LastFrame() const { return m_lastFrame; }

private:
    void Enter();  // opens the device when the first voice needs it

    ALCdevice* m_device = nullptr;
    ALCcontext* m_context = nullptr;
    bool m_isUnheard = false;
    int m_voices = 0;
    double m_owed = 0.0;  // fraction of a sample carried over to the next frame
    std::vector<float> m_lastFrame;
};

}  // namespace Engine
