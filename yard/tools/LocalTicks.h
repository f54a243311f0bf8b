#pragma once

#include <cstdint>
#include <string_view>

namespace Game {

// Stored times: local time in ticks of 100 ns since the year 1.
struct LocalTicks {
    static std::int64_t Now();
    static double SecondsSince(std::int64_t moment);
    static std::int64_t Read(std::string_view text);  // 0 for an invalid number
};

}  // namespace Game
