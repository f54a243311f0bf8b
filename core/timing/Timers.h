#pragma once

#include "core/Namespaces.h"
#include "core/operations/IHandle.h"
#include "core/timing/MonotonicTime.h"
#include "engine/base/Event.h"
#include "engine/classes/Enumeration.h"

namespace Corvane {

enum class TimerState { Updating, Restarting, Finished };
ENUMERATION(TimerState, Updating, Restarting, Finished)

// Turns a duration into a time of expiry. The code that drives a timer starts it, watches the time that
// remains, and has it handle its expiry when there is none left; it goes on watching while the answer is
// Restarting.
class BaseTimer : public IHandle {
public:
    explicit BaseTimer(TimeSpan howLong) : duration(howLong) {}

    void Start();
    virtual TimerState HandleExpiry();
    bool Cancel() override;  // only tells it

    virtual MonotonicTime expiryTime() const { return m_expiryTime; }
    virtual TimeSpan timeRemaining() const { return expiryTime() - MonotonicTime::now(); }
    float NormalizedTime() const;  // 1 at the expiry, and more after it

    const TimeSpan duration;
    Event<BaseTimer&> onExpiry, onCancel;

protected:
    // From the time at which it should have expired, however late that was handled.
    void Restart() { m_expiryTime = m_expiryTime.Add(duration); }

private:
    MonotonicTime m_expiryTime = MonotonicTime::FromTicks(0);
};

using OneShotTimer = BaseTimer;

class InfiniteRepeatTimer : public BaseTimer {
public:
    using BaseTimer::BaseTimer;
    TimerState HandleExpiry() override;
};

// Expires once more than it repeats.
class FiniteRepeatTimer : public BaseTimer {
public:
    FiniteRepeatTimer(TimeSpan howLong, int numRepeats) : BaseTimer(howLong), repeatsRemaining(numRepeats) {}
    TimerState HandleExpiry() override;

    Event<FiniteRepeatTimer&> onComplete;

private:
    int repeatsRemaining;
};

// Counts the scaled time of the game, from its making on, and can be paused.
class UpdateDependentTimer : public BaseTimer {
public:
    explicit UpdateDependentTimer(TimeSpan howLong);

    MonotonicTime expiryTime() const override { return MonotonicTime::now().Add(timeRemaining()); }
    TimeSpan timeRemaining() const override;
    void PauseTimer(bool pause);
    bool IsPaused() const { return m_isPaused; }

private:
    double Played() const;  // seconds that count

    double timeStarted;  // moves on by each pause
    double timeOnPause = 0.0;
    bool m_isPaused = false;
};

}  // namespace Corvane
