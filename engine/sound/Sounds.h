#pragma once

#include "engine/base/Maths.h"

#include <memory>
#include <vector>

struct ALCcontext_struct;
struct ALCdevice_struct;

namespace Engine {

class AudioClip;

// The machine's sound. Where there is none, and in a game without a window, everything sounds all the same
// and ends in its time, but only `LastFrame` hears it. The running game has one: Current().Keep<Sounds>().
class Sounds {
public:
    static constexpr int Rate = 48000;

    // One clip that sounds. It falls silent when it is destroyed.
    class Voice {
    public:
        Voice(Sounds& sounds, const AudioClip& clip, bool looped);
        ~Voice();
        Voice(const Voice&) = delete;
        Voice& operator=(const Voice&) = delete;

        void Begin();
        void Pause(bool paused);
        bool IsOver() const;
        // As heard by the listener: to the right, up and forwards, in metres.
        void Place(const Vector3& position, float gain);

    private:
        Sounds& m_sounds;
        unsigned m_source = 0, m_buffer = 0;
    };

    Sounds() = default;
    ~Sounds();

    void EndFrame();
    int VoiceCount() const { return m_voices; }
    // What an unheard game played in the last frame: left and right in turns, from -1 to 1.
    const std::vector<float>& LastFrame() const { return m_lastFrame; }

private:
    void Enter();  // opened when the first voice needs it

    ALCdevice_struct* m_device = nullptr;
    ALCcontext_struct* m_context = nullptr;
    bool m_isUnheard = false;
    int m_voices = 0;
    double m_owed = 0.0;  // samples that the frames so far have not made up
    std::vector<float> m_lastFrame;
};

}  // namespace Engine
