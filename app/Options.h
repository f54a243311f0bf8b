#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace Game {

// The command-line options.
struct Options {
    std::string dataFolder;     // empty: the user's own
    std::string contentFolder;  // empty: the shipped one; only used by tests
    bool headless = false;
    std::optional<double> seconds;
    std::uint64_t seed = 0;  // 0: different each time
    std::string scene = "start";
    std::string screenshot;  // empty: none
    std::string link;        // the link with which the player opened the game
    bool help = false;

    // Throws an ArgumentError with a one-line message.
    static Options Read(int count, char** texts);
    static std::string Help();
};

}  // namespace Game
