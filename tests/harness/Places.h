#pragma once

#include <filesystem>

namespace Harness {

// The root folder of the repository.
std::filesystem::path SourceFolder();

// The game's executable, built with the same settings as the tests.
std::filesystem::path Program();

}  // namespace Harness
