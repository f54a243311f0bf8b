/*
 * Both Range methods draw from Next, which moves the 64-bit state one step and mixes 32 bits out
 * of the old one. Every draw changes the state, so the order of calls is part of the result.
 */
#include "engine/system/Random.h"

#include <random>

namespace Engine {
namespace {

// The lowest bit is set, so the seed is never 0.
std::uint64_t AnySeed() {
    std::random_device device;
    return (static_cast<std::uint64_t>(device()) << 32) | device() | 1;
}

}  // namespace

Random::Random(std::uint64_t seed)
    : m_state((seed ? seed : AnySeed()) * 6364136223846793005ull + 1442695040888963407ull) {
    Next();
}

// PCG32: small, fast, and the same on every platform, unlike the standard distributions.
std::uint32_t Random::Next() {
    const std::uint64_t state = m_state;
    m_state = state * 6364136223846793005ull + 1442695040888963407ull;
    const auto mixed = static_cast<std::uint32_t>(((state >> 18) ^ state) >> 27);
    const auto turn = static_cast<std::uint32_t>(state >> 59);
    // The mask avoids a shift by 32, which is undefined, when turn is 0.
    return (mixed >> turn) | (mixed << ((32 - turn) & 31));
}

int Random::Range(int low, int high) {
    if (high <= low)
        return low;
    const auto span = static_cast<std::uint64_t>(static_cast<std::int64_t>(high) - low);
    // Scales by the upper half of the product: for 0 to 6, a draw of 2147483648 gives 3. The
    // 64-bit span also holds the widest int range.
    return static_cast<int>(low + static_cast<std::int64_t>((Next() * span) >> 32));
}

float Random::Range(float low, float high) {
    const double share = static_cast<double>(Next()) / 4294967295.0;
    return static_cast<float>(low + (static_cast<double>(high) - low) * share);
}

}  // namespace Engine
