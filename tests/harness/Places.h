#pragma once

#include <filesystem>

namespace Harness {

// The folder that the repository lies in.
std::filesystem::path SourceFolder();

// The game as a player starts it, built like the tests.
std::filesystem::path Program();

}  // namespace Harness
