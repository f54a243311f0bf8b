#pragma once

#include <cstdint>
#include <optional>
#include <string>

namespace Game {

// What the player asks for when starting the program.
struct Options {
    std::string dataFolder;     // empty: the user's own
    std::string contentFolder;  // empty: the shipped one; only tests bring another
    bool headless = false;
    std::optional<double> seconds;
    std::uint64_t seed = 0;  // 0: chance differs each time
    std::string scene = "start";
    std::string screenshot;  // empty: none
    std::string link;        // that the player has followed into the game
    bool help = false;

    // An ArgumentError says in one line what is wrong.
    static Options Read(int count, char** texts);
    static std::string Help();
};

}  // namespace Game
