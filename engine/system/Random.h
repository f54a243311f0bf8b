#pragma once

#include <cstdint>

namespace Engine {

// The game's chance. One seed gives the same draws on every machine.
class Random {
public:
    explicit Random(std::uint64_t seed);  // 0: another one each time

    int Range(int low, int high);        // from low up to, but never, high; low when there is nothing between
    float Range(float low, float high);  // from low to high
    std::uint64_t Seed() const { return m_seed; }

private:
    std::uint32_t Next();

    std::uint64_t m_seed;
    std::uint64_t m_state = 0;
};

}  // namespace Engine
