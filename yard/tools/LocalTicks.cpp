/*
 * Reads the local clock, measures the seconds since a stored moment and parses such moments from
 * text.
 */
#include "yard/tools/LocalTicks.h"

#include "core/Namespaces.h"
#include "engine/running/Runtime.h"

#include <algorithm>
#include <charconv>

namespace Game {

std::int64_t LocalTicks::Now() {
    return Current().GetClock().LocalTicks();
}

double LocalTicks::SecondsSince(std::int64_t moment) {
    constexpr double ticksPerSecond = 1e7;
    return static_cast<double>(Now() - moment) / ticksPerSecond;
}

std::int64_t LocalTicks::Read(std::string_view text) {
    std::int64_t moment = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), moment);
    // The whole text must be a number: "12x" gives 0, and a negative number is raised to 0.
    return error == std::errc() && end == text.data() + text.size() ? std::max<std::int64_t>(moment, 0) : 0;
}

}  // namespace Game
