#pragma once

#include <nlohmann/json_fwd.hpp>

#include <string_view>

namespace Engine {

// JSON that keeps the order of its members. Source files that access members include <nlohmann/json.hpp>.
using Json = nlohmann::ordered_json;

// Reading and writing are recursive; this limit protects the stack.
constexpr int DeepestJson = 100;

// Parses authored JSON, which may have comments. Syntax errors and duplicate names throw a ContentError with
// line and column.
Json ParseJson(std::string_view text);

}  // namespace Engine
