#pragma once

#include <array>
#include <cstdint>

namespace Corvane {

// The device's vibrator. Times are in milliseconds.
class Vibrator {
public:
    using Pattern = std::array<std::int64_t, 4>;  // wait, on, wait, on

    virtual ~Vibrator() = default;
    virtual bool HasVibrator() = 0;
    virtual void Vibrate(std::int64_t duration) = 0;
    virtual void Vibrate(const Pattern& pattern, int repeat) = 0;  // -1: no repetition
    virtual void Vibrate() = 0;                                    // the device's default pattern
};

}  // namespace Corvane
