/*
 * Drives timers on the monotonic clock, except that UpdateDependentTimer works out its remaining
 * time from game time and leaves pauses out; on expiry, the callback runs first, and then
 * repeating timers restart themselves.
 */
#include "core/timing/Timers.h"

#include "core/TypeHelper.h"
#include "engine/running/Runtime.h"

#include <fmt/format.h>

namespace Corvane {
namespace {

double GameTime() {
    return Current().GetClock().Time();
}

}  // namespace

void BaseTimer::Start() {
    StartAt(MonotonicTime::now());
}

void BaseTimer::StartAt(MonotonicTime time) {
    m_startTime = time;
    m_expiryTime = time.Add(duration);
}

TimerState BaseTimer::HandleExpiry() {
    onExpiry(*this);
    return TimerState::Finished;
}

bool BaseTimer::Cancel() {
    onCancel(*this);
    return true;
}

float BaseTimer::NormalizedTime() const {
    // With a duration of 10 seconds and 4 left, this gives 0.6; more time left than the duration
    // gives 0.
    const TimeSpan passed = Difference(duration, timeRemaining());
    return passed > TimeSpan::zero() ? static_cast<float>(TotalSeconds(passed) / TotalSeconds(duration))
                                     : 0.0f;
}

std::string BaseTimer::ToString() const {
    return fmt::format("[{}: startTime={}, expiryTime={}, duration={}, timeRemaining={}]",
                       TypeHelper::ShortName(typeid(*this)), startTime().ToString(), expiryTime().ToString(),
                       TimeSpanText(duration), TimeSpanText(timeRemaining()));
}

TimerState InfiniteRepeatTimer::HandleExpiry() {
    onExpiry(*this);
    Restart();
    return TimerState::Restarting;
}

TimerState FiniteRepeatTimer::HandleExpiry() {
    onExpiry(*this);
    // Tested after onExpiry: 2 remaining repeats mean 3 calls of it, the last one followed by
    // onComplete.
    if (repeatsRemaining <= 0) {
        onComplete(*this);
        return TimerState::Finished;
    }
    --repeatsRemaining;
    Restart();
    return TimerState::Restarting;
}

UpdateDependentTimer::UpdateDependentTimer(TimeSpan howLong) : BaseTimer(howLong), timeStarted(GameTime()) {}

double UpdateDependentTimer::Played() const {
    return (m_isPaused ? timeOnPause : GameTime()) - timeStarted;
}

TimeSpan UpdateDependentTimer::timeRemaining() const {
    return SpanOfSeconds(TotalSeconds(duration) - Played());
}

void UpdateDependentTimer::PauseTimer(bool pause) {
    // Returning on an unchanged state keeps a second pause from overwriting timeOnPause.
    if (std::exchange(m_isPaused, pause) == pause)
        return;
    // Resuming moves the start forward by the length of the pause: started at 10, paused at 15 and
    // resumed at 25, the start becomes 20, so 5 seconds stay played.
    if (pause)
        timeOnPause = GameTime();
    else
        timeStarted += GameTime() - timeOnPause;
}

}  // namespace Corvane
