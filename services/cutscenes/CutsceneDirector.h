#pragma once

#include "core/EngineBehaviour.h"

#include <functional>

namespace Corvane {

class CutsceneClip;

// Plays the clips on and below its object, in scaled time. However long a frame is, it leaves no clip out.
class CutsceneDirector : public EngineBehaviour {
public:
    void Play();                 // from the beginning
    void Evaluate(double time);  // jumps there; it goes on playing if it did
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
