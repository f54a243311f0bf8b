#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <variant>

namespace Harness {

// The options of a program that plays by itself, such as "--hours", and where their values go. A text is the
// name of a file. What is there before is the default.
using PlayOptions = std::map<std::string, std::variant<double*, std::uint64_t*, std::string*>>;

// Anything else, such as --help, ends the program with the list of its options.
void ReadOptions(int count, char** texts, const PlayOptions& options);

}  // namespace Harness
