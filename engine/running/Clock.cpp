/*
 * Reads the machine's clocks and derives the game's time from them. Begin fixes the starting
 * moment, then each Advance starts a frame and adds its duration to the scaled and unscaled
 * totals.
 */
#include "engine/running/Clock.h"

#include <ctime>

namespace Engine {
namespace {

double Read(clockid_t clock) {
    timespec time{};
    clock_gettime(clock, &time);
    return static_cast<double>(time.tv_sec) + static_cast<double>(time.tv_nsec) * 1e-9;
}

}  // namespace

Moment MachineTime::Read() {
    const double utc = Engine::Read(CLOCK_REALTIME);
    const auto seconds = static_cast<std::time_t>(utc);
    std::tm local{};
    localtime_r(&seconds, &local);
    // Unlike CLOCK_MONOTONIC, this clock does not stop while the machine sleeps.
    const double sinceBoot = Engine::Read(CLOCK_BOOTTIME);
    return {sinceBoot, utc, sinceBoot, static_cast<double>(local.tm_gmtoff)};
}

std::int64_t Clock::LocalTicks() const {
    constexpr std::int64_t TicksOfASecond = 10'000'000;
    constexpr std::int64_t TicksBefore1970 = 621'355'968'000'000'000;
    // Whole seconds are converted as integers, because a double cannot hold every tick at this
    // size. For 1.5 local seconds, 10,000,000 and 5,000,000 ticks are added.
    const double local = LocalSeconds();
    const auto whole = static_cast<std::int64_t>(local);
    return TicksBefore1970 + whole * TicksOfASecond +
           static_cast<std::int64_t>((local - static_cast<double>(whole)) *
                                     static_cast<double>(TicksOfASecond));
}

void Clock::Begin(const Moment& now) {
    m_start = m_now = now;
}

void Clock::Advance(const Moment& now, double seconds) {
    m_now = now;
    // The scale changes before it is used, so delta and total agree: 0.02 s at scale 0.5 add 0.01
    // to both.
    m_scale = m_nextScale;
    ++m_frame;
    m_unscaledDelta = static_cast<float>(seconds);
    m_delta = m_unscaledDelta * m_scale;
    m_unscaledTime += seconds;
    m_time += seconds * static_cast<double>(m_scale);
}

}  // namespace Engine
