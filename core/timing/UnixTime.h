/*
 * Stores a time as seconds in a double and converts it to and from a system-clock date in
 * milliseconds.
 */
#pragma once

#include <chrono>
#include <cmath>

namespace Corvane {

constexpr int SecondsPerDay = 86400;

// A point in time, in seconds since 1970-01-01 UTC.
class UnixTime {
public:
    using Date = std::chrono::sys_time<std::chrono::milliseconds>;

    static UnixTime FromSeconds(double seconds) { return UnixTime(seconds); }
    static UnixTime FromDateTime(Date date) {
        // Keeps the milliseconds as a fraction: 1500 ms becomes 1.5.
        return UnixTime(std::chrono::duration<double>(date.time_since_epoch()).count());
    }

    double TotalSeconds() const { return secondsSinceStartTime; }
    Date DateTime() const {
        // Rounds to the nearest millisecond, so 1.2346 s gives 1235 ms. Cutting off instead could
        // lose a millisecond when the double lies just below a whole one.
        return Date(std::chrono::milliseconds(std::llround(secondsSinceStartTime * 1000.0)));
    }

private:
    explicit UnixTime(double seconds) : secondsSinceStartTime(seconds) {}
    double secondsSinceStartTime;
};

}  // namespace Corvane
