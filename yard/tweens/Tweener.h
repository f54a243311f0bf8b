#pragma once

#include "core/EngineBehaviour.h"
#include "engine/animation/Curve.h"
#include "engine/base/Event.h"
#include "engine/objects/AuthoredEvent.h"

#include <string>

namespace Game {

// Animates one property of its object between two values in scaled time. It is configured in content; code
// only plays, reverses and resets it. Derived classes define the property.
class Tweener : public EngineBehaviour {
public:
    enum class PlayMode { Once, Loop, PingPongOnce, PingPongLoop };
    NESTED_ENUMERATION(PlayMode, Once, Loop, PingPongOnce, PingPongLoop)
    enum class State { Off, Idle, IdleR, Forward, Reverse };  // Idle and IdleR wait for the delay
    NESTED_ENUMERATION(State, Off, Idle, IdleR, Forward, Reverse)

    Event<> OnStarted, OnLoop, OnChangeDirection, OnFinished;

    void Play();
    // Plays backwards from the current state. Only ping-pong tweens complete this way; others stay at the
    // beginning until they are reset or played again.
    void PlayReverse();
    void ResetToStart();
    void ChangeDirection();

    PlayMode playMode() const { return m_PlayMode; }
    void SetPlayMode(PlayMode mode) { m_PlayMode = mode; }
    float delay() const { return m_Delay; }
    void SetDelay(float seconds) { m_Delay = seconds; }
    float Duration() const { return m_Duration; }
    void SetDuration(float newDuration) { m_Duration = newDuration; }
    float Factor() const { return m_Curve.At(m_Factor); }
    void SetFactor(float factor) { m_Factor = factor; }
    State GetState() const { return m_State; }

protected:
    virtual void UpdateTween() {}  // applies the current factor

    void TurnedOn() override;
    void Frame() override;

private:
    FIELDS(EngineBehaviour, m_Label, m_PlayMode, m_PlayOnEnable, m_Delay, m_Duration, m_Curve,
           m_RandomStartFactor, m_OnFinished)

    void Advance();
    void Turn(State state);
    void Finish(float factor);
    Routine StartAnywhere();

    std::string m_Label;  // for authors only
    PlayMode m_PlayMode = PlayMode::Once;
    bool m_PlayOnEnable = true;
    float m_Delay = 0.0f;
    float m_Duration = 1.0f;
    Curve m_Curve;
    bool m_RandomStartFactor = false;
    AuthoredEvent m_OnFinished;

    float m_Factor = 0.0f;  // before the curve is applied; may be outside 0..1
    State m_State = State::Off;
    float m_Time = 0.0f;  // since the last change of state
};

}  // namespace Game
