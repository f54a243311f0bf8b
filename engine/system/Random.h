#pragma once

#include <cstdint>

namespace Engine {

// The random source of the game. The same seed gives the same numbers on every machine.
class Random {
public:
    explicit Random(std::uint64_t seed);  // 0: different each time

    int Range(int low, int high);        // high is excluded; returns low for an empty range
    float Range(float low, float high);  // between low and high

private:
    std::uint32_t Next();

    std::uint64_t m_state;
};

}  // namespace Engine
