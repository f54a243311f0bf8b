#pragma once

#include "core/EngineBehaviour.h"

#include <functional>

namespace Corvane {

class CutsceneClip;

// Plays the clips on and below its object in scaled time. Even a very long frame skips none of them.
class CutsceneDirector : public EngineBehaviour {
public:
    void Play();                 // from the beginning
    void Evaluate(double time);  // jumps to this time without changing whether it is playing
    void Stop();
    bool IsPlaying() const { return m_isPlaying; }
    double Time() const { return m_time; }

protected:
    void TurnedOn() override;
    void Frame() override;
    void TurnedOff() override { Stop(); }

private:
    FIELDS(EngineBehaviour, m_playsAtOnce)

    void MoveTo(double time, bool jumped);
    void EachClip(const std::function<void(CutsceneClip& clip)>& action) const;

    bool m_playsAtOnce = true;
    bool m_isPlaying = false;
    double m_time = 0.0;
};

}  // namespace Corvane
