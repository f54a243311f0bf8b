#pragma once

#include "core/Namespaces.h"
#include "core/operations/IHandle.h"
#include "core/timing/MonotonicTime.h"
#include "engine/base/Event.h"
#include "engine/classes/Enumeration.h"

#include <string>

namespace Corvane {

enum class TimerState { Updating, Restarting, Finished };
ENUMERATION(TimerState, Updating, Restarting, Finished)

// Converts a duration to a time of expiry. The code that drives a timer starts it, polls the remaining time,
// and calls HandleExpiry when it reaches 0. If that returns Restarting, it continues polling.
class BaseTimer : public IHandle {
public:
    explicit BaseTimer(TimeSpan howLong) : duration(howLong) {}

    void Start();
    virtual TimerState HandleExpiry();
    bool Cancel() override;  // only raises the event

    MonotonicTime startTime() const { return m_startTime; }  // of the current round, if it repeats
    virtual MonotonicTime expiryTime() const { return m_expiryTime; }
    virtual TimeSpan timeRemaining() const { return expiryTime() - MonotonicTime::now(); }
    float NormalizedTime() const;  // 1 at expiry, more afterwards
    std::string ToString() const;  // all of its times, for logs

    const TimeSpan duration;
    Event<BaseTimer&> onExpiry, onCancel;

protected:
    // Restarts at the scheduled time of expiry, even if that was handled late.
    void Restart() { StartAt(m_expiryTime); }

private:
    void StartAt(MonotonicTime time);

    MonotonicTime m_startTime = MonotonicTime::FromTicks(0), m_expiryTime = m_startTime;
};

class OneShotTimer : public BaseTimer {
public:
    using BaseTimer::BaseTimer;
};

class InfiniteRepeatTimer : public BaseTimer {
public:
    using BaseTimer::BaseTimer;
    TimerState HandleExpiry() override;
};

// Expires the given number of times plus one.
class FiniteRepeatTimer : public BaseTimer {
public:
    FiniteRepeatTimer(TimeSpan howLong, int numRepeats) : BaseTimer(howLong), repeatsRemaining(numRepeats) {}
    TimerState HandleExpiry() override;

    Event<FiniteRepeatTimer&> onComplete;

private:
    int repeatsRemaining;
};

// Measures the game's scaled time from its construction on, and can be paused.
class UpdateDependentTimer : public BaseTimer {
public:
    explicit UpdateDependentTimer(TimeSpan howLong);

    MonotonicTime expiryTime() const override { return MonotonicTime::now().Add(timeRemaining()); }
    TimeSpan timeRemaining() const override;
    void PauseTimer(bool pause);
    bool IsPaused() const { return m_isPaused; }

private:
    double Played() const;  // seconds without pauses

    double timeStarted;  // shifted by each pause
    double timeOnPause = 0.0;
    bool m_isPaused = false;
};

}  // namespace Corvane
