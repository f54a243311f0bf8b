/*
 * Drives a tween as a small state machine. Play starts in Idle, and Advance moves on to Forward
 * after the delay; at the end of a run the play mode decides whether it finishes, starts again or
 * turns back. Frame then lets the derived class apply the factor, even while the tween is off, so
 * a factor set from outside shows up too.
 */
#include "yard/tweens/Tweener.h"

#include "engine/running/Routine.h"
#include "engine/running/Runtime.h"
#include "engine/system/Random.h"

namespace Game {

void Tweener::TurnedOn() {
    if (m_PlayOnEnable)
        Play();
    else
        ResetToStart();
}

void Tweener::Play() {
    ResetToStart();
    // Has to follow the reset, which leaves the state at Off.
    m_State = State::Idle;
    OnStarted();
    if (m_RandomStartFactor)
        StartRoutine(StartAnywhere());
}

Routine Tweener::StartAnywhere() {
    // Entering Forward sets the time to zero, so a random time chosen during the delay would be
    // lost.
    while (m_State != State::Forward)
        co_await NextFrame();
    m_Time = Current().GetRandom().Range(0.0f, m_Duration);
}

void Tweener::PlayReverse() {
    m_State = State::IdleR;
    OnStarted();
}

void Tweener::ResetToStart() {
    m_Time = 0.0f;
    m_Factor = 0.0f;
    UpdateTween();
    m_State = State::Off;
}

void Tweener::ChangeDirection() {
    // Any state but Forward turns to Forward, which also skips a delay that is still running.
    Turn(m_State == State::Forward ? State::Reverse : State::Forward);
}

void Tweener::Turn(State state) {
    m_State = state;
    m_Time = 0.0f;
    OnChangeDirection();
}

void Tweener::Frame() {
    if (m_State != State::Off)
        Advance();
    UpdateTween();
}

void Tweener::Advance() {
    m_Time += Current().GetClock().DeltaTime();
    const bool waits = m_State == State::Idle || m_State == State::IdleR;
    if (waits) {
        if (m_Time < m_Delay)
            return;
        // This frame only ends the delay; the time beyond it is dropped, and the factor starts to
        // move in the next frame.
        m_State = m_State == State::Idle ? State::Forward : State::Reverse;
        m_Time = 0.0f;
        return;
    }

    const bool isBack = m_State == State::Reverse;
    if (m_Duration > 0.0f)
        m_Factor = isBack ? 1.0f - m_Time / m_Duration : m_Time / m_Duration;
    else if (isBack)
        m_Factor = 0.0f;
    if (m_Time < m_Duration)
        return;
    const bool isPingPong = m_PlayMode == PlayMode::PingPongOnce || m_PlayMode == PlayMode::PingPongLoop;
    if (isBack) {
        if (m_PlayMode == PlayMode::PingPongLoop)
            Turn(State::Forward);
        else if (m_PlayMode == PlayMode::PingPongOnce)
            Finish(0.0f);
    } else if (isPingPong) {
        Turn(State::Reverse);
    } else if (m_PlayMode == PlayMode::Loop) {
        OnLoop();
        m_Time = 0.0f;
        m_Factor = 0.0f;
    } else {
        Finish(1.0f);
    }
}

void Tweener::Finish(float factor) {
    // State and factor are set before the events, so a listener may call Play without having its
    // new state overwritten.
    m_State = State::Off;
    m_Factor = factor;
    m_OnFinished();
    OnFinished();
}

}  // namespace Game
